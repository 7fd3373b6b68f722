/*
 * Fills a page with the cards of its current summons and keeps the reward bar in step with them.
 * Each card receives two callbacks: the bar's Hold, and RewardsWindowClosed for the end of a
 * purchase. When the rewards window closes, the cards are refreshed and, if the bar is behind, a
 * trail flies to it before Release lets it fill with an animation. Opening the page, or closing
 * the rewards while the page is hidden, releases the bar without one.
 */
using System.Numerics;
using Tactorix.Assets.Sounds.Library;
using Tactorix.Economy.Shop.Lots;
using Tactorix.Player.Summons;
using Tactorix.Ui.Effects.Trails;
using Tactorix.Ui.Framework.Lists;
using static Tactorix.Economy.Shop.BankVisualUtils;

namespace Tactorix.Economy.Shop.Screens.Summons;

/// <summary>The pages of monster and of equipment summons: their cards, and the bar that they fill.</summary>
public sealed class SummonPage : BankWindowPage
{
    // From the blueprint.
    private List<BankSummonItemVisual> summonItems = [];
    private BankSummonBarController rewardBar = null!;
    /// <summary>
    /// Seconds between the landing of the trail and the filling of the bar.
    /// </summary>
    private float delayBeforeFillBar = 0.4f;
    private float bar4x3Offset;

    private TrailAnimation? _trailAnimation;

    public override void OnOpen(BankLotVisualHelper bankLotVisualHelper, Page page, Action? updatePageButtonsAction)
    {
        base.OnOpen(bankLotVisualHelper, page, updatePageButtonsAction);
        UpdateVisual(withAnim: false, resetPriceRow: true);
        rewardBar.Release(withAnim: false);
        SummonModule.SetVisitedPage(page);
    }

    /// <summary>
    /// An update while the page is open leaves the multi-buy discounts alone; they are reset on
    /// opening and after a rewards window.
    /// </summary>
    public override void OnUpdate() => UpdateVisual(withAnim: true, resetPriceRow: false);

    /// <summary>A higher screen gives the bar more room below the cards.</summary>
    public override void Resize(float currentRatio) => MoveByRatio(rewardBar.Transform, currentRatio, bar4x3Offset);

    private void UpdateVisual(bool withAnim, bool resetPriceRow)
    {
        UpdateLots(resetPriceRow);
        rewardBar.Init(Page, OnBarClaimed, withAnim);
    }

    private void UpdateLots(bool resetPriceRow)
    {
        var lots = SummonModule.GetCurrentSummons(Page).Cast<BankSummonLot>().ToList();
        summonItems.Fill(lots, (card, lot) =>
        {
            // This comes before Init, so that the card is filled from the lot as it is after the
            // reset.
            if (resetPriceRow)
                lot.ResetMultiBuyDiscount();
            card.Init(Page, Presets.GetSummonBG(lot.BackgroundName), lot, rewardBar.Hold, RewardsWindowClosed);
        });
    }

    /// <summary>The chest may have held something that pays for a summon.</summary>
    private void OnBarClaimed()
    {
        UpdateLots(resetPriceRow: false);
        updatePageButtonsAction?.Invoke();
    }

    private void RewardsWindowClosed(Transform startPoint)
    {
        UpdateLots(resetPriceRow: true);
        // A trail makes sense only on a visible page with points left to show. Otherwise the bar
        // must still be released, just without the animation.
        if (!Owner.ActiveInHierarchy || !rewardBar.IsBehind)
        {
            rewardBar.Release(withAnim: false);
            return;
        }
        // Created for the first flight and reused for later ones.
        _trailAnimation ??= new("summon_bar_trail", effectsStartPoolSize: 1);
        Vector3[] start = [startPoint.Position];
        _trailAnimation.Animate(start, rewardBar.PointAt(rewardBar.CurrentProgress), Transform, rewardBar.GetBarEffectTransform())
            .Done(() =>
            {
                AudioLibrary.GameUiSounds.SummonBarPointsApplied();
                // The bar may be gone when the wait is over, hence the check by Live.
                Initializer.WaitForSeconds(delayBeforeFillBar, () => rewardBar.Live()?.Release(withAnim: true));
            });
    }
}
