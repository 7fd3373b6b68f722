namespace Tactorix.Ui.Framework.Layout.SafeAreas;

/// <summary>How much room a notch takes. Both short sides of the screen are treated alike, wherever the notch is now.</summary>
public static class UIScalerUtils
{
    private const float SafeAreaModificatior = 0.75f; // of the notch; the rest may cover edges of panels
    private const float BackButtonMargin = 0.15f;

    private static float Notch => MathF.Max(Screen.SafeArea.X, Screen.Width - Screen.SafeArea.Max.X);

    public static float GetModifiedSafeAreaMargin() => Notch * SafeAreaModificatior;

    public static bool HasSafeArea() => GetModifiedSafeAreaMargin() >= 1;

    /// <summary>For buttons in the corners, which need only a little more room.</summary>
    public static float GetSlightlyAdjustedSpriteMargin() => Notch * BackButtonMargin;

    public static Rect GetModifiedSafeArea()
    {
        var margin = GetModifiedSafeAreaMargin();
        return new(margin, 0, Screen.Width - 2 * margin, Screen.Height);
    }
}
