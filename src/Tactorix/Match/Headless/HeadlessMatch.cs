using Tactorix.Battle.Data.Modes;
using Tactorix.Match.Participants;

namespace Tactorix.Match.Headless;

/// <summary>
/// An offline match without any views, in a running engine with a frame host. Its owner acts for the local player; the match only
/// continues when the owner lets it.
/// </summary>
public sealed class HeadlessMatch
{
    private const float FrameTime = 0.25f;

    private readonly BattleController _battles = new(controller => new UnseenBattle(controller));
    private readonly Action<float> _step;

    /// <summary>Joins the match.</summary>
    /// <param name="step">Runs a frame of so many seconds. For owners with a clock of their own.</param>
    public HeadlessMatch(IMatchType type, ModeType mode, Action<float>? step = null)
    {
        _step = step ?? (seconds => Engine.Step(seconds));
        Locator.Register<IBattleController>(_battles);
        _battles.StartMatch(type, mode, ignoreLockIfNeeded: false).Done(match => Match = match);
        while (Match == null)
            _step(FrameTime);
        Match.OnMatchFinished += result => Result = result;
        Match.GetTurnController().OnPhaseStarted += ClearBoard;
    }

    public IMatch Match { get; private set; } = null!;

    public IPlayerParticipantController Player => Match.GetParticipants().GetLocalParticipantController()!;

    /// <summary>Null while the local player plays.</summary>
    public IMatchResult? Result { get; private set; }

    /// <summary>Plays to the end.</summary>
    /// <param name="prepare">Makes the local player's moves of one round.</param>
    public void Play(Action<IBattleShopController, IPlayerParticipantController> prepare)
    {
        while (WaitForPreparation())
        {
            prepare(Match.GetShop(), Player);
            FinishPreparation();
        }
    }

    /// <summary>Lets time pass until the players prepare. False when the match is over before.</summary>
    public bool WaitForPreparation()
    {
        while (Result == null && Match.GetTurnController().GetCurrentPhase().PhaseType != PhaseType.Prepare)
            _step(FrameTime);
        return Result == null;
    }

    /// <summary>Waits for the match side's response, and ends the preparation.</summary>
    public void FinishPreparation()
    {
        _step(FrameTime);
        UnseenArmy.Arrange(_battles, Player);
        ((ParticipantControllerBase)Player).SkipPhase_TEST();
    }

    public void Surrender()
    {
        _battles.LeaveMatch(isSurrender: true, releaseQuests: true);
        _step(FrameTime);
    }

    // A board on the screen would now show the player's army again, with all its health.
    private void ClearBoard(ITurnPhase phase)
    {
        if (phase.PhaseType == PhaseType.BattleEndGap)
            _battles.GetFieldController()!.ClearBattlefield();
    }
}
