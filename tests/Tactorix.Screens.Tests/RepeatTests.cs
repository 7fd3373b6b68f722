using Enginekit.Platform.Headless;
using Tactorix.Battle.Data.Modes;
using Tactorix.Tools.Matches;

namespace Tactorix.Screens.Tests;

/// <summary>Scripted games with the same seed are alike, so that a fault can be replayed.</summary>
public sealed class RepeatTests
{
    private const string Message = "ServerResponseCallback ";

    [Fact]
    public void An_interrupted_match_goes_the_same_way_again()
    {
        Play(); // the first game of a process loads more
        Assert.Equal(Play(), Play());
    }

    /// <summary>
    /// Returns the messages from the server, with their times. Latency checks are left out: others may overtake them at the same moment.
    /// </summary>
    private static List<string> Play()
    {
        using var game = new ServedGame { Seed = 3 };
        game.Start();
        var messages = new List<string>();
        Log.Received += (text, _, _) =>
        {
            if (text.IndexOf(Message, StringComparison.Ordinal) is var at and >= 0
                && !text.Contains("LatencyCheck", StringComparison.Ordinal))
                messages.Add($"{game.Now:mm:ss.fff} {text[(at + Message.Length)..]}");
        };
        QuickMatch.Online(ModeType.Casual);
        var player = new ClickingPlayer(game.Hand, game.Seed, hasty: true);
        for (var minute = 0; minute < 2; minute++)
        {
            for (var frame = 0; frame < 60 * 20; frame++)
            {
                player.Play();
                game.Step(1 / 20f);
            }
            var host = (HeadlessHost)game.Host;
            host.Minimised = true;
            host.Focused = false;
            game.Step();
            game.Skip(TimeSpan.FromSeconds(20));
            host.Minimised = false;
            host.Focused = true;
        }
        Assert.Contains(messages, message => message.Contains("JoinMatch", StringComparison.Ordinal));
        return messages;
    }
}
