namespace Tactorix.Foundation.EnumAssets;

/// <summary>Composes textures on the CPU, so don't call it every frame. All textures must be readable.</summary>
public static class RenderHelper
{
    /// <summary>Copies the source into the result, stretched to its size.</summary>
    public static void Copy(Texture source, Texture result)
    {
        result.SetPixels(Stretch(source, result));
        result.Apply();
    }

    /// <summary>The same as <see cref="Copy"/>, with a second texture drawn over the first.</summary>
    /// <param name="material">Only its tint is used.</param>
    /// <param name="x">Pixels of the background, from its left edge to the stamp's.</param>
    /// <param name="y">Pixels of the background, from its top edge down to the stamp's.</param>
    public static void Stamp(Texture background, Texture stamp, Material material, Texture result, int x, int y)
    {
        var pixels = Stretch(background, result);
        var stamped = stamp.GetPixels();
        var tint = material.GetColor("_Color");
        for (var i = 0; i < pixels.Length; i++)
        {
            var column = i % result.Width * background.Width / result.Width - x;
            var row = (result.Height - 1 - i / result.Width) * background.Height / result.Height - y;
            if (column >= 0 && column < stamp.Width && row >= 0 && row < stamp.Height)
                pixels[i] = Cover(pixels[i], stamped[(stamp.Height - 1 - row) * stamp.Width + column] * tint);
        }
        result.SetPixels(pixels);
        result.Apply();
    }

    private static Color32[] Stretch(Texture source, Texture result)
    {
        var from = source.GetPixels();
        var to = new Color32[result.Width * result.Height];
        for (var i = 0; i < to.Length; i++)
            to[i] = from[i / result.Width * source.Height / result.Height * source.Width + i % result.Width * source.Width / result.Width];
        return to;
    }

    private static Color Cover(Color below, Color above)
    {
        var alpha = above.A + below.A * (1 - above.A);
        return alpha > 0 ? Color.Lerp(below, above, above.A / alpha).WithAlpha(alpha) : default;
    }
}
