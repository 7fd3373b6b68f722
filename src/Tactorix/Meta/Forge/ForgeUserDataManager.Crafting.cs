/*
 * Crafting starts from the chosen components: Craft sums them per item, pairs the worn ones with
 * monsters, and returns null if inventory and wearers together fall short. Otherwise the monsters
 * are stripped and their outfits reported, and one profile action then carries the component
 * removal, the quest report and the new item.
 */
using Tactorix.Battle.Data.Monsters;
using Tactorix.Meta.Equipment;
using Tactorix.Meta.Quests;
using Tactorix.Net;
using Tactorix.Player.Army;

namespace Tactorix.Meta.Forge;

// A craft is checked as a whole before anything changes, so there is never something to roll back.
public sealed partial class ForgeUserDataManager
{
    public EquipData? Craft(IEnumerable<IEquipCraftInfo> items)
    {
        var components = items.ToList();
        // The same item may come in several entries: counts of 2 and 1 under one UID make a need
        // of 3.
        var needed = components.GroupBy(item => Need(item.UID)).ToDictionary(same => same.Key, same => same.Sum(item => item.Count));
        // Zip stops at the shorter side, so two worn entries with one wearer give one pair, and
        // the check below sees the gap.
        var wearers = FindWearers(components);
        foreach (var (item, count) in needed)
            if (item.CraftValue <= 0 || GetEquipCount(item.UID) + wearers.Count(worn => worn.Item.UID == item.UID) < count)
            {
                Log.Error("Failed to remove item " + item.UID);
                return null;
            }
        var result = Need(EquipUtils.GetCraftResult(components).id);

        // RemoveComponents takes the whole count, worn pieces included, from the inventory, so the
        // monsters give up theirs first.
        foreach (var (monster, item) in wearers)
            monster.RemoveItem(item.SlotId);
        ReportOutfits();
        var action = Profile.InitAction(UpdateActionType.CraftItem);
        RemoveComponents(needed.ToDictionary(part => part.Key.UID, part => part.Value), action);
        Locator.GetService<IQuestSignals>()?.Report(QuestType.CraftEquip, action, 1, result);
        Profile.AddData(action, "new_equip_id", result.UID);
        // Passing the open action puts the reward and the new item's sync into the same craft.
        AddEquipToCollection(result.UID, 1, action);
        Profile.FinishAction(action);
        return new(result, isEquipped: false, count: 1);
    }

    /// <summary>For each worn component the first monster that wears it and has not been chosen for the same item yet.</summary>
    private static List<(MonsterData Monster, IEquipCraftInfo Item)> FindWearers(List<IEquipCraftInfo> components) =>
    [
        .. components.Where(item => item.IsEquipped).GroupBy(item => item.UID).SelectMany(same =>
            UserArmyModule.instance.GetCollection().Where(monster => monster.AppliedItems.Contains(same.Key)).Zip(same)),
    ];

    private void RemoveComponents(Dictionary<string, int> counts, ProfileUpdateData action)
    {
        Profile.AddData(action, "craft_components", counts);
        foreach (var (uid, count) in counts)
        {
            Log.Info($"Removing {uid} {count}");
            Bit.RemoveEquipFromCollection(uid, count);
            Profile.SyncEquip(action, uid);
        }
    }
}
