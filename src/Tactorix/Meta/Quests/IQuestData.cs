using Tactorix.Config.Unlocks;
using Tactorix.Economy.Rewards;
using Tactorix.Events;
using Tactorix.Meta.Quests.Modulations;
using Tactorix.Net;
using Tactorix.Player.SaveBits;

namespace Tactorix.Meta.Quests;

public enum QuestSignalResult
{
    NoProgress = 0,
    MadeProgress = 1,
    QuestCompleted = 2,
}

/// <summary>A quest that the player holds, or an inactive one that is only shown.</summary>
public interface IQuestData
{
    int Id { get; }
    int Progress { get; set; }
    int TargetValue { get; }

    /// <summary>The quest points among its rewards; -1 without any.</summary>
    int QuestPointReward { get; }

    /// <summary>Exceeds 1 when the quest has counted beyond its target.</summary>
    float ProgressNormalized { get; }
    string Category { get; }
    bool IsCollected { get; set; }
    bool IsCompleted { get; set; }

    /// <summary>Whether it has no save record.</summary>
    bool IsInactive { get; }
    bool ShowLocked { get; }

    /// <summary>Whether an event's chain moves on when this quest is completed, rather than when it is collected.</summary>
    bool IsNextOnComplete { get; }
    DateTime StartTime { get; }
    QuestMetatype MetaType { get; }
    QuestType QuestTypeValue { get; }
    ModulationHandler ModulationHandler { get; }
    IReadOnlyList<int> NextQuests { get; }
    IReadOnlyList<IReward> Rewards { get; }
    IReadOnlyList<IUnlockData> UnlockData { get; }

    /// <summary>The progress beyond the target.</summary>
    int GetOverdo();

    bool Unlocked();

    QuestSaveData? GetSaveData();

    /// <returns>Whether the progress has changed.</returns>
    bool StartQuest(int startingProgress);

    QuestSignalResult GetSignal(QuestType signal, object?[]? objects, ProfileUpdateData? updateData, int progress);

    void ForceToComplete();

    /// <summary>Writes the progress into the action and into the save record.</summary>
    void ApplyUpdate(ProfileUpdateData? updateData);
}

/// <summary>A quest as the live events' screens see it.</summary>
public interface IQuestDataMiniEvent
{
    bool IsCollected { get; set; }
    bool IsCompleted { get; }
    bool IsNextOnComplete { get; }
    int Id { get; }
    int Progress { get; set; }
    int TargetValue { get; }
    string Category { get; }
    float ProgressNormalized { get; }
    IReadOnlyList<int> NextQuests { get; }

    /// <summary>A new list with each call.</summary>
    List<IMiniEventReward> MiniEventRewards { get; }
    QuestType QuestTypeValue { get; }

    bool Unlocked();

    string? TryGetModulationFirstValue(QuestModulation modulation);
}
