/*
 * Shows the gem fund's offer, its timer and the area where the steps are spawned. It decides
 * nothing itself: the presenter passes in finished texts and a view state, and button presses go
 * back through IGemFundEventReceiver. Effects started by ShowBoughtEffects are held in two fields
 * until Hide returns them.
 */
using Tactorix.Config.Texts;
using Tactorix.Ui.Effects.Pools;
using Tactorix.Ui.Framework.CanvasButtons;

namespace Tactorix.Journey.GemFund;

public enum GemFunViewState
{
    Bought = 0,
    NotBought = 1,
}

public interface IGemFundEventReceiver : ISideTrackEventReceiver
{
    void OnBuyGemFundAction();
}

/// <summary>The gem fund: its offer, and its steps.</summary>
public sealed class GemFundView : SideTrackWindow<GemFundView>
{
    // From the blueprint.
    private CNVSButtonListener _buyButton = null!;
    private CanvasText _title = null!, _descr = null!, _price = null!, _gemCount = null!, _timer = null!;
    private BaseAnimationActor _buyTeaser = null!;
    private SceneItem _glowBackgroundEffectParent = null!, _buyPremiumEffectParent = null!, _buyProgress = null!;
    private RectTransform _spawnTransform = null!;
    private GemFundAnimationSettings _animationSettings = null!;

    /// <summary>
    /// Filled by reference in ShowBoughtEffects and handed back by reference in Hide, so both
    /// methods must use the same field with the same parent.
    /// </summary>
    private SceneItem? _glowEffect, _premiumEffect;

    public Transform ElementsSpawnTransform => _spawnTransform;

    /// <summary>
    /// The presenter passes these on together with the spawn transform when the view is loaded.
    /// </summary>
    public GemFundAnimationSettings AnimationSettings => _animationSettings;

    /// <summary>
    /// Shown by the presenter on a tap on a ReadyToActivate step, and hidden again on buying,
    /// closing or a restored purchase.
    /// </summary>
    public IAnimationActor BuyTeaser => _buyTeaser;

    public void Init(IGemFundEventReceiver eventListener)
    {
        base.Init(eventListener);
        Bind(_buyButton, eventListener.OnBuyGemFundAction);
        // Puts the list back to its start for each showing, and leaves X as it is.
        _spawnTransform.AnchoredPosition = _spawnTransform.AnchoredPosition with { Y = 0 };
    }

    public void InitLabelData(string title, string descr, string price, string gemCount)
    {
        Localization.Localize(_title, title);
        Localization.Localize(_descr, descr);
        Localization.Localize(_price, price);
        Localization.Localize(_gemCount, gemCount);
    }

    public void SetTimer(string timeLabel)
    {
        // Updates come more often than the label changes, so an equal text is not set again.
        if (_timer.Text != timeLabel)
            Localization.Localize(_timer, timeLabel);
    }

    /// <summary>
    /// Only the buying part depends on the state: it is visible until the fund is bought.
    /// </summary>
    public void SetViewState(GemFunViewState state) => _buyProgress.SetActive(state switch
    {
        GemFunViewState.NotBought => true,
        GemFunViewState.Bought => false,
        _ => throw new ArgumentOutOfRangeException(nameof(state), state, null),
    });

    /// <summary>They last until the window is hidden.</summary>
    public void ShowBoughtEffects()
    {
        UiEffectManager.SetEffectOnParent(
            "fx_gemfund_glow_background", "/", _glowBackgroundEffectParent, ref _glowEffect, resetEffectPosition: true);
        UiEffectManager.SetEffectOnParent(
            "fx_gemfund_premium", "/", _buyPremiumEffectParent, ref _premiumEffect, resetEffectPosition: true);
    }

    public override void Hide()
    {
        // The effects go back before the base class hides the window.
        UiEffectManager.PushEffect(_glowBackgroundEffectParent, ref _glowEffect);
        UiEffectManager.PushEffect(_buyPremiumEffectParent, ref _premiumEffect);
        base.Hide();
    }
}

/// <summary>Seconds, for the appearance of the steps.</summary>
public sealed class GemFundAnimationSettings : SettingsAsset
{
    public float InitialDelay { get; set; }

    public float PerItemDelay { get; set; }
}
