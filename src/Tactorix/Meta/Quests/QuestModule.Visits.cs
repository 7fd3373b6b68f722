/*
 * Records when the player enters the game and signals the quests that count visits. Both dates are
 * kept in QuestBit.
 */
using Tactorix.Config.GameConstants;
using Tactorix.Meta.Quests.Signals;
using Tactorix.Net;
using Tactorix.Player.SaveBits;

namespace Tactorix.Meta.Quests;

// The days on which the player has come.
public sealed partial class QuestModule
{
    public DateTime LastGameEnter => QuestBit.lastGameEnter;

    public DateTime PrevLastGameEnter => QuestBit.prevLastGameEnter;

    public double TimeTillNextCheck
    {
        get
        {
            var now = DateTimeModule.ServerNow;
            return (VisitGameTracker.VisitDay(now) + Constants.visit_game_refresh_time - now).TotalSeconds;
        }
    }

    public void GetVisitGameSignal(double diff, bool firstTime)
    {
        // A diff below 1 changes nothing, except on the first entry, which is recorded but raises
        // no signal.
        if (!firstTime && diff < 1)
            return;
        var now = DateTimeModule.ServerNow;
        var action = _profile.InitAction(UpdateActionType.SetGameEnter);
        _profile.AddData(action, "lastGameEnter", now);
        // Read before lastGameEnter is overwritten. Without an earlier visit both dates become the
        // present time.
        QuestBit.prevLastGameEnter = LastGameEnter == DateTime.MinValue ? now : LastGameEnter;
        QuestBit.lastGameEnter = now;
        if (!firstTime)
            RiseSignal(QuestType.VisitGameSequence, action, objects: null, 1);
        _profile.FinishAction(action);
    }
}
