using System.Globalization;
using System.Text;
using Tactorix.Config.Pve;

namespace Tactorix.Tools.Fights;

/// <summary>The word "campaign": plays every campaign fight many times and lists those that are too easy or too hard.</summary>
internal static class CampaignCommand
{
    private const int TopGrade = 4;

    /// <summary>Enough matches for a first estimate.</summary>
    private const int FewMatches = 60;

    /// <summary>The search ends when it is this close to the wanted share of wins.</summary>
    private const double CloseEnough = 0.035;

    private const string Usage = """
        campaign [--matches 500] [--seed 1] [--write content/tables/_fights.yaml]

        A simple player with friends of the recommended promotion shops and fights. He should win 55 to 80 of 100 matches,
        and 40 to 60 against a boss. With --write the grades of the enemies and the coins of the player that make it so are
        written to that file: then build the content again.
        """;

    public static int Run(IReadOnlyList<string> args)
    {
        try
        {
            var options = NamedOptions.Read(args, "matches", "seed", "write");
            using var lab = new FightLab(Play.Settings([]).ContentFolder);
            var (matches, seed) = (NamedOptions.Number(options, "matches", 500), NamedOptions.Number(options, "seed", 1));
            var levels = new JourneyLevelsDataHelper(readXmlImmediately: true).Levels.ToList();
            return options.TryGetValue("write", out var file)
                ? Write(levels, new(lab, seed + 1), matches, file) // not the matches that check it afterwards
                : Tell(levels, new(lab, seed), matches);
        }
        catch (FormatException e)
        {
            Console.Error.WriteLine($"{e.Message}\n\n{Usage}");
            return 2;
        }
    }

    private static int Tell(List<LevelData> levels, CampaignPlayer player, int matches)
    {
        var wrong = 0;
        foreach (var level in levels)
        {
            int[] coins = [.. level.Rounds.Select(round => round.Coins)];
            var (least, most) = IsBoss(level) ? (0.4, 0.6) : (0.55, 0.8);
            var wins = player.Play(level, coins, matches);
            var verdict = wins < least ? "too hard" : wins > most ? "too easy" : "";
            wrong += verdict.Length > 0 ? 1 : 0;
            Console.WriteLine(string.Create(
                CultureInfo.InvariantCulture, $"{level.Uid,-16}{string.Join(" + ", coins),14} coins{100 * wins,6:0} %  {verdict}"));
        }
        Console.WriteLine($"{wrong} fights are too easy or too hard");
        return wrong == 0 ? 0 : 1;
    }

    private static int Write(List<LevelData> levels, CampaignPlayer player, int matches, string file)
    {
        var text = new StringBuilder("""
            # How strong the enemies of each campaign fight are, and what the player may spend in its rounds.
            # Written by: ./tactorix campaign --write content/tables/_fights.yaml

            """);
        for (var i = 0; i < levels.Count; i++)
        {
            var (grades, coins) = Find(levels[i], 8 + (52 * i / levels.Count), player, matches);
            var line = $"{levels[i].Uid}: {{ grades: [{string.Join(", ", grades)}], coins: [{string.Join(", ", coins)}] }}";
            text.Append(line).Append('\n');
            Console.WriteLine(line);
        }
        File.WriteAllText(file, text.ToString());
        return 0;
    }

    /// <summary>
    /// The strongest enemies that the player beats often enough, and the coins that bring the share of victories closest to the goal.
    /// Where one coin is too large a step, enemies that are a little stronger or weaker may do better.
    /// </summary>
    private static (IEnumerable<int> Grades, IEnumerable<int> Coins) Find(
        LevelData level, int usualCoins, CampaignPlayer player, int matches)
    {
        var goal = IsBoss(level) ? 0.5 : 0.675;
        var size = level.Rounds[^1].EnemyArmy!.Count;
        var (mostMerges, leastCoins, mostCoins) = (size * (TopGrade - 1), level.Rounds[0].Slots, (2 * usualCoins) + 1);
        var usualMerges = Last(0, mostMerges, merges => Lead(merges, usualCoins, FewMatches) >= 0);
        var best = (Merges: 0, Coins: 0, Miss: double.MaxValue);
        foreach (var merges in new[] { 0, -1, 1, -2, 2 }.Select(step => usualMerges + step)
            .Where(merges => merges >= 0 && merges <= mostMerges))
        {
            var coins = 1 + Last(leastCoins - 1, mostCoins - 1, few => Lead(merges, few, FewMatches) < 0);
            for (var step = 0; coins >= leastCoins && coins <= mostCoins && best.Miss > CloseEnough; coins += step)
            {
                var lead = Lead(merges, coins, matches);
                if (Math.Abs(lead) < best.Miss)
                    best = (merges, coins, Math.Abs(lead));
                if (step * lead > 0)
                    break; // the goal lies between these coins and the last
                step = -Math.Sign(lead);
            }
            if (best.Miss <= CloseEnough)
                break;
        }
        return (Enumerable.Range(0, size).Select(i => Grade(i, best.Merges)), Share(best.Coins));

        // By how much the share of wins lies above the goal.
        double Lead(int merges, int coins, int matches)
        {
            foreach (var round in level.Rounds)
                for (var i = 0; i < round.EnemyArmy!.Count; i++)
                    round.EnemyArmy[i].StarGrade = Grade(i, merges);
            return player.Play(level, Share(coins), matches) - goal;
        }

        // The first friends of an army climb first.
        int Grade(int place, int merges) => 1 + ((merges + size - 1 - place) / size);

        // Each later round brings a third of the first one's coins.
        int[] Share(int first) => [first, .. level.Rounds.Skip(1).Select(_ => (first + 2) / 3)];
    }

    /// <summary>
    /// The last number of the range for which the condition is true, found by bisection; the first when it is never true.
    /// </summary>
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
