namespace Tactorix.Tools.Gallery;

/// <summary>
/// <c>preview gallery [SCENE…]</c> draws a sheet of each scene, with a picture of every step; <c>preview windows</c> those of the game's
/// windows. With <c>--window</c> a person walks through them: Tab takes the next step, up and down change the scene.
/// </summary>
internal static class GalleryCommand
{
    /// <param name="group">The last part of the namespace whose scenes are meant when none is named.</param>
    public static int Run(IReadOnlyList<string> args, string group = "")
    {
        if (GameWindow.Parse(args, "preview gallery [SCENE…] [--window] [--frames N] [--shot FILE] [--size WxH]") is not { } options)
            return 2;
        if (options.Words.FirstOrDefault(word => GalleryScene.All.All(t => t.Name != word)) is { } unknown)
        {
            Console.Error.WriteLine($"No scene '{unknown}'; there are: {string.Join(", ", GalleryScene.All.Select(t => t.Name))}");
            return 2;
        }
        var scenes = GalleryScene.All
            .Where(t => options.Words.Count == 0
                ? t.Namespace!.EndsWith(group, StringComparison.Ordinal)
                : options.Words.Contains(t.Name)).ToList();
        var settings = new EngineSettings { ContentFolder = Path.Combine("build", "content") };
        ScriptedInput hand = null!;
        if (options is { Window: false, Frames: null })
            return GameWindow.Open(
                options, settings, host => scenes.Count(scene => !GallerySheet.Draw(scene, host, hand)) == 0 ? 0 : 1,
                host => hand = new(host));
        var first = GalleryScene.All.ToList().IndexOf(scenes[0]);
        return GameWindow.Run(
            options, settings, () => new SceneItem("Guide").Add<GalleryGuide>().Begin(hand, first, alone: options.Frames != null),
            host => hand = new(host));
    }
}
