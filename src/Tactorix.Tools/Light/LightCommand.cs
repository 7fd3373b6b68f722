/*
 * Weighs what the words on the command line name and writes the results as text. Bad words end the
 * run with code 2 before a window is made; after that the console is silenced and only the report
 * still writes. The word windows together with player data leads to a WindowsWalk, while other
 * words go one by one to a single LightWalk. The exit code is 1 if the walk has failed, else 0.
 */
using Enginekit.Platform.Sdl;
using Tactorix.Tools.Tours;

namespace Tactorix.Tools.Light;

/// <summary>
/// <c>light</c>: what each screen and a match cost the machine, a line for each. <c>./bench light</c> compares these with the goals.
/// </summary>
internal static class LightCommand
{
    public const string Floor = "floor", Hub = "hub", Match = "match", Matches = "matches", Screens = "screens", Windows = "windows";

    private const string Usage =
        "light floor|hub|match|matches|screens|TOUR… [--size WxH]; or for every window: light windows [WINDOW…] --data PLAYER";

    public static int Run(IReadOnlyList<string> args)
    {
        if (GameWindow.Parse(args, Usage) is not { } options)
            return 2;
        // Without --data the word windows counts as any other and is checked below, where only a
        // tour of that name would let it pass.
        var isAboutWindows = options is { Words: [Windows, ..], Data: not null };
        if (!isAboutWindows
            && (options.Words.Count == 0
                || !options.Words.All(word => word is Floor or Hub or Match or Matches or Screens || FindTour(word) != null)))
        {
            Console.Error.WriteLine($"Use: {Usage}\nTours: {string.Join(", ", Tour.All.Select(Tour.NameOf))}");
            return 2;
        }
        // Taken before the console is redirected, or the report would go to the null writer too.
        var report = Console.Out;
        Console.SetOut(TextWriter.Null); // the game has much to log
        Console.SetError(TextWriter.Null);
        using var host = new SdlHost("Tactorix", options.Size.Width, options.Size.Height);
        host.Hurry();
        if (isAboutWindows)
            return WalkWindows(options, host, report);
        var walk = new LightWalk(host, report);
        foreach (var word in options.Words)
        {
            if (word == Floor)
                walk.WeighFloor();
            else if (word == Hub)
                walk.WeighHub();
            else if (word is Match or Matches)
                walk.WeighMatches(word == Match ? 1 : 3);
            else
                walk.WeighTours(word == Screens ? Tour.All : [FindTour(word)!]);
        }
        return walk.HasFailed ? 1 : 0;
    }

    private static int WalkWindows(Options options, SdlHost host, TextWriter report)
    {
        using var game = new ServedGame(options.Data) { Host = host };
        game.GoOn();
        CodeAhead.Start(game.ClientFolder);
        // The word windows itself is dropped: "windows BankWindow" passes on just BankWindow, and
        // an empty list stands for all windows.
        var walk = new WindowsWalk(game, host, report, [.. options.Words.Skip(1)]);
        walk.Walk();
        return walk.HasFailed ? 1 : 0;
    }

    /// <summary>
    /// Ignores case, unlike the fixed words. Null marks an unknown word, which Run rejects.
    /// </summary>
    private static Type? FindTour(string name) =>
        Tour.All.FirstOrDefault(tour => Tour.NameOf(tour).Equals(name, StringComparison.OrdinalIgnoreCase));
}
