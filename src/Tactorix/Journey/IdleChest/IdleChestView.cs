/*
 * Shows the idle chest's window in one of two states: rewards ready to collect, or an empty chest
 * with a button to close it. The owner passes a receiver to Init, fills the labels and hints with
 * finished texts, and picks the state with SetEmptyState or SetRewardsState. Button presses go
 * back to the receiver, so nothing is claimed in this class. The window also acts as the resource
 * bars for gold and gems, which lets other code find an icon's position or hold a counter at an
 * amount.
 */
using System.Numerics;
using Tactorix.Config.Currencies;
using Tactorix.Config.Texts;
using Tactorix.Ui.Framework.CanvasButtons;
using Tactorix.Ui.Framework.Counters;
using Tactorix.Ui.Tooltips;

namespace Tactorix.Journey.IdleChest;

public interface IIdleChestEventReceiver : ISideTrackEventReceiver
{
    /// <param name="multiplierCount">Above 1 for the doubled claim.</param>
    void OnCollectAction(int multiplierCount);
}

/// <summary>The opened basket: what it has paid, or that it is too early.</summary>
public sealed class IdleChestView : ChestRewardsWindow<IdleChestView>, IResourceBars
{
    // From the blueprint.
    private AutoResourceContainerCNVS _goldContainer = null!, _gemsContainer = null!;
    private ResourceHintHandler _goldPerMinuteHint = null!, _expPerMinuteHint = null!;
    private GenericHintHandler _timerHint = null!, _infoHint = null!;
    private SceneItem _fullState = null!, _rewardsPaper = null!, _emptyState = null!;
    private CNVSButtonListener _claimButton = null!, _emptyCloseButton = null!, _chestButton = null!;
    private CanvasText _titleLabel = null!, _goldMinLabel = null!,
        _expMinLabel = null!, _rewardTimeLabel = null!, _claimButtonLabel = null!,
        _closeButtonLabel = null!, _emptyBubbleLabel = null!;
    private AnimatedIdleChest _animatedIdleChest = null!;
    private IdleChestTimeStateGetter _stateGetter = null!;

    /// <summary>
    /// True in the empty state; OnFrame reads it to decide whether the base class gets its frame
    /// step.
    /// </summary>
    private bool _showAcualTimer;

    public AnimatedIdleChest GetIdleChest() => _animatedIdleChest;

    public IIdleChestStateGetter GetIdleChestFillCalc() => _stateGetter;

    public void Init(IIdleChestEventReceiver eventListener)
    {
        base.Init(eventListener);
        Bind(_emptyCloseButton, eventListener.OnCloseAction);
        // The three buttons do the same thing: each collects once, with a multiplier of 1. Closing
        // without collecting is bound here to the empty state's button.
        foreach (var button in new[] { _claimButton, _fadeButton, _chestButton })
            Bind(button, () => eventListener.OnCollectAction(1));
    }

    /// <summary>Also lets the time run.</summary>
    public void SetEmptyState() => SetState(isEmpty: true);

    /// <summary>The time stays that which was paid for.</summary>
    public void SetRewardsState() => SetState(isEmpty: false);

    /// <summary>
    /// Takes texts that are already localized and filled in, as IdleChestViewData builds them. The
    /// time goes through SetTimer, so later updates write to the same label.
    /// </summary>
    public void InitLabelData(
        string title, string goldMin, string expMin, string rewardTime,
        string claimButtonLabel, string closeButtonLabel, string emptyBubbleLabel)
    {
        Localization.Localize(_titleLabel, title);
        Localization.Localize(_goldMinLabel, goldMin);
        Localization.Localize(_expMinLabel, expMin);
        Localization.Localize(_claimButtonLabel, claimButtonLabel);
        Localization.Localize(_closeButtonLabel, closeButtonLabel);
        Localization.Localize(_emptyBubbleLabel, emptyBubbleLabel);
        SetTimer(rewardTime);
    }

    public void InitInfoHint(string title, string description) => _infoHint.SetProvider(title, description);

    public void InitTimerHint(string title, string description) => _timerHint.SetProvider(title, description);

    public void SetTimer(string text) => Localization.Localize(_rewardTimeLabel, text);

    public void ShowAllResourceContainers() => _goldContainer.Owner.SetActive(true);

    public void HideUnusedResourceContainers() => _goldContainer.Owner.SetActive(false);

    /// <summary>
    /// Returns false and a default position for a resource that has no bar in this window, so the
    /// position counts only after true.
    /// </summary>
    public bool TryGetResourceIconPosition(ResourceType resourceType, out Vector3 position)
    {
        var counter = CounterOf(resourceType);
        position = counter != null ? counter.ResourcePosition : default;
        return counter != null;
    }

    /// <summary>
    /// Does nothing for a resource other than gold or gems, or when its bar is no longer live.
    /// </summary>
    public void HoldResource(ResourceType resourceType, int? amount) => CounterOf(resourceType).Live()?.HoldAt(amount);

    public override void OnFocus()
    {
        base.OnFocus();
        // Assigned on each focus rather than once at creation, unlike the hints in OnCreated.
        _goldContainer.Init(ResourceType.gold);
        _gemsContainer.Init(ResourceType.gems);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        _goldPerMinuteHint.SetProvider(ResourceType.gold);
        _expPerMinuteHint.SetProvider();
    }

    protected override void OnFrame()
    {
        // Skipping the base step in the rewards state leaves the shown time as SetTimer last wrote
        // it.
        if (_showAcualTimer)
            base.OnFrame();
    }

    private AutoResourceContainerCNVS? CounterOf(ResourceType resource) => resource switch
    {
        ResourceType.gold => _goldContainer,
        ResourceType.gems => _gemsContainer,
        _ => null,
    };

    private void SetState(bool isEmpty)
    {
        // Flag and containers change together, so the running time and the visible half of the
        // window can't disagree.
        _showAcualTimer = isEmpty;
        _emptyState.SetActive(isEmpty);
        _fullState.SetActive(!isEmpty);
        _rewardsPaper.SetActive(!isEmpty);
    }
}
