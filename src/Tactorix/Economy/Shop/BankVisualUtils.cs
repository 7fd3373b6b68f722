/*
 * Decides which bank page belongs to a resource and which pages wear a badge. PageNeedsPimp first
 * rules out locked pages, then asks the module behind the page's content: summons, server rewards,
 * subscriptions or resource lots. The answer is worked out anew on each call.
 */
using Tactorix.Config.Currencies;
using Tactorix.Config.GameConstants;
using Tactorix.Economy.Shop.Subscriptions;
using Tactorix.Meta.Tutorial;
using Tactorix.Player.Rewards;
using Tactorix.Player.Summons;

namespace Tactorix.Economy.Shop;

public static partial class BankVisualUtils
{
    /// <summary>The pages of the bank window.</summary>
    public enum Page
    {
        Gold = 0,
        Gems = 1,
        SummonMonsters = 2,
        SummonEquip = 3,
        Inbox = 4,
        MajorSummon = 5,
        Subscription = 6,
    }

    /// <summary>
    /// Gold and gems alone have a page here; any other resource throws, so callers must filter
    /// first.
    /// </summary>
    public static Page BankWindowPageForResourceType(ResourceType resource) => resource switch
    {
        ResourceType.gold => Page.Gold,
        ResourceType.gems => Page.Gems,
        _ => throw new ArgumentOutOfRangeException(nameof(resource), $"No bank window for {resource} resource."),
    };

    public static bool IsSummonPage(Page page) => page is Page.SummonMonsters or Page.SummonEquip or Page.MajorSummon;

    /// <summary>Whether the page's tab, and the hub's shop, wear a badge.</summary>
    public static bool PageNeedsPimp(Page page)
    {
        if (!Constants.BankWindowPagesUnlocked(page))
            return false;
        switch (page)
        {
            case Page.SummonMonsters or Page.MajorSummon:
                return HasSomethingFree(page) || SummonModule.IsNeedShowPimpForMonsterSummon(page);
            case Page.SummonEquip:
                return HasSomethingFree(page) || SummonModule.IsNeedShowPimpForEquipSummon(page);
            case Page.Inbox:
                return ServerRewardModule.instance.GetRewardsForShow().Count > 0;
            case Page.Subscription:
                // If the locator yields no subscriptions module, null == true gives false, so the
                // page simply has no badge.
                return TutorialUtils.IsMainTutorialCompleted() && Locator.GetService<ISubscriptionsModule>()?.HasPimp() == true;
            case Page.Gold or Page.Gems:
                // One lot with a badge is enough. Until the main tutorial is completed, resource
                // and subscription pages stay unmarked, while summon and inbox pages can already
                // wear a badge.
                return BankModule.ResourceLotsForShow(page).Exists(lot => lot.ShowPimp) && TutorialUtils.IsMainTutorialCompleted();
            default:
                Log.Error("Unknown page");
                return false;
        }
    }

    private static bool HasSomethingFree(Page page) =>
        SummonModule.instance.FreeSummonAvailable(page) || SummonModule.instance.HasSummonBarReward(page);
}
