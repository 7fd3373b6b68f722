/*
 * Carries out the screens command, from its arguments to an exit code: 0 for a clean run, 1 for
 * faults, 2 for arguments that can't be read. Run picks language, folder and host, and passes them
 * to the Walk that chooses the tours. That one calls the other Walk once for each tour, with a
 * callback that notes the windows seen and saves pictures. At each stop the proofreader reads
 * first and the callback draws afterwards. One host serves all tours, but each tour gets a new
 * game.
 */
using System.Diagnostics;
using Enginekit.Platform;
using Enginekit.Platform.Headless;
using Enginekit.Platform.Sdl;
using Tactorix.Config.Texts;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Tools.Tours;

/// <summary><c>preview screens</c>: walks the tours, proofreads every stop and draws it.</summary>
internal static class ScreensCommand
{
    private const int MostFaults = 20; // reported for each tour

    private const string Usage = """
        preview screens [NAME…] [--size WxH] [--language en|ru|de] [--pictures no]

        A name is a tour, or the beginning of the pictures that are wanted of all tours. They go to build/preview/screens, those of another size
        or language to a folder below it. Ends with 1 when a text can't be read, an error is logged, or client and server disagree; without a name
        also when a window has no stop.
        """;

    public static int Run(IReadOnlyList<string> args)
    {
        // Names end at the first word with a dash, and everything from there on is read as
        // options. A name after an option is therefore not taken as a name.
        var names = args.TakeWhile(word => !word.StartsWith('-')).ToList();
        Dictionary<string, string> options;
        (int Width, int Height) size;
        try
        {
            options = NamedOptions.Read([.. args.Skip(names.Count)], "size", "language", "pictures");
            size = Options.Parse(options.TryGetValue("size", out var given) ? ["--size", given] : []).Size;
            if (Localization.GetLanguageByShortName(options.GetValueOrDefault("language", "en")) == Language.No)
                throw new FormatException($"There is no language {options["language"]}");
        }
        catch (FormatException error)
        {
            Console.Error.WriteLine($"{error.Message}\n\n{Usage}\nTours: {string.Join(", ", Tour.All.Select(Tour.NameOf))}");
            return 2;
        }
        var language = Localization.GetLanguageByShortName(options.GetValueOrDefault("language", "en"));
        // Trimming removes the dash of an option that wasn't given: "de-" becomes "de", "-800x600"
        // becomes "800x600", and with neither the pictures go straight into the screens folder.
        var folder = Path.Combine(
            "build", "preview", "screens", $"{options.GetValueOrDefault("language")}-{options.GetValueOrDefault("size")}".Trim('-'));
        // Has to be taken before the console is silenced, since the report is written through it.
        var report = Console.Out;
        Console.SetOut(TextWriter.Null); // the game has much to log
        Console.SetError(TextWriter.Null);
        using IHost host = options.GetValueOrDefault("pictures") == "no"
            ? new HeadlessHost { Width = size.Width, Height = size.Height }
            : new SdlHost("Tactorix", size.Width, size.Height);
        return Walk(names, host, language, folder, report) ? 0 : 1;
    }

    private static bool Walk(List<string> names, IHost host, Language language, string folder, TextWriter report)
    {
        // A name that matches no tour is taken for the beginning of a picture's name.
        var pictures = names.FindAll(name => !Tour.All.Any(tour => IsNamed(tour, name)));
        if (pictures.Count > 0)
            report.WriteLine($"No tour is called {string.Join(" or ", pictures)}: looking for pictures of that name in all tours");
        var missing = pictures.ToHashSet();
        var unseen = typeof(WindowScript).Assembly.GetTypes()
            .Where(type => !type.IsAbstract && type.IsSubclassOf(typeof(WindowScript))).ToHashSet();
        var faults = 0;
        // Stop names are known only by walking, so a single picture name makes all tours walk,
        // even when another name is a tour's.
        foreach (var type in Tour.All.Where(tour => names.Count == 0 || pictures.Count > 0 || names.Exists(name => IsNamed(tour, name))))
        {
            var (clock, drawn) = (Stopwatch.StartNew(), new List<string>());
            var wantsAll = names.Count == 0 || names.Exists(name => IsNamed(type, name));
            var found = Walk(type, host, language, stop =>
            {
                var shown = new List<WindowScript>();
                SceneItem.FindNodes(shown);
                // A window counts as seen only while it is active, and under its exact type.
                unseen.ExceptWith(shown.Where(window => window.Owner.ActiveInHierarchy).Select(window => window.GetType()));
                // Done before the test for a picture, so that names are found without an SDL host,
                // too.
                missing.RemoveWhere(stop.Name.StartsWith);
                if (host is not SdlHost window || !stop.HasPicture || !(wantsAll || pictures.Exists(stop.Name.StartsWith)))
                    return;
                Engine.Draw();
                GameWindow.Save(window, Path.Combine(folder, stop.Name + ".png"));
                drawn.Add(stop.Name);
            });
            report.WriteLine($"{Tour.NameOf(type)}, {clock.Elapsed.TotalSeconds:0} s{(drawn.Count > 0 ? $", in {folder}: {string.Join(' ', drawn)}" : "")}");
            // Prints at most 20 lines. Of 25 faults these are the first 19 and the 25th, because
            // an exception that ended the tour is always the last of the list.
            foreach (var fault in found.Count > MostFaults ? found.Take(MostFaults - 1).Append(found[^1]) : found)
                report.WriteLine($"  FAULT {Tour.NameOf(type)}, {language}: {fault}");
            faults += found.Count;
        }
        if (missing.Count > 0)
            report.WriteLine($"No picture's name begins with {string.Join(" or ", missing)}");
        // Windows without a stop count only when no name was given, as a chosen tour can't reach
        // them all.
        if (names.Count > 0 || unseen.Count == 0)
            return faults + missing.Count == 0;
        report.WriteLine($"  FAULT No tour stops at {string.Join(", ", unseen.Select(window => window.Name).Order())}");
        return false;
    }

    /// <summary>Returns the faults.</summary>
    private static List<string> Walk(Type type, IHost host, Language language, Action<TourStop> arrive)
    {
        var (tour, reader) = ((Tour)Activator.CreateInstance(type)!, new Proofreader());
        using var game = new ServedGame { Host = host, Language = language, IsTester = tour.IsTester };
        try
        {
            tour.Walk(game, stop =>
            {
                reader.Read(stop.Name);
                arrive(stop);
            });
            game.CheckAgreement();
            return [.. reader.Faults];
        }
        catch (Exception error)
        {
            // An exception becomes one more fault after those already read, so the remaining tours
            // still run.
            return [.. reader.Faults, error.ToString()];
        }
    }

    private static bool IsNamed(Type tour, string name) => Tour.NameOf(tour).Equals(name, StringComparison.OrdinalIgnoreCase);
}
