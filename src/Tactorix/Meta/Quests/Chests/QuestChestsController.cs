using System.Globalization;
using Tactorix.Economy.Rewards;
using Tactorix.Net;
using Tactorix.Player.SaveBits;

namespace Tactorix.Meta.Quests.Chests;

/// <summary>The chests that quest points open.</summary>
public interface IQuestChestsController
{
    /// <summary>While it is set, the track leaves its bar where it is.</summary>
    bool DailyChestProgressLock { get; set; }

    bool ChestQuestIsCompleted(QuestMetatype metatype, int value);

    bool ChestQuestIsCollected(QuestMetatype metatype, int value);

    /// <summary>The unlocked daily or weekly chests in the table's order; none for other metatypes.</summary>
    List<QuestChestsData> GetQuestChests(QuestMetatype metatype);

    /// <summary>Grants a chest. The caller has checked that it is completed and not collected.</summary>
    void CollectQuestChests(QuestChestsData chest);
}

public sealed class QuestChestsController(QuestBit bit, IProfileHandler profile) : IQuestChestsController
{
    public bool DailyChestProgressLock { get; set; }

    public bool ChestQuestIsCompleted(QuestMetatype metatype, int value) => bit.questPoints[metatype] >= value;

    public bool ChestQuestIsCollected(QuestMetatype metatype, int value) => bit.collectedQuestPoints[metatype].Contains(value);

    public List<QuestChestsData> GetQuestChests(QuestMetatype metatype)
    {
        var rows = metatype switch
        {
            QuestMetatype.Daily => QuestChestsDataHelper.DailyQuestChests,
            QuestMetatype.Weekly => QuestChestsDataHelper.WeeklyQuestChests,
            _ => [],
        };
        return [.. rows.Where(row => row.IsUnlocked).Select(row => new QuestChestsData(row, this, bit.lastUpdate[metatype]))];
    }

    public void CollectQuestChests(QuestChestsData chest)
    {
        var action = profile.InitAction(UpdateActionType.CollectQuestPoints);
        profile.AddInfo(action, "chest_id", chest.Id);
        bit.collectedQuestPoints[chest.Metatype].Add(chest.Value);
        foreach (var reward in chest.Rewards)
            reward.ApplyReward(action);
        profile.FinishAction(action);
    }
}

/// <summary>A chest's row together with the player's state.</summary>
/// <param name="dealt">When the day or week of its quests began.</param>
public sealed class QuestChestsData(QuestChestsStaticData staticData, IQuestChestsController controller, DateTime dealt)
{
    private List<IReward>? _rewards;

    public QuestChestsStaticData StaticData => staticData;
    public int Value => staticData.Value;
    public string Id => staticData.Id;
    public string Icon => staticData.Icon;
    public QuestMetatype Metatype => staticData.Metatype;
    public bool IsCompleted => controller.ChestQuestIsCompleted(Metatype, Value);
    public bool IsCollected => controller.ChestQuestIsCollected(Metatype, Value);

    /// <summary>Copies for this day or week, which its tooltip promises.</summary>
    public IReadOnlyList<IReward> Rewards => _rewards ??= [.. staticData.Rewards.Select(Promised)];

    private IReward Promised(IReward reward, int place)
    {
        var copy = reward.Clone().PromisedFor(string.Create(CultureInfo.InvariantCulture, $"quest chest {Id} {dealt:yyyy-MM-dd} {place}"));
        copy.Randomize();
        return copy;
    }
}
