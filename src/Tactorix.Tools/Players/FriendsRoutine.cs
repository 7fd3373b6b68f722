/*
 * Spends on looks first and on promotions afterwards, so friends are promoted with what an arena
 * has left over. ChooseLooks buys at most one arena in a visit and then puts on whatever is new,
 * while CanPay keeps the promotion loop to friends whose whole price is covered.
 */
using Tactorix.Battle.Data.Monsters;
using Tactorix.Config.Currencies;
using Tactorix.Meta.Heroes;
using Tactorix.Player.Army;
using Tactorix.Player.Identity;
using Tactorix.Player.Wallet;

namespace Tactorix.Tools.Players;

/// <summary>Takes a name on the first day, tries each new host and arena, and promotes friends, the least promoted first.</summary>
internal sealed class FriendsRoutine : DailyRoutine
{
    public override TimeOfVisit When => TimeOfVisit.Preparing;

    public override string Standing() =>
        $"{UserResourceModule.instance[ResourceType.gold]} gold, {UserResourceModule.instance[ResourceType.gems]} gems";

    protected override void Live()
    {
        if (Day == 1)
        {
            NameModule.instance.ChangeName("Marmalade");
            Did("name");
        }
        ChooseLooks(Locator.Require<ICustomizationModule>());
        var army = UserArmyModule.instance;
        // Picks anew after each promotion: of friends with 2, 0 and 1 promotions, the one with 0
        // comes first and then competes with 1. The loop ends when nobody qualifies or Promote
        // refuses.
        while (army.GetCollection().Where(army.IsAvailableToPromote).Where(CanPay).MinBy(friend => friend.promote_num) is { } friend
            && army.Promote(friend))
            Did("promotion");
    }

    private void ChooseLooks(ICustomizationModule looks)
    {
        // Half of the gems stay for other things.
        if (looks.GetAllShownItems(CustomizationType.Arena).FirstOrDefault(arena =>
            arena is { IsFree: false, IsUnlocked: true, LockedByReward: false } && !looks.IsItemReceived(arena)
            && UserResourceModule.instance.IsEnoughResource(ResourceType.gems, 2 * arena.GemCost)) is { } wanted
            && looks.ClaimCustomizationItem(wanted))
            Did("arena bought");
        // Runs after the purchase and before the new items are read.
        looks.UpdateUnlocks();
        foreach (var type in Enum.GetValues<CustomizationType>())
        {
            // Each new item that is available becomes the current one in turn, so the last of its
            // type stays.
            foreach (var item in looks.GetNewItems(type).Intersect(looks.GetAvailableItems(type)).ToList())
            {
                looks.SetItemsSeen([item]);
                looks.SetCurrentItem(item);
                Did(type == CustomizationType.Arena ? "arena" : "host");
            }
        }
    }

    private static bool CanPay(MonsterData friend) =>
        friend.CanPromoteAndHasSouls()
        && friend.PromotePrice.All(part => UserResourceModule.instance.IsEnoughResource(part.Key, part.Value));
}
