namespace Enginekit;

/// <summary>Hooks texts into the frame and into the resources.</summary>
internal static class TextSystem
{
    public static void Start()
    {
        FontReader.Register();
        FrameLoop.On(Phase.Layout, static _ => GlyphPages.Tidy());
    }

    public static void Reset()
    {
        GlyphPages.Reset();
        InlinePictures.Reset();
    }
}
