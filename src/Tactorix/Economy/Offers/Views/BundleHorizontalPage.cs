/*
 * Shows every offer of the given groups as a horizontal row of cards, filled through a recycling
 * carousel. Init sorts the offers and rebuilds the carousel, which asks this page for the item
 * count and has SetCell fill each cell; once it reports that it is filled, the row scrolls to a
 * requested card. PlayAnimation, HardCompleteShowAnim and Dispose all work on the list of cards
 * that SetCell collects, and share one routine handle so that a new deal of cards replaces the
 * running one.
 */
using System.Collections;
using Tactorix.Ui.Framework.EventLooks;
using Tactorix.Ui.Framework.Pools;
using Tactorix.Ui.Framework.Scrolling;

namespace Tactorix.Economy.Offers.Views;

/// <summary>All offers of its groups as a row of cards.</summary>
[DefaultBlueprint("Blueprints/Offers/HorizontalPage"), PoolSize(1)]
public sealed class BundleHorizontalPage : BundleWindowPage, IRecyclingSource
{
    private readonly List<BundleHorizontalLot> _activeLots = [];

    // From the blueprint.
    private RecyclingList _carousel = null!;
    private float bundlesDelay = 0.08f;

    private List<BundleDataWithGroup> _bundles = [];
    private IReadOnlyList<int> _bundleIdsToCenter = [];
    private Routine? _animation;

    public override BundleUtils.VisualViewType VisualViewType => BundleUtils.VisualViewType.Horizontal;

    public IReadOnlyList<BundleHorizontalLot> Lots() => _activeLots;

    public override void Init(
        IReadOnlyList<IBundleGroupData> bundleGroupsData, IMiniEventColorsPreset visualHelper,
        string windowName, Action<SuperBundleInfo>? onEnableSuperBundle)
    {
        base.Init(bundleGroupsData, visualHelper, windowName, onEnableSuperBundle);
        InitLots(BundleUtils.CombineBundlesWithGroupForShow(bundleGroupsData));
    }

    public int GetItemCount() => _bundles.Count;

    /// <summary>
    /// Only a call with isInit adds the card to _activeLots. Adding it again on a refill would make
    /// the loops over the list visit it twice.
    /// </summary>
    public void SetCell(SceneNode cell, int index, bool isInit)
    {
        var lot = (BundleHorizontalLot)cell;
        lot.Init(_bundles[index], _visualHelper);
        if (isInit)
            _activeLots.Add(lot);
    }

    public override void PlayAnimation(bool fromMainWindow)
    {
        StopAnimation();
        _activeLots.ForEach(lot => lot.PrepareForAnimation());
        // The wait also ends when the page has been destroyed, so that it can't hang; the callback
        // then has to check again before it starts a routine.
        Initializer.WaitForCondition(() => this == null || Owner.ActiveInHierarchy, () =>
        {
            if (this != null)
                _animation = RunRoutine(DealCards());
        });
    }

    public override void HideAnimation(bool fromMainWindow)
    {
    }

    public override void RebindAll() => _activeLots.ForEach(lot => lot.Rebind());

    public override void HardCompleteShowAnim()
    {
        StopAnimation();
        // Stopping the routine can leave cards prepared but not yet dealt, so the active ones are
        // put into their default state.
        _activeLots.Where(lot => lot.Owner.ActiveSelf).ToList().ForEach(lot => lot.SetDefaultState());
    }

    /// <summary>
    /// Only stores the ids. They are read when the carousel next reports that it is filled.
    /// </summary>
    public override void TryCenterOnElement(IReadOnlyList<int> bundleIds) => _bundleIdsToCenter = bundleIds;

    public override void Dispose()
    {
        StopAnimation();
        _activeLots.ForEach(lot => lot.Dispose());
    }

    protected override void OnCreated() => _carousel.Source = this;

    private void InitLots(List<BundleDataWithGroup> bundles)
    {
        _bundles = [.. bundles.OrderBy(pair => pair.bundleData, BundleUtils.PageOrder)];
        StopAnimation();
        // The list is emptied by the carousel's own callback, so that the SetCell calls of the
        // same rebuild fill it anew.
        _carousel.Rebuild(cleared: _activeLots.Clear, filled: ActuallyCenterOnElements);
    }

    private void ActuallyCenterOnElements()
    {
        // The order of the ids decides, not that of the cards: for 7 and 9, card 9 is taken only
        // if no card shows 7. Ids without a card are skipped.
        if (_bundleIdsToCenter.Select(id => _activeLots.Find(lot => lot.BundleData.Id == id))
            .FirstOrDefault(lot => lot != null).Live() is { } wanted)
            CNVSCenterOnElement.CenterOnItem(_carousel, (RectTransform)wanted.Transform);
        _bundleIdsToCenter = [];
    }

    private IEnumerator DealCards()
    {
        yield return null;
        _activeLots.ForEach(lot => lot.PrepareForAnimation());
        // Goes through a copy, because a rebuild during one of the waits changes _activeLots, and
        // a foreach over the list itself would then throw. With a delay of 0.08 the third card
        // starts about 0.16 seconds after the first.
        foreach (var lot in _activeLots.ToList())
        {
            lot.PlayAnimation(fromMainWindow: false);
            yield return Wait.Seconds(bundlesDelay);
        }
        _animation = null;
    }

    private void StopAnimation()
    {
        if (_animation != null)
            StopRoutine(_animation);
        _animation = null;
    }
}
