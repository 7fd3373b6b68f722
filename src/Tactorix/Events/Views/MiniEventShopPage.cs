/*
 * Fills the shop page of one event with lot cards and reveals them in groups. Init and RefreshPage
 * both go through CheckLots, which fits the grid to the screen, sorts the lots and fills the
 * cards. A purchase comes back from a card to HandlePurchase, which tells the owner and refreshes
 * the page. Enabling the page starts the reveal, and disabling it stops that and ends the cards'
 * watching of resources.
 */
using System.Collections;
using System.Globalization;
using Tactorix.Config.Currencies;
using Tactorix.Economy.Offers.Views;
using Tactorix.Events.MiniEvents;
using Tactorix.Events.Timers;
using Tactorix.Ui.Framework.EventLooks;
using Tactorix.Ui.Framework.Lists;

namespace Tactorix.Events.Views;

/// <summary>The shop of an event: cards with lots, which come in by fives.</summary>
public sealed class MiniEventShopPage : MiniEventPage
{
    private const int LotsAtOnce = 5;

    // From the blueprint.
    private MiniEventHeader _miniEventHeader = null!;
    private List<MiniEventShopLot> _miniEventShopLots = []; // the first is the template of the others
    private float _animationDelay = 0.15f;
    private GridLayout _gridLayoutGroup = null!;

    private Action<string, IMiniEventLotData>? _onBuyLotFinish;
    private MiniEventShopData _miniEventShopData = null!;
    private IMiniEventColorsPreset _miniEventVisualHelper = null!;
    private LotPurchaseServices _services = null!;
    private List<ResourceType>? _actualResources;
    private Routine? _reveal;
    /// <summary>
    /// The ratio the grid was last fitted to; OnFrame compares it with the current one to notice a
    /// rotated or resized screen.
    /// </summary>
    private float _shownRatio;

    /// <summary>What the lots cost. Found out once for each time the page is opened.</summary>
    public IReadOnlyList<ResourceType> ActualResources => _actualResources ??=
        [.. ShownLots.SelectMany(card => new[] { card.CurrentEventShopLot.EssenseResource, card.CurrentEventShopLot.PriceResource })
            .Where(resource => resource != ResourceType.no).Distinct()];

    /// <summary>
    /// The cast keeps this from being an integer division: 1920 by 1080 gives about 1.78 instead of
    /// 1.
    /// </summary>
    private static float ScreenRatio => (float)Screen.Width / Screen.Height;

    /// <summary>
    /// The list may hold more cards than there are lots, so only the active ones count.
    /// </summary>
    private IEnumerable<MiniEventShopLot> ShownLots => _miniEventShopLots.Where(card => card.Owner.ActiveSelf);

    /// <param name="onBuyLotFinish">Gets the event's id and the lot.</param>
    public void Init(
        MiniEventShopData shopData, ITimerModel timerModel, TimerInfo? timerInfo, IMiniEventColorsPreset visualHelper,
        Action<string, IMiniEventLotData> onBuyLotFinish, LotPurchaseServices services, Action<SuperBundleInfo>? enableSuperBundle)
    {
        _miniEventShopData = shopData;
        _miniEventVisualHelper = visualHelper;
        _onBuyLotFinish = onBuyLotFinish;
        _services = services;
        // Dropped before the header asks for the resources, and CheckLots runs in between because
        // the new list is read from the cards it fills.
        _actualResources = null;
        CheckLots();
        _miniEventHeader.Init(visualHelper, timerModel, shopData, ActualResources, timerInfo, isShowHint: false);
        enableSuperBundle?.Invoke(SuperBundleInfo.Empty);
    }

    public override void RefreshPage()
    {
        CheckLots();
        _miniEventHeader.ReInitResources(ActualResources);
    }

    public override void Dispose() => _miniEventHeader.Dispose();

    protected override void OnEnabled() => _reveal = RunRoutine(RevealLots());

    protected override void OnDisabled()
    {
        StopRoutine(_reveal);
        _miniEventShopLots.ForEach(card => card.Hidden());
    }

    protected override void OnFrame()
    {
        if (_shownRatio != ScreenRatio)
            FitGrid();
    }

    private ResolutionHelper FitGrid()
    {
        _shownRatio = ScreenRatio;
        var scale = _miniEventVisualHelper.GetResolutionScale(_shownRatio) ?? new() { _lotScale = 1 };
        _gridLayoutGroup.Spacing = _gridLayoutGroup.Spacing with { Y = scale._spacingY };
        _gridLayoutGroup.CellSize = new(scale._cellSizeX, scale._cellSizeY);
        return scale;
    }

    private void CheckLots()
    {
        var scale = FitGrid();
        // False sorts before true, so sold-out lots go last and the lowest id leads each part: 3
        // (sold out), 7 and 5 become 5, 7, 3.
        var lots = _miniEventShopData.MiniEventShopLotDatas
            .OrderBy(lot => lot.IsSoldOut)
            .ThenBy(lot => lot.MiniEventShopLotConfigData.Id).ToList();
        _miniEventShopLots.GrowTo(lots.Count).Fill(lots, (card, lot) => card.Init(lot, HandlePurchase, scale._lotScale, _services));
    }

    private void HandlePurchase(MiniEventShopLotData? lot)
    {
        // Null means no purchase, so the owner isn't told, but the page is refreshed all the same
        // as the player's resources may have changed.
        if (lot != null)
            _onBuyLotFinish?.Invoke(_miniEventShopData.Id.ToString(CultureInfo.InvariantCulture), lot);
        RefreshPage();
    }

    private IEnumerator RevealLots()
    {
        var cards = ShownLots.ToList();
        // Hides all cards before the first wait, so that later groups aren't seen early. The list
        // is a copy, which a refresh during the reveal can't disturb.
        cards.ForEach(card => card.PrepareForAnimation());
        foreach (var (i, card) in cards.Index())
        {
            // The wait comes before cards 0, 5, 10 and so on: twelve cards appear as five, five
            // and two, each group after one delay.
            if (i % LotsAtOnce == 0)
                yield return Wait.Seconds(_animationDelay);
            card.Show();
        }
    }
}
