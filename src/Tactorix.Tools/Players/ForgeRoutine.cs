/*
 * Improves the equipment in an order that matters: keepsakes are upgraded, friends dressed, spare
 * pieces crafted together, and friends dressed once more so that crafted pieces can be worn.
 * FindComponents feeds the crafting loop and ends it with null. The pieces are counted in _drawn
 * before any of this and remembered after it.
 */
using Tactorix.Battle.Data.Monsters;
using Tactorix.Config.Unlocks;
using Tactorix.Meta.Equipment;
using Tactorix.Meta.Forge;
using Tactorix.Meta.Hub;
using Tactorix.Player.Army;
using Tactorix.Player.Items;

namespace Tactorix.Tools.Players;

/// <summary>Upgrades keepsakes, dresses the friends from the mightiest on, and forges what is left over, three pieces into one.</summary>
internal sealed class ForgeRoutine : DailyRoutine
{
    private readonly DrawnPieces _drawn = new();

    public override TimeOfVisit When => TimeOfVisit.Preparing;

    private static ForgeModule Forge => (ForgeModule)MonsterData.ForgeModule!;

    public override string Standing() => _drawn.ToString();

    protected override void Live()
    {
        if (!HubFeatures.IsOpen(FeatureUnlockData.FeatureType.forge))
            return;
        _drawn.Count(Day);
        while (MagicItemModule.instance.GetAllEquips().Find(MagicItemModule.CanBeUpgraded) is { } keepsake)
        {
            MagicItemModule.instance.UpgradeMagicItem(keepsake.UID);
            Did("keepsake upgrade");
        }
        Dress();
        // Stops when no components are left or when Craft returns null, so a refused craft is not
        // repeated for ever.
        while (FindComponents() is { } components && Forge.UserData.Craft(components) != null)
            Did("craft");
        Dress();
        _drawn.Remember();
    }

    private static List<IEquipData>? FindComponents() =>
        ForgeHelper.AddedItemsWhenAltarEmpty(Forge.GetEquipCollectionWithoutMagicItems(false), out _, out var components)
            ? components
            : null;

    private void Dress()
    {
        // The mightiest choose first. ToList fixes this order before new outfits change anyone's
        // might.
        foreach (var friend in UserArmyModule.instance.GetAvailableToPromoteMonsters().Select(friend =>
            UserArmyModule.instance.GetMonster(friend.monsterId)!)
            .OrderByDescending(friend => friend.GetMight()).ToList())
        {
            // Keeps only pieces that the friend does not wear yet; none means that the best set is
            // already on.
            var better = CreateBestSetUtils.CreateBestSet(false, friend).FindAll(item => !friend.AppliedItems.Contains(item.UID));
            if (better.Count == 0)
                continue;
            friend.EquipItem(better.ToDictionary(item => item.SlotId));
            MetaGameAdapter.ApplyItemChanges(friend);
            Did("outfit");
        }
    }
}
