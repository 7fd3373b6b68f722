using Tactorix.Tools.Players;

namespace Tactorix.Tools.Monkeys;

/// <summary>The word "monkey".</summary>
internal static class MonkeyCommand
{
    private const string Usage = """
        monkey [--actions 2000] [--seed 1] [--days N] [--data FOLDER]

        Lets a monkey loose on the whole game, without a window: on a player with a tester's account who has lived so many days, or without
        --days on a newcomer. If the folder has a player already, the monkey goes on with that one. Lists the windows that it has reached, all
        errors and dead ends, and what a new start of the game has changed; ends with 1 if there are any. The folder keeps the log of each. The
        same seed repeats a run exactly, if it begins with an equal copy of the player.
        """;

    public static int Run(IReadOnlyList<string> args) => QuietCommand.Run(Usage, report =>
    {
        var options = NamedOptions.Read(args, "actions", "seed", "days", "data");
        int? days = options.ContainsKey("days") ? NamedOptions.Number(options, "days", 0) : null;
        using var game = new ServedGame(options.TryGetValue("data", out var data) ? Path.GetFullPath(data) : null)
        {
            Seed = NamedOptions.Number(options, "seed", 1), IsTester = days != null, FramesForOneDrawn = 5,
        };
        if (game.GoOn())
            // Whether the address is still free would decide how many packages are loaded.
            File.Delete(Path.Combine(game.ServerFolder, "server.address"));
        else
            PlayerCommand.Live(game, days ?? 0, DailyRoutine.MakeAll(), TextWriter.Null);
        game.ShowsPopups = true;
        game.Allow("tutorId"); // logged when a window closes that a lesson is about to point into
        game.Allow("requestResults doesn't contains uid"); // logged for a response after a long pause
        game.Allow("ServerError code: 102"); // and for a purchase at the very end of a match
        game.Allow("ServerError code: 219"); // or who comes back after it
        game.Allow("Number of purchases is considered"); // and for an offer that ends while its page opens
        game.Start();
        var faults = 0;
        var monkey = new Monkey(game, game.Seed, fault =>
        {
            report.WriteLine($"Fault {++faults}, {fault}\n");
            File.Copy(Path.Combine(game.ClientFolder, "log.txt"), Path.Combine(game.Folder, $"fault{faults}.txt"), overwrite: true);
        });
        monkey.Play(NamedOptions.Number(options, "actions", 2000));
        report.WriteLine($"Reached: {string.Join(", ", monkey.Reached)}");
        if (faults > 0)
            throw new InvalidOperationException($"{faults} faults");
    });
}
