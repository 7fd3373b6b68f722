using Tactorix.Meta.Quests;
using Tactorix.Meta.Quests.Tables;
using Tactorix.Net;

namespace Tactorix.Events.MiniEvents;

/// <summary>The player's quests, as far as events deal with them.</summary>
public interface IMiniEventQuestModule
{
    /// <summary>Starts quests inside the action that starts their event.</summary>
    void CreateQuests(IReadOnlyList<QuestCreateSendDataInner> quests, ProfileUpdateData updateData);

    IReadOnlyList<IQuestData> CurrentQuests { get; }

    /// <summary>Grants a quest's rewards. One that can't be collected is only logged.</summary>
    void CollectQuest(IQuestDataMiniEvent quest, bool isQa = false);

    /// <summary>Removes quests without notifying the server.</summary>
    void RemoveQuestsNoUpdate(IReadOnlyList<IQuestData> quests);

    bool QuestUnlockedAndCouldBeCompleted(QuestStaticData quest);
}

/// <inheritdoc cref="IMiniEventQuestModule"/>
public sealed class MiniEventQuestModule(IQuestModule questModule) : IMiniEventQuestModule
{
    public IReadOnlyList<IQuestData> CurrentQuests => questModule.CurrentQuests;

    public void CreateQuests(IReadOnlyList<QuestCreateSendDataInner> quests, ProfileUpdateData updateData) =>
        questModule.CreateMiniEventQuests(quests, updateData);

    public void CollectQuest(IQuestDataMiniEvent quest, bool isQa = false)
    {
        if (CurrentQuests.FirstOrDefault(current => current.Id == quest.Id) is { } current)
            questModule.CollectQuest(current, isQa);
        else
            Log.Error($"Cannot collected quest!\nThe player has no quest {quest.Id}");
    }

    public void RemoveQuestsNoUpdate(IReadOnlyList<IQuestData> quests) => questModule.RemoveQuestsNoUpdate(quests);

    public bool QuestUnlockedAndCouldBeCompleted(QuestStaticData quest) => !quest.IsLocked() && questModule.QuestCouldBeCompleted(quest);
}
