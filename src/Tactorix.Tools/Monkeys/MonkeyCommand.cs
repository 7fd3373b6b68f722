using Tactorix.Tools.Players;

namespace Tactorix.Tools.Monkeys;

/// <summary>The word "monkey".</summary>
internal static class MonkeyCommand
{
    private const string Usage = """
        monkey [--actions 2000] [--seed 1] [--days N] [--data FOLDER]

        Lets a monkey loose on the whole game, without a window: on a player with a tester's account who has lived so many days, or without
        --days on a newcomer. Tells which windows he has reached. Ends with 1 at the first error or dead end; a folder keeps the log.
        """;

    public static int Run(IReadOnlyList<string> args) => QuietCommand.Run(Usage, report =>
    {
        var options = NamedOptions.Read(args, "actions", "seed", "days", "data");
        int? days = options.ContainsKey("days") ? NamedOptions.Number(options, "days", 0) : null;
        var folder = options.TryGetValue("data", out var data) ? Path.GetFullPath(data) : null;
        var reached = Play(NamedOptions.Number(options, "actions", 2000), NamedOptions.Number(options, "seed", 1), days, folder);
        report.WriteLine($"Reached: {string.Join(", ", reached)}");
    });

    /// <summary>Answers the windows that were reached.</summary>
    /// <param name="days">Null for a newcomer.</param>
    public static IReadOnlySet<string> Play(int actions, int seed, int? days, string? folder = null)
    {
        using var game = new ServedGame(folder) { Seed = seed, IsTester = days != null };
        PlayerCommand.Live(game, days ?? 0, DailyRoutine.MakeAll(), TextWriter.Null);
        game.ShowsPopups = true;
        game.Start();
        var monkey = new Monkey(game, seed);
        monkey.Play(actions);
        return monkey.Reached;
    }
}
