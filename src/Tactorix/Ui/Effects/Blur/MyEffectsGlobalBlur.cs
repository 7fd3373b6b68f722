namespace Tactorix.Ui.Effects.Blur;

/// <summary>The blur behind windows.</summary>
public static class MyEffectsGlobalBlur
{
    /// <summary>On by default: windows only darken what lies behind them.</summary>
    public static bool DisableBlur { get; set; } = true;
}
