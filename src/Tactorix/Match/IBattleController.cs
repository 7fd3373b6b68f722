using Tactorix.Battle.Data.Modes;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.View;

namespace Tactorix.Match;

/// <summary>Owns the match that the player is in, and its board.</summary>
public interface IBattleController
{
    IBattleVisualController GetBattleVisualController();

    /// <summary>Stays after a match until the next one.</summary>
    IFieldController? GetFieldController();

    /// <summary>Starts a match of the newest open mode of that type. It shows nothing yet.</summary>
    IPromise<IMatch> StartMatch(IMatchType type, ModeType modeType, bool ignoreLockIfNeeded);

    IPromise<IMatch> StartMatch(IMatchType type, int modeId, bool ignoreLockIfNeeded);

    /// <summary>Joins the match again after a lost connection.</summary>
    IPromise TryRestoreMatch();

    /// <summary>Continues with a view that was kept when the connection was lost.</summary>
    IPromise RestoreBattleController(IBattleVisualController visualController);

    IMatch? GetCurrentMatch();

    IPromise LeaveMatch(bool isSurrender, bool releaseQuests);

    bool IsInMatch();

    /// <summary>Drops the match after a fault.</summary>
    void DisposeOnError();

    IMightBoostHandler GetBoostHandler();

    /// <summary>The last battle that has counted for quests. After a reconnect it is computed again, but must not count twice.</summary>
    string LastCountedBattle { get; set; }
}
