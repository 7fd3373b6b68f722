/*
 * Joins a quest's static row with its save record and tracks its progress. Without a record the
 * quest is inactive: it can be read, but writing to the record throws. GetSignal is the main path:
 * it counts the signal or rereads the player's state, then has ApplyUpdate store the result.
 * Progress is a working copy, so whoever changes it by another way must call ApplyUpdate for the
 * record to follow.
 */
using System.Globalization;
using Tactorix.Config.Unlocks;
using Tactorix.Economy.Rewards;
using Tactorix.Events;
using Tactorix.Meta.Quests.Modulations;
using Tactorix.Meta.Quests.Tables;
using Tactorix.Net;
using Tactorix.Player.SaveBits;

namespace Tactorix.Meta.Quests;

/// <summary>A live quest: its row, its save record and its progress.</summary>
public sealed partial class QuestDataFacade(QuestStaticData staticData, QuestSaveData? saveData) : IQuestData, IQuestDataMiniEvent
{
    private List<IReward>? _rewards;

    public int Id => staticData.Id;
    public string Category => staticData.Category;
    public QuestMetatype MetaType => staticData.QuestMetaType;
    public QuestType QuestTypeValue => staticData.QuestType;
    public ModulationHandler ModulationHandler => staticData.ModulationHandler;
    public IReadOnlyList<int> NextQuests => staticData.NextQuests;
    public IReadOnlyList<IUnlockData> UnlockData => staticData.UnlockData;
    public bool ShowLocked => staticData.ShowLocked;
    public bool IsNextOnComplete => staticData.IsNextOnComplete;
    public bool IsInactive => saveData == null;
    public DateTime StartTime => saveData?.startTime ?? DateTime.MinValue;

    public int Progress { get; set; } = saveData?.progress ?? 0;

    /// <summary>
    /// The target stored in the record wins over the row, so a quest under way keeps the goal it
    /// was created with. Dynamic types ignore both.
    /// </summary>
    public int TargetValue => DynamicTargetQuestTypes.Contains(QuestTypeValue)
        ? GetDynamicTarget()
        : saveData?.sufficientProgress ?? staticData.TargetValue.GetQuantity();

    /// <summary>
    /// Not capped: 15 of 10 gives 1.5.
    /// </summary>
    public float ProgressNormalized => (float)Progress / TargetValue;

    public bool IsCollected
    {
        get => saveData?.isCollected ?? false;
        set => Record.isCollected = value;
    }

    public bool IsCompleted
    {
        get => saveData?.IsCompleted ?? false;
        set => Record.IsCompleted = value;
    }

    /// <summary>
    /// Copied on first read and then kept, so a start time set later no longer reaches the copies.
    /// </summary>
    public IReadOnlyList<IReward> Rewards => _rewards ??= [.. staticData.Rewards.Select(CopyReward)];

    public List<IMiniEventReward> MiniEventRewards => [.. Rewards];

    /// <summary>
    /// -1 means that the quest gives no quest points.
    /// </summary>
    public int QuestPointReward => Rewards.FirstOrDefault(reward => reward.RewardType == RewardType.quest_points)?.Quantity ?? -1;

    private QuestSaveData Record => saveData ?? throw new InvalidOperationException($"The quest {this} is inactive");

    private bool HasSpecialProgress => StaticProgressQuestsTypes.Contains(QuestTypeValue);

    /// <summary>
    /// Negative until the target is reached: 8 of 10 gives -2.
    /// </summary>
    public int GetOverdo() => Progress - TargetValue;

    public bool Unlocked() => !staticData.IsLocked();

    public QuestSaveData? GetSaveData() => saveData;

    public string? TryGetModulationFirstValue(QuestModulation modulation) => ModulationHandler.FirstValue(modulation);

    /// <summary>
    /// Returns whether progress changed, not whether the start worked. The start time goes into the
    /// record, but the progress doesn't until ApplyUpdate. Throws for an inactive quest.
    /// </summary>
    public bool StartQuest(int startingProgress)
    {
        Record.startTime = DateTimeModule.ServerNow;
        if (HasSpecialProgress)
            return RefreshSpecialProgress();
        var before = Progress;
        // A visit quest started with 0 therefore begins at 1 and returns true.
        Progress = Math.Max(startingProgress, QuestTypeValue == QuestType.VisitGameSequence ? 1 : 0); // today is the first visit
        return Progress != before;
    }

    public QuestSignalResult GetSignal(QuestType signal, object?[]? objects, ProfileUpdateData? updateData, int progress)
    {
        // For quests with special progress the signal's type, objects and amount don't matter: any
        // signal is just an occasion to look again.
        if (!(HasSpecialProgress ? RefreshSpecialProgress() : Count(signal, objects, progress)))
            return QuestSignalResult.NoProgress;
        ApplyUpdate(updateData);
        // Only reports completion; IsCompleted isn't assigned here.
        return Progress < TargetValue ? QuestSignalResult.MadeProgress : QuestSignalResult.QuestCompleted;
    }

    public void ForceToComplete() => Progress = TargetValue;

    public void ApplyUpdate(ProfileUpdateData? updateData)
    {
        // Without updateData only the local record changes.
        if (updateData != null)
            Locator.GetService<IProfileHandler>()?.UpdateQuest(new(Id, Progress), updateData);
        Record.progress = Progress;
    }

    public override string ToString() => $"{{metatype:{MetaType},category:{Category},type:{QuestTypeValue},id:{Id}}}";

    /// <summary>An event's quests come again, and then bring something else. A chain shows them before they start.</summary>
    private IReward CopyReward(IReward reward, int place)
    {
        // A chain quest uses the minimum date, so its rewards get the same label before and after
        // the start, such as "quest 7 0001-01-01 0". Others use their start day, so a repeat on
        // another day gets a new label. The last number is the reward's place in the row, which
        // tells equal rewards apart.
        var isOfChain = NextQuests.Count > 0 || !IsNextOnComplete;
        var start = isOfChain ? DateTime.MinValue : StartTime;
        return reward.Clone().PromisedFor(string.Create(CultureInfo.InvariantCulture, $"quest {Id} {start:yyyy-MM-dd} {place}"));
    }

    private bool Count(QuestType signal, object?[]? objects, int progress)
    {
        if (signal != QuestTypeValue || IsEpicAboutEpic(objects) || !ModulationHandler.ObjectFitsModulation(objects))
            return false;
        // May pass the target; GetOverdo tells by how much.
        Progress += progress;
        return true;
    }

    /// <summary>An epic quest for completing quests would otherwise feed itself.</summary>
    private bool IsEpicAboutEpic(object?[]? objects) =>
        QuestTypeValue == QuestType.CompleteQuests && MetaType == QuestMetatype.Epic
        && objects?.OfType<IQuestData>().FirstOrDefault()?.MetaType == QuestMetatype.Epic;
}
