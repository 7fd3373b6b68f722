namespace Tactorix.Desktop.Gallery;

/// <summary><c>preview gallery [SCENE]</c>: the scenes in a window. Tab takes the next step, up and down change the scene.</summary>
internal static class GalleryCommand
{
    public static int Run(IReadOnlyList<string> args)
    {
        if (GameWindow.Parse(args, "preview gallery [SCENE] [--frames N] [--shot FILE] [--size WxH]") is not { } options)
            return 2;
        var first = options.Words.Count == 0 ? 0 : GalleryScene.All.ToList().FindIndex(t => t.Name == options.Words[0]);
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
