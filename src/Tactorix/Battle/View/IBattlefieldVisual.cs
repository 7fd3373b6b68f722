using System.Numerics;
using Tactorix.Battle.Screens;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Units;
using Tactorix.Match;

namespace Tactorix.Battle.View;

/// <summary>The colours in which cells of the board light up.</summary>
public enum TilesHighlight
{
    Green = 0,
    GreenLight = 1,
    Yellow = 2,
    Synergy = 3,

    /// <summary>Nothing can be put there.</summary>
    RedLight = 4,
}

/// <summary>The picture of a board.</summary>
public interface IBattlefieldVisual : ILockableVisual, IMonsterLockable
{
    /// <summary>The player's army has been put on the board again.</summary>
    event Action OnReinit;

    /// <summary>True for the board on the screen, false for one on which fights are only computed.</summary>
    bool IsPersistentInstance { get; }

    /// <summary>Binds the picture to a match, also to one that was joined anew.</summary>
    void Init(
        IFieldController fieldController, ITurnController turnController, IParticipantsContainer participants, IModeDataProvider modeDataProvider,
        IBattleShopController shopController);

    /// <summary>Shows this participant's army on the left half.</summary>
    void SetViewParticipant(IParticipantController participantController);

    /// <summary>Gives the unit its animator: the given one when there is one, else a new one.</summary>
    void PlaceUnit(IFieldUnit unit, IAnimationInfoProvider animationInfo, IUnitAnimator? animator);

    void PlaceToken(IFieldUnit tokenUnit);

    void RemoveUnit(IFieldUnit unit);

    /// <summary>The cell at a point of the world, or the empty position beside the board.</summary>
    BattlePosition GetBattlePosition(Vector3 globalPosition);

    /// <summary>Where a cell lies in the world.</summary>
    Vector3 GetCellPosition(BattlePosition position, float? customCellWidth = null);

    /// <summary>Lights up just these cells in the colour.</summary>
    void SetTilesHighlight(IReadOnlyList<BattlePosition> positions, TilesHighlight tilesHighlight);

    /// <summary>The picture of the hand, or null.</summary>
    IHandVisualController? GetHandController();

    void MatchEnded();

    /// <summary>Forgets how the last battle ended.</summary>
    void OnBattleStarted();

    /// <summary>Lets all units leave the board.</summary>
    IPromise AnimateClearBattlefield();

    /// <summary>Lets the surviving units strike at the loser's warlord.</summary>
    IPromise AnimateBattleEnded();

    IPromise AnimateWarlordDamaged(bool matchHasEnded);

    /// <summary>Lets the winner's warlord speak.</summary>
    IPromise AnimateSpeech();

    void AnimatePlayerWarlordBattleStart();

    /// <summary>Resolves when the opponent's warlord is shown.</summary>
    IPromise UpdateOpponentWarlordVisual(bool active);

    /// <summary>Seconds that the first turns wait.</summary>
    float GetStartBattleDelay();

    void ShowReconnectFade(bool active);

    /// <summary>Keeps the player from dragging units.</summary>
    void SetUnitDragLocked(bool locked);

    /// <summary>Null when nobody is shown there.</summary>
    IBattlefieldWarlord? GetBattlefieldWarlord(ArmySide armySide);
}
