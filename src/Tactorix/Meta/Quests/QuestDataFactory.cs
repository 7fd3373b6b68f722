/*
 * Turns quest ids and save records into quests, and ids into new save records. Both ways go
 * through FindRow, which looks up the static row and logs when there is none, so callers only need
 * to check the result. A quest made with a record is active; one made without is inactive and can
 * only be read.
 */
using System.Diagnostics.CodeAnalysis;
using Tactorix.Meta.Quests.Tables;
using Tactorix.Player.SaveBits;

namespace Tactorix.Meta.Quests;

/// <summary>Makes quests and their save records. An id without a row is logged, and fails.</summary>
public interface IQuestDataFactory
{
    bool TryCreateQuest(QuestSaveData saveData, [NotNullWhen(true)] out IQuestData? quest);

    bool TryCreateInactiveQuest(int id, [NotNullWhen(true)] out IQuestData? quest);

    /// <summary>Leaves unknown ids out.</summary>
    List<QuestSaveData> CreateSaveData(IEnumerable<int> questIds);

    bool TryCreateSaveDataFromQuestId(int id, [NotNullWhen(true)] out QuestSaveData? saveData);

    bool TryCreateSaveDataFromSendData(QuestCreateSendDataInner inner, [NotNullWhen(true)] out QuestSaveData? saveData);
}

public sealed class QuestDataFactory(IQuestDataHelper table) : IQuestDataFactory
{
    public bool TryCreateQuest(QuestSaveData saveData, [NotNullWhen(true)] out IQuestData? quest) =>
        TryCreate(saveData.id, saveData, out quest);

    public bool TryCreateInactiveQuest(int id, [NotNullWhen(true)] out IQuestData? quest) => TryCreate(id, null, out quest);

    /// <summary>
    /// Unknown ids become null and OfType drops them. Order and duplicates stay: for 4, 9, 9 with 4
    /// unknown, the result is two records for 9.
    /// </summary>
    public List<QuestSaveData> CreateSaveData(IEnumerable<int> questIds) =>
        [.. questIds.Select(id => TryCreateSaveDataFromQuestId(id, out var record) ? record : null).OfType<QuestSaveData>()];

    /// <summary>
    /// The minimum date stands for "not started"; StartQuest later writes the real time.
    /// </summary>
    public bool TryCreateSaveDataFromQuestId(int id, [NotNullWhen(true)] out QuestSaveData? saveData) =>
        TryCreateSaveDataFromSendData(new(id, DateTime.MinValue), out saveData);

    public bool TryCreateSaveDataFromSendData(QuestCreateSendDataInner inner, [NotNullWhen(true)] out QuestSaveData? saveData)
    {
        // The target is taken from the row once, here, and QuestDataFacade.TargetValue then
        // prefers it to the row. Progress isn't set, as a new record starts with the type's own
        // default.
        saveData = FindRow(inner.id) is { } row
            ? new()
            {
                id = row.Id,
                startTime = inner.startTime,
                metatype = row.QuestMetaType,
                sufficientProgress = row.TargetValue.GetQuantity(),
            }
            : null;
        return saveData != null;
    }

    private bool TryCreate(int id, QuestSaveData? saveData, [NotNullWhen(true)] out IQuestData? quest)
    {
        quest = FindRow(id) is { } row ? new QuestDataFacade(row, saveData) : null;
        return quest != null;
    }

    /// <summary>
    /// Logs at each failed lookup, so the callers needn't.
    /// </summary>
    private QuestStaticData? FindRow(int id)
    {
        var row = table.GetQuestStaticDataById(id);
        if (row == null)
            Log.Error($"No static quest data found for the quest with id {id}. Skipping the quest.");
        return row;
    }
}
