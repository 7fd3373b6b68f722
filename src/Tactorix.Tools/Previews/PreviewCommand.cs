/*
 * Turns names into pictures by asking the preview kinds in turn until one puts the name on the
 * stage. Run parses the options and opens the host, then Show repeats the same steps for each
 * name: clear the stage, let a kind fill it, settle the camera, save the file. With a window, the
 * first name that is found runs there and ends the command.
 */
using Enginekit.Platform.Sdl;
using Tactorix.Assets;
using Tactorix.Assets.Packages;
using Tactorix.Tools.Doors;
using Tactorix.Tools.Previews.Sounds;

namespace Tactorix.Tools.Previews;

/// <summary>Draws things by their names to PNG files, or shows one of them in a window.</summary>
internal static class PreviewCommand
{
    private const string Folder = "build/preview";

    /// <summary>Asked one after another what a name means.</summary>
    private static readonly IPreviewKind[] Kinds =
    [
        new ScenePreview(), new ArenaPreview(), new RosterPreview(), new FigurePreview(), new EffectPreview(), new BlueprintPreview(),
        new SpritePreview(), new AtlasPreview(), new MaterialPreview(), new BattlePreview(), new SoundPreview(),
    ];

    public static int Run(IReadOnlyList<string> args) =>
        GameWindow.Parse(args, "preview NAME… [--all] [--window] [--frames N] [--shot FILE] [--size WxH]") switch
        {
            null => 2,
            { Words.Count: 0 } => Help(),
            var options => GameWindow.Open(options, Play.Settings([]), host => Show(options, host)),
        };

    private static int Show(Options options, SdlHost host)
    {
        if (!options.Window)
            host.Hurry();
        LocalPackages.Offer(Folders.Data);
        AssetServices.Register();
        var stage = new Stage(host);
        var missing = 0;
        // With "--all", each kind may turn a word into sheets; "figures" becomes "figures/roster",
        // "figures/sizes" and "figures". A word without sheets adds nothing and is not counted as
        // missing.
        foreach (var name in options.All ? options.Words.SelectMany(word => Kinds.SelectMany(kind => kind.SheetsOf(word))) : options.Words)
        {
            // Clearing also resets Frames, Scale and Fits, so it must come before a kind sets
            // them.
            stage.Clear();
            // Any stops at the first kind that returns true, so the order of Kinds decides who
            // gets a name that several know.
            if (!Kinds.Any(kind => kind.Show(name, stage)))
            {
                Console.Error.WriteLine($"There is nothing named '{name}'.");
                missing++;
                continue;
            }
            // The option is applied after Show because it overrides the number that the kind has
            // chosen, and before Settle, which uses it.
            stage.Frames = options.Frames ?? stage.Frames;
            stage.Settle();
            if (options.Window)
            {
                Engine.Run();
                return 0;
            }
            // A slash would mean a folder, so "ui/icon_coin" is saved as "ui.icon_coin.png".
            var file = options.Shot ?? Path.Combine(Folder, name.Replace('/', '.') + ".png");
            GameWindow.Save(host, file);
            Console.WriteLine(file);
        }
        return missing > 0 ? 1 : 0;
    }

    private static int Help()
    {
        Console.WriteLine($"preview NAME… draws to {Folder}/NAME.png; with --window it opens the first name in a window. A name is");
        foreach (var (example, text) in Kinds.Select(kind => kind.Help))
            Console.WriteLine($"  {example,-24} {text}");
        // Program handles these words before Run is reached, so no kind lists them.
        Console.WriteLine($"""

            preview screens [TOUR…]    draws every screen of the game
            preview gallery [SCENE…]   draws the interface's parts, step by step
            preview windows            draws those of its windows
            preview {string.Join('|', DoorsCommand.Names)} --window   opens a feature that has no entry point
            """);
        return 2;
    }
}
