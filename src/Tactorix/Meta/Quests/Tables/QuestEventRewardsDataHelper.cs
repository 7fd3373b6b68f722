/*
 * Expands table rows, each for one place or a range of places, into a dictionary with one entry
 * per place, so that GetEventReward is a plain lookup that gives null for a place without a
 * reward.
 */
using Tactorix.Config.Tables;
using Tactorix.Economy.Rewards;
using Tactorix.Serialization.Tables;

namespace Tactorix.Meta.Quests.Tables;

/// <summary>The table "QuestEventRewards": a reward for each place. Of several rows for a place the first counts.</summary>
public sealed class QuestEventRewardsDataHelper(bool read_xml) : XMLHandler("QuestEventRewards", read_xml)
{
    private readonly Dictionary<int, IReward> _rewards = [];

    public IReward? GetEventReward(int place) => _rewards.GetValueOrDefault(place);

    public override void ReadObjectsListFromConfig()
    {
        base.ReadObjectsListFromConfig();
        if (ReadXmlObjectFromZipFile<QuestEventRewardsConfigData>() is { } table)
            Read(table);
    }

    internal void Read(QuestEventRewardsConfigData table)
    {
        // Reached only when the table could be read; otherwise the earlier rewards stay.
        _rewards.Clear();
        ReadRows(table.place, "QuestEventReward", i => Add(table, i), skipBad: true);
    }

    private void Add(QuestEventRewardsConfigData table, int i)
    {
        // "3-5" gives the ends 3 and 5. "4" has no dash, so both ends are the same element and the
        // range is 4 to 4. Text that isn't a number skips the row.
        var ends = table.place[i].Split('-');
        if (ends.Length > 2 || !int.TryParse(ends[0], out var first) || !int.TryParse(ends[^1], out var last))
            return;
        var reward = RewardFactory.CreateReward(table.reward_type[i], table.reward_name[i], table.reward_value[i]);
        for (var place = first; place <= last; place++)
            _rewards.TryAdd(place, reward);
    }
}
