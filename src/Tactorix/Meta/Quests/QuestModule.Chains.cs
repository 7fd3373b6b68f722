using Tactorix.Events;
using Tactorix.Meta.Quests.Tables;
using Tactorix.Net;
using Tactorix.Player.SaveBits;

namespace Tactorix.Meta.Quests;

// How one quest leads to the next, in epic chains and in live events.
public sealed partial class QuestModule
{
    public void CreateMiniEventQuests(IEnumerable<QuestCreateSendDataInner> records, ProfileUpdateData updateData)
    {
        foreach (var record in records)
        {
            if (!_factory.TryCreateSaveDataFromSendData(record, out var saveData) || TryStart(saveData) is not { } started)
                continue;
            QuestBit.quests[saveData.id] = saveData;
            if (!started.HasProgress)
                continue;
            started.Quest.ApplyUpdate(updateData);
            CheckCompletionAfter(updateData, started.Quest);
        }
    }

    public void TryRemoveStaleMiniEventsQuests(IMiniEventModule miniEventModule)
    {
        var stale = QuestBit.quests.Values
            .Where(record => record.metatype == QuestMetatype.MiniEvents && !Runs(record))
            .Select(record => record.id).ToList();
        RemoveQuestsNoUpdate(_currentQuests.FindAll(quest => stale.Contains(quest.Id)));
        SendRemoval(stale);

        // A repeated event draws new quests: older ones belong to its last run.
        bool Runs(QuestSaveData record) => _table.GetQuestStaticDataById(record.id) is { } row
            && miniEventModule.GetMiniEventQuestDataByCategory(row.Category) is { } running
            && record.startTime >= running.MiniEventQuestSaveData.start;
    }

    /// <summary>Hides a collected epic quest and keeps its progress for the next step. False when the chain ends with it.</summary>
    private bool TryHideForNextStep(IQuestData step)
    {
        var followers = step.NextQuests.Select(
            _table.GetQuestStaticDataById).OfType<QuestStaticData>().Where(next => IsHeld(next.Id) || CanFollow(step, next)).ToList();
        if (followers.Count > 0)
            _questsAboutToBeRemoved.Add(step);
        return followers.Count > 0;
    }

    /// <summary>The progress is stored first, since the next step may be within reach only with it.</summary>
    private bool CanFollow(IQuestData step, QuestStaticData next)
    {
        StoreOverdo(step, next, step.Progress);
        return _tester.QuestCouldBeCompleted(next);
    }

    /// <summary>A step stays until its follower is held: a chain without any quest would start over, and pay again.</summary>
    private void RemovePassedSteps()
    {
        var passed = _questsAboutToBeRemoved.FindAll(step => step.NextQuests.Any(IsHeld));
        RemoveQuestsNoUpdate(passed);
        SendRemoval(passed.ConvertAll(step => step.Id));
    }

    private void ContinueMiniEventChain(IQuestData quest, bool isCompletion)
    {
        if (quest.NextQuests is not [var nextId, ..] || quest.IsNextOnComplete != isCompletion
            || _table.GetQuestStaticDataById(nextId) is not { } next)
            return;
        if (quest.IsNextOnComplete)
            StoreOverdo(quest, next, quest.GetOverdo());
        if (!_factory.TryCreateSaveDataFromQuestId(nextId, out var saveData) || TryStart(saveData) is not { } started)
            return;
        QuestBit.quests[nextId] = saveData;
        SendCreation([started]);
        Locator.GetService<IMiniEventModule>()?.RefreshShownPages();
    }

    private void StoreOverdo(IQuestData finished, QuestStaticData next, int progress)
    {
        if (finished.QuestTypeValue != next.QuestType || !finished.ModulationHandler.Equals(next.ModulationHandler))
            return;
        _questOverdoStorage[next.Id] = progress;
        _tester.SetOverdoStorage(_questOverdoStorage);
    }

    private int TakeOverdo(int id)
    {
        if (_questOverdoStorage.Remove(id, out var progress))
            _tester.SetOverdoStorage(_questOverdoStorage);
        return progress;
    }
}
