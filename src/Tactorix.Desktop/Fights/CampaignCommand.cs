using System.Globalization;
using System.Text;
using Tactorix.Battle.Simulation.Headless;
using Tactorix.Config.Pve;

namespace Tactorix.Desktop.Fights;

/// <summary>The word "campaign": plays every campaign fight many times and tells which are too easy or too hard.</summary>
internal static class CampaignCommand
{
    private const int TopGrade = 4;

    private const string Usage = """
        campaign [--matches 100] [--write content/tables/_fights.yaml]

        A simple player with friends of the recommended promotion shops and fights. He should win 55 to 80 of 100 matches,
        and 40 to 60 against a boss. With --write the grades of the enemies and the coins of the player that make it so are
        written to that file: then build the content again.
        """;

    public static int Run(IReadOnlyList<string> args)
    {
        try
        {
            var options = NamedOptions.Read(args, "matches", "write");
            using var lab = new FightLab(Play.Settings([]).ContentFolder);
            var player = new CampaignPlayer(lab, NamedOptions.Number(options, "matches", 100));
            var levels = new JourneyLevelsDataHelper(readXmlImmediately: true).Levels.ToList();
            return options.TryGetValue("write", out var file) ? Write(levels, player, file) : Tell(levels, player);
        }
        catch (FormatException e)
        {
            Console.Error.WriteLine($"{e.Message}\n\n{Usage}");
            return 2;
        }
    }

    private static int Tell(List<LevelData> levels, CampaignPlayer player)
    {
        var wrong = 0;
        foreach (var level in levels)
        {
            int[] coins = [.. level.Rounds.Select(round => round.Coins)];
            var (least, most) = IsBoss(level) ? (0.4, 0.6) : (0.55, 0.8);
            var wins = player.Play(level, coins);
            var verdict = wins < least ? "too hard" : wins > most ? "too easy" : "";
            wrong += verdict.Length > 0 ? 1 : 0;
            Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{level.Uid,-16}{string.Join(" + ", coins),14} coins{100 * wins,6:0} %  {verdict}"));
        }
        Console.WriteLine($"{wrong} fights are too easy or too hard");
        return wrong == 0 ? 0 : 1;
    }

    private static int Write(List<LevelData> levels, CampaignPlayer player, string file)
    {
        var text = new StringBuilder("""
            # How strong the enemies of each campaign fight are, and what the player may spend in its rounds.
            # Written by: ./tactorix campaign --write content/tables/_fights.yaml

            """);
        for (var i = 0; i < levels.Count; i++)
        {
            var (grades, coins) = Find(levels[i], 8 + (52 * i / levels.Count), player);
            var line = $"{levels[i].Uid}: {{ grades: [{string.Join(", ", grades)}], coins: [{string.Join(", ", coins)}] }}";
            text.Append(line).Append('\n');
            Console.WriteLine(line);
        }
        File.WriteAllText(file, text.ToString());
        return 0;
    }

    /// <summary>The strongest enemies that the player beats often enough, and then the fewest coins with which he still does.</summary>
    private static (IEnumerable<int> Grades, IEnumerable<int> Coins) Find(LevelData level, int coins, CampaignPlayer player)
    {
        var goal = IsBoss(level) ? 0.5 : 0.67;
        var size = level.Rounds[^1].EnemyArmy!.Count;
        var merges = Last(0, size * (TopGrade - 1), merges => Wins(merges, coins));
        var enough = 1 + Last(level.Rounds[0].Slots - 1, 2 * coins, few => !Wins(merges, few));
        return (Enumerable.Range(0, size).Select(i => Grade(i, merges)), Share(enough));

        bool Wins(int merges, int coins)
        {
            foreach (var round in level.Rounds)
                for (var i = 0; i < round.EnemyArmy!.Count; i++)
                    round.EnemyArmy[i].StarGrade = Grade(i, merges);
            return player.Play(level, Share(coins)) >= goal;
        }

        // The first friends of an army climb first.
        int Grade(int place, int merges) => 1 + ((merges + size - 1 - place) / size);

        // Each later round brings a third of the first one's coins.
        int[] Share(int first) => [first, .. level.Rounds.Skip(1).Select(_ => (first + 2) / 3)];
    }

    /// <summary>The last number of a range for which something holds that holds up to some number; the first when it never does.</summary>
    private static int Last(int first, int last, Func<int, bool> holds)
    {
        while (first < last)
        {
            var middle = (first + last + 1) / 2;
            if (holds(middle))
                first = middle;
            else
                last = middle - 1;
        }
        return first;
    }

    private static bool IsBoss(LevelData level) => level.Level == 10;
}
