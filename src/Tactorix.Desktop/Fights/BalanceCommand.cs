/*
 * Runs the "balance" command in one of two ways, chosen by the first argument. Normally a Gauntlet
 * fights for each chosen monster, and Tell prints the shares of wins, best first, followed by
 * averages by class, race and rarity. With "companies" a CompanyTrial measures the gain at each
 * level of each company instead. Both share one FightLab, which lives until the command returns.
 */
using System.Globalization;
using Tactorix.Battle.Data.Synergies;
using Tactorix.Battle.Simulation.Headless;

namespace Tactorix.Desktop.Fights;

/// <summary>
/// The word "balance": sends every monster through the same fights and tells who is too strong or too weak, or measures what
/// monsters of one race or class give each other.
/// </summary>
internal static class BalanceCommand
{
    /// <summary>
    /// Shares run from 0 to 1, and the limits themselves still pass: 0.45 and 0.555 get no verdict,
    /// 0.56 is too strong.
    /// </summary>
    private const double Weak = 0.45;
    private const double Strong = 0.555;

    private const string Usage = """
        balance [--fights 400] [--grade 1] [--only radlin,skillet_oona]
        balance companies [--fights 400]

        Every monster runs the same fights, five against five, with the same rarities on both sides. The more fights, the
        surer the shares: with 400 they are right to about 2.5 %. For companies it tells how many more of 100 fights an army
        wins because of them, at each of their levels.
        """;

    /// <summary>
    /// Returns 0 after a full run, whatever the verdicts are, and 2 with the usage on the error
    /// stream when a FormatException comes up.
    /// </summary>
    public static int Run(IReadOnlyList<string> args)
    {
        try
        {
            // Only the first argument can choose this way. It is cut off before the options are
            // read, and "grade" and "only" aren't among the names given for it.
            var isOfCompanies = args is ["companies", ..];
            var options = isOfCompanies ? NamedOptions.Read([.. args.Skip(1)], "fights") : NamedOptions.Read(args, "fights", "grade", "only");
            using var lab = new FightLab(Play.Settings([]).ContentFolder);
            if (isOfCompanies)
            {
                TellCompanies(new CompanyTrial(lab, NamedOptions.Number(options, "fights", 400)));
                return 0;
            }
            var gauntlet = new Gauntlet(lab, NamedOptions.Number(options, "fights", 400), NamedOptions.Number(options, "grade", 1));
            // Without "only", every monster of the gauntlet runs, named by its image, the same
            // name that Tell prints.
            var names = options.GetValueOrDefault("only")?.Split(',') ?? [.. gauntlet.Monsters.Select(monster => monster.image)];
            // The list is filled before Tell starts, so all fights are over before the first line
            // appears. Tell walks it several times, and a lazy sequence would run the fights anew
            // each time.
            Tell([.. names.Select(gauntlet.Find).Select(gauntlet.Run)]);
            return 0;
        }
        catch (FormatException e)
        {
            Console.Error.WriteLine($"{e.Message}\n\n{Usage}");
            return 2;
        }
    }

    private static void Tell(List<Strength> strengths)
    {
        foreach (var (monster, wins, drawn, seconds) in strengths.OrderByDescending(strength => strength.Wins))
        {
            var verdict = wins > Strong ? "  too strong" : wins < Weak ? "  too weak" : "";
            // The invariant culture keeps the decimal point the same on every machine: a share of
            // 0.5625 is printed with a point, not a comma.
            Console.WriteLine(string.Create(
                CultureInfo.InvariantCulture,
                $"{monster.image,-24}{monster.battleClass,-10}{monster.race,-11}{monster.rarity,-11}{100 * wins,5:0.0} %{verdict}"));
        }
        Average("class", strengths.GroupBy(strength => strength.Monster.battleClass.ToString()));
        Average("race", strengths.GroupBy(strength => strength.Monster.race.ToString()));
        Average("rarity", strengths.GroupBy(strength => strength.Monster.rarity.ToString()));
        Console.WriteLine(string.Create(
            CultureInfo.InvariantCulture,
            $"\nA fight takes {strengths.Average(strength => strength.Seconds):0} s; {100 * strengths.Average(strength => strength.Drawn):0} % are drawn"));
    }

    private static void TellCompanies(CompanyTrial trial)
    {
        foreach (var company in SynergyDataHelper.SynergyDataList)
        {
            // The query is lazy: the fights of a company run when Join asks for its levels, so
            // each line appears as soon as that company is measured. The format has a part for
            // zero and above and one for negative numbers, so the sign is always shown: 0.032
            // becomes +3.2 and -0.012 becomes -1.2.
            var gains = company.GetSynergyLevels().Select(level =>
                string.Create(CultureInfo.InvariantCulture, $"{level.minRequiredUnits}: {100 * trial.Gain(company, level.minRequiredUnits),5:+0.0;-0.0}"));
            Console.WriteLine($"{company.GetSkillLocalizationId(),-12}{string.Join("   ", gains)}");
        }
    }

    private static void Average(string what, IEnumerable<IGrouping<string, Strength>> groups)
    {
        // Each monster weighs the same in the average of its group: shares of 0.6 and 0.5 give
        // 55.0.
        var shares = groups.Select(group => (group.Key, Wins: group.Average(strength => strength.Wins))).OrderByDescending(group => group.Wins);
        Console.WriteLine($"\nBy {what}: " + string.Join(", ", shares.Select(group =>
            string.Create(CultureInfo.InvariantCulture, $"{group.Key} {100 * group.Wins:0.0}"))));
    }
}
