/*
 * Lays the track's days out in a carousel and centres it on today. InitializeRewards clears
 * _isCentered and the centring callback sets it; the base class waits for that through IsLaidOut
 * before it animates the cards. Only slots that are active count as Cards, so the animations need
 * not cover the whole track.
 */
namespace Tactorix.Meta.Hub.DailyBonus.Windows;

/// <summary>The postman's month, as a carousel with today in its middle.</summary>
public sealed class DailyBonusWindow : DailyBonusWindowBase<DailyBonusWindow>
{
    // From the blueprint.
    private DailyBonusCarousel carousel = null!;

    private bool _isCentered;

    protected override bool IsShort => false;

    protected override bool IsLaidOut => _isCentered;

    /// <summary>
    /// OfType also drops slots whose card is still null.
    /// </summary>
    protected override IEnumerable<DailyBonusReward> Cards => Slots.Select(slot => slot.VisualElement).OfType<DailyBonusReward>();

    private IEnumerable<DailyRewardItemVisualAdapter> Slots => carousel.visualAdapters.Where(slot => slot.Owner.ActiveSelf);

    public static void ShowDailyBonus(IDailyBonus dailyBonus, Action? onClose) => instance.Open(dailyBonus, onClose);

    protected override void InitializeRewards(IDailyBonus dailyBonus, bool refresh)
    {
        carousel.Init([.. dailyBonus.Days.Keys.Order().Select(day => ItemOf(dailyBonus, day))]);
        // Cleared before the centring starts, so that a callback which comes at once is not
        // overwritten.
        _isCentered = false;
        if (!refresh)
            PrepareAnimations();
        if (Slots.FirstOrDefault(slot => slot.IsToday).Live() is { } today)
        {
            carousel.CenterOnElement(today, animated: false, OnCentered);
            return;
        }
        MyUtil.ThrowExceptionOnDevOrLogError("Have no today in daily bonus!!!");
        // No centring callback will come on this path, and without this the show routine would
        // wait for ever.
        _isCentered = true;

        void OnCentered()
        {
            _isCentered = true;
            if (!refresh && this != null)
                PrepareAnimations(); // the slots in sight have only now got their cards
        }
    }
}
