/*
 * Serves both periods, as the constructor's metatype decides which rows it draws from.
 */
using Tactorix.Meta.Quests.Tables;

namespace Tactorix.Meta.Quests.Dealing;

/// <summary>Draws one daily or weekly quest for every category that has none.</summary>
public sealed class PeriodicalMetaTypesHandler(QuestMetatype metatype, IQuestDataHelper table, IQuestCompletabilityTester tester)
    : MetaTypeHandler(metatype, table), IDailyMetatypeHandler, IWeeklyMetatypeHandler
{
    public override bool AddQuestsOnCollect => false;

    protected override QuestStaticData? Choose(List<QuestStaticData> rows, List<IQuestData> held)
    {
        // Even a collected quest blocks its category, so a new one comes only after the old has
        // left the current quests.
        if (held.Count > 0)
            return null;
        // Locked rows may be drawn if they are marked ShowLocked.
        var candidates = rows.FindAll(row => (row.ShowLocked || !row.IsLocked()) && tester.QuestCouldBeCompleted(row));
        return candidates.Count > 0 ? candidates[EngineRandom.Int(0, candidates.Count)] : null;
    }
}
