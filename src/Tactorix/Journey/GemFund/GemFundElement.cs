/*
 * Draws one step of the gem fund and reports taps on it. Init wires the button and fills the node
 * while it is hidden, AnimateShow reveals it, and UpdateElement swaps in a new GemFundElementDTO.
 * That DTO decides what is drawn: ShowState turns its state into visibility, sprites and the
 * button's background, and a tap hands its step id and state to the IGemFundElementEventReceiver.
 */
using Tactorix.Config.Currencies;
using Tactorix.Config.Texts;
using Tactorix.Ui.Effects.Pools;
using Tactorix.Ui.Framework.CanvasButtons;
using Tactorix.Ui.Tooltips;

namespace Tactorix.Journey.GemFund;

/// <summary>
/// The member names are part of text keys: GemFundViewData.GetElementButton lowercases them, so
/// renaming one also changes the key of its button's text.
/// </summary>
public enum GemFundElementState
{
    InProgress = 0,
    ReadyToClaim = 1,

    /// <summary>Reached, but the fund is not bought.</summary>
    ReadyToActivate = 2,
    Claimed = 3,
}

public sealed record GemFundElementDTO(
    int StepId, int RewardCount, int BossesToWin, GemFundElementState State,
    string TitleLoc, string DescrLoc, string ProgressLoc, string ButtonLoc, int Progress);

public interface IGemFundElementEventReceiver
{
    void ElementClick(int stepId, GemFundElementState gemFundElementState);
}

/// <summary>One step of the gem fund, as a pinned note.</summary>
public sealed class GemFundElement : SceneNode
{
    // From the blueprint.
    private CanvasText _titleLabel = null!, _rewardCountLabel = null!, _descrLabel = null!, _progressLabel = null!, _buttonLabel = null!;
    private CNVSButtonListener _mainButton = null!;
    private DefaultButtonComponent _buttonPreset = null!;
    private SceneItem _claimedFadeGO = null!, _progressBarGO = null!, _centerGlow = null!, _premiumGlowEffectParent = null!;
    private CanvasImage _progressBar = null!;
    private Sprite _defaultProgressBarSprite = null!, _readyToClaimProgressBarSprite = null!;
    private Animator _animator = null!;
    private ResourceHintHandler _resourceHint = null!;

    private GemFundElementDTO _elementDTO = null!;
    private SceneItem? _premiumGlow;

    public int StepId => _elementDTO.StepId;

    public GemFundElementState State => _elementDTO.State;

    /// <summary>Leaves it hidden until <see cref="AnimateShow"/>.</summary>
    public void Init(GemFundElementDTO initData, IGemFundElementEventReceiver eventReceiver)
    {
        // StepId and State are read at the tap, not here, so this one binding stays right after
        // later calls of UpdateElement.
        ButtonEventListener.SetFunctionToButton(_mainButton, () => eventReceiver.ElementClick(StepId, State));
        _resourceHint.SetProvider(ResourceType.gems);
        Owner.SetActive(false);
        UpdateElement(initData);
    }

    public IPromise AnimateShow()
    {
        Owner.SetActive(true);
        return _animator.PlayToEnd("GemFundRewardIn");
    }

    public void UpdateElement(GemFundElementDTO data)
    {
        _elementDTO = data;
        Localization.Localize(_titleLabel, data.TitleLoc);
        Localization.Localize(_descrLabel, data.DescrLoc);
        Localization.Localize(_progressLabel, data.ProgressLoc);
        Localization.Localize(_buttonLabel, data.ButtonLoc);
        Localization.Localize(_rewardCountLabel, $"{data.RewardCount}");
        // The first case also keeps a step with zero BossesToWin from dividing by zero. The cast
        // keeps the fraction: 3 of 4 fills 0.75, where integer division would give 0.
        _progressBar.FillAmount = data.Progress >= data.BossesToWin ? 1 : (float)data.Progress / data.BossesToWin;
        ShowState();
    }

    public void ShowPremiumGlowEffect(float delay) => this.After(delay, () =>
    {
        // The node may have been hidden during the delay, and an effect set then would miss the
        // OnDisabled that returns it.
        if (Owner.ActiveInHierarchy)
            UiEffectManager.SetEffectOnParent(
                "fx_window_gemfund_lot_blue_glow", "/", _premiumGlowEffectParent, ref _premiumGlow, resetEffectPosition: true);
    });

    protected override void OnDisabled()
    {
        if (_premiumGlow != null)
            UiEffectManager.PushEffect(_premiumGlow);
        // Forgotten here, so that the next disabling doesn't push the same effect again.
        _premiumGlow = null;
    }

    private void ShowState()
    {
        var isClaimed = State == GemFundElementState.Claimed;
        _claimedFadeGO.SetActive(isClaimed);
        _mainButton.Owner.SetActive(!isClaimed);
        _progressBarGO.SetActive(!isClaimed);
        _centerGlow.SetActive(!isClaimed);
        _progressBar.Sprite = State == GemFundElementState.InProgress ? _defaultProgressBarSprite : _readyToClaimProgressBarSprite;
        // InProgress and Claimed share the default background; for Claimed it stays unseen, as the
        // button was hidden above.
        _buttonPreset.SetBgState(State switch
        {
            GemFundElementState.ReadyToClaim => BackgroundButtonStates.Green,
            GemFundElementState.ReadyToActivate => BackgroundButtonStates.Yellow,
            _ => BackgroundButtonStates.Default,
        });
    }
}
