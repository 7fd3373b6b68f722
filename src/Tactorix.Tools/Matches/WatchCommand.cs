/*
 * Turns the words of the command line into one of several runs and their exit codes. Watching
 * opens the game, then plays up to three matches in a loop that presents the window, steps the
 * engine, lets the scripted player act and has the pictures taken, in that order. The other words
 * lead to boards drawn full, to measurements of the start, or to a series of hasty matches without
 * a window. Wrong arguments end with 2, failed drawings or logged errors of the series with 1.
 */
using System.Diagnostics;
using Tactorix.Assets.Packages;
using Tactorix.Battle.Data.Modes;
using Tactorix.Tools.Gallery;

namespace Tactorix.Tools.Matches;

/// <summary>Lets a script play whole matches in the window, with the mouse, and saves pictures of them.</summary>
internal static class WatchCommand
{
    private const string Usage =
        "watch [SEED] [--window] [--mode casual|ranked|rush] [--size WxH] | watch rush [TIMES] | watch full [ARENA] | watch start | watch hub";
    private const float HurriedFrame = 0.05f, LongestFrame = 1 / 3f;

    public static int Run(IReadOnlyList<string> args)
    {
        if (GameWindow.Parse(args, Usage) is not { } options)
            return 2;
        (int, int)? shape = args.Contains("--size") ? options.Size : null;
        // The patterns match the whole list of words, so a number alone is a seed, while a number
        // after "rush" is how many matches to play. Anything else, such as "rush abc", falls
        // through to the usage.
        switch (options.Words)
        {
            case ["start"]:
                return StartWatch.Run(options);
            case ["hub"]:
                return StartWatch.ToHub(options);
            case ["full"]:
                return Full(options, null, shape);
            case ["full", var arena]:
                return Full(options, arena, shape);
            case ["rush"]:
                return Rush(20);
            case ["rush", var word] when int.TryParse(word, out var times):
                return Rush(times);
            case []:
                return Watch(options, seed: 1);
            case [var word] when int.TryParse(word, out var seed):
                return Watch(options, seed);
            default:
                Console.Error.WriteLine($"Use: {Usage}");
                return 2;
        }
    }

    /// <summary>
    /// The shape is null unless --size was given. Without a window the result of the drawing
    /// decides the exit code; with one, a single arena is opened.
    /// </summary>
    private static int Full(Options options, string? arena, (int Width, int Height)? shape)
    {
        // Set by the last delegate given to GameWindow.Open, which has to run before the one that
        // uses it.
        ScriptedInput? hand = null;
        return GameWindow.Open(options, Play.Settings(["Main"]), host =>
        {
            var boards = new FullBoards(host, hand!);
            if (!options.Window)
                return boards.Draw(arena, shape) ? 0 : 1;
            boards.Open(arena ?? "lawn");
            return 0;
        }, host => hand = new(host));
    }

    /// <summary>Classic matches run on the device, whose time can be hurried; the others on a server, which keeps its own.</summary>
    private static int Watch(Options options, int seed)
    {
        if (options.Mode == ModeType.Classic && options.Server == null)
            return Open(Play.Settings(["Main"]), isOnline: false, () => ScreenMatch.Begin(ModeType.Classic));
        // On the device, begin launches the first match itself; here the delegate for when the
        // game is ready does it.
        return Play.Run(
            options with { Data = options.Data ?? Path.GetFullPath(Path.Combine("build", "watched-player")) },
            (settings, begin) => Open(settings, isOnline: true, Play.ChooseGuest + begin),
            () => QuickMatch.Online(options.Mode), "--test-accounts", "yes");

        int Open(EngineSettings settings, bool isOnline, Action begin)
        {
            ScriptedInput? hand = null;
            return GameWindow.Open(options, settings, host =>
            {
                // Seeded before begin, so that the match's start already draws from the seeded
                // numbers.
                EngineRandom.Seed(seed);
                Engine.DrawsOnDemand = !options.Window;
                begin();
                var folder = Path.Combine("build", "preview", isOnline ? $"match-{options.Mode}".ToLowerInvariant() : "match");
                var pictures = new MatchPictures(host, folder);
                // Only a match on the device and without a window runs faster than real time.
                var hurries = !isOnline && !options.Window;
                if (hurries)
                    host.Hurry();
                // With many coins the script gets full boards and wins; without help it loses. Of a third match the start is enough.
                _ = PlayUntil(new(hand!, seed, hasty: false, helped: true, rich: !isOnline), () => pictures.Ends == 1)
                    && (isOnline || PlayUntil(new(hand!, seed, hasty: false), () => pictures.Ends == 2))
                    && PlayUntil(new(hand!, seed, hasty: false), () => pictures.HasBegun);
                Console.WriteLine($"The pictures are in {folder}");
                return 0;

                // Returns false as soon as the engine stops. The && chain above then skips the
                // matches that are left, but the command still ends with 0.
                bool PlayUntil(ClickingPlayer player, Func<bool> isDone)
                {
                    // True once the match before has ended and its result was left. The first
                    // match on the device was launched by begin and isn't over, so nothing is
                    // started twice.
                    if (ScreenMatch.IsOver && isOnline)
                        QuickMatch.Online(options.Mode);
                    else if (ScreenMatch.IsOver)
                        ScreenMatch.Next(options.Mode);
                    for (var frame = 0; !isDone(); frame++)
                    {
                        // When hurried, the window is presented at frames 0, 8, 16 and so on, and
                        // the time it returns is ignored: each step lasts 0.05 s, so 20 steps make
                        // a second of the game.
                        var passed = !hurries || frame % 8 == 0 ? host.Present() : 0; // now and then, for the window's own events
                        if (!Engine.Step(hurries ? HurriedFrame : MathF.Min(passed, LongestFrame)))
                            return false;
                        // Hurried steps would outrun the loading from disk.
                        if (hurries)
                            LocalPackages.Await();
                        player.Play();
                        pictures.Look();
                    }
                    return true;
                }
            }, host => hand = new(host));
        }
    }

    /// <summary>Matches without a window, full of hasty clicks: all must end, and none may log an error.</summary>
    private static int Rush(int times)
    {
        var (failures, clock) = (0, Stopwatch.StartNew());
        var folder = Directory.CreateTempSubdirectory("tactorix").FullName;
        ScreenMatch.Rush(times, seed: 0, 0.05f, folder, (match, errors) =>
        {
            // Counts each logged error, also repeated ones, though the line below prints at most
            // three different texts. The clock restarts after each match, so the first time
            // includes starting the engine.
            failures += errors.Count;
            Console.WriteLine($"{match}, {clock.Elapsed.TotalSeconds:0.0} s, {errors.Count} errors {string.Join(" | ", errors.Distinct().Take(3).ToArray())}");
            clock.Restart();
        });
        Directory.Delete(folder, recursive: true);
        return failures == 0 ? 0 : 1;
    }
}
