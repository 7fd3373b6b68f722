/*
 * Loads the rewards that running activities add to chests, one record for each table row. The
 * table holds its columns as parallel arrays, so one index picks a whole row.
 * ReadObjectsListFromConfig rebuilds the list behind ActivityModifications each time it runs.
 */
using System.Globalization;
using Tactorix.Config.Tables;
using Tactorix.Economy.Rewards;
using Tactorix.Serialization.Tables;

namespace Tactorix.Config.Activities;

/// <summary>What an activity adds a reward to.</summary>
public enum ActivityRewardModulation
{
    No = 0,
    PvpChest = 1,
    IdleChest = 2,
}

/// <summary>A reward that a chest also holds while an activity runs.</summary>
public sealed record ActivityModificationsData(
    string ActivityId, ActivityRewardModulation Modulation, RewardType RewardType, string RewardId, int RewardQty);

public interface IActivityModificationDataHelper
{
    IReadOnlyList<ActivityModificationsData> ActivityModifications { get; }
}

/// <summary>The table "ActivityModifications".</summary>
public sealed class ActivityModificationDataHelper(bool readXmlImmediately)
    : XMLHandler("ActivityModifications", readXmlImmediately), IActivityModificationDataHelper
{
    /// <summary>
    /// Field initializers run before the base constructor, so the list exists even if that
    /// constructor already reads the table. Reloads refill this same instance, so a caller that
    /// holds it sees the new rows.
    /// </summary>
    private readonly List<ActivityModificationsData> _modifications = [];

    public IReadOnlyList<ActivityModificationsData> ActivityModifications => _modifications;

    public override void ReadObjectsListFromConfig()
    {
        base.ReadObjectsListFromConfig();
        // Clearing comes before the table check: a missing table or id column leaves the list
        // empty, not stale.
        _modifications.Clear();
        if (ReadXmlObjectFromZipFile<ActivityModificationsConfigData>() is { activity_id: not null } table)
            ReadRows(table.activity_id, "Activity Modifications :", i => _modifications.Add(new(
                table.activity_id[i],
                MyUtil.TryParseEnum<ActivityRewardModulation>(table.mod_type[i], out var modulation) ? modulation : default,
                RewardUtils.ParseRewardType(table.rew_type[i]),
                table.rew_id[i],
                table.rew_qty[i].Length == 0 ? 0 : int.Parse(table.rew_qty[i], CultureInfo.InvariantCulture))));
    }
}
