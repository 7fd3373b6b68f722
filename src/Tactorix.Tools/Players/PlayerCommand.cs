using System.Globalization;
using Tactorix.Config.Currencies;
using Tactorix.Net;
using Tactorix.Player.Identity;
using Tactorix.Player.Wallet;

namespace Tactorix.Tools.Players;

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
            var report = Console.Out;
            Console.SetOut(TextWriter.Null); // the game has much to log
            return Play(folder, Path.GetFullPath(Desktop.Play.Settings([]).ContentFolder), speed, report) ? 0 : 1;
        }
        catch (FormatException error)
        {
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
        var before = "";
        Visit(player =>
        {
            report.WriteLine($"{MvlClient.instance.ProfileId} has come: {Tell(player)}");
            NameModule.instance.ChangeName("Marmalade");
            player.Change(ResourceType.gold, 250);
            player.Change(ResourceType.gold, -100);
            var result = player.Play(speed);
            player.Settle();
            before = Tell(player);
            report.WriteLine($"The match has ended {(result == null ? "without the player" : $"with {result.Result}")}: {before}");
        });
        var after = "";
        Visit(player =>
        {
            after = Tell(player);
            report.WriteLine($"The player is back: {after}");
        });
        return before == after && after.StartsWith("Marmalade, ", StringComparison.Ordinal) && after.Contains(" 1 match, ");

        static string Tell(ScriptedPlayer player)
        {
            var league = player.AskForLeague();
            return $"{NameModule.instance.PlayerName}, {UserResourceModule.instance[ResourceType.gold]} gold, "
                + $"{league.match_counter.Values.Sum(mode => mode.total_matches)} match, {league.fame} fame";
        }

        void Visit(Action<ScriptedPlayer> play)
        {
            using var server = new ServerProcess(
                "--data", Path.Combine(folder, "server"), "--content", contentFolder, "--match-speed", speed.ToString(CultureInfo.InvariantCulture));
            using var player = new ScriptedPlayer(server.Find, contentFolder, Path.Combine(folder, "client"));
            play(player);
        }
    }
}
