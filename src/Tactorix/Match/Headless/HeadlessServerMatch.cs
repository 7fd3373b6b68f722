using Tactorix.Battle.Data.Modes;
using Tactorix.Match.Transport.Online;

namespace Tactorix.Match.Headless;

/// <summary>
/// A match on a game server without any views, in a running engine with a frame host. The server sets its pace, so the owner
/// must let time pass. After a lost connection, it continues when the match is joined again.
/// </summary>
/// <param name="prepare">Makes the player's moves of one round.</param>
public sealed class HeadlessServerMatch(Action<IBattleShopController, IPlayerParticipantController> prepare)
{
    private readonly BattleController _battles = new(controller => new UnseenBattle(controller));
    private IMatch? _match;
    private bool _isPreparing;

    /// <summary>Null while the player plays.</summary>
    public IMatchResult? Result { get; private set; }

    /// <param name="runningMatchId">A match that runs already; empty to find a new one.</param>
    public IPromise<IMatch> Enter(ModeType mode, string runningMatchId = "")
    {
        Locator.Register<IBattleController>(_battles);
        return _battles.StartMatch(new OnlineMatchType(runningMatchId), mode, ignoreLockIfNeeded: true);
    }

    /// <summary>Has the player's moves made once more, if the round is still being prepared.</summary>
    public void PrepareAgain() => _isPreparing = _match!.GetTurnController().GetCurrentPhase().PhaseType == PhaseType.Prepare;

    /// <summary>Does what is due after a frame. The owner, who runs the frames, calls it after each.</summary>
    public void Act()
    {
        if (_battles.GetCurrentMatch() is { } match && match != _match)
            Follow(match);
        if (!_isPreparing)
            return;
        _isPreparing = false;
        prepare(_match!.GetShop(), Player);
    }

    private IPlayerParticipantController Player => _match!.GetParticipants().GetLocalParticipantController()!;

    private void Follow(IMatch match)
    {
        _match = match;
        _isPreparing = match.GetTurnController().GetCurrentPhase().PhaseType == PhaseType.Prepare;
        match.OnMatchFinished += result => Result = result;
        match.GetTurnController().OnPhaseStarted += OnPhaseStarted;
        Player.SetReadyToStartMatch();
    }

    private void OnPhaseStarted(ITurnPhase phase)
    {
        _isPreparing = phase.PhaseType == PhaseType.Prepare; // after all listeners have run
        if (phase.PhaseType == PhaseType.BattleStartGap)
            UnseenArmy.Arrange(_battles, Player);
        else if (phase.PhaseType == PhaseType.BattleEndGap)
            _battles.GetFieldController()!.ClearBattlefield();
    }
}
