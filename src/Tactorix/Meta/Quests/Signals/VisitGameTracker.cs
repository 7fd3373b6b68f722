using System.Collections;
using Tactorix.Config.GameConstants;
using Tactorix.Net;

namespace Tactorix.Meta.Quests.Signals;

/// <summary>Records the player's visit at the start of the game, and again whenever a new day begins while it runs.</summary>
public sealed class VisitGameTracker : SceneNode
{
    /// <summary>The day that a visit counts for. It changes at a configured time, not at midnight.</summary>
    internal static DateTime VisitDay(DateTime time) => time.AddMinutes(Constants.visit_game_refresh_offset_in_minutes).Date;

    protected override void OnCreated() => RunRoutine(Track());

    private static IEnumerator Track()
    {
        while (QuestUtils.QuestModule is not { IsLoaded: true })
            yield return null;
        var quests = QuestUtils.QuestModule;
        while (quests.IsLoaded && !ProfileHandler.IsStopped)
        {
            var firstTime = quests.LastGameEnter == DateTime.MinValue;
            quests.GetVisitGameSignal(
                firstTime ? 0 : (VisitDay(DateTimeModule.ServerNow) - VisitDay(quests.LastGameEnter)).Days, firstTime);
            // By the clock, because no frames run while the machine sleeps.
            var nextDay = DateTimeModule.ServerNow.AddSeconds(quests.TimeTillNextCheck);
            yield return Wait.Until(() => DateTimeModule.ServerNow > nextDay);
        }
    }
}
