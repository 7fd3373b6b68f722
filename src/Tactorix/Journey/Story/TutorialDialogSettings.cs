namespace Tactorix.Journey.Story;

/// <summary>How the story's bubbles and characters move. Times are seconds.</summary>
public sealed class TutorialDialogSettings : SettingsAsset
{
    public TutorialDialogBubbleSettings BubbleSettings = new();
    public TutorialDialogCharacterSettings CharacterSettings = new();
}

public sealed class TutorialDialogBubbleSettings
{
    public float shiftDistance = 5;
    public float appearDuration = 0.4f;
    public Ease appearEase = Ease.Linear;
    public float symbolsPerSecond = 0.4f;
    public Ease textTypingEase = Ease.Linear;
}

public sealed class TutorialDialogCharacterSettings
{
    public float activeScaleValue = 1;

    /// <summary>Also the time of every change between dimmed and bright, as <see cref="activeScaleEase"/> is its easing.</summary>
    public float activeScaleDuration = 0.4f;

    public Ease activeScaleEase = Ease.Linear;
    public float inactiveScaleValue = 0.8f;
    public float inactiveScaleDuration = 0.4f;
    public Ease inactiveScaleEase = Ease.Linear;

    /// <summary>The tint of a listener.</summary>
    public Color fadeColor = Color.Gray;

    public Ease alphaHideEase = Ease.Linear;
    public float alphaHideDelay = 0.05f;
    public float alphaHideDuration = 0.3f;
    public Ease alphaShowEase = Ease.Linear;
    public float alphaShowDelay = 0.05f;
    public float alphaShowDuration = 0.3f;
}
