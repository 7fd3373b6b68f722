using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.View.Units;
using Tactorix.Match;

namespace Tactorix.Battle.View.Board;

/// <summary>Turns what the player does with board and hand into moves. Each set-up of a board takes a new one.</summary>
public interface IBattleFieldBehaviour
{
    /// <summary>Begins to hear of touches.</summary>
    /// <param name="monstersDelegate">Answers the pictures on the board by their cells, a new map each time.</param>
    void Init(
        Func<Dictionary<BattlePosition, BattleUnitAnimator>> monstersDelegate, IFieldController fieldController, ITurnController turnController,
        IHandVisualController? handController, IParticipantsContainer participantsContainer, IModeDataProvider modeDataProvider,
        IBattlefieldVisual battlefieldVisual);

    /// <summary>Hears of nothing any more.</summary>
    void Unregister();

    void SetParticipant(IParticipantController participant);

    /// <summary>Nothing can be placed meanwhile.</summary>
    void SetLocked(bool value);

    /// <summary>No unit can be taken up meanwhile.</summary>
    bool LockDrag { get; set; }

    void DisableGlowAndHideMonsterInfo();
}
