/*
 * Adds monsters to the player's collection, promotes them for a price and makes them available for
 * promotion. Each change updates the monster, signals quests, raises the change event and records
 * the monster's values on an update action. AddToCollection writes to an action that its caller
 * owns and finishes, whereas Promote and EnableToPromote open their own. The monster list and the
 * stored records in _armyBit are shared with the rest of the class and must be extended together,
 * which Add does.
 */
using System.Globalization;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Economy.Rewards;
using Tactorix.Meta.Quests;
using Tactorix.Net;
using Tactorix.Player.Leagues;
using Tactorix.Player.Wallet;

namespace Tactorix.Player.Army;

// Adding and promoting monsters.
public sealed partial class UserArmyModule
{
    public void AddToCollection(MonsterData monster, ProfileUpdateData updateData, IReadOnlyList<string>? metaInfo = null) =>
        AddToCollection([monster], updateData, metaInfo);

    /// <summary>Adds monsters; of those that the player has, only their souls.</summary>
    /// <param name="metaInfo">How chance has chosen them, where it had a part in it.</param>
    public void AddToCollection(IReadOnlyList<MonsterData> monsters, ProfileUpdateData updateData, IReadOnlyList<string>? metaInfo = null)
    {
        var changed = new List<MonsterData>();
        foreach (var monster in monsters)
        {
            Log.Info($"Adding to collection monster {monster.monsterId}");
            // Read before the merge: if the caller passes the very object that is in the
            // collection, its souls grow below, while the signal and the reward must carry only
            // the added amount.
            var souls = monster.souls;
            // With 5 souls owned and 20 coming in, the owned monster ends with 25 and the incoming
            // object is not kept. A new monster that is listed twice is added first and merged the
            // second time.
            if (GetMonster(monster.monsterId) is { } owned)
                owned.souls += souls;
            else
                Add(owned = monster);
            changed.Add(owned);
            SignalSouls(monster, souls, updateData);
            Profile.AddReward(
                updateData, new() { type = RewardType.monster, id = Text(monster.monsterId), quantity = souls, meta = metaInfo });
            Profile.SyncMonster(updateData, monster.monsterId);
        }
        // Raised once after the loop, so that listeners find the whole list added.
        OnMonsterChanged(changed);
    }

    /// <summary>One promotion, for its price. False, with nothing changed and an error in the log, when it can't be had.</summary>
    public bool Promote(MonsterData monster)
    {
        // Without a current league the limit is 0, so the check below refuses the promotion.
        var limit = LeagueModule.instance.GetCurrentLeague()?.GetMaxPromote() ?? 0;
        var (price, souls) = (monster.PromotePrice, monster.GetSoulsToPromote());
        // All conditions are checked before an action is opened or anything is spent, so a refusal
        // leaves no partial payment.
        if (monster.promote_num >= limit || !monster.CanPromoteAndHasSouls()
            || !price.All(part => UserResourceModule.instance.IsEnoughResource(part.Key, part.Value)))
        {
            var reason = monster.promote_num >= limit
                ? $"promote {monster.promote_num} >= max {limit}"
                : $"its price and {souls} souls can't be paid";
            MyUtil.ThrowExceptionOnDevOrLogError($"Failed to promote monster {monster.monsterId}, {reason}!");
            return false;
        }
        var action = Profile.InitAction(UpdateActionType.PromoteMonster);
        Profile.AddInfo(action, "monster_id", monster.monsterId);
        foreach (var (resource, amount) in price)
            UserResourceModule.instance.SpendResource(resource, amount, action);
        // Signalled before Promote, while the level-up signal comes after it, so each quest sees
        // the monster in the matching state.
        Signal(QuestType.MonsterSoulsSpend, action, souls, monster);
        monster.Promote(realMonster: true, action);
        // Needs the might after promotion, and must precede SyncMonster so that the new values are
        // the ones sent.
        NoteMight(monster);
        OnMonsterChanged(monster);
        Signal(QuestType.MonsterLevelUp, action, 1, monster);
        Profile.SyncMonster(action, monster.monsterId);
        Profile.FinishAction(action);
        return true;
    }

    /// <summary>Makes monsters available for promotion. Those that the player doesn't have are added to the collection.</summary>
    /// <param name="baseUpdate">The update action that caused this, if any: the monsters are sent after it.</param>
    public void EnableToPromote(IReadOnlyList<int> monsterIds, ProfileUpdateData? baseUpdate = null)
    {
        // Ids 7, 7 and 9, with 9 already available, leave only 7. The list is built at once
        // because the loop below changes what the filter tests.
        var monsters = monsterIds.Distinct()
            .Where(id => !IsAvailableToPromote(id))
            .Select(id => GetMonster(id) ?? MonsterDataUtils.CreateMonster(id, 1, 1, 0, useFoil: true))
            .Where(monster => monster.staticData.availability != Availability.NotAvailable)
            .ToList();
        if (monsters.Count == 0)
            return;
        var action = Profile.InitAction(UpdateActionType.EnableToPromote);
        foreach (var monster in monsters)
            EnableToPromote(monster, action, baseUpdate);
        SendEnablePromoteUpdate(monsters.ConvertAll(monster => monster.monsterId), action, baseUpdate);
    }

    private void EnableToPromote(MonsterData monster, ProfileUpdateData action, ProfileUpdateData? baseUpdate)
    {
        var id = monster.monsterId;
        // A new monster raises the change event twice: here on being added, and again below once
        // it is promotable.
        if (!HasInCollection(id))
            AddToCollection(monster, action);
        monster.EnablePromote();
        OnMonsterChanged(monster);
        Profile.SyncMonster(action, id);
        NeedToShowUnlockMonsters.Add(id);
        AvailableToSummonOnMainWindowMonsters.Add(id);
        if (MonsterDataHelper.GetMonsterById(id) is { } known)
            Signal(QuestType.UnlockMonster, baseUpdate ?? action, 1, known);
    }

    private static void SendEnablePromoteUpdate(IReadOnlyList<int> monsterIds, ProfileUpdateData action, ProfileUpdateData? baseUpdate)
    {
        Profile.AddInfo(action, "monster_ids", monsterIds);
        // Waits only for a base action that is still open and will carry data; otherwise the
        // action is finished at once.
        if (baseUpdate is null or { IsFinished: true } or { OnlySyncWithoutData: true } or { IgnoreUpdate: true })
            Profile.FinishAction(action);
        else
            baseUpdate.AddFinishCallback(() => Profile.FinishAction(action));
    }

    /// <summary>
    /// GetMonster searches the list, while HasInCollection and IsAvailableToPromote look in the
    /// stored records, so both need the monster.
    /// </summary>
    private void Add(MonsterData monster)
    {
        _collection.Add(monster);
        _armyBit.collection[monster.monsterId] = monster.SaveData;
    }

    private static void SignalSouls(MonsterData monster, int souls, ProfileUpdateData updateData)
    {
        // An action that only synchronises takes no quests.
        var action = updateData.OnlySyncWithoutData ? Profile.InitAction(UpdateActionType.QuestUpdate) : updateData;
        Signal(QuestType.GetMonsterSouls, action, souls, monster);
        // A separate quest action is known only here, so it is closed here; the caller's own
        // action stays open.
        if (action != updateData)
            Profile.TryToFinishQuestUpdateAction(action);
    }

    /// <summary>The server stores the same values when it gets the promotion.</summary>
    private static void NoteMight(MonsterData monster)
    {
        // With 0 and 1 below, StoredMight gives back exactly this number: a might of 340 becomes 1
        // * (340 + 0) = 340.
        monster.SaveData.promote_power = monster.GetMight();
        monster.SaveData.equip_power = 0;
        monster.SaveData.equip_set_multiplier = 1;
    }

    private static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);
}
