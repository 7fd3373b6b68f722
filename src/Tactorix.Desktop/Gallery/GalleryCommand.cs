namespace Tactorix.Desktop.Gallery;

/// <summary>
/// <c>preview gallery [SCENE]</c>: the scenes in a window, <c>preview windows</c> from those of the game's windows on. Tab takes the next
/// step, up and down change the scene.
/// </summary>
internal static class GalleryCommand
{
    /// <param name="group">The last part of the namespace whose scenes come first.</param>
    public static int Run(IReadOnlyList<string> args, string group = "")
    {
        if (GameWindow.Parse(args, "preview gallery [SCENE] [--frames N] [--shot FILE] [--size WxH]") is not { } options)
            return 2;
        var first = GalleryScene.All.ToList().FindIndex(t => options.Words.Count == 0 ? t.Namespace!.EndsWith(group, StringComparison.Ordinal) : t.Name == options.Words[0]);
        if (first < 0)
        {
            Console.Error.WriteLine($"No scene '{options.Words[0]}'; there are: {string.Join(", ", GalleryScene.All.Select(t => t.Name))}");
            return 2;
        }
        ScriptedInput hand = null!;
        return GameWindow.Run(
            options,
            new() { ContentFolder = Path.Combine("build", "content") },
            () => new SceneItem("Guide").Add<GalleryGuide>().Begin(hand, first, alone: options.Frames != null),
            host => hand = new(host));
    }
}
