using System.Diagnostics;
using Tactorix.Assets.Packages;
using Tactorix.Battle.Data.Modes;
using Tactorix.Desktop.Gallery;

namespace Tactorix.Desktop.Matches;

/// <summary>Lets a script play a match in the window, with the mouse alone, and saves pictures of it.</summary>
internal static class WatchCommand
{
    private const float Frame = 1 / 60f;
    private const float HurriedFrame = 0.2f; // on a screen that nobody sees, while nothing is to be done

    public static int Run(IReadOnlyList<string> args)
    {
        if (GameWindow.Parse(args, "watch [SEED] | rush [TIMES] | start [--size WxH] [--frames N]") is not { } options)
            return 2;
        if (options.Words is ["rush"] or ["rush", _])
            return Rush(options.Words.Count > 1 ? int.Parse(options.Words[1]) : 20);
        if (options.Words is ["start"])
            return StartWatch.Run(options);
        var seed = options.Words is [var word, ..] ? int.Parse(word) : 1;
        ScriptedInput? hand = null;
        return GameWindow.Open(options, Play.Settings(["Main"]), host =>
        {
            ScreenMatch.Begin(ModeType.Classic);
            var player = new ClickingPlayer(hand!, seed, hasty: false);
            var pictures = new MatchPictures(host);
            for (var i = 0; i < (options.Frames ?? int.MaxValue) && !ScreenMatch.IsOver; i++)
            {
                var mayHurry = options.Frames != null && hand!.IsIdle && !pictures.IsBusy;
                if (!Engine.Step(mayHurry ? HurriedFrame : Frame))
                    return 0;
                LocalPackages.Await();
                player.Play();
                pictures.Look();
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
            Console.WriteLine($"{match}, {clock.Elapsed.TotalSeconds:0.0} s, {errors.Count} errors {string.Join(" | ", errors.Distinct().Take(3).ToArray())}");
            clock.Restart();
        });
        Directory.Delete(folder, recursive: true);
        return failures == 0 ? 0 : 1;
    }
}
