/*
 * Orders arenas and warlords for their lists, formats a price and carries out a purchase. Both
 * sorts start from OffersAndOwnFirst and add their own keys to break ties. Buy compares the price
 * with the player's gems, leaves the claim itself to the module and then opens a window with the
 * result. Nothing is kept between calls.
 */
using System.Globalization;
using Tactorix.Battle.Data.Warlords;
using Tactorix.Config.Currencies;
using Tactorix.Config.Unlocks;
using Tactorix.Economy.Rewards;
using Tactorix.Economy.Rewards.Windows;
using Tactorix.Economy.Shop.Screens;
using Tactorix.Events.Unlocks;
using Tactorix.Meta.Heroes;
using Tactorix.Player.Arenas;
using Tactorix.Player.Wallet;

namespace Tactorix.Meta.Customization.Screens;

/// <summary>The order of hosts and arenas in their lists, and buying one.</summary>
public static class CustomizationUtils
{
    /// <summary>
    /// Compares with the module's available items, which hold the free ones as well as those
    /// received.
    /// </summary>
    public static bool IsAvailable(this ICustomizationModule module, ICustomizationItem item) =>
        module.GetAvailableItems(item.Type).Contains(item);

    /// <summary>Whether a live event has it for the player now.</summary>
    public static bool IsOffered(this ICustomizationModule module, ICustomizationItem item) =>
        item.IsEventUnlocked && !module.IsItemReceived(item);

    /// <summary>
    /// The number is written the same way in every culture, followed directly by the gem sprite.
    /// </summary>
    public static string PriceText(ICustomizationItem item) =>
        item.GemCost.ToString(CultureInfo.InvariantCulture) + UserResourcesUtil.GetResourceTextSprite(ResourceType.gems);

    /// <summary>Sorts by: on sale, owned, unlocked by progress, the rest.</summary>
    public static List<ArenaData> SortArenas(ICustomizationModule module, IEnumerable<ArenaData> arenas)
    {
        // One helper serves both the offers at the top and the later event key. The collection
        // expression runs the whole sort here, so the result is a finished list that does not
        // follow later changes.
        var events = new CustomizationEventUnlockHelper();
        return
        [
            .. OffersAndOwnFirst(module, arenas, events)
                .ThenBy(arena => IsOutOfReach(module, arena))
                .ThenByDescending(events.IsUnlocked)
                .ThenByDescending(arena => arena.Rarity),
        ];
    }

    /// <summary>Likewise; those that leagues unlock are sorted by league.</summary>
    public static List<WarlordData> SortWarlords(ICustomizationModule module, IEnumerable<WarlordData> warlords) =>
    [
        .. OffersAndOwnFirst(module, warlords, new())
            .ThenBy(warlord => UnlockDataUtils.GetLockedLeagueUnlockData(warlord)?.Value ?? float.MaxValue)
            .ThenByDescending(warlord => warlord.EventUnlock != null)
            .ThenBy(warlord => IsOutOfReach(module, warlord))
            .ThenByDescending(warlord => warlord.Rarity)
            .ThenBy(warlord => warlord.Id, StringComparer.Ordinal),
    ];

    /// <summary>Buys and presents the item, or shows how many gems are missing.</summary>
    /// <param name="onBought">Runs before it is presented.</param>
    public static void Buy(ICustomizationModule module, ICustomizationItem item, Action onBought)
    {
        // Only a positive difference counts as missing: a price of 500 against 320 gems reports
        // 180, while exactly 500 gems give 0 and go on to the claim.
        if (item.GemCost - UserResourceModule.instance[ResourceType.gems] is > 0 and var missing)
        {
            NotEnoughWindow.ShowNotEnoughWindow(ResourceType.gems, missing);
        }
        else if (module.ClaimCustomizationItem(item))
        {
            // By now the claim has stored the item and raised OnUpdated, so onBought finds it
            // received. If the claim fails, neither this nor the reward window runs.
            onBought();
            BankRewardWindow.ShowBankRewardWindowWithMonsterWindow(
                [RewardFactory.CreateReward(item.Type == CustomizationType.Arena ? RewardType.arena : RewardType.avatar, item.Id, 1)]);
        }
    }

    /// <summary>
    /// True sorts before false in a descending order. An event item the player can already use is
    /// no offer and falls into the second group. Returning an ordered sequence lets the callers
    /// append ThenBy keys without undoing these two.
    /// </summary>
    private static IOrderedEnumerable<T> OffersAndOwnFirst<T>(
        ICustomizationModule module, IEnumerable<T> items, CustomizationEventUnlockHelper events)
        where T : ICustomizationItem =>
        items
            .OrderByDescending(item => item.EventUnlock != null && events.IsUnlocked(item) && !module.IsAvailable(item))
            .ThenByDescending(item => module.IsAvailable(item));

    private static bool IsOutOfReach(ICustomizationModule module, ICustomizationItem item) =>
        !module.IsAvailable(item) && (item.IsUnlocked || item.LockedByReward);
}
