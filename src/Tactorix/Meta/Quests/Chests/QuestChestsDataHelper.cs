/*
 * Reads the chest table into row objects and hands out its daily and weekly rows. The table comes
 * as parallel columns, and each row's constructor picks its values at one index and parses them at
 * once, so a malformed cell fails while the table is read. Whether a chest is unlocked is not
 * settled then, but asked anew at each access.
 */
using System.Globalization;
using Tactorix.Config.Tables;
using Tactorix.Config.Unlocks;
using Tactorix.Economy.Rewards;
using Tactorix.Serialization.Tables;

namespace Tactorix.Meta.Quests.Chests;

/// <summary>One row of the table "QuestChests".</summary>
public sealed class QuestChestsStaticData(QuestChestConfigData table, int i)
{
    /// <summary>
    /// Goes into the claim's report as "chest_id" and into the key of the promised rewards, so it
    /// should tell chests apart.
    /// </summary>
    public string Id { get; } = table.id[i];

    /// <summary>
    /// Upper and lower case must match the enum's names exactly.
    /// </summary>
    public QuestMetatype Metatype { get; } = MyUtil.ParseEnum<QuestMetatype>(table.type[i], ignoreCase: false);

    /// <summary>The points that open it; also its key among the claimed chests.</summary>
    public int Value { get; } = int.Parse(table.value[i], CultureInfo.InvariantCulture);

    /// <summary>Two characters, then the name of the chest's figure.</summary>
    public string Icon { get; } = table.icon[i];

    /// <summary>
    /// Shared by all users of the row; QuestChestsData clones them before it randomizes.
    /// </summary>
    public IReadOnlyList<IReward> Rewards { get; } = ParseRewards(table, i);

    public IReadOnlyList<IUnlockData> Unlocks { get; } = UnlockDataUtils.ParseUnlockList(table.unlock_type[i], table.unlock_value[i]);

    public bool IsUnlocked => UnlockDataUtils.Unlocked(Unlocks);

    private static List<IReward> ParseRewards(QuestChestConfigData table, int i)
    {
        var ids = MyUtil.StringToStringList(table.reward_id[i]);
        // Types and quantities are paired up to the shorter list, and the n-th pair takes the n-th
        // id. Fewer ids than pairs make the index throw.
        return [.. MyUtil.StringToStringList(table.reward_type[i]).Zip(MyUtil.StringToStringList(table.reward_qty[i]))
            .Select((reward, n) => RewardFactory.CreateReward(reward.First, ids[n], reward.Second))];
    }
}

public sealed class QuestChestsDataHelper(bool read_xml)
    : LazyTable<QuestChestsDataHelper, List<QuestChestsStaticData>>("QuestChests", read_xml)
{
    /// <summary>
    /// Filters the rows at each call and gives a new list, in the table's order.
    /// </summary>
    public static IReadOnlyList<QuestChestsStaticData> DailyQuestChests => Of(QuestMetatype.Daily);

    public static IReadOnlyList<QuestChestsStaticData> WeeklyQuestChests => Of(QuestMetatype.Weekly);

    protected override List<QuestChestsStaticData> Read()
    {
        var chests = new List<QuestChestsStaticData>();
        // If the table can't be read, the list is empty and there are simply no chests.
        if (ReadXmlObjectFromZipFile<QuestChestConfigData>() is { } table)
            ReadRows(table.id, "QuestChest", i => chests.Add(new(table, i)));
        return chests;
    }

    private static List<QuestChestsStaticData> Of(QuestMetatype metatype) => Rows.FindAll(chest => chest.Metatype == metatype);
}
