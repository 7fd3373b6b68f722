using Tactorix.Battle.Data.Monsters;
using Tactorix.Config.GameConstants;
using Tactorix.Meta.Equipment;
using Tactorix.Net;
using Tactorix.Player.Identity;
using Tactorix.Player.Items;

namespace Tactorix.Player.Army;

// Loads the stored army, and corrects it where the tables have changed since.
public sealed partial class UserArmyModule
{
    protected override void Init()
    {
        _armyBit.Load();
        AddStartMonsters();
        foreach (var (id, record) in _armyBit.collection)
            if (MonsterDataHelper.HasMonster(id))
                _collection.Add(MonsterDataUtils.ApplySaveData(record, 1, new BaseMonsterFoilEnabler(true)));
            else
                Log.Error($"The player has a monster {id} that no table knows"); // the record stays in the profile
        foreach (var monster in _collection)
            CheckWornItems(monster);
        MetaGameAdapter.ApplyItemChanges(_collection);
        if (GetNoFoilMight() != _armyBit.armyPower)
            SendNewMight();
    }

    /// <summary>Every player has these, even if a monster was added to the list after the player began.</summary>
    private void AddStartMonsters()
    {
        var added = new List<int>();
        foreach (var id in Constants.start_enable_to_promote_monsters)
        {
            if (!_armyBit.collection.TryGetValue(id, out var record))
                _armyBit.collection.Add(id, MonsterSaveData.StartCollectionMonster(id, availableToPromote: true));
            else if (!record.is_unlocked)
                record.is_unlocked = true;
            else
                continue;
            added.Add(id);
            AttributeModule.instance.SetMonsterShown(id);
        }
        if (added.Count > 0)
            SendEnablePromoteUpdate(added, Profile.InitAction(UpdateActionType.EnableToPromote), null);
    }

    /// <summary>Removes items that no longer fit, and marks magic items as worn. Only for the player's own monsters.</summary>
    private static void CheckWornItems(MonsterData monster)
    {
        foreach (var (slot, uid) in monster.SaveData.applied_items.ToList())
            if (monster.GetItemForSlot(slot)?.MonsterFits(monster) == false)
                monster.RemoveItem(slot);
            else
                MagicItemModule.instance.TryToEquipMagicEquip(uid);
    }

    private void SendNewMight()
    {
        var changed = _collection
            .Where(monster => monster.GetMight() != StoredMight(monster.SaveData))
            .Select(monster => monster.monsterId)
            .ToList();
        var action = Profile.InitAction(UpdateActionType.RecalculateTotalPower);
        Profile.AddData(action, "monster_ids", changed);
        Profile.AddInfo(action, "army_power", UpdateArmyPower());
        Profile.FinishAction(action);
    }

    private static int StoredMight(MonsterSaveData record) =>
        (int)Math.Floor(record.equip_set_multiplier * (record.promote_power + record.equip_power));
}
