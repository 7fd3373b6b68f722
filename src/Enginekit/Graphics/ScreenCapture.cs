namespace Enginekit;

public static partial class Screen
{
    /// <summary>
    /// Copies the window as drawn so far into a new texture. Allowed in <see cref="Camera.AfterRender"/> only: at other times
    /// there is nothing to copy.
    /// </summary>
    public static Texture Capture()
    {
        if (!Drawing.IsAfterRender)
            throw new InvalidOperationException("The screen can be captured after a camera's drawing only.");
        var pixels = new byte[Width * Height * 4];
        Engine.Host.Gpu.Capture(Width, Height, pixels);
        for (var alpha = 3; alpha < pixels.Length; alpha += 4)
            pixels[alpha] = 255; // what is left of the window's own alpha means nothing
        return new(Width, Height, pixels, readable: true, TextureUse.Capture) { Name = "Screen" };
    }
}
