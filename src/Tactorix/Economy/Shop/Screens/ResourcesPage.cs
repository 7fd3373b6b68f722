/*
 * Fills a sideways row with the lots of one bank page, and keeps track of which ones the player
 * has had in view. CheckResourceLots builds the cards on opening and after each purchase.
 * CheckLotsSeenState follows it, and also runs on scrolling; it reports new lots in view to
 * BankModule and refreshes the badges after a delay. Resize relies on the cards being filled,
 * since it counts the active ones to place the row.
 */
using Tactorix.Ui.Framework.Lists;
using Tactorix.Ui.Framework.Windows;
using static Tactorix.Economy.Shop.BankVisualUtils;

namespace Tactorix.Economy.Shop.Screens;

/// <summary>The pages of gold and of gems: a sign, and a row of cards that scrolls sideways.</summary>
public sealed class ResourcesPage : BankWindowPage
{
    // From the blueprint.
    private BankTitleElementVisual topElement = null!;
    private WidgetGrid grid = null!;
    private List<BankLotItemVisual> lotItems = [];
    private WidgetScrollView scrollView = null!;
    private SceneItem testStoreNote = null!;
    private float hidePimpDelay = 0.5f;
    private float slotsAnimTime = 0.4f;
    private float title4x3Offset;

    /// <summary>
    /// The row's X before the first Resize. Later calls start from it, so that repeated changes of
    /// shape don't add up.
    /// </summary>
    private float? _firstX;

    public override void OnOpen(BankLotVisualHelper bankLotVisualHelper, Page page, Action? updatePageButtonsAction)
    {
        base.OnOpen(bankLotVisualHelper, page, updatePageButtonsAction);
        CheckResourceLots();
        SlideIn(scrollView, slotsAnimTime);
        CheckLotsSeenState();
    }

    public override void OnUpdate()
    {
        CheckResourceLots();
        CheckLotsSeenState();
    }

    /// <summary>
    /// A higher screen lifts the sign to the awning; the cards stay on the counter, and in the middle of a wide one when all are in view.
    /// </summary>
    public override void Resize(float currentRatio)
    {
        MoveByRatio(topElement.Transform, currentRatio, title4x3Offset);
        var row = grid.Transform;
        _firstX ??= row.LocalPosition.X;
        var left = _firstX.Value - Widen(scrollView, currentRatio) / 2;
        // Cards spread evenly around zero. Three cells of 200 at scale 1 begin at (1 - 3) * 200 /
        // 2 = -200 and end at 200. If left is -400, -200 wins and the row is centred; six cards
        // would begin at -500, so left wins and the row starts at the edge.
        var centred = (1 - lotItems.Count(card => card.Owner.ActiveSelf)) * grid.CellWidth * row.LocalScale.X / 2;
        row.LocalPosition = row.LocalPosition with { X = MathF.Max(left, centred) };
        scrollView.RecalculateBounds();
    }

    protected override void OnCreated()
    {
        grid.CustomOrder = (a, b) => a.SiblingIndex - b.SiblingIndex;
        scrollView.OnMove += CheckLotsSeenState;
    }

    /// <summary>
    /// Tests the card's position, not its edges: a card counts from the left border on, and no
    /// longer at Screen.Width itself.
    /// </summary>
    private static bool IsInView(SceneNode card) =>
        WindowManager.instance.windowCamera.WorldToScreen(card.Transform.Position).X is >= 0 and var x && x < Screen.Width;

    private void CheckResourceLots()
    {
        var lots = BankModule.ResourceLotsForShow(Page);
        if (lotItems.Count < lots.Count)
            lotItems[0].Owner.SetActive(false); // or the copies would rest where the first card's entrance has got to
        lotItems.GrowTo(lots.Count, grid.Transform).Fill(lots, (card, lot) =>
        {
            card.Owner.Name = lot.StringID;
            card.Init(lot, Presets, BankWindow.instance, lot.VisualData.BankBackgroundName, scrollView);
        });
        // The grid places the cards before the bounds are taken from them.
        grid.Reposition();
        scrollView.RecalculateBounds();
        topElement.Init(Presets, Page, BankModule.GetTopLot(Page));
        testStoreNote.SetActive(lots.Exists(lot => lot.Handler == PaymentHandler.External));
    }

    private void CheckLotsSeenState()
    {
        List<string>? seen = null;
        foreach (var card in lotItems)
        {
            // Inactive cards are skipped, as are those without a lot and lots already seen, so
            // scrolling doesn't report a lot again.
            if (card.Owner.ActiveSelf && card.BankResourceLot is { } lot && !BankModule.instance.IsSeenLot(lot) && IsInView(card))
                (seen ??= []).Add(lot.StringID);
        }
        if (seen == null)
            return;
        BankModule.instance.SetSeen(seen);
        // The lots are marked at once, while the badges stay for hidePimpDelay, long enough to be
        // noticed.
        Initializer.WaitForSeconds(hidePimpDelay, UpdatePimps);
    }

    private void UpdatePimps()
    {
        // The delay may end after the page has been destroyed.
        if (this == null)
            return;
        lotItems.ForEach(card => card.UpdatePimp());
        updatePageButtonsAction?.Invoke();
    }
}
