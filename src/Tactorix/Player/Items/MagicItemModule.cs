using Tactorix.Config.GameConstants;
using Tactorix.Economy.Rewards;
using Tactorix.Meta.Equipment;
using Tactorix.Meta.Quests;
using Tactorix.Net;

namespace Tactorix.Player.Items;

/// <summary>The player's magic items: one of each at most. A second one is dissolved.</summary>
public sealed partial class MagicItemModule : PlayerModule<MagicItemModule>
{
    private readonly Dictionary<string, MagicEquipData> _allMagicEquips = [];
    private readonly HashSet<string> _magicEquipsToShowUnlockWindowFor = [];

    private string? _duplicateMagicItem;

    public bool HasAnyMagicEquips => _allMagicEquips.Count > 0;

    public MagicEquipData? GetMagicEquip(string fullId) => _allMagicEquips.GetValueOrDefault(fullId);

    public List<MagicEquipData> GetAllEquips() => [.. _allMagicEquips.Values];

    public List<MagicEquipData> GetEquipsForMonster(int monsterId) =>
        [.. _allMagicEquips.Values.Where(item => item.MonsterId == monsterId)];

    public bool MonsterHasUnequippedMagicEquip(int monsterId) => GetEquipsForMonster(monsterId).Exists(item => !item.IsEquipped);

    public bool MonsterCanUpgradeMagicEquip(int monsterId) => GetEquipsForMonster(monsterId).Exists(CanBeUpgraded);

    /// <summary>Whether the monster has a magic item that can be put on or improved.</summary>
    public bool MonsterNeedsAttention(int monsterId)
    {
        foreach (var item in _allMagicEquips.Values)
            if (item.MonsterId == monsterId && (!item.IsEquipped || CanBeUpgraded(item)))
                return true;
        return false;
    }

    /// <summary>Marks the item as worn. False when the player doesn't have it.</summary>
    public bool TryToEquipMagicEquip(string fullId)
    {
        if (GetMagicEquip(fullId) is not { } item)
            return false;
        item.IsEquipped = true;
        return true;
    }

    public void UnequipItem(string fullId)
    {
        if (GetMagicEquip(fullId) is { } item)
            item.IsEquipped = false;
    }

    /// <summary>Gives the player an item. A duplicate is dissolved, in an action that follows this one.</summary>
    /// <param name="showWindow">Whether the item is to be shown to the player.</param>
    public void AddNewMagicItem(
        string fullId, int quantity, ProfileUpdateData updateData, bool showWindow, IReadOnlyList<string>? metaInfo = null)
    {
        var item = MagicItemId.Find(fullId)
            ?? throw new ArgumentOutOfRangeException(nameof(fullId), $"Magic Equip with {fullId} id not found!");
        Profile.AddReward(updateData, new() { type = RewardType.magic_equip, id = fullId, quantity = quantity, meta = metaInfo });
        if (_allMagicEquips.Values.Any(owned => owned.Id == item.Id))
        {
            DisassembleItem(fullId, updateData);
            return;
        }
        ItemModule.instance.MagicItemsCollection.Add(fullId);
        _allMagicEquips.Add(fullId, item);
        if (showWindow)
            _magicEquipsToShowUnlockWindowFor.Add(fullId);
        SignalNew(item, updateData);
    }

    protected override void Init()
    {
        foreach (var fullId in ItemModule.instance.MagicItemsCollection)
        {
            if (MagicItemId.Find(fullId) is not { } item)
            {
                Log.Error($"The player has a magic item {fullId} that no table knows"); // the record stays in the profile
                continue;
            }
            // A profile may hold a duplicate, when the game ended before it was dissolved.
            if (_allMagicEquips.Values.FirstOrDefault(owned => owned.Id == item.Id) is { } twin)
            {
                if (twin.CompareQuality(item) >= 0)
                    continue;
                _allMagicEquips.Remove(twin.UID);
            }
            _allMagicEquips.Add(fullId, item);
        }
    }

    private void DisassembleItem(string duplicateId, ProfileUpdateData updateData)
    {
        _duplicateMagicItem = duplicateId;
        updateData.AddFinishCallback(() =>
        {
            var action = Profile.InitAction(UpdateActionType.DisassembleMagicEquip);
            Profile.AddData(action, "equip_id", duplicateId);
            Constants.MagicItemDisassembleReward.ApplyReward(action);
            Profile.FinishAction(action);
        });
    }

    private static void SignalNew(MagicEquipData item, ProfileUpdateData updateData)
    {
        // An action that only synchronises takes no quests.
        var action = updateData.OnlySyncWithoutData ? Profile.InitAction(UpdateActionType.QuestUpdate) : updateData;
        Signal(QuestType.GetEquip, action, 1, item.staticData);
        if (action != updateData)
            Profile.TryToFinishQuestUpdateAction(action);
    }
}
