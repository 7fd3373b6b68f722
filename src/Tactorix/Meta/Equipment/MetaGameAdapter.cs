using System.Globalization;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Meta.Quests;
using Tactorix.Net;
using Tactorix.Player.Army;

namespace Tactorix.Meta.Equipment;

/// <summary>Sends the equipment of the player's monsters to the game server after changes.</summary>
public static class MetaGameAdapter
{
    public static void ApplyItemChanges(MonsterData monster) => ApplyItemChanges([monster]);

    /// <summary>
    /// Reports those whose items have changed since the last time. Other changed monsters of the player go along, since a piece may
    /// have come from one of them.
    /// </summary>
    public static void ApplyItemChanges(IReadOnlyList<MonsterData> monsters)
    {
        if (!monsters.Any(monster => monster.ItemsChanged) || Locator.GetService<IProfileHandler>() is not { } profile)
            return;
        var action = profile.InitAction(UpdateActionType.ChangeMonsterEquip);
        var quests = Locator.GetService<IQuestSignals>();
        foreach (var monster in monsters.Union(UserArmyModule.instance.GetCollection()).Where(monster => monster.ItemsChanged))
        {
            monster.ItemsChanged = false;
            profile.AddData(action, monster.monsterId.ToString(CultureInfo.InvariantCulture), monster.SaveData.applied_items);
            quests?.Report(QuestType.HaveEquippedSets, action, 1);
            if (monster.CountDressedItems > 0)
                quests?.Report(QuestType.Equipped, action, monster.CountDressedItems);
            monster.ResetCountDressedItems();
        }
        profile.AddInfo(action, "army_power", UserArmyModule.instance.UpdateArmyPower());
        profile.FinishAction(action);
    }

    /// <summary>Promotes once, after sending the monster's equipment.</summary>
    public static void Promote(MonsterData monster)
    {
        ApplyItemChanges(monster);
        UserArmyModule.instance.Promote(monster);
    }
}
