using System.Diagnostics.CodeAnalysis;
using Tactorix.Events;
using Tactorix.Meta.Quests.Chests;
using Tactorix.Meta.Quests.Dealing;
using Tactorix.Meta.Quests.Tables;
using Tactorix.Net;
using Tactorix.Player.SaveBits;

namespace Tactorix.Meta.Quests;

/// <summary>The owner of all quests that the player holds.</summary>
public interface IQuestModule
{
    event Action<IReadOnlyDictionary<QuestMetatype, int>>? OnQuestPointsChange;

    event Action<QuestMetatype>? OnQuestsRenewed;

    bool IsLoaded { get; }
    int DailyPoints { get; }
    int WeeklyPoints { get; }

    /// <summary>Seconds until a visit counts for a new day.</summary>
    double TimeTillNextCheck { get; }
    QuestBit QuestBit { get; }

    /// <summary>When the game was last entered, and when before that.</summary>
    DateTime LastGameEnter { get; }
    DateTime PrevLastGameEnter { get; }
    IReadOnlyList<IQuestData> CurrentQuests { get; }
    IReadOnlyDictionary<QuestMetatype, int> QuestPoints { get; }

    /// <summary>When the daily or the weekly quests were last renewed.</summary>
    DateTime GetLastUpdateTime(QuestMetatype metatype);

    /// <summary>Whether the hub's button should wear a badge.</summary>
    bool QuestPimpIsActive();

    bool QuestCouldBeCompleted(QuestStaticData staticData);

    /// <summary>How many quests wait to be collected.</summary>
    int CompletedCount(QuestMetatype metatype);

    bool TryGenerateInactiveQuestData(int staticDataId, [NotNullWhen(true)] out IQuestData? quest);

    IQuestMetaTypeHandler GetHandlerByMetatype(QuestMetatype metatype);

    IQuestChestsController GetQuestChestsController();

    /// <summary>The caller owns the list. It is empty for a metatype without a handler.</summary>
    List<IQuestData> GetActiveQuestsByMetatype(QuestMetatype metatype);

    /// <summary>The next steps of chains that are shown before they unlock. The list is reused by the next call.</summary>
    IReadOnlyList<IQuestData> GetLockedEpicQuests();

    void Reset();

    /// <param name="diff">Days since the last recorded entry.</param>
    void GetVisitGameSignal(double diff, bool firstTime);

    /// <summary>Starts the quests of a live event, inside the action that starts the event.</summary>
    void CreateMiniEventQuests(IEnumerable<QuestCreateSendDataInner> records, ProfileUpdateData updateData);

    /// <summary>Grants the rewards of a completed quest. For any other quest it only logs an error.</summary>
    void CollectQuest(IQuestData quest, bool qa);

    /// <summary>Adds the quests of this kind that are due.</summary>
    /// <param name="onUpdateSent">Runs after their creation has been recorded; not at all when none is due.</param>
    void GenerateNewQuestsByMetatype(QuestMetatype metatype, Action? onUpdateSent);

    void RenewQuests(QuestMetatype metatype, IReadOnlyList<IQuestData> listToRemove);

    void ResetQuestPoints(QuestMetatype metatype);

    /// <summary>Adds points towards the daily or the weekly chests.</summary>
    void AddPeriodicPoints(int delta, QuestMetatype metatype);

    void QuestPointsChangeInvoke();

    /// <summary>Offers a deed to every quest. Those that reach their target are completed when the action is finished.</summary>
    void RiseSignal(QuestType signal, ProfileUpdateData? updateData, object?[]? objects, int progress);

    void RiseSignal(QuestType signal, ProfileUpdateData? updateData, object? obj, int progress);

    void CheckQuestCompletion(IQuestData quest);

    /// <summary>Forgets quests without telling the server.</summary>
    void RemoveQuestsNoUpdate(IReadOnlyList<IQuestData> quests);

    /// <summary>The first page that has something waiting; else the daily one.</summary>
    QuestMetatype FindPimpedPage();

    /// <summary>Removes the quests of live events that no longer run.</summary>
    void TryRemoveStaleMiniEventsQuests(IMiniEventModule miniEventModule);
}
