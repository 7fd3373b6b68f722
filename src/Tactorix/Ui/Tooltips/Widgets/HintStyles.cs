using Tactorix.Ui.Framework.Motion;

namespace Tactorix.Ui.Tooltips.Widgets;

/// <summary>The styles of <see cref="Hint"/>, by name.</summary>
public static class HintStyles
{
    public static SOHintStyles? instance => Resources.Load<SOHintStyles>("HintStyles");

    /// <summary>An unknown name gets the first style, with a warning.</summary>
    public static HintStyleSettings GetSkinSettingsByStyle(string styleName)
    {
        var styles = instance.Live()?.HintStyles ?? [];
        if (styles.Find(style => style.StyleName == styleName) is { } known)
            return known;
        Log.Warning($"Hint style {styleName} not found. Will try using default.");
        return styles.FirstOrDefault() ?? throw new InvalidOperationException("No any hint style found. Check HintStyles asset.");
    }
}

public sealed class SOHintStyles : SettingsAsset
{
    public List<HintStyleSettings> HintStyles { get; set; } = [];
}

/// <summary>One style. The initial values are the game's common look, so a row names only what differs.</summary>
public sealed record HintStyleSettings
{
    private static readonly Color Paper = new(1, 0.973f, 0.918f, 1), Lip = new(0.941f, 0.812f, 0.643f, 1);

    public required string StyleName { get; init; }

    /// <summary>The skin's blueprint.</summary>
    public string AssetPath { get; init; } = "Blueprints_A/Hints_A/Bubble";

    /// <summary>Between the body's edge and its content.</summary>
    public int HintInnerOffset { get; init; } = 16;

    public int ArrowWidth { get; init; } = 26;

    /// <summary>From the arrow's tip to the body.</summary>
    public int ArrowLength { get; init; } = 16;

    public TweenSettings AlphaTweenSettings { get; init; } = new() { time = 0.12f };

    /// <summary>Longer than a click, so that a click on the origin finds its tooltip still closing.</summary>
    public TweenSettings ScaleTweenSettings { get; init; } = new() { time = 0.22f, ease = Ease.OutBack };

    /// <summary>The scale that it grows from and shrinks to.</summary>
    public float ScaleMult { get; init; } = 0.8f;

    /// <summary>Seconds; 0 for never.</summary>
    public float AutoHideTime { get; init; }

    public bool customColorTintForArrowStates { get; init; } = true;
    public Color arrowTopColor { get; init; } = Paper;
    public Color arrowLeftColor { get; init; } = Paper;
    public Color arrowRightColor { get; init; } = Paper;
    public Color arrowBottomColor { get; init; } = Lip;

    public Color ArrowColor(HintArrowDirection side) => side switch
    {
        HintArrowDirection.Left => arrowLeftColor,
        HintArrowDirection.Right => arrowRightColor,
        HintArrowDirection.Bottom => arrowBottomColor,
        _ => arrowTopColor,
    };
}
