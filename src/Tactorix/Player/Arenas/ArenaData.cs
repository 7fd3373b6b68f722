using Tactorix.Battle.Data.Monsters;
using Tactorix.Config.Texts;
using Tactorix.Config.Unlocks;
using Tactorix.Events;
using Tactorix.Events.Unlocks;
using Tactorix.Meta.Heroes;
using Tactorix.Serialization.Tables;

namespace Tactorix.Player.Arenas;

/// <summary>A board that players can choose: a row of the table "Arenas".</summary>
public sealed class ArenaData : ICustomizationItem
{
    internal ArenaData(ArenaConfigData table, int i)
    {
        Id = table.id[i];
        BlueprintName = table.blueprint[i];
        BundleName = table.bundle[i];
        UnlockDataList = UnlockDataUtils.ParseUnlockList(table.unlock_type[i], table.unlock_value[i]);
        GemCost = table.gem_cost[i].Length == 0 ? 0 : Cells.Int(table.gem_cost[i]);
        ImagePreviewSmall = table.image_preview_small[i];
        ImagePreviewBig = table.image_preview_big[i];
        Rarity = MonsterDataUtils.GetRarityByFullName(table.rarity[i]);
        LockedByReward = Cells.Bool(table.only_as_reward[i]);
        PreviewBundle = table.image_preview_bundle[i];
        EventUnlock = EventUnlockFactory.CreateUnlock(table.event_unlock[i]);
        IsDefault = table.is_default[i].Trim() == "1";
        IsHidden = table.is_hidden[i].Trim() == "1";
    }

    public string Id { get; }
    public CustomizationType Type => CustomizationType.Arena;
    public Rarity Rarity { get; }
    public int GemCost { get; }
    public bool IsFree => GemCost < 1;
    public bool IsDefault { get; }
    public bool IsHidden { get; }
    public bool LockedByReward { get; }
    public List<IUnlockData> UnlockDataList { get; }
    public bool IsUnlocked => UnlockDataUtils.Unlocked(UnlockDataList);
    public IEventUnlock? EventUnlock { get; }
    public bool IsEventUnlocked => EventUnlock is { IsUnlocked: true };

    /// <summary>The template of the arena's scene, and the asset package that holds it.</summary>
    public string BlueprintName { get; }
    public string BundleName { get; }

    public string ImagePreviewSmall { get; }
    public string ImagePreviewBig { get; }

    /// <summary>The asset package of the two pictures.</summary>
    public string PreviewBundle { get; }

    public string GetName() => Localization.Localize("#customization_arena_" + Id);

    /// <summary>Why the arena cannot be had: the first unmet condition, the event, or that it is only a reward. Else empty.</summary>
    public string GetLockText(bool full)
    {
        if (UnlockDataUtils.FirstLocked(UnlockDataList) is { } locked)
            return locked.GetDescription(false);
        if (EventUnlock is { IsUnlocked: false })
            return EventUnlock.GetLockText(full);
        return LockedByReward ? Localization.Localize("#customization_lock_by_reward") : "";
    }
}
