/*
 * Treats each epic category as a chain of quests, of which one step at a time is open. NextStep
 * finds the step that is due; Choose deals it if it is unlocked and can be finished, while
 * GetLockedQuestsStaticData lists it if it is locked and may be shown.
 */
using Tactorix.Meta.Quests.Tables;

namespace Tactorix.Meta.Quests.Dealing;

/// <summary>Moves each chain one step on when its quest has been collected.</summary>
public sealed class EpicMetaTypeHandler(IQuestDataHelper table, IQuestCompletabilityTester tester)
    : MetaTypeHandler(EpicMetatype, table), IEpicMetatypeHandler
{
    public const QuestMetatype EpicMetatype = QuestMetatype.Epic;

    private readonly IQuestDataHelper _questDataHelper = table;

    public override bool AddQuestsOnCollect => true;

    public override List<QuestStaticData> GetLockedQuestsStaticData() =>
        [.. QuestsByCategory.Select(chain => NextStep(chain.Value, HeldIn(chain.Key))).OfType<QuestStaticData>()
            .Where(row => row.ShowLocked && row.IsLocked())];

    /// <summary>
    /// A blocked step isn't skipped: the chain waits until its conditions are met.
    /// </summary>
    protected override QuestStaticData? Choose(List<QuestStaticData> rows, List<IQuestData> held) =>
        NextStep(rows, held) is { } next && !next.IsLocked() && tester.QuestCouldBeCompleted(next) ? next : null;

    /// <summary>Null while a step is open, and after the last one.</summary>
    private QuestStaticData? NextStep(List<QuestStaticData> rows, List<IQuestData> held)
    {
        // A new chain starts with the smallest target; an empty one gives null.
        if (held.Count == 0)
            return rows.MinBy(row => row.TargetValue.GetQuantity());
        // With collected steps of targets 10 and 25, the one of 25 names the successor; equal
        // targets are decided by the higher id.
        return held.TrueForAll(quest => quest.IsCollected) && held.MaxBy(quest => (quest.TargetValue, quest.Id))!.NextQuests is [var id, ..]
            ? _questDataHelper.GetQuestStaticDataById(id)
            : null;
    }
}
