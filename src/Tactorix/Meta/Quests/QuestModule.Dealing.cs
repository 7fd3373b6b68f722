/*
 * Starts quests and takes them away, in memory, in the save data and in the profile's actions.
 * GenerateNewQuestsByMetatype and RenewQuests both get ids from the metatype's handler and pass
 * them through Deal and TryStart; the first then reports by SendCreation, while the second packs
 * removal and creation into one renewal action. _currentQuests, the handlers' lists and
 * QuestBit.quests have to change together, and RemoveQuestsNoUpdate covers only the first two.
 */
using Tactorix.Meta.Quests.Modulations;
using Tactorix.Net;
using Tactorix.Player.SaveBits;

namespace Tactorix.Meta.Quests;

// Adding and removing quests, and the update actions for the server.
public sealed partial class QuestModule
{
    /// <summary>
    /// Returns without the callback when the handler has no ids. Otherwise the callback runs even
    /// if all of them are saved already and nothing is dealt.
    /// </summary>
    public void GenerateNewQuestsByMetatype(QuestMetatype metatype, Action? onUpdateSent)
    {
        var ids = _questHandlers[metatype].GetNewQuestsIds();
        if (ids.Count == 0)
            return;
        SendCreation(Deal(ids.Where(id => !QuestBit.quests.ContainsKey(id))));
        onUpdateSent?.Invoke();
    }

    public void RenewQuests(QuestMetatype metatype, IReadOnlyList<IQuestData> listToRemove)
    {
        var staleIds = listToRemove.Select(quest => quest.Id).ToList();
        RemoveQuestsNoUpdate(listToRemove);
        // The old records go before Deal saves new ones. An id that is dealt again would otherwise
        // lose its fresh record.
        staleIds.ForEach(id => QuestBit.quests.Remove(id));
        var dealt = Deal(_questHandlers[metatype].GetNewQuestsIds());

        // Also without new quests, or the renewal would be due again in a second.
        var now = DateTimeModule.ServerNow;
        QuestBit.lastUpdate[metatype] = now;
        var action = _profile.InitAction(UpdateActionType.QuestRenew);
        _profile.AddInfo(action, "metatype", metatype);
        _profile.AddData(action, "startTime", now);
        _profile.AddData(action, "stale_quest_ids", staleIds);
        _profile.AddData(action, "new_quest_ids", dealt.ConvertAll(started => started.Quest.Id));
        _profile.AddData(action, "last_update", now);
        foreach (var (quest, hasProgress) in dealt)
        {
            QuestBit.quests[quest.Id].startTime = now; // the server takes one time for all
            if (hasProgress)
                quest.ApplyUpdate(action);
            // The action is still open here, so the completion check waits as a finish callback,
            // and the signals add their progress to this same action.
            AfterCreation(quest, action);
        }
        _profile.FinishAction(action);
        OnQuestsRenewed?.Invoke(metatype);
    }

    public void RemoveQuestsNoUpdate(IReadOnlyList<IQuestData> quests)
    {
        if (quests.Count == 0)
            return;
        var ids = quests.Select(quest => quest.Id).ToHashSet();
        _currentQuests.RemoveAll(quest => ids.Contains(quest.Id));
        _questsAboutToBeRemoved.RemoveAll(quest => ids.Contains(quest.Id));
        // Each handler gets its list again from what is left, including those whose metatype lost
        // nothing.
        foreach (var (metatype, handler) in _questHandlers)
            handler.Initialize(_currentQuests.FindAll(quest => quest.MetaType == metatype));
    }

    /// <summary>Starts and saves the quests of these ids. One that can't be built is left out.</summary>
    private List<StartedQuest> Deal(IEnumerable<int> ids)
    {
        var dealt = new List<StartedQuest>();
        // TryStart puts a quest into _currentQuests before the next record is checked, so of two
        // weekly quests with one category in the same batch only the first starts.
        foreach (var record in _factory.CreateSaveData(ids))
            if (!IsWeeklyCategoryHeld(record.id) && TryStart(record) is { } started)
            {
                QuestBit.quests[record.id] = record;
                dealt.Add(started);
            }
        return dealt;
    }

    private bool IsWeeklyCategoryHeld(int id) =>
        _table.GetQuestStaticDataById(id) is { QuestMetaType: QuestMetatype.Weekly } row
        && _currentQuests.Exists(quest => quest.MetaType == QuestMetatype.Weekly && quest.Category == row.Category);

    private StartedQuest? TryStart(QuestSaveData record)
    {
        // Nothing has changed yet on this return: progress carried over for the quest stays stored
        // for a later try.
        if (_table.GetQuestStaticDataById(record.id) is not { } row || !_factory.TryCreateQuest(record, out var quest))
            return null;
        var isPossible = _tester.QuestCouldBeCompleted(row); // while the tester still knows of the carried progress
        var hasProgress = quest.StartQuest(TakeOverdo(quest.Id));
        // A quest that can't be finished is still dealt, but completed at once. It counts as
        // having progress below, so that SendCreation gives it an action of its own.
        if (!isPossible)
            quest.ForceToComplete();
        AddQuestNoUpdate(quest);
        return new(quest, hasProgress || !isPossible);
    }

    private void AddQuestNoUpdate(IQuestData quest)
    {
        _currentQuests.Add(quest);
        _questHandlers[quest.MetaType].AddQuestToCurrentQuests(quest);
    }

    private void SendCreation(List<StartedQuest> created)
    {
        var ownActions = new List<(IQuestData Quest, ProfileUpdateData Action)>();
        foreach (var (quest, hasProgress) in created)
        {
            // Quests without progress can share a creation action that the profile accepts them
            // into; the rest of the loop is for those that can't.
            var data = new QuestCreateSendData(quest.MetaType.ToString(), quest.Category, new(quest.Id, quest.StartTime));
            // A quest that starts with progress needs an action of its own: joining another records neither progress nor completion.
            if (!hasProgress && _profile.TryAddQuestCreate(data))
                continue;
            var action = _profile.InitAction(UpdateActionType.QuestCreate);
            if (hasProgress)
                quest.ApplyUpdate(action);
            _profile.AddData(action, "quests", new[] { data });
            _profile.FinishAction(action);
            ownActions.Add((quest, action));
        }
        // Only now: a completion signals every quest, and the server must know them all by then.
        foreach (var (quest, action) in ownActions)
            AfterCreation(quest, action);
        if (created.Count > 0)
            SendStatistics(created.ConvertAll(started => started.Quest), "QuestCreated");
    }

    private void AfterCreation(IQuestData quest, ProfileUpdateData action)
    {
        CheckCompletionAfter(action, quest);
        var filters = quest.ModulationHandler;
        // The completions that these quests wait for may all have happened before they came.
        // Raising the signal once now gives them a chance to count what is already done.
        if (quest.QuestTypeValue == QuestType.CompleteAllQuestsInMetatype
            && filters.FirstValue(QuestModulation.QuestMetatype) is { } metatype)
            RiseSignal(QuestType.CompleteAllQuestsInMetatype, action, QuestUtils.GetQuestMetatypeByString(metatype), 1);
        else if (quest.QuestTypeValue == QuestType.CompleteMiniEventCategory
            && filters.TryGetModulationValue(QuestModulation.QuestCategory, out var categories))
            RiseSignal(QuestType.CompleteMiniEventCategory, action, [categories], 1);
    }

    /// <summary>
    /// Deletes the saved records and reports them, or does nothing for an empty list. Quests that
    /// are loaded must also be taken out of memory, by RemoveQuestsNoUpdate.
    /// </summary>
    private void SendRemoval(List<int> ids)
    {
        if (ids.Count == 0)
            return;
        ids.ForEach(id => QuestBit.quests.Remove(id));
        var action = _profile.InitAction(UpdateActionType.QuestRemove);
        _profile.AddData(action, "questIds", ids);
        _profile.FinishAction(action);
    }

    private readonly record struct StartedQuest(IQuestData Quest, bool HasProgress);
}
