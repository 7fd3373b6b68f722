namespace Tactorix.Tools.Players;

/// <summary>The word "player": somebody lives through some days of the game.</summary>
internal static class PlayerCommand
{
    private const string Usage = """
        player [--days 1] [--seed 1] [--data FOLDER] [--only ROUTINE,ROUTINE] [--pays yes]

        Lives through the last days up to now without a window, one visit a day, with the real game on a real server. Ends with 1 when they
        disagree, or an error is logged. "./play --data FOLDER" goes on with that player.
        """;

    /// <summary>More than a visit takes, so that the last one has ended by now.</summary>
    private static readonly TimeSpan Visit = TimeSpan.FromHours(2);

    public static int Run(IReadOnlyList<string> args) => QuietCommand.Run(Usage, report =>
    {
        var options = NamedOptions.Read(args, "days", "seed", "data", "only", "pays");
        var days = NamedOptions.Number(options, "days", 1);
        var folder = options.TryGetValue("data", out var data) ? Path.GetFullPath(data) : null;
        if (Directory.Exists(folder) && Directory.EnumerateFileSystemEntries(folder).Any())
            throw new FormatException($"{folder} is not empty");
        var routines = DailyRoutine.MakeAll();
        if (options.TryGetValue("only", out var only))
            routines.RemoveAll(routine => !only.Split(',').Any(name => routine.GetType().Name.StartsWith(name, StringComparison.OrdinalIgnoreCase)));
        routines.ForEach(routine => routine.PaysMoney = options.ContainsKey("pays"));
        using var game = new ServedGame(folder)
        {
            Seed = NamedOptions.Number(options, "seed", 1), Now = TimeProvider.System.GetUtcNow().UtcDateTime.AddDays(1 - days) - Visit,
        };
        Live(game, days, routines, report);
    });

    /// <summary>The first day is the game's present one. The game is closed between the visits.</summary>
    /// <exception cref="InvalidOperationException">Something went wrong.</exception>
    public static void Live(ServedGame game, int days, List<DailyRoutine> routines, TextWriter report)
    {
        var (first, chance) = (game.Now, new Random(game.Seed));
        for (var day = 1; day <= days; day++)
        {
            game.Skip(first.AddDays(day - 1) - game.Now);
            game.Start();
            game.CheckAgreement();
            var deeds = routines.SelectMany(routine => routine.Live(game, day, chance)).ToList();
            var standing = routines.Select(routine => routine.Standing()).Where(words => words.Length > 0);
            report.WriteLine($"Day {day}, {game.Now:yyyy-MM-dd}: {string.Join(", ", standing)} | {string.Join(", ", deeds)}");
            Preferences.Save();
            game.Kill();
        }
    }
}
