/*
 * Displays the trophy window from values that its caller has worked out: texts, timer, premium
 * state, scroll position and progress. Init connects the buttons to the receiver, and the other
 * methods can then update their own part of the window. Sizes matter in two places: SnapToElement
 * rebuilds the layout before it measures, while WaitForInitted lets a caller hold FillBar back
 * until the bar is laid out. The delays of the two settings assets are only handed out here, not
 * applied.
 */
using System.Numerics;
using Tactorix.Config.Texts;
using Tactorix.Journey.Services;
using Tactorix.Ui.Framework.CanvasButtons;
using Tactorix.Ui.Tooltips;

namespace Tactorix.Journey.Trophies;

public enum TrophyWindowState
{
    /// <summary>The premium track is on offer.</summary>
    Free = 0,

    /// <summary>The time is up, and the premium track would pay nothing.</summary>
    BlockPremium = 1,
    Premium = 2,
}

public interface ITrophyEventReceiver : ISideTrackEventReceiver
{
    void OnScreenClaimAction();

    void OnShowPremiumTrophyAction();
}

/// <summary>The running trophy: its two tracks of rewards, the premium one on top.</summary>
public sealed class TrophyView : SideTrackWindow<TrophyView>
{
    // From the blueprint.
    private CNVSButtonListener _premiumButton = null!, _flagButton = null!, _screenClaimButton = null!;
    private ScrollRect _scrollRect = null!;
    private HorizontalLayout _layout = null!;
    private RectTransform _trackRect = null!, _spawnTransform = null!;
    private CanvasText _titleLabel = null!, _titleProgressLabel = null!,
        _subtitleLabel = null!, _timerLabel = null!, _freeRewardsLabel = null!,
        _premiumRewardsLabel = null!, _premiumBuyLabel = null!;
    private FillProgressBar _fillProgressBar = null!;
    private TrophyAnimationSettings _animationSettings = null!;
    private TrophyUnlockAnimationSettings _unlockAnimationSettings = null!;
    private readonly List<SceneItem> _activationPremiumFX = [], _premiumLockShades = [];
    private CanvasEffect _premiumRowEffect = null!;
    private SceneItem _redFlagShade = null!;
    private GenericHintHandler _infoHint = null!;
    private TimerHintHandler _timerHint = null!;

    /// <summary>
    /// SetWindowState leaves these effects alone, so switching them is up to the caller that takes
    /// the list.
    /// </summary>
    public IReadOnlyList<SceneItem> ActivationPremiumFX => _activationPremiumFX;

    public Transform GetSpawnTransform() => _spawnTransform;

    public TrophyAnimationSettings GetAnimationSettings() => _animationSettings;

    public TrophyUnlockAnimationSettings GetUnlockAnimationSettings() => _unlockAnimationSettings;

    public void Init(ITrophyEventReceiver eventListener)
    {
        // The explicit base matters: a plain Init call with this argument would pick this same
        // method and recurse without end.
        base.Init(eventListener);
        // The button and the flag lead to the same action, so the receiver can't tell which one
        // was clicked.
        Bind(_premiumButton, eventListener.OnShowPremiumTrophyAction);
        Bind(_flagButton, eventListener.OnShowPremiumTrophyAction);
        Bind(_screenClaimButton, eventListener.OnScreenClaimAction);
    }

    public void SetScreenClaimButtonActive(bool active) => _screenClaimButton.Owner.SetActive(active);

    public void SetLabel(
        string title, string titleProgress, string subtitle, string freeRewardsLabel,
        string premiumRewardsLabel, string premiumBuyButtonLabel)
    {
        Localization.Localize(_titleLabel, title);
        Localization.Localize(_titleProgressLabel, titleProgress);
        Localization.Localize(_subtitleLabel, subtitle);
        Localization.Localize(_freeRewardsLabel, freeRewardsLabel);
        Localization.Localize(_premiumRewardsLabel, premiumRewardsLabel);
        Localization.Localize(_premiumBuyLabel, premiumBuyButtonLabel);
    }

    public void InitInfoHint(string title, string description) => _infoHint.SetProvider(title, description);

    public void InitTimerHint(bool isActive) => _timerHint.SetHintActive(isActive);

    public void SetTimer(string timeLabel)
    {
        // Compared with what the label shows now, so frequent calls with an unchanged time cost no
        // new localization.
        if (_timerLabel.Text != timeLabel)
            Localization.Localize(_timerLabel, timeLabel);
    }

    public void SetWindowState(TrophyWindowState windowState)
    {
        // A cast number such as 3 is refused before anything changes; without the check it would
        // pass for a state that is not on offer.
        if (!Enum.IsDefined(windowState))
            throw new ArgumentOutOfRangeException(nameof(windowState), windowState, null);
        // BlockPremium and Premium look alike here: both hide the shades and the buttons, and show
        // the premium rewards label instead.
        var isOnOffer = windowState == TrophyWindowState.Free;
        foreach (var item in _premiumLockShades.Concat([_premiumButton.Owner, _flagButton.Owner, _redFlagShade]))
            item.SetActive(isOnOffer);
        _premiumRewardsLabel.Owner.SetActive(!isOnOffer);
        _premiumRowEffect.Enabled = isOnOffer;
    }

    /// <summary>Lays the track out, and scrolls the column to the left edge as far as the track's length allows.</summary>
    /// <param name="width">Of a column.</param>
    public void SnapToElement(int trophyIndex, float width)
    {
        // Has to come first, because the width read on the next line would otherwise miss columns
        // that were just added or resized.
        LayoutTools.Rebuild(_spawnTransform);
        _trackRect.SetSize(Axis.Horizontal, _spawnTransform.Rect.Width);
        // How far the track can move; 0 if it fits into the viewport, which then pins it to the
        // start.
        var hidden = Math.Max(0, _trackRect.Rect.Width - _scrollRect.Viewport!.Rect.Width);
        // With a width of 100 and a spacing of 10, index 3 gives 20 + 300 = 320, and index 0 gives
        // -10, which the clamp below raises to 0. If only 250 is hidden, 320 becomes 250.
        var offset = _layout.Spacing * (trophyIndex - 1) + trophyIndex * width;
        // Stops the momentum of an earlier drag, which could carry the track away from the
        // position set next.
        _scrollRect.Velocity = Vector2.Zero;
        _trackRect.AnchoredPosition = _trackRect.AnchoredPosition with { X = -Math.Clamp(offset, 0, hidden) };
    }

    /// <summary>Resolves when the bar has its width.</summary>
    public IPromise WaitForInitted(IDelayedActionService delayedActionService) =>
        _fillProgressBar.IsLaidOut
            ? Steps.None
            : delayedActionService.WaitForCondition(() => this == null || _fillProgressBar.IsLaidOut).Surely(this);

    public void FillBar(int currentProgress, int maxProgress, int firstStepProgress, bool animate)
    {
        // Measure returns the start first, whereas FillBar takes the target first; mixing them up
        // would exchange the two ends of the fill.
        var (start, target) = _fillProgressBar.Measure(currentProgress, maxProgress, firstStepProgress);
        _fillProgressBar.FillBar(target, start, animate);
    }
}

/// <summary>Seconds, for the track's appearance.</summary>
public sealed class TrophyAnimationSettings : SettingsAsset
{
    public float InitialDelay { get; set; }

    public float PerItemDelay { get; set; }
}

/// <summary>Seconds, for claims and for the opening of the premium track.</summary>
public sealed class TrophyUnlockAnimationSettings : SettingsAsset
{
    public float InitialDelay { get; set; }

    public float PerItemDelay { get; set; }

    public float ClaimDelay { get; set; }
}
