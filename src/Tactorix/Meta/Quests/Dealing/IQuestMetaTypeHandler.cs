using Tactorix.Meta.Quests.Tables;

namespace Tactorix.Meta.Quests.Dealing;

/// <summary>Decides which new quests a metatype gets.</summary>
public interface IQuestMetaTypeHandler : IService
{
    /// <summary>Whether it is asked for new quests as soon as one of its quests is collected.</summary>
    bool AddQuestsOnCollect { get; }

    /// <summary>At most one id for each category. The list is reused by the next call.</summary>
    IReadOnlyList<int> GetNewQuestsIds();

    /// <summary>Gives a new list; false when it is empty.</summary>
    bool TryGetCurrentQuests(out List<IQuestData> currentQuests);

    /// <summary>Keeps the list itself as its current quests.</summary>
    void Initialize(List<IQuestData> quests);

    void AddQuestToCurrentQuests(IQuestData questData);

    /// <summary>The rows to show as locked next steps. Only epic quests have them.</summary>
    List<QuestStaticData> GetLockedQuestsStaticData();
}

public interface IDailyMetatypeHandler : IQuestMetaTypeHandler;

public interface IWeeklyMetatypeHandler : IQuestMetaTypeHandler;

public interface IEpicMetatypeHandler : IQuestMetaTypeHandler;
