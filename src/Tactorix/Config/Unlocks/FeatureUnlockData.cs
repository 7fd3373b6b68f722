/*
 * Holds one table row about a hub feature: its type, the conditions that open it, its reward and
 * the texts that explain a lock. The constructor pairs condition types and values by position. The
 * lock state is not stored: each query goes through UnlockDataUtils, which evaluates the
 * conditions in table order and stops at the first unmet one. FeaturesUnlockUtils combines that
 * result with the recorded openings.
 */
using Tactorix.Config.Texts;
using Tactorix.Serialization.Tables;

namespace Tactorix.Config.Unlocks;

/// <summary>When one of the hub's features opens, and what the player gets then.</summary>
public sealed class FeatureUnlockData
{
    public const string JOURNEY_FEATURE_ID = "journey";

    public FeatureUnlockData(CastleConfigData table, int index)
    {
        // An unknown name becomes no instead of failing, while an unknown condition type below
        // throws.
        type = MyUtil.TryParseEnum<FeatureType>(table.type[index], out var known, ignoreCase: false) ? known : FeatureType.no;
        RewardId = table.reward_for_unlock[index];
        var types = MyUtil.StringToStringList(table.unlock_type[index], ',');
        var values = MyUtil.StringToStringList(table.unlock_value[index], ',');
        if (types.Count != values.Count)
            throw new FormatException($"CastleData type = {type}. unlockTypeList.Count != unlockValList.Count");
        unlocks = [.. types.Select((condition, i) => new UnlockData(condition, values[i]))];
    }

    /// <summary>Tables and saves write the names.</summary>
    public enum FeatureType
    {
        no = 0,
        dungeon = 1,
        shop = 2,
        castle = 3,
        forge = 4,
        missions = 5,
        battle_pass = 6,
        activities = 7,
        journey = 8,
        enchance = 9,
        quests = 10,
    }

    public FeatureType type { get; }

    /// <summary>The chest that the player gets when the feature opens; empty for none.</summary>
    public string RewardId { get; set; }

    public List<IUnlockData> unlocks { get; }

    /// <summary>
    /// Looks at the feature's own conditions, not inside named ones. FeaturesUnlockUtils asks this
    /// before the recorded opening, so such a lock closes even a feature opened earlier.
    /// </summary>
    public bool HasComingSoonLock => unlocks.Exists(unlock => unlock.Type == UnlockType.coming_soon);

    private IUnlockData? FirstLocked => UnlockDataUtils.FirstLocked(unlocks);

    public bool Unlocked() => UnlockDataUtils.Unlocked(unlocks);

    public string FirstLockDescr() => UnlockDataUtils.FirstLockDescr(unlocks);

    /// <summary>Whether a tutorial keeps the feature locked.</summary>
    public bool IsTutorial() => FirstLocked?.UniqueType is UnlockType.tutorial_completed or UnlockType.tutorial_not_completed;

    /// <summary>Null for an open feature.</summary>
    public string? GetLockText()
    {
        if (FirstLocked is not { } locked)
            return null;
        // A named condition takes the name of its first part, so one that starts with
        // tutorial_completed shows that text; an empty name falls through to the template.
        if (locked.Type == UnlockType.unique_unlock && IsTutorial() && locked.GetName() is { Length: > 0 } name)
            return name;
        return locked.Type == UnlockType.coming_soon
            ? locked.GetName()
            : Localization.Localize("#castle_mine_lock_text").Replace("%value%", locked.GetLocalizedValue());
    }

    /// <summary>Null for an open feature.</summary>
    public string? GetLockHintText() => FirstLocked is { } locked
        ? Localization.Localize("#castle_mine_lock_hint").Replace("%type%", locked.GetName()).Replace("%value%", locked.GetLocalizedValue())
        : null;

    /// <summary>
    /// The type forge gives "#castle_window_forge_name", so renaming an enum member also changes
    /// the key.
    /// </summary>
    public string GetName() => Localization.Localize("#castle_window_" + type.ToString().ToLowerInvariant() + "_name");
}
