using System.Diagnostics;
using Tactorix.Ui.Framework.Windows;

namespace Benchmarks.Game;

/// <summary>Monkeys side by side, each on a copy of a new player or of one who has played for a while.</summary>
public sealed class MonkeySuite : Suite
{
    private const int ActionsOfOne = 5000;

    /// <summary>
    /// Windows that a player of this game can't open: guilds, missions and the old menu strip are unused, social logins and the consent
    /// belong to other platforms, and no content needs the others. The one for downloads is only open while the harness stops the time.
    /// </summary>
    private static readonly HashSet<string> Doorless =
    [
        "GuildWindow", "GuildInfoWindow", "GuildFirstWindow", "GuildEditWindow", "GuildIconChangeWindow", "GuildUpgradeWindow",
        "CongratulationsGuildWindow", "MissionWindow", "BattlePassWindow", "BattlePassBuyLevelsWindowOld",
        "LoginWindow", "UserLicenceAgreementWindow", "PatchUpdateWindow", "LoadingResourcesWindow",
        "AcceptNotifWindow", "ConcedeWindow", "ContinueWindow", "DefeatDisconnectWindow", "LeagueDownWindow",
        "LeagueInfoWindow", "MergeTacticStartView", "PlayPveWindow", "SeasonEndsSoonWindow",
    ];

    private readonly string _home = Directory.CreateTempSubdirectory("tactorix").FullName;
    private readonly SemaphoreSlim _places = new(Environment.ProcessorCount);
    private readonly SortedSet<string> _reached = [];

    public override void Run()
    {
        var ages = Task.WhenAll(Let(12, 0), Let(14, 10), Let(14, 120)).GetAwaiter().GetResult();
        foreach (var (monkeys, days, faults) in ages)
            Report($"{monkeys * ActionsOfOne} actions, {(days == 0 ? "newcomers" : $"after {days} days")}", faults, "faults", 0);
        var missed = typeof(WindowScript).Assembly.GetTypes().Where(type => !type.IsAbstract && type.IsSubclassOf(typeof(WindowScript)))
            .Select(type => type.Name).Except(Doorless).Except(_reached).Order().ToList();
        Report("windows that nobody has reached", missed.Count, "", 0);
        Console.WriteLine(string.Join(", ", missed));
        Directory.Delete(_home, recursive: true);
    }

    private async Task<(int Monkeys, int Days, int Faults)> Let(int monkeys, int days)
    {
        var life = days > 0 ? await Lives.Of(days) : null;
        var faults = await Task.WhenAll(
            Enumerable.Range(1, monkeys).Select(seed => Let(life, Path.Combine(_home, $"{days}-{seed}"), seed)));
        return (monkeys, days, faults.Sum());
    }

    /// <summary>Returns the number of faults found.</summary>
    private async Task<int> Let(string? life, string copy, int seed)
    {
        if (life != null)
            Lives.Copy(life, copy);
        var said = await Tell("monkey", "--actions", $"{ActionsOfOne}", "--seed", $"{seed}", "--data", copy);
        var (reached, faults) =
            (said.Find(line => line.StartsWith("Reached: ", StringComparison.Ordinal)),
                said.Count(line => line.StartsWith("Fault ", StringComparison.Ordinal)));
        lock (_reached)
        {
            _reached.UnionWith(reached?[9..].Split(", ") ?? []);
            if (faults > 0 || reached == null)
                Console.WriteLine(string.Join('\n', said));
        }
        Directory.Delete(copy, recursive: true);
        return reached == null ? faults + 1 : faults;
    }

    private async Task<List<string>> Tell(params string[] words)
    {
        await _places.WaitAsync();
        try
        {
            var start = Lives.LongRun(words);
            start.RedirectStandardError = true;
            using var run = Process.Start(start)!;
            var said = await Task.WhenAll(run.StandardOutput.ReadToEndAsync(), run.StandardError.ReadToEndAsync());
            await run.WaitForExitAsync();
            return [.. string.Concat(said).Split('\n')];
        }
        finally
        {
            _places.Release();
        }
    }
}
