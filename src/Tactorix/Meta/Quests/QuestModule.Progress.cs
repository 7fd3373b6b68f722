/*
 * Leads a quest from signals through completion to collection. RiseSignal offers what happened to
 * the current quests, CheckQuestCompletion marks one that has reached its target, and CollectQuest
 * pays the rewards and opens the way to the next step. Progress and completion go into separate
 * profile actions: finish callbacks hold the second back until the first is done.
 */
using Tactorix.Analytics;
using Tactorix.Meta.Quests.Views;
using Tactorix.Net;

namespace Tactorix.Meta.Quests;

// A quest's way from the first signal to its reward.
public sealed partial class QuestModule
{
    public void RiseSignal(QuestType signal, ProfileUpdateData? updateData, object? obj, int progress) =>
        RiseSignal(signal, updateData, [obj], progress);

    /// <summary>
    /// Without updateData the quests still get the signal, but no completion is checked, since
    /// CheckCompletionAfter needs an action.
    /// </summary>
    public void RiseSignal(QuestType signal, ProfileUpdateData? updateData, object?[]? objects, int progress)
    {
        foreach (var quest in _currentQuests.ToArray()) // completions add quests, which must not see this signal
            if (quest.GetSignal(signal, objects, updateData, progress) == QuestSignalResult.QuestCompleted)
                CheckCompletionAfter(updateData, quest);
    }

    public void CheckQuestCompletion(IQuestData quest)
    {
        // Checks can wait in finish callbacks, so the quest may have been completed or removed
        // since this one was asked for.
        if (quest.IsCompleted || !IsHeld(quest.Id) || quest.Progress < quest.TargetValue)
            return;
        var action = InitQuestAction(UpdateActionType.QuestCompleted, quest);
        SendStatistics([quest], "QuestCompleted");
        // Set before the signal below, whose handling could otherwise lead back here and complete
        // the quest twice.
        quest.IsCompleted = true;
        QuestProgressHandler.Instance.Live()?.ShowProgressInfo(quest);
        QuestWindow.UpdateDots();
        RiseSignal(QuestType.CompleteQuests, action, quest, 1);
        action.AddFinishCallback(() => AfterCompletion(quest, action));
        _profile.FinishAction(action);
    }

    public void CollectQuest(IQuestData quest, bool qa)
    {
        if (!IsHeld(quest.Id) || quest.IsCollected || !quest.IsCompleted)
        {
            ExceptionDirectiveSolver.GenerateException(
                new InvalidOperationException($"Cannot collected quest!\nIsCollected:{quest.IsCollected},IsCompleted:{quest.IsCompleted}"),
                quest);
            return;
        }
        quest.IsCollected = true;
        var action = InitQuestAction(UpdateActionType.QuestCollected, quest);
        if (qa)
            action.MakeQA();
        foreach (var reward in quest.Rewards)
            reward.ApplyReward(action);
        // Comes after the rewards, which may have changed the points.
        if (_periodicalMetatypes.Contains(quest.MetaType))
            _profile.SyncPeriodicPoints(action, quest.MetaType);
        SendStatistics([quest], "QuestCollected");
        _profile.FinishAction(action);

        // An epic step is hidden before new quests are dealt, because that stores the progress
        // which the next step takes over in TryStart.
        if (quest.MetaType == QuestMetatype.MiniEvents)
            ContinueMiniEventChain(quest, isCompletion: false);
        else if (quest.MetaType == QuestMetatype.Epic && !TryHideForNextStep(quest))
            RiseSignal(QuestType.CompleteAllQuestsInMetatype, action, QuestMetatype.Epic, 1);
        if (_questHandlers[quest.MetaType].AddQuestsOnCollect)
            GenerateNewQuestsByMetatype(quest.MetaType, RemovePassedSteps);
    }

    private void CheckCompletionAfter(ProfileUpdateData? action, IQuestData quest)
    {
        if (quest.IsCompleted || action == null)
            return;
        if (action.IsFinished)
            CheckQuestCompletion(quest);
        else
            action.AddFinishCallback(() => CheckQuestCompletion(quest));
    }

    private void AfterCompletion(IQuestData quest, ProfileUpdateData action)
    {
        var isOfEvent = quest.MetaType == QuestMetatype.MiniEvents;
        // The chain goes first: a next step that starts on completion is then among the current
        // quests before the signals for a finished set go out.
        if (isOfEvent)
            ContinueMiniEventChain(quest, isCompletion: true);
        RiseSignal(QuestType.CompleteAllQuestsInMetatype, action, quest.MetaType, 1);
        if (isOfEvent)
            RiseSignal(QuestType.CompleteMiniEventCategory, action, quest.Category, 1);
    }

    /// <summary>
    /// The caller adds whatever else belongs to the action and has to finish it.
    /// </summary>
    private ProfileUpdateData InitQuestAction(UpdateActionType type, IQuestData quest)
    {
        var action = _profile.InitAction(type);
        _profile.AddInfo(action, "metatype", quest.MetaType.ToString());
        _profile.AddInfo(action, "category", quest.Category);
        _profile.AddInfo(action, "type", quest.QuestTypeValue.ToString());
        _profile.AddInfo(action, "id", quest.Id);
        return action;
    }
}
