using Tactorix.Meta.Equipment;
using Tactorix.Net;
using Tactorix.Player.Army;
using Tactorix.Player.Wallet;

namespace Tactorix.Player.Items;

// Magic items become better star by star, and after the last star go on with the next rarity.
public sealed partial class MagicItemModule
{
    /// <summary>The item after its next upgrade; null when there is none.</summary>
    public static MagicEquipData? GetUpgradedItem(MagicEquipData item) =>
        item.star < MagicEquipData.MaxStars ? new(item.staticData, item.star + 1) : GetNextRarityItem(item);

    /// <summary>The item at the next rarity, with its first star; null when there is none.</summary>
    public static MagicEquipData? GetNextRarityItem(MagicEquipData item) =>
        MagicEquipDataHelper.GetItem(item.Id, item.Rarity + 1) is { } next ? new(next, 1) : null;

    /// <summary>Whether there is an upgrade and the player can pay for it.</summary>
    public static bool CanBeUpgraded(MagicEquipData item) => GetUpgradedItem(item) is { } next
        && MagicEquipCraftValuesDataHelper.GetCraftValues(next)
            ?.All(part => UserResourceModule.instance.IsEnoughResource(part.Key, part.Value)) == true;

    /// <summary>Upgrades an item for its price; a monster that wears it keeps it. If that is impossible, it only logs the reason.</summary>
    public void UpgradeMagicItem(string fullId)
    {
        if (GetMagicEquip(fullId) is not { } item)
        {
            Log.Error($"Player doesn't have a magic item to upgrade. Item id {fullId}");
            return;
        }
        if (!CanBeUpgraded(item))
        {
            Log.Error(GetUpgradedItem(item) == null
                ? $"Can't upgrade magic equip {fullId} because it's at max level."
                : $"Not enough resources to upgrade magic item{fullId}.");
            return;
        }
        var wearer = item.IsEquipped ? UserArmyModule.instance.GetMonster(item.MonsterId) : null;
        wearer?.RemoveItem(item.SlotId);
        var next = GetUpgradedItem(item)!;
        Exchange(item, next);
        if (wearer == null)
            return;
        wearer.EquipItem(next.SlotId, GetMagicEquip(next.UID)!);
        MetaGameAdapter.ApplyItemChanges(wearer);
    }

    private void Exchange(MagicEquipData item, MagicEquipData next)
    {
        ItemModule.instance.MagicItemsCollection.Remove(item.UID);
        _allMagicEquips.Remove(item.UID);
        var action = Profile.InitAction(UpdateActionType.UpgradeMagicEquip);
        Profile.AddData(action, "equip_id", item.UID);
        foreach (var (resource, count) in MagicEquipCraftValuesDataHelper.GetCraftValues(next)!)
            UserResourceModule.instance.SpendResource(resource, count, action);
        AddNewMagicItem(next.UID, 1, action, showWindow: false);
        Profile.FinishAction(action);
    }
}
