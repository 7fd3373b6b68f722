/*
 * Run takes an optional part from the first word, reads the options and calls the Tell method of
 * that part, or all three in turn. Each Tell opens a lab of its own, passes its measurements
 * through a Goal, prints them in columns and returns the Goal from Conclude. The sum of the misses
 * decides between exit codes 0 and 1, and a FormatException from anywhere below gives 2 and the
 * usage.
 */
using System.Globalization;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Data.Synergies;
using Tactorix.Config.GameConstants;
using Tactorix.Tools.Matches;

namespace Tactorix.Tools.Fights;

/// <summary>
/// The word "balance": measures friends, companies and army plans, prints the results with their goals, and returns 1 if one is missed.
/// </summary>
internal sealed class BalanceCommand(string content, IReadOnlyDictionary<string, string> options, TextWriter output)
{
    private const string Usage = """
        balance [friends|companies|plans] [--seed 1] [--fights N] [--matches 500] [--only radlin,forkley]

        friends     Each runs the same gauntlet at every grade, five against five at equal cost, and should win 42 to 58 %.
        companies   The same army fights with a level and with the one below, and should win 5 to 14 more of 100 fights.
        plans       Eight computer players play matches. No company should be the largest of more than 15 % of the winners.

        All three take about ten minutes. Fewer fights are faster, and leave more to chance.
        """;

    private readonly int _seed = NamedOptions.Number(options, "seed", 1);

    public static int Run(IReadOnlyList<string> args) => Run(args, Play.Settings([]).ContentFolder, Console.Out);

    public static int Run(IReadOnlyList<string> args, string content, TextWriter output)
    {
        try
        {
            // Only the first word can name a part. With "--seed 3" the part stays null, all words
            // are read as options, and all three parts run.
            var part = args is ["friends" or "companies" or "plans", ..] ? args[0] : null;
            // The names after "only" are friends in one part and companies in another, so that
            // option needs a part.
            var options = part switch
            {
                null => NamedOptions.Read(args, "seed", "fights", "matches"),
                "plans" => NamedOptions.Read([.. args.Skip(1)], "seed", "matches"),
                _ => NamedOptions.Read([.. args.Skip(1)], "seed", "fights", "only"),
            };
            var command = new BalanceCommand(content, options, output);
            (string Name, Func<Goal> Tell)[] parts =
            [
                ("friends", command.TellFriends), ("companies", command.TellCompanies), ("plans", command.TellPlans),
            ];
            // The sum runs each chosen part to its end, so a miss in the first does not hide the
            // results of the later ones.
            return parts.Where(one => part == null || one.Name == part).Sum(one => one.Tell().Misses) == 0 ? 0 : 1;
        }
        catch (FormatException e)
        {
            Console.Error.WriteLine($"{e.Message}\n\n{Usage}");
            return 2;
        }
    }

    private Goal TellFriends()
    {
        var (goal, fights, errors) = (new Goal(42, 58), Count("fights", 1600), new List<double>());
        using var lab = new FightLab(content);
        var grades = Locator.Require<IConstants>().star_monsters_count;
        var friends = Choose(MonsterDataHelper.MonstersList.Where(monster => monster.CanCollect), friend => friend.image);
        output.WriteLine($"Friends: % won of {fights} fights at each of the grades 1 to {grades}");
        // The cells are computed while WriteColumns walks through them, so each row appears as
        // soon as it is measured, and errors is complete only after this call. The seeds of
        // different grades and runs never meet: with three grades, seed 1 gives 4, 5 and 6, and
        // seed 2 gives 7, 8 and 9.
        WriteColumns(2, friends.Select(friend => $"{friend.image,-22}" + string.Concat(Enumerable.Range(1, grades).Select(grade =>
        {
            // Each grade has fights of its own: they would go nearly the same way at all of them.
            var wins = new Gauntlet(lab, fights, grade, (_seed * grades) + grade)
                .Run(MonsterDataHelper.GetMonsterStaticData(friend.monsterId, grade));
            errors.Add(wins.Error);
            return goal.Judge(wins.Mean);
        }))));
        return Conclude(goal, errors.Max());
    }

    private Goal TellCompanies()
    {
        var (goal, fights, errors) = (new Goal(5, 14), Count("fights", 4000), new List<double>());
        using var lab = new FightLab(content);
        var trial = new CompanyTrial(lab, fights, _seed);
        var companies = Choose(SynergyDataHelper.SynergyDataList, company => company.GetSkillLocalizationId());
        output.WriteLine($"Companies: points that each level adds to the one below, in {fights} pairs of fights");
        WriteColumns(3, companies.Select(company =>
            $"{company.GetSkillLocalizationId(),-10}" + string.Concat(company.GetSynergyLevels().Select((_, i) =>
            {
                // The index starts at 0 and levels at 1, so the first gain compares level 1 with
                // level 0.
                var gain = trial.Run(new(company, i + 1));
                errors.Add(gain.Error);
                return goal.Judge(gain.Mean);
            }))));
        return Conclude(goal, errors.Max());
    }

    private Goal TellPlans()
    {
        // A share cannot fall below 0, so only the upper bound can be missed.
        var (goal, matches) = (new Goal(0, 15), Count("matches", 500));
        using var lab = new MatchLab(content, _seed);
        // Both lists are played in full before anything is printed. The second shares one random
        // source among its matches, so each match draws other plans than the last, yet the same
        // seed repeats them all.
        List<ArmyPlan>[] tables = [Winners(null), Winners(new(_seed))];
        output.WriteLine(
            $"Plans: % won of {matches} matches, among the game's own computer players and among such as are set on a company");
        // Each winner counts as 100 or 0 for a company, which makes the mean a percentage: 60
        // winners of 500 give 12. Every company gets two shares, one for each list, and both are
        // judged.
        var shares = SynergyDataHelper.SynergyDataList.ToDictionary(company => company, company =>
            tables.Select(winners => Estimate.Of(winners.Select(plan => plan.Company == company ? 100.0 : 0))).ToList());
        WriteColumns(3, shares.Select(plan =>
            $"{plan.Key.GetSkillLocalizationId(),-10}" + string.Concat(plan.Value.Select(share => goal.Judge(share.Mean)))));
        output.WriteLine(string.Create(
            CultureInfo.InvariantCulture,
            $"A winner's largest company has {tables[0].Average(plan => plan.Members):0.0} and {tables[1].Average(plan => plan.Members):0.0} members on average"));
        return Conclude(goal, shares.Values.SelectMany(plan => plan).Max(share => share.Error));

        List<ArmyPlan> Winners(Random? plans) => [.. Enumerable.Range(0, matches).Select(_ => PlanTrial.Play(plans))];
    }

    /// <summary>
    /// At least two are needed, since a single result has no spread from which to take a standard
    /// error.
    /// </summary>
    private int Count(string option, int usual) =>
        NamedOptions.Number(options, option, usual) is >= 2 and var count ? count : throw new FormatException($"Too few {option}");

    /// <summary>
    /// Follows the order of the names in the option and takes the first match for each. Names must
    /// match exactly, so a space after a comma makes one unknown.
    /// </summary>
    private List<T> Choose<T>(IEnumerable<T> all, Func<T, string> name) where T : class => options.TryGetValue("only", out var names)
        ? [.. names.Split(',')
            .Select(wanted => all.FirstOrDefault(one => name(one) == wanted) ?? throw new FormatException($"Nobody is called {wanted}"))]
        : [.. all];

    /// <summary>
    /// A row is about 100 characters wide: two columns get 50 each, three get 33. A longer cell is
    /// not cut but pushes the next one aside.
    /// </summary>
    private void WriteColumns(int columns, IEnumerable<string> cells)
    {
        foreach (var row in cells.Chunk(columns))
            output.WriteLine(string.Concat(row.Select(cell => $"  {cell}".PadRight(100 / columns))).TrimEnd());
    }

    /// <summary>
    /// Call it after the last value has been judged and written, since it prints the verdict on all
    /// of them.
    /// </summary>
    private Goal Conclude(Goal goal, double error)
    {
        output.WriteLine(string.Create(
            CultureInfo.InvariantCulture, $"Goal {goal}; measured {goal.Verdict}. Standard error {error:0.0} at most, seed {_seed}\n"));
        return goal;
    }
}
