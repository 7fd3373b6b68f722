namespace Tactorix.Ui.Framework.Layout;

/// <summary>How far the screen's shape is from the one that the screens are made for, 2:1, towards 4:3.</summary>
public static class ResizeUtils
{
    public const float ReferenceScreenRatio = 2;
    public const float MaxScaledScreenRatio = 4f / 3;

    /// <summary>Screens up to this count as 4:3; it is a little more, so that rounding leaves none out.</summary>
    public const float NarrowScreenRatio = 1.3343334f;

    public static float GetScreenAspectRatio() => (float)Screen.Width / Screen.Height;

    /// <summary>0 at 2:1 and wider, 1 at 4:3 and narrower.</summary>
    public static float GetScaleScreenRatioPart() => Part(GetScreenAspectRatio());

    internal static float Part(float ratio) =>
        Math.Clamp((ReferenceScreenRatio - ratio) / (ReferenceScreenRatio - MaxScaledScreenRatio), 0, 1);
}
