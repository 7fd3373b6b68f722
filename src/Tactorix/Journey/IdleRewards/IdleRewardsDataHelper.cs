/*
 * Loads the idle reward table into a dictionary keyed by ID and answers static lookups from it.
 * Constructing a reader makes it the one that is asked; with read_xml false it stays empty until
 * ReadObjectsListFromConfig is called.
 */
using System.Globalization;
using Tactorix.Config.Tables;
using Tactorix.Config.Unlocks;
using Tactorix.Economy.Rewards;
using Tactorix.Serialization.Tables;

namespace Tactorix.Journey.IdleRewards;

public sealed record IdleRewardStaticData(
    int ID, int Order, int RequiredPlaytime, IReadOnlyList<IUnlockData>? Unlocks,
    IReward Reward, string CustomImage, string AmountImage, bool IsDisabled)
    : IIdleRewardStaticData
{
    /// <summary>
    /// Worked out anew at each read, so it follows the player's progress.
    /// </summary>
    public bool IsUnlocked => UnlockDataUtils.Unlocked(Unlocks);
}

/// <summary>Reads the table "IdleRewards". The static members ask the reader that was made last.</summary>
public sealed class IdleRewardsDataHelper : XMLHandler
{
    private static IdleRewardsDataHelper? _latest;

    private readonly OrderedDictionary<int, IIdleRewardStaticData> _idleRewards = [];

    public IdleRewardsDataHelper(bool read_xml)
    {
        _latest = this;
        _initPaths("IdleRewards");
        if (read_xml)
            ReadObjectsListFromConfig();
    }

    /// <summary>
    /// Gives the rows in the order they were added, not sorted by Order. The list is a live view,
    /// so a later reload changes it too.
    /// </summary>
    public static IReadOnlyList<IIdleRewardStaticData> GetAllRewards() =>
        (IReadOnlyList<IIdleRewardStaticData>?)_latest?._idleRewards.Values ?? [];

    public static IIdleRewardStaticData? GetDataById(int id) => _latest?._idleRewards.GetValueOrDefault(id);

    public override void ReadObjectsListFromConfig()
    {
        base.ReadObjectsListFromConfig();
        // Cleared before the read, since Add throws on an ID already present. A table that can't
        // be read therefore leaves no rewards.
        _idleRewards.Clear();
        if (ReadXmlObjectFromZipFile<IdleRewardConfigData>() is not { } table)
            return;
        // The columns are parallel lists, and index i must exist in each.
        ReadRows(table.id?.ConvertAll(id => id.ToString(CultureInfo.InvariantCulture)), "IdleReward", i =>
            _idleRewards.Add(table.id![i], new IdleRewardStaticData(
                table.id[i],
                int.Parse(table.order[i], CultureInfo.InvariantCulture),
                int.Parse(table.required_playtime[i], CultureInfo.InvariantCulture),
                UnlockDataUtils.ParseUnlockList(table.unlock_type[i], table.unlock_value[i]),
                RewardFactory.CreateReward(table.reward_type[i], table.reward_id[i], table.reward_qty[i]),
                table.reward_image[i],
                table.amount_image[i],
                table.is_disabled[i].Trim() == "1")));
    }
}
