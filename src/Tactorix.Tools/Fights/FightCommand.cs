/*
 * Runs fights from the command line and writes the outcome to the console. Run reads the options
 * and takes one of three paths: Repeat checks the stored fights, Count tallies many fights between
 * two armies, and Tell describes a single one. Count and Tell get their fights from a FightLab
 * that Run starts before it parses the armies. The exit code is 0 on success, 1 when Repeat's
 * check fails, and 2 after a FormatException, which also prints the usage.
 */
using Tactorix.Battle.Data.Modes;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Headless;
using Tactorix.Battle.Simulation.Units;
using Tactorix.Tools.Matches;

namespace Tactorix.Tools.Fights;

/// <summary>The command "fight": runs a fight between two armies and describes it or, for many fights, counts the victories.</summary>
internal static class FightCommand
{
    private const string Usage = """
        fight --left "radlin:2@3,1 skillet_oona@2,0" --right "pip_hedgewick@1,1" [--seed 7] [--times 1000]

        A monster is its name or number, its grade behind ":", and its cell behind "@": columns 0 to 3 of its own half,
        where 3 is the front, and rows 0 to 3. With --times only the shares of won fights are printed.

        fight --stored 10

        Runs each fight of content/resources/TestBattle that many times and reports whether all runs were identical.
        """;

    public static int Run(IReadOnlyList<string> args)
    {
        try
        {
            var options = NamedOptions.Read(args, "left", "right", "seed", "times", "stored");
            // Comes before the check for armies, so "--left" and "--right" play no part here, and
            // returns before a FightLab is started, because Repeat opens a lab of its own.
            if (options.ContainsKey("stored"))
                return Repeat(NamedOptions.Number(options, "stored", 2), NamedOptions.Number(options, "seed", 7));
            if (!options.ContainsKey("left") || !options.ContainsKey("right"))
                throw new FormatException("Two armies are needed");
            using var lab = new FightLab(Play.Settings([]).ContentFolder);
            var armies = FightLab.CreateArmies(Army.Parse(options["left"], ArmySide.Left), Army.Parse(options["right"], ArmySide.Right));
            var seed = NamedOptions.Number(options, "seed", 7);
            if (options.ContainsKey("times"))
                Count(lab, armies, seed, NamedOptions.Number(options, "times", 1));
            else
                Tell(lab.Fight(armies, seed, Console.WriteLine, withSynergies: true));
            return 0;
        }
        catch (FormatException e)
        {
            Console.Error.WriteLine($"{e.Message}\n\n{Usage}");
            return 2;
        }
    }

    private static int Repeat(int times, int seed)
    {
        // Not called again, but held until TestAll has returned, and only then disposed.
        using var lab = new MatchLab(Play.Settings([]).ContentFolder, seed);
        var mode = Locator.Require<IModeDataHelper>().GetModeDataByTypeLast(ModeType.Ranked, true)!;
        return new TestBattleLauncher().TestAll(mode.Id, seed, times) ? 0 : 1;
    }

    private static void Tell(LabResult fight)
    {
        Console.WriteLine();
        Console.WriteLine(fight.Result.WinningSide == ArmySide.NoSide ? "Nobody wins" : $"{fight.Result.WinningSide} wins");
        foreach (var unit in fight.Result.RemainingMobs)
            Console.WriteLine($"  {unit.GetSide()} {unit.GetData()!.MonsterData.image} on {unit.GetPosition()} with {unit.GetCurrentValue(StatType.Health):0} health");
        Console.WriteLine($"after {fight.Seconds:0.0} s, fight {fight.Hash}");
    }

    private static void Count(FightLab lab, IFightDataProvider armies, int seed, int times)
    {
        // All three outcomes are entered beforehand, since ++ on a missing key would throw.
        var wins = new Dictionary<ArmySide, int> { [ArmySide.Left] = 0, [ArmySide.Right] = 0, [ArmySide.NoSide] = 0 };
        var seconds = 0.0;
        for (var i = 0; i < times; i++)
        {
            // Counting the seed up makes the tally repeatable: seed 7 with 1000 times runs seeds 7
            // to 1006. Without a log the result has no hash.
            var fight = lab.Fight(armies, seed + i, withSynergies: true);
            wins[fight.Result.WinningSide]++;
            seconds += fight.Seconds;
        }
        Console.WriteLine($"Left wins  {Share(ArmySide.Left)}");
        Console.WriteLine($"Right wins {Share(ArmySide.Right)}");
        Console.WriteLine($"Drawn      {Share(ArmySide.NoSide)}");
        Console.WriteLine($"{seconds / times:0.0} s on average");

        // The 100.0 keeps the division from being done in integers: 250 wins in 1000 fights give
        // 25.0, padded to five characters so that the rows line up.
        string Share(ArmySide side) => $"{100.0 * wins[side] / times,5:0.0} %";
    }
}
