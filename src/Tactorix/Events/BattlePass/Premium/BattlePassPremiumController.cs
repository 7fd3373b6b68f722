/*
 * Shows the window with the premium battle pass offer and keeps the offer in step with time.
 * ReinitBundle takes the first battle pass group, plans a timer for it and refreshes the window;
 * when the timer ends, OnEnd clears it and raises OnBundleChange, which leads back to
 * ReinitBundle. _timerId names the offer being timed and guards both the refresh and the delayed
 * timer start. ShowWindow doesn't depend on the timer: it counts and reports the showing and keeps
 * the close action for OnCloseAction.
 */
using System.Collections;
using Tactorix.Assets.Sounds.Library;
using Tactorix.Economy.Offers;
using Tactorix.Events.Timers;
using Tactorix.Net;
using Tactorix.Ui.Framework.EventLooks;

namespace Tactorix.Events.BattlePass.Premium;

/// <summary>Receives the events of the offer's window.</summary>
public interface IBattlePassPremiumEventReceiver
{
    void OnCloseAction();
}

/// <summary>The offer's window.</summary>
public interface IBattlePassPremiumView
{
    void Show(Action? onCompleteShow);

    void Init(
        IBattlePassPremiumEventReceiver eventListener, IMiniEventColorsPreset visualHelper, IReadOnlyList<IBundleGroupData> bundleGroups);

    void ReinitPage(IReadOnlyList<IBundleGroupData> bundleGroups, IMiniEventColorsPreset visualHelper);
}

/// <inheritdoc/>
public sealed class BattlePassPremiumController : IBattlePassPremiumController, IBattlePassPremiumEventReceiver, ITimerListener
{
    private readonly IBattlePassController _battlePassController;
    private readonly BattlePassPremiumPushHandler _premiumPushHandler;
    private readonly TimerModel _timerModel = new();

    private BattlePassOfferWindow? _battlePassPremiumView;
    private Action? _closeAction;
    private string _timerId = "";
    private Routine? _ticking;
    private bool _hasSeenCurrentBundle;

    public BattlePassPremiumController(IBattlePassController battlePassController)
    {
        _battlePassController = battlePassController;
        _premiumPushHandler = new(battlePassController);
        OnBundleChange += ReinitBundle; // first, so that later subscribers already find the new offer
    }

    public event Action? OnBundleChange;

    /// <summary>
    /// Built anew on each read, and empty when the service is missing, so callers match the list
    /// once and keep the result.
    /// </summary>
    private static List<IBundleGroupData> Offers =>
        [.. Locator.GetService<IBundleGroupsController>()?.GroupsForShow.Values.Where(group => group.StaticData.isBattlePassBundle) ?? []];

    private static IMiniEventColorsPreset Looks => Locator.Require<IMiniEventColorsPreset>();

    public void ShowWindow(Action? onCloseAction, Action? onCompleteShow)
    {
        if (Offers is not [var first, ..] offers)
            return;
        var state = Locator.Require<IBundleServerDataController>();
        state.IncreaseBundleShowCount(first.StaticData.Id);
        _closeAction = onCloseAction;
        var view = _battlePassPremiumView = BattlePassOfferWindow.instance;
        view.Init(this, Looks, offers);
        TellShown(state, first.BundlesForShow[0].Unique_Id);
        // Init has run a frame before Show; the local view ties the delayed call to the window
        // that was initialised.
        Initializer.WaitForOneFrame(() =>
        {
            AudioLibrary.GameUiSounds.BattlePassPremiumPush();
            view.Show(onCompleteShow);
        });
    }

    public void ShowPushWindow(Action? onCloseAction, Action? onCompleteShow) => ShowWindow(onCloseAction, onCompleteShow);

    /// <summary>
    /// Looks at one bundle, the first by PageOrder in the first group; without offers or bundles
    /// the answer is false.
    /// </summary>
    public bool IsPremiumBundleDiscounted() =>
        Offers is [var first, ..] && first.BundlesForShow.Order(BundleUtils.PageOrder).FirstOrDefault() is { PrevPrice: > 0 };

    public IBattlePassPremiumPushHandler GetPremiumPushHandler() => _premiumPushHandler;

    public void ReinitBundle()
    {
        // A premium owner, a missing pass or an empty offer list leaves timer, id and seen flag as
        // they are.
        if (_battlePassController.GetCurrentBattlePass() is not { IsPremium: false } pass || Offers is not [var first, ..] offers)
            return;
        var id = $"BPBundle_{first.StaticData.Id}";
        if (id == _timerId)
            return;
        var (offerEnd, passEnd) = (BundleUtils.GetFastestGroupEndDate(offers), pass.StartTime.AddSeconds(pass.GetData().Duration));
        StopTimer();
        _timerId = id;
        // The timer runs to whichever end comes first: an offer with three days left in a pass
        // with two gets two. The id is captured, so StartTimer can tell whether the offer changed
        // during the second's wait.
        Initializer.WaitForSeconds(1, () => StartTimer(id, new TimerBuilder(offerEnd < passEnd ? offerEnd : passEnd).Build()));
        _battlePassPremiumView.Live()?.ReinitPage(offers, Looks);
        _hasSeenCurrentBundle = false;
    }

    /// <summary>
    /// Premium owners count as having seen it; without a pass the flag alone decides.
    /// </summary>
    public bool HasSeenOffer() => _battlePassController.GetCurrentBattlePass()?.IsPremium == true || _hasSeenCurrentBundle;

    public void SetSeenOffer(bool seen) => _hasSeenCurrentBundle = seen;

    public void OnCloseAction() => _closeAction?.Invoke();

    public void OnEnd(string id)
    {
        StopTimer(); // also forgets the id: the next season's offer may be of the same group
        OnBundleChange?.Invoke();
    }

    private static void TellShown(IBundleServerDataController state, string uniqueId)
    {
        var profile = Locator.Require<IProfileHandler>();
        var action = profile.InitAction(UpdateActionType.ShowBundle);
        profile.AddData(action, "unique_id", uniqueId);
        profile.AddData(action, "shown_times", state.GetShownTimesOfCurrentBundleAndIncrease(uniqueId));
        profile.FinishAction(action);
    }

    private void StartTimer(string id, TimerInfo timer)
    {
        // Two delayed starts may carry the same id if the timer was stopped and set again within
        // the second; Contains turns the later one away.
        if (id != _timerId || _timerModel.Contains(id))
            return;
        _ticking = Initializer.instance.RunRoutine(Tick());
        _timerModel.RegisterTimerListener(id, timer, this);
    }

    private void StopTimer()
    {
        // Needs the old id, so it comes before the reset.
        _timerModel.UnregisterTimerListener(_timerId);
        _timerId = "";
        _ticking?.Stop();
    }

    private IEnumerator Tick()
    {
        var second = Wait.Seconds(1);
        while (true)
        {
            yield return second;
            _timerModel.Update(DateTimeModule.ServerNow);
        }
    }
}
