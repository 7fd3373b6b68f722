/*
 * Fills a fixed row of cards, where the card at index day - 1 belongs to that day. The row is
 * complete when InitializeRewards returns, so the base class animates it without waiting for a
 * layout.
 */
using Tactorix.Config.Texts;

namespace Tactorix.Meta.Hub.DailyBonus.Windows;

/// <summary>The week of a new or returning player, as one row.</summary>
public sealed class ShortDailyBonusWindow : DailyBonusWindowBase<ShortDailyBonusWindow>
{
    // From the blueprint.
    private List<DailyBonusReward> _cards = [];
    private LabelWidget _title = null!;
    private SceneItem _tapToCollect = null!;

    protected override bool IsShort => true;

    /// <summary>
    /// Cards without a day are inactive, which keeps them out of the animations and their delays.
    /// </summary>
    protected override IEnumerable<DailyBonusReward> Cards => _cards.Where(card => card.Owner.ActiveSelf);

    public static void ShowDailyBonus(IDailyBonus dailyBonus, Action? onClose) => instance.Open(dailyBonus, onClose);

    protected override void InitializeRewards(IDailyBonus dailyBonus, bool refresh)
    {
        Localization.Localize(_title, "#short_daily_bonus_title_" + dailyBonus.Type);
        // With seven cards and a track of five days, cards 6 and 7 are hidden. Days beyond the
        // number of cards are not shown.
        for (var day = 1; day <= _cards.Count; day++)
        {
            var (card, isUsed) = (_cards[day - 1], dailyBonus.Days.ContainsKey(day));
            card.Owner.SetActive(isUsed);
            if (isUsed)
                card.Init(ItemOf(dailyBonus, day));
        }
        if (!refresh)
            PrepareAnimations();
    }

    protected override void RefreshUI(bool canCollect)
    {
        base.RefreshUI(canCollect);
        // The opposite of the back button: one of the two is in sight at a time.
        _tapToCollect.SetActive(canCollect);
    }
}
