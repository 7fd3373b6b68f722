/*
 * Tests that a player's state outlives a server restart. Play makes two visits, each with a new
 * server process and a new ScriptedPlayer over the same folders, so the second finds only what the
 * first left behind. The first visit changes the name, gold and league and notes the last two; the
 * second compares all three. Run supplies a temporary folder and turns the outcome into an exit
 * code: 0, 1 for a difference, 2 for bad arguments.
 */
using System.Globalization;
using Tactorix.Config.Currencies;
using Tactorix.Player;

namespace Tactorix.Desktop.Players;

/// <summary>The word "player": somebody plays on a server of his own, is cut off, and comes back after the server was stopped.</summary>
internal static class PlayerCommand
{
    private const string Usage = """
        player [--speed 30]

        Signs in, earns, spends and plays a ranked match whose line is cut; then the server is stopped, and both come back.
        Ends with 1 when anything is missing then. Matches run so many times faster than usual.
        """;

    public static int Run(IReadOnlyList<string> args)
    {
        var folder = Directory.CreateTempSubdirectory("tactorix-player").FullName;
        try
        {
            var speed = NamedOptions.Number(NamedOptions.Read(args, "speed"), "speed", 30);
            // Taken before the console is silenced, so the report still reaches the real output.
            var report = Console.Out;
            Console.SetOut(TextWriter.Null); // the game has much to log
            return Play(folder, Path.GetFullPath(Desktop.Play.Settings([]).ContentFolder), speed, report) ? 0 : 1;
        }
        catch (FormatException error)
        {
            // Only bad arguments end here; a TimeoutException from a visit passes on to the caller
            // once the folder is deleted.
            Console.Error.WriteLine($"{error.Message}\n\n{Usage}");
            return 2;
        }
        finally
        {
            Directory.Delete(folder, true);
        }
    }

    /// <summary>Whether everything was there again.</summary>
    public static bool Play(string folder, string contentFolder, int speed, TextWriter report)
    {
        // Set at the end of the first visit, when the match's rewards are already applied and
        // sent, so the gold includes them.
        var (coins, league) = (0, "");
        Visit(player =>
        {
            report.WriteLine($"{player.ProfileId} has come with {player.Count(ResourceType.gold)} gold");
            player.TakeName("Marmalade");
            player.Earn(ResourceType.gold, 250);
            player.Spend(ResourceType.gold, 100);
            var result = player.Play(speed);
            (coins, league) = (player.Count(ResourceType.gold), Tell(player.League));
            report.WriteLine($"The match has ended {(result == null ? "without the player" : $"with {result.Result}")}: {league}");
        });
        var isAllThere = false;
        Visit(player =>
        {
            report.WriteLine($"{player.Name} is back with {player.Count(ResourceType.gold)} gold, {Tell(player.League)}");
            isAllThere = player.Name == "Marmalade" && player.Count(ResourceType.gold) == coins && Tell(player.League) == league;
        });
        return isAllThere;

        static string Tell(OnlinePlayerLeagueData league) => $"{league.match_counter.Values.Sum(mode => mode.total_matches)} match played, {league.fame} fame";

        void Visit(Action<ScriptedPlayer> play)
        {
            // Disposed in reverse order: the player shuts the engine down while its server still
            // runs, and both are gone before the next visit starts.
            using var server = new ServerProcess(
                "--data", Path.Combine(folder, "server"), "--content", contentFolder, "--match-speed", speed.ToString(CultureInfo.InvariantCulture));
            using var player = new ScriptedPlayer(server.Find, contentFolder, Path.Combine(folder, "client"));
            play(player);
        }
    }
}
