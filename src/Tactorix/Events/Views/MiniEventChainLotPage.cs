/*
 * Lists a chain's lots, with sold-out ones last, and opens the next lot after a purchase. Init
 * only stores what the page needs; enabling or refreshing rebuilds the list, which asks this page
 * for its count and has SetCell fill the rows. Init must therefore come before the page is shown.
 * Rows report a purchase to OnBuyLotFinish and the end of the reward display to Advance, which
 * breaks the next lock and rebuilds. Work that needs the new rows goes into the callback given to
 * Rebuild.
 */
using System.Collections;
using System.Globalization;
using System.Numerics;
using Tactorix.Config.Currencies;
using Tactorix.Economy.Offers.Views;
using Tactorix.Events.MiniEvents;
using Tactorix.Events.Timers;
using Tactorix.Ui.Framework.EventLooks;

namespace Tactorix.Events.Views;

/// <summary>Lots of which each opens the next.</summary>
public sealed class MiniEventChainLotPage : MiniEventPage, IRecyclingSource
{
    // From the blueprint.
    private MiniEventHeader _miniEventHeader = null!;
    private RecyclingList _scrollRect = null!;
    private float _delayAfterHeader = 0.1f;
    private float _delayBetweenItems = 0.1f;

    /// <summary>
    /// The rows that the list has made since the last rebuild. SetCell adds a row only on its first
    /// filling, so a row reused for another index isn't entered twice.
    /// </summary>
    private readonly List<MiniEventChainLot> _miniEventLots = [];
    /// <summary>
    /// Ids of the locked lots as of the last rebuild, and so of the locks on screen, even if the
    /// event's data has moved on since.
    /// </summary>
    private readonly HashSet<int> _lockedLots = [];
    private List<MiniEventChainLotData> _currentLotsData = [];
    private IMiniEventColorsPreset _visualHelper = null!;
    private Action<string, IMiniEventLotData>? _onBuyLotFinish;
    private LotPurchaseServices _services = null!;
    private ITimerModel _timerModel = null!;
    private TimerInfo? _timeInfo;
    private MiniEventChainData? _eventChainData;
    private List<ResourceType> _actualResources = [];
    /// <summary>
    /// Not null while the reveal runs, which keeps StartAnimation from starting a second one.
    /// </summary>
    private Routine? _animationLots;
    /// <summary>
    /// Set while the list refills its rows. Refilling a row ends its lock animation and runs that
    /// animation's callback, which must not start another rebuild from inside this one.
    /// </summary>
    private bool _isRebuilding;

    public Vector2 ContentPosition
    {
        get => _scrollRect.Content!.AnchoredPosition;
        set => _scrollRect.Content!.AnchoredPosition = value;
    }

    /// <param name="onBuyLotFinish">Gets the event's id and the lot.</param>
    public void Init(
        MiniEventChainData miniEventChainData, IMiniEventColorsPreset visualHelper,
        ITimerModel timerModel, Action<string, IMiniEventLotData> onBuyLotFinish,
        LotPurchaseServices services, TimerInfo? timeInfo, Action<SuperBundleInfo>? enableSuperBundle)
    {
        _eventChainData = miniEventChainData;
        _visualHelper = visualHelper;
        _timerModel = timerModel;
        _timeInfo = timeInfo;
        _onBuyLotFinish = onBuyLotFinish;
        _services = services;
        enableSuperBundle?.Invoke(SuperBundleInfo.Empty);
    }

    /// <summary>
    /// Replays the reveal and doesn't put the scroll position back; header and resource bars stay
    /// as they are.
    /// </summary>
    public override void RefreshPage() => SetScrollRect(StartAnimation, isNeedSavePosition: false);

    public override void Dispose() => _miniEventHeader.Dispose();

    /// <summary>Shows the lots' current state, and keeps the scroll position.</summary>
    public void SetScrollRect() => SetScrollRect(() =>
    {
        _actualResources = GetResources();
        _miniEventHeader.CreateResourceBars(_actualResources);
    }, isNeedSavePosition: true);

    /// <summary>Reveals the rows one by one.</summary>
    public void StartAnimation() => _animationLots ??= RunRoutine(AnimateQuestItems());

    public void StopAnimation()
    {
        StopRoutine(_animationLots);
        // StartAnimation starts only when this is null, so a stopped reveal left here would block
        // later ones.
        _animationLots = null;
    }

    public int GetItemCount() => _currentLotsData.Count;

    public void SetCell(SceneNode cell, int index, bool isInit)
    {
        if (cell is not MiniEventChainLot row)
            return;
        var lot = _currentLotsData[index];
        row.Init(_eventChainData!.Id, lot, _lockedLots.Contains(lot.MiniEventChainLotConfigData.Id), OnBuyLotFinish, Advance, _services);
        if (isInit)
            _miniEventLots.Add(row);
    }

    protected override void OnCreated() => _scrollRect.Source = this;

    protected override void OnEnabled()
    {
        // The page can be enabled before Init has given it an event.
        if (_eventChainData == null)
            return;
        SetScrollRect(() =>
        {
            // Resources are gathered from the filled rows, and the header takes them, so the order
            // is rows, resources, header.
            _actualResources = GetResources();
            SetHeader(_timerModel, _timeInfo);
            StartAnimation();
        }, isNeedSavePosition: false);
    }

    protected override void OnDisabled()
    {
        StopAnimation();
        foreach (var row in _miniEventLots)
        {
            row.Alpha.Alpha = 0;
            // This also clears the row's lot, so GetResources passes over it while the page is
            // hidden.
            row.TryRemoveConsumableCallback();
        }
    }

    private void SetHeader(ITimerModel timerModel, TimerInfo? timeInfo)
    {
        // The hint explains how lots follow each other, so a chain of one lot gets none.
        var hasHint = _eventChainData!.ActualChain.Count() > 1;
        _miniEventHeader.Init(_visualHelper, timerModel, _eventChainData, _actualResources, timeInfo, hasHint);
        if (hasHint)
            _miniEventHeader.InitHint(
                string.Create(CultureInfo.InvariantCulture, $"#chain_lot_hint_title_{_eventChainData.Id}"),
                string.Create(CultureInfo.InvariantCulture, $"#chain_lot_hint_descr_{_eventChainData.Id}"));
    }

    /// <summary>What the lots in view cost.</summary>
    private List<ResourceType> GetResources() =>
    [
        .. _miniEventLots.Select(row => row.CurrentChainLot).OfType<MiniEventChainLotData>()
            .SelectMany(lot => new[] { lot.EssenseResource, lot.PriceResource }).Where(resource => resource != ResourceType.no).Distinct(),
    ];

    private void SetScrollRect(Action onInit, bool isNeedSavePosition)
    {
        var chain = _eventChainData!.ActualChain;
        _lockedLots.Clear();
        _lockedLots.UnionWith(_eventChainData.LockedLots.Select(lot => lot.MiniEventChainLotConfigData.Id));
        // False sorts before true and the sort is stable: A (sold out), B, C become B, C, A.
        _currentLotsData = [.. chain.Concat(chain.GetValuesOutChain()).OrderBy(lot => lot.IsSoldOut)];
        // A running reveal works on a copy of the old rows and would go on showing them during the
        // rebuild.
        StopAnimation();
        // Read before the rebuild, which may move the content, and written back after it when the
        // caller asks for that.
        var position = ContentPosition;
        _isRebuilding = true;
        _scrollRect.Rebuild(_miniEventLots.Clear, () =>
        {
            _isRebuilding = false;
            onInit();
        });
        if (isNeedSavePosition)
            ContentPosition = position;
    }

    private void OnBuyLotFinish(MiniEventChainLotData? lot)
    {
        // Null means that nothing was bought, so there is no purchase to report.
        if (lot == null)
            return;
        _onBuyLotFinish?.Invoke(_eventChainData!.Id.ToString(CultureInfo.InvariantCulture), lot);
        SetHeader(_timerModel, _timeInfo);
    }

    /// <summary>The purchase has been shown: unlocks the next lot.</summary>
    private void Advance(MiniEventChainLotData lot)
    {
        if (!Owner.ActiveInHierarchy)
            return; // the list is rebuilt when the page is shown again
        var next = _miniEventLots.Find(row =>
            row.CurrentChainLot?.MiniEventChainLotConfigData.Id == lot.MiniEventChainLotConfigData.NextLot);
        // The next lot still counts as locked here, because the ids date from the last rebuild.
        // Buying a lot whose NextLot is 4 plays the lock on the row of lot 4 and rebuilds after
        // it; if that row isn't found or wasn't locked, the rebuild comes at once.
        if (next != null && _lockedLots.Contains(lot.MiniEventChainLotConfigData.NextLot))
            next.PlayLockAnimation(() =>
            {
                if (!_isRebuilding) // otherwise the row is just getting another lot
                    SetScrollRect();
            });
        else
            SetScrollRect();
    }

    private IEnumerator AnimateQuestItems()
    {
        foreach (var row in _miniEventLots)
        {
            row.Owner.SetActive(false);
            row.Alpha.Alpha = 0;
        }
        yield return Wait.Seconds(_delayAfterHeader);
        // Copied because scrolling can add rows during the waits, which would break a loop over
        // the list itself. With both delays at 0.1, the third row appears after about 0.3 seconds.
        foreach (var row in _miniEventLots.Where(row => row != null).ToList())
        {
            row.Owner.SetActive(true);
            row.PlayShowAnimation();
            yield return Wait.Seconds(_delayBetweenItems);
        }
        // Marks the reveal as finished, so that StartAnimation can run it again.
        _animationLots = null;
    }
}
