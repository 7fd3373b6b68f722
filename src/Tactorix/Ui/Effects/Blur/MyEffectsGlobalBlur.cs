namespace Tactorix.Ui.Effects.Blur;

/// <summary>The blur behind windows.</summary>
public static class MyEffectsGlobalBlur
{
    /// <summary>Windows darken what lies behind them in its place. The game leaves it so.</summary>
    public static bool DisableBlur { get; set; } = true;
}
