using System.Diagnostics;
using Tactorix.Battle.Data.Modes;
using Tactorix.Desktop.Gallery;
using Tactorix.Foundation.Services;
using Tactorix.Match;

namespace Tactorix.Desktop.Matches;

/// <summary>Lets a script play a match in the window, with the mouse alone, and saves a picture of every phase.</summary>
internal static class WatchCommand
{
    private const float Frame = 1 / 60f;
    private const int PictureDelay = 45; // a phase needs a moment to show itself

    public static int Run(IReadOnlyList<string> args)
    {
        if (GameWindow.Parse(args, "watch [SEED] | rush [TIMES] [--size WxH] [--frames N]") is not { } options)
            return 2;
        if (options.Words is ["rush"] or ["rush", _])
            return Rush(options.Words.Count > 1 ? int.Parse(options.Words[1]) : 20);
        var seed = options.Words is [var word, ..] ? int.Parse(word) : 1;
        ScriptedInput? hand = null;
        return GameWindow.Open(options, Play.Settings(["Main"]), host =>
        {
            ScreenMatch.Begin(ModeType.Classic);
            var player = new ClickingPlayer(hand!, seed, hasty: false);
            var (shown, pictures, delay) = (PhaseType.Empty, 0, 0);
            for (var i = 0; i < (options.Frames ?? int.MaxValue) && !ScreenMatch.IsOver; i++)
            {
                if (!Engine.Step(Frame))
                    return 0;
                player.Play();
                var phase = Locator.GetService<IBattleController>()?.GetCurrentMatch()?.GetTurnController().GetCurrentPhase()?.PhaseType ?? PhaseType.Empty;
                if (phase != shown)
                    (shown, delay) = (phase, phase == PhaseType.Battle ? 4 * PictureDelay : PictureDelay);
                if (delay > 0 && --delay == 0)
                    GameWindow.Save(host, Path.Combine("build", "preview", "match", $"{++pictures:000}_{shown}.png"));
                host.Present();
            }
            return 0;
        }, host => hand = new(host));
    }

    /// <summary>Matches without a window, full of hasty clicks: all must end, and none may log an error.</summary>
    private static int Rush(int times)
    {
        var (failures, clock) = (0, Stopwatch.StartNew());
        var folder = Directory.CreateTempSubdirectory("tactorix").FullName;
        ScreenMatch.Rush(times, seed: 0, 0.05f, folder, (match, errors) =>
        {
            failures += errors.Count;
            Console.WriteLine($"Match {match}: {clock.Elapsed.TotalSeconds:0.0} s, {errors.Count} errors {string.Join(" | ", errors.Distinct().Take(3).ToArray())}");
            clock.Restart();
        });
        Directory.Delete(folder, recursive: true);
        return failures == 0 ? 0 : 1;
    }
}
