/*
 * Answers what ordinary equipment the player has and changes the counts. The counts live in the
 * ItemBit of ItemModule and the worn pieces in UserArmyModule; this class itself holds just the
 * constants. Gains go through AddEquipToCollection, which reports the outfits, raises the count,
 * signals the quests and, when given an action, records the reward and syncs the item.
 */
using Tactorix.Config.GameConstants;
using Tactorix.Economy.Rewards;
using Tactorix.Meta.Equipment;
using Tactorix.Meta.Quests;
using Tactorix.Net;
using Tactorix.Player.Army;
using Tactorix.Player.Items;
using Tactorix.Player.Leagues;
using Tactorix.Player.SaveBits;

namespace Tactorix.Meta.Forge;

/// <summary>The player's inventory of ordinary equipment. Worn pieces are not in it: they belong to their monsters.</summary>
public sealed partial class ForgeUserDataManager(IForgeConstants constants) : IForgeWindowGetUserData, IForgeWindowSetUserData
{
    public IForgeConstants Constants { get; } = constants;

    private static ItemBit Bit => ItemModule.instance.Bit;

    /// <summary>
    /// Looked up at each use, so a missing handler shows as an exception at the first call that
    /// needs it, not when the manager is made.
    /// </summary>
    private static IProfileHandler Profile => Locator.GetService<IProfileHandler>()
        ?? throw new InvalidOperationException("There is no profile for the forge");

    /// <summary>An ordinary item, else the player's magic item, else the magic item of that id in the table.</summary>
    public static IEquipDataProvider? GetEquipDataProvider(string uid, bool strict) =>
        (IEquipDataProvider?)EquipDataHelper.GetItem(uid, strict) ?? MagicItemModule.instance.GetMagicEquip(uid) ?? MagicItemId.Find(uid);

    public int GetEquipCount(string uid) => Bit.GetEquipCount(uid);

    /// <summary>
    /// Changes the inventory side alone and passes on the result of the removal; putting the piece
    /// on the monster is up to the caller.
    /// </summary>
    public bool EquipItem(string id) => Bit.RemoveEquipFromCollection(id, 1);

    public void UnequipItem(string id) => Bit.AddEquipToCollection(id, 1);

    /// <inheritdoc cref="IForgeModule.AddEquipToCollection"/>
    public void AddEquipToCollection(string id, int count, ProfileUpdateData? updateData, IReadOnlyList<string>? metaInfo = null)
    {
        // Comes first so that an unknown id throws before any count has changed.
        var item = Need(id);
        ReportOutfits();
        Bit.AddEquipToCollection(id, count);
        // Quests hear of the gain even without an action; the reward and the sync below need one.
        SignalReceived(item, count, updateData);
        if (updateData == null)
            return;
        Profile.AddReward(updateData, new() { type = RewardType.equip, id = id, quantity = count, meta = metaInfo });
        Profile.SyncEquip(updateData, id);
    }

    /// <summary>
    /// Builds one entry per UID. An item with 2 in the inventory that is also worn keeps its
    /// unequipped entry, which is raised; an item found only on monsters gets an entry of count 1
    /// marked as equipped. Ids that the table doesn't have are left out.
    /// </summary>
    public List<IEquipData> GetEquipCollection(bool withEquippedOnMonsters, int slot)
    {
        var stacks = new List<IEquipData>();
        foreach (var (uid, count) in Bit.EquipCollection)
            if (count > 0 && FindInSlot(uid, slot) is { } item)
                stacks.Add(new EquipData(item, isEquipped: false, count));
        if (!withEquippedOnMonsters)
            return stacks;
        // A stack found here has already passed the slot filter, so just the new entries are
        // tested again.
        foreach (var uid in UserArmyModule.instance.GetAllEquippedItems().Keys)
            if (stacks.Find(stack => stack.UID == uid) is { } stack)
                stack.IncreaseCount();
            else if (FindInSlot(uid, slot) is { } item)
                stacks.Add(new EquipData(item, isEquipped: true, count: 1));
        return stacks;
    }

    /// <summary>
    /// The grade is worked out from the promotions of the player's monsters and the one recommended
    /// for the league, which is 1 when there is no current league.
    /// </summary>
    public ActualEquipGrade GetCurrentActualGrade(int offset) => ActualEquipGrade.GetCurrentActualGrade(
        offset,
        ActualEquipGrade.GetPromotion(
            UserArmyModule.instance.GetCollection().Select(monster => monster.promote_num),
            LeagueModule.instance.GetCurrentLeague()?.GetRecommendedPromote() ?? 1),
        Constants.EquipActualGradeMinOffset,
        Constants.EquipGradeAvailableRange,
        Constants.EquipActualGradeMonsterRarity,
        Constants.MaxActualGradeRarity,
        CraftValuesDataHelper.craftValues);

    /// <summary>
    /// For ids that must exist. FindInSlot is the lenient counterpart, for listing.
    /// </summary>
    private static EquipStaticData Need(string uid) =>
        EquipDataHelper.GetItem(uid, strict: true) ?? throw new ArgumentOutOfRangeException("Item " + uid + " not found!");

    private static EquipStaticData? FindInSlot(string uid, int slot) =>
        EquipDataHelper.GetItem(uid, strict: false) is { } item && (slot == IForgeModule.AllSlots || item.SlotId == slot) ? item : null;

    /// <summary>
    /// The server moves items between inventory and monsters when it receives an outfit. If it got the new counts first, it would
    /// move them a second time.
    /// </summary>
    private static void ReportOutfits()
    {
        // Without a loaded army there are no outfits to send, and the inventory change goes on
        // alone.
        if (UserArmyModule.Inited)
            MetaGameAdapter.ApplyItemChanges(UserArmyModule.instance.GetCollection());
    }

    private static void SignalReceived(EquipStaticData item, int count, ProfileUpdateData? updateData)
    {
        // An action that only synchronises takes no quests.
        var action = updateData is { OnlySyncWithoutData: true } ? Profile.InitAction(UpdateActionType.QuestUpdate) : updateData;
        Locator.GetService<IQuestSignals>()?.Report(QuestType.GetEquip, action, count, item);
        // Tests the type, not who made the action: the one opened above is finished here, while a
        // craft's action stays open for Craft to finish.
        if (action is { actionType: UpdateActionType.QuestUpdate })
            Profile.TryToFinishQuestUpdateAction(action);
    }
}
