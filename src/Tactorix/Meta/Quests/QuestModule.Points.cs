/*
 * Keeps the points of daily and weekly quests in QuestBit and raises OnQuestPointsChange with the
 * whole table, so that listeners can read both totals at once.
 */
using Tactorix.Meta.Quests.Chests;
using Tactorix.Player.SaveBits;

namespace Tactorix.Meta.Quests;

// The points that open the daily and weekly chests.
public sealed partial class QuestModule
{
    public event Action<IReadOnlyDictionary<QuestMetatype, int>>? OnQuestPointsChange;

    public IReadOnlyDictionary<QuestMetatype, int> QuestPoints => QuestBit.questPoints;

    public int DailyPoints => QuestPoints[QuestMetatype.Daily];

    public int WeeklyPoints => QuestPoints[QuestMetatype.Weekly];

    public IQuestChestsController GetQuestChestsController() => _chests;

    public void AddPeriodicPoints(int delta, QuestMetatype metatype)
    {
        // Zero, negative amounts and other metatypes are dropped without an event.
        if (delta <= 0 || !_periodicalMetatypes.Contains(metatype))
            return;
        QuestBit.questPoints[metatype] += delta;
        QuestPointsChangeInvoke();
    }

    public void ResetQuestPoints(QuestMetatype metatype)
    {
        // The collected entries are emptied together with the points they belong to. Other
        // metatypes change nothing, but the event is raised for them too.
        if (_periodicalMetatypes.Contains(metatype))
        {
            QuestBit.questPoints[metatype] = 0;
            QuestBit.collectedQuestPoints[metatype] = [];
        }
        QuestPointsChangeInvoke();
    }

    public void QuestPointsChangeInvoke() => OnQuestPointsChange?.Invoke(QuestPoints);
}
