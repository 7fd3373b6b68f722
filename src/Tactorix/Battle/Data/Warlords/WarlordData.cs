/*
 * Holds what one table row says about a warlord: images, effects, sounds, price and unlock
 * conditions. The constructor parses the whole row once, while lock states, names and sounds are
 * worked out at each call. Being free, unlocked by conditions and unlocked by an event are
 * separate answers that callers have to combine.
 */
using Tactorix.Battle.Data.Monsters;
using Tactorix.Config.Pve;
using Tactorix.Config.Texts;
using Tactorix.Config.Unlocks;
using Tactorix.Events;
using Tactorix.Events.Unlocks;
using Tactorix.Meta.Heroes;
using Tactorix.Serialization.Tables;

namespace Tactorix.Battle.Data.Warlords;

/// <summary>A warlord that players can choose: a row of the table "Warlords".</summary>
public sealed class WarlordData : ICustomizationItem, IBattleWarlordData
{
    private readonly string[] _greetSounds;
    private readonly string[] _victorySounds;
    private readonly string[] _farewellSounds;
    private readonly string[] _newSlotSounds;

    internal WarlordData(WarlordsConfigData table, int i)
    {
        Id = table.id[i];
        Image = table.image[i];
        PortraitImage = table.portrait_image[i];
        // An empty price cell means 0, which makes the warlord free. It is tested first because it
        // holds no number to parse.
        GemCost = table.gem_cost[i].Length == 0 ? 0 : Cells.Int(table.gem_cost[i]);
        LockedByReward = Cells.Bool(table.only_as_reward[i]);
        AppearEffect = table.appear_effect[i];
        DisappearEffect = table.disappear_effect[i];
        UnlockDataList = UnlockDataUtils.ParseUnlockList(table.unlock_type[i], table.unlock_value[i]);
        // Splitting an empty cell gives one empty string, so each sound array has at least one
        // element for GetRandom to pick, though the picked name can be empty.
        _greetSounds = table.greet_sounds[i].Split(',');
        _victorySounds = table.victory_sounds[i].Split(',');
        _farewellSounds = table.farewell_sounds[i].Split(',');
        _newSlotSounds = table.new_slot_sounds[i].Split(',');
        Rarity = MonsterDataUtils.GetRarityByFullName(table.rarity[i]);
        // Only the exact text "1" marks the default warlord. WarlordsDataHelper.GetDefaultWarlord
        // takes the first row marked this way.
        IsDefault = table.is_default[i] == "1";
        EventUnlock = EventUnlockFactory.CreateUnlock(table.event_unlock[i]);
    }

    public string Id { get; }
    public CustomizationType Type => CustomizationType.Warlord;
    public Rarity Rarity { get; }
    public int GemCost { get; }
    public bool IsFree => GemCost < 1;
    public bool IsDefault { get; }
    public bool IsHidden => false;
    public bool LockedByReward { get; }
    public List<IUnlockData> UnlockDataList { get; }
    /// <summary>
    /// Evaluated at each access, so it follows the player's progress without the row being read
    /// again.
    /// </summary>
    public bool IsUnlocked => UnlockDataUtils.Unlocked(UnlockDataList);
    public IEventUnlock? EventUnlock { get; }
    /// <summary>
    /// False also when the warlord has no event unlock, so false alone does not mean that an event
    /// locks it.
    /// </summary>
    public bool IsEventUnlocked => EventUnlock is { IsUnlocked: true };

    public string AppearEffect { get; }
    public string DisappearEffect { get; }
    public string Image { get; }
    public string PortraitImage { get; }

    public string TryGetPortraitImage() => PortraitImage.Length > 0 ? PortraitImage : Image;

    public string GetVictorySound() => _victorySounds.GetRandom();

    public string GetGreetSound() => _greetSounds.GetRandom();

    public string GetFarewellSound() => _farewellSounds.GetRandom();

    public string GetNewSlotSound() => _newSlotSounds.GetRandom();

    /// <summary>
    /// The whole key is lowercased, so an Id "Elf" looks up "#customization_warlord_elf".
    /// </summary>
    public string GetName() => Localization.Localize(("#customization_warlord_" + Id).ToLowerInvariant());

    public List<IUnlockData> GetUnlockData() => UnlockDataList;

    /// <summary>Why the warlord is locked: the first unmet condition, the event, or that it is only available as a reward.</summary>
    public string GetLockText(bool full)
    {
        // Conditions are checked in the order of the table cell, and they take precedence over the
        // event.
        if (UnlockDataList.Find(unlock => !unlock.IsUnlocked()) is { } locked)
            return locked.GetDescription(false);
        // The reward text is the last resort and LockedByReward is not consulted, so the answer
        // only makes sense for a warlord that is known to be locked.
        return EventUnlock is { IsUnlocked: false }
            ? EventUnlock.GetLockText(full)
            : Localization.Localize("#customization_lock_by_reward");
    }

    /// <summary>Whether the warlord is announced but not available yet.</summary>
    public bool IsInvalidWarlord() => UnlockDataList.Exists(unlock => unlock.Type == UnlockType.coming_soon);
}
