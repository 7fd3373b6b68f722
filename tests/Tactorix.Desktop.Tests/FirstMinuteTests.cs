/*
 * Starts the real desktop program on a screen of its own and plays it from outside, with xdotool
 * as the hand. The test can't ask which window is open, so it repeats the whole round of clicks
 * until the server's files in the data folder record the tutorial step. The client's log serves to
 * explain a failure and to prove that German was chosen.
 */
using System.Diagnostics;
using Enginekit.Tests.Platform;

namespace Tactorix.Desktop.Tests;

/// <summary>The program itself, in its window, on an empty data folder.</summary>
public sealed class FirstMinuteTests : IDisposable
{
    /// <summary>
    /// Matched letter for letter in the server's files, so another order or spacing of these fields
    /// would let the loop run into its three minutes.
    /// </summary>
    private const string Placed = "\"TutorialStep\",\"event_value\":\"2\"";

    private readonly string _folder = Directory.CreateTempSubdirectory("tactorix").FullName;

    /// <summary>The places of the buttons and cards through which a newcomer goes; clicks on missing ones do nothing.</summary>
    [OwnScreenFact]
    public void A_German_newcomer_puts_the_first_friend_on_the_cloth_with_the_mouse()
    {
        // The env command sets folder and locale for this process only; the check for
        // "/published/de" rests on the locale.
        using var game = OwnScreen.Start(
            "env", "-C", BuiltContent.Repository, "LC_ALL=de_DE.UTF-8",
            "dotnet", "exec", Path.Combine(AppContext.BaseDirectory, "Tactorix.Desktop.dll"), "--data", _folder);
        try
        {
            for (var clock = Stopwatch.StartNew(); !HasPlaced();)
            {
                Assert.False(game.HasExited, "The game has ended");
                Assert.True(clock.Elapsed.TotalMinutes < 3, $"The log ends with:\n{string.Join('\n', Log().TakeLast(20))}");
                Click(640, 665); // Sign in
                Click(640, 412); // Play as a guest
                Click(1186, 44); // Skip the film
                Click(640, 620); // the friend in the shop
                // The pauses and the point halfway let the program see press, movement and release
                // one after the other.
                Hand("mousemove 318 497 mousedown 1 sleep 0.2 mousemove 420 400 sleep 0.1 mousemove 560 260 sleep 0.2 mouseup 1");
            }
            Assert.Contains(Log(), line => line.Contains("/published/de"));
        }
        finally
        {
            game.Kill(entireProcessTree: true); // the server, too
            // Dispose deletes the data folder next, so the program must be gone by then.
            game.WaitForExit();
        }
    }

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    private static void Click(int x, int y) => Hand($"mousemove {x} {y} sleep 0.1 click 1 sleep 0.3");

    private static void Hand(string words)
    {
        using var hand = OwnScreen.Start("xdotool", words.Split(' '));
        hand.WaitForExit();
    }

    private static string Read(string file)
    {
        // Shared for writing, because the program and its server still have these files in use.
        using var reader = new StreamReader(new FileStream(file, FileMode.Open, FileAccess.Read, FileShare.ReadWrite));
        return reader.ReadToEnd();
    }

    private bool HasPlaced() =>
        Path.Combine(_folder, "server", "sinks") is var sinks && Directory.Exists(sinks)
        && Directory.GetFiles(sinks).Any(file => Read(file).Contains(Placed, StringComparison.Ordinal));

    private string[] Log() => Path.Combine(_folder, "client", "log.txt") is var log && File.Exists(log) ? Read(log).Split('\n') : [];
}
