/*
 * Runs the roulette page from a purchase to the last opened chest. Init hands the event's data to
 * the wheel, the reward bar and the purchase module, and binds a RouletteButton to each of the two
 * button views. A granted purchase comes back through OnBuyFinished, which spins the wheel or
 * skips it, then shows the rewards; closing that window starts the reward bar. The quest lock
 * taken at purchase and the global button lock span these steps, so each way out, including hiding
 * the page, has to release them.
 */
using System.Globalization;
using Tactorix.Config.Currencies;
using Tactorix.Economy.Offers.Views;
using Tactorix.Economy.Shop;
using Tactorix.Events.MiniEvents;
using Tactorix.Events.Timers;
using Tactorix.Meta.Quests.Views;
using Tactorix.Net;
using Tactorix.Ui.Framework.CanvasButtons;
using Tactorix.Ui.Framework.Counters;

namespace Tactorix.Events.Views.Roulette;

/// <summary>The wheel of fortune: what it stops on has been paid and granted before it turns.</summary>
public sealed class MiniEventRoulettePage : MiniEventPage
{
    // From the blueprint.
    private MiniEventRoulette _roulette = null!;
    private MiniEventRouletteRewardBar _miniEventRouletteRewardBar = null!;
    private ResourceContainerCNVS _resourceBar = null!;
    private CNVSButtonListener _skipAnimationCheckBox = null!;
    private MiniEventRouletteButton _miniEventButtonzX1 = null!;
    private MiniEventRouletteButton _miniEventButtonzX10 = null!;
    private RouletteFxCollection _fxCollection = null!;

    private MiniEventRouletteData? _data;
    private IRewardVisualization _rewardVisualization = null!;
    private IMiniEventResourceModule _resourceModule = null!;
    private ITimerModel _timerModel = null!;
    private IRoulettePurchaseModule? _purchaseModule;
    private Action? _onBuyLotFinish;
    private RouletteButton? _buttonX1;
    private RouletteButton? _buttonX10;
    private IRouletteFxModule? _fxModule;
    /// <summary>
    /// Not null only between the start of a spin and the showing of its rewards. Whoever shows them
    /// clears it, so the rewards of a spin are not shown twice.
    /// </summary>
    private MiniEventRouletteLotData? _spinning; // what the wheel is turning for
    private bool _isSkipAnimation;

    /// <param name="onBuyLotFinish">Runs after each spin that was granted.</param>
    public void Init(
        MiniEventRouletteData data, ITimerModel timerModel, Action onBuyLotFinish, Func<IBankErrorVisualization?> bankErrorVisualization,
        IRewardVisualization rewardVisualization, ILoadingVisualization loadingVisualization, IMiniEventResourceModule resourceModule,
        Action<SuperBundleInfo>? enableSuperBundle)
    {
        _data = data;
        _timerModel = timerModel;
        _onBuyLotFinish = onBuyLotFinish;
        _rewardVisualization = rewardVisualization;
        _resourceModule = resourceModule;
        enableSuperBundle?.Invoke(SuperBundleInfo.Empty);
        _isSkipAnimation = data.RouletteSaveData.skip_animation;
        // Both modules outlive a repeated Init. The purchase module keeps the visualizations it
        // was first given and takes just the new data.
        _fxModule ??= new RouletteFxModule();
        _purchaseModule ??= new RoulettePurchaseModule(loadingVisualization, bankErrorVisualization);
        // Has to precede BindButtons, which passes this module to the buttons.
        _purchaseModule.Init(data);
        var lots = new RouletteLotsBuilder();
        foreach (var key in data.RouletteSaveData.lots_rewards.Keys)
        {
            // The keys are numbers held as text. Parsed, they sort as 2 before 10, where text
            // would put "10" first. A key that is no number, or two with the same number, would
            // throw.
            var order = int.Parse(key, CultureInfo.InvariantCulture);
            // A lot with no entry in the config counts as not special.
            lots.AddLot(key, data.GetLotRewards(key), order, data.RouletteLotsData.GetValueOrDefault(order)?.IsSpecial == true);
        }
        _roulette.Init(lots, _fxModule, _fxCollection);
        _miniEventRouletteRewardBar.Init(data.RouletteChestsData.Values, data.RouletteSaveData);
        ReInitResourceBar();
        BindButtons();
        ButtonEventListener.SetFunctionToButton(_skipAnimationCheckBox, OnClickSkipAnimation);
        _skipAnimationCheckBox.SetChosen(_isSkipAnimation);
    }

    public void ReInitResourceBar()
    {
        _resourceBar.Init(ResourceType.lucky_coin);
        _resourceBar.Owner.SetActive(true);
    }

    public void OnClickSkipAnimation()
    {
        // Changes the local flag alone. OnDisabled saves it if it then differs from the saved
        // value, so two clicks cancel out and send nothing.
        _isSkipAnimation = !_isSkipAnimation;
        _skipAnimationCheckBox.SetChosen(_isSkipAnimation);
    }

    protected override void OnEnabled()
    {
        // Skipped before Init, and also when Init has already bound the buttons. After OnDisabled
        // has cleared them, this binds them again.
        if (_data == null || _buttonX1 != null)
            return;
        // Another window has covered this one.
        ReInitResourceBar();
        BindButtons();
        _miniEventRouletteRewardBar.Init(_data.RouletteChestsData.Values, _data.RouletteSaveData);
    }

    protected override void OnDisabled()
    {
        // Released here because a hidden page may not reach the steps that would otherwise do it.
        QuestProgressHandler.Instance.Live()?.SetBlocked(false, QuestProgressHandler.LockReason.Roulette);
        _buttonX1?.OnBuyLotFinish -= OnBuyFinished;
        _buttonX10?.OnBuyLotFinish -= OnBuyFinished;
        // Null is also the sign for OnEnabled that the buttons need binding.
        _buttonX1 = _buttonX10 = null;
        if (_data != null && _isSkipAnimation != _data.RouletteSaveData.skip_animation)
            SaveSkipAnimation(_data);
        // The spin was already granted, so its rewards are shown at once. This passes Rewards,
        // while the normal path passes LotsRewards. ShowRewards clears the field, so the wheel's
        // later callback finds no match and does nothing.
        if (_spinning is { } lot)
            ShowRewards(lot.Rewards); // the wheel and the chests are no longer shown
        _fxModule?.PushAllEffects();
    }

    private void BindButtons()
    {
        // Without this, a replaced button whose purchase is still under way would report to the
        // page along with its successor.
        _buttonX1?.OnBuyLotFinish -= OnBuyFinished;
        _buttonX10?.OnBuyLotFinish -= OnBuyFinished;
        _buttonX1 = Bind(_miniEventButtonzX1, _data!.Lot);
        _buttonX10 = Bind(_miniEventButtonzX10, _data.Lot.GetMultipliedLot());
    }

    private RouletteButton Bind(MiniEventRouletteButton view, MiniEventRouletteLotData lot)
    {
        var button = new RouletteButton(_data!.Id, view, lot, _data.RouletteSaveData, _purchaseModule!, _resourceModule, _timerModel);
        button.OnBuyLotFinish += OnBuyFinished;
        return button;
    }

    private void SaveSkipAnimation(MiniEventRouletteData data)
    {
        // The save data changes even when there is no profile service to record the action, so the
        // next comparison in OnDisabled finds no difference.
        data.RouletteSaveData.skip_animation = _isSkipAnimation;
        if (Locator.GetService<IProfileHandler>() is not { } profile)
            return;
        var action = profile.InitAction(UpdateActionType.SetRouletteSkipAnimation);
        profile.AddData(action, "event_id", data.Id);
        profile.AddData(action, "set_skip", _isSkipAnimation);
        profile.FinishAction(action);
    }

    private void OnBuyFinished(bool verified, MiniEventRouletteLotData lot)
    {
        // On failure RouletteButton has already released the quest lock, and nothing else was
        // changed.
        if (!verified)
            return;
        // Either purchase can change what is held and what is free, so both buttons are refreshed.
        _miniEventButtonzX1.UpdateButtonState();
        _miniEventButtonzX10.UpdateButtonState();
        _onBuyLotFinish?.Invoke();
        ReInitResourceBar();
        if (_isSkipAnimation)
        {
            ShowRewards(lot.LotsRewards);
            return;
        }
        // Set before the wheel starts, so that both its callback and OnDisabled can find the lot.
        _spinning = lot;
        Ui.Framework.Buttons.ButtonListener.SetAllButtonsInteractive(false);
        _roulette.SelectLots(lot.LotsCollected).Always(() =>
        {
            // False once OnDisabled has shown the rewards, or when another spin has taken over.
            if (_spinning == lot)
                ShowRewards(lot.LotsRewards);
        });
    }

    private void ShowRewards(IReadOnlyList<IMiniEventReward> rewards)
    {
        _spinning = null;
        // Undoes the lock of the spin, so that the reward window can be used. When the animation
        // was skipped there was none to undo.
        Ui.Framework.Buttons.ButtonListener.SetAllButtonsInteractive(true);
        _rewardVisualization.ShowBankRewardWindow([.. rewards], () =>
        {
            // The window can outlive the page. If the page is shown, the bar takes over and
            // releases the quest lock at its end; if not, it is released here.
            if (this != null && Owner.ActiveInHierarchy)
                _miniEventRouletteRewardBar.ShowProgress(_isSkipAnimation);
            else
                QuestProgressHandler.Instance.Live()?.SetBlocked(false, QuestProgressHandler.LockReason.Roulette);
        });
    }
}
