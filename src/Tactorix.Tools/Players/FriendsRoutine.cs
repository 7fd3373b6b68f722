using Tactorix.Battle.Data.Monsters;
using Tactorix.Config.Currencies;
using Tactorix.Player.Army;
using Tactorix.Player.Identity;
using Tactorix.Player.Wallet;

namespace Tactorix.Tools.Players;

/// <summary>Takes a name on the first day, and promotes whoever can be, the least seasoned friend first.</summary>
internal sealed class FriendsRoutine : DailyRoutine
{
    public override TimeOfVisit When => TimeOfVisit.Preparing;

    public override string Standing() => $"{UserResourceModule.instance[ResourceType.gold]} gold, {UserResourceModule.instance[ResourceType.gems]} gems";

    protected override void Live()
    {
        if (Day == 1)
        {
            NameModule.instance.ChangeName("Marmalade");
            Did("name");
        }
        var army = UserArmyModule.instance;
        while (army.GetCollection().Where(army.IsAvailableToPromote).Where(CanPay).MinBy(friend => friend.promote_num) is { } friend && army.Promote(friend))
            Did("promotion");
    }

    private static bool CanPay(MonsterData friend) =>
        friend.CanPromoteAndHasSouls() && friend.PromotePrice.All(part => UserResourceModule.instance.IsEnoughResource(part.Key, part.Value));
}
