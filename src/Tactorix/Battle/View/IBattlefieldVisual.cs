using System.Numerics;
using Tactorix.Battle.Screens;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Units;
using Tactorix.Match;

namespace Tactorix.Battle.View;

/// <summary>Highlight colours of the board's cells.</summary>
public enum TilesHighlight
{
    Green = 0,
    GreenLight = 1,
    Yellow = 2,
    Synergy = 3,

    /// <summary>The unit cannot be placed there.</summary>
    RedLight = 4,
}

/// <summary>The view of a board. What has an empty body here needs no code where nothing is drawn.</summary>
public interface IBattlefieldVisual : ILockableVisual, IMonsterLockable
{
    /// <summary>Raised when the player's army has been placed on the board again.</summary>
    event Action OnReinit { add { } remove { } }

    /// <summary>True for the visible board, false for one that only computes fights.</summary>
    bool IsPersistentInstance { get; }

    /// <summary>Connects the board to a match, also after a reconnect.</summary>
    void Init(
        IFieldController fieldController, ITurnController turnController, IParticipantsContainer participants,
        IModeDataProvider modeDataProvider, IBattleShopController shopController)
    {
    }

    /// <summary>Shows the participant's army on the left half.</summary>
    void SetViewParticipant(IParticipantController participantController) { }

    /// <summary>Assigns an animator to the unit: the given one, or a new one.</summary>
    void PlaceUnit(IFieldUnit unit, IAnimationInfoProvider animationInfo, IUnitAnimator? animator);

    void PlaceToken(IFieldUnit tokenUnit) { }

    void RemoveUnit(IFieldUnit unit) { }

    /// <summary>Returns the cell at a world position, or the empty position outside the board.</summary>
    BattlePosition GetBattlePosition(Vector3 globalPosition);

    /// <summary>Returns the world position of a cell.</summary>
    Vector3 GetCellPosition(BattlePosition position, float? customCellWidth = null);

    /// <summary>Highlights exactly these cells in the colour.</summary>
    void SetTilesHighlight(IReadOnlyList<BattlePosition> positions, TilesHighlight tilesHighlight) { }

    /// <summary>The view of the hand, or null.</summary>
    IHandVisualController? GetHandController();

    void MatchEnded() { }

    /// <summary>Resets the result of the last battle.</summary>
    void OnBattleStarted() { }

    /// <summary>Removes all units from the board, animated.</summary>
    IPromise AnimateClearBattlefield();

    /// <summary>Plays the surviving units' attack on the loser's warlord.</summary>
    IPromise AnimateBattleEnded();

    IPromise AnimateWarlordDamaged(bool matchHasEnded);

    /// <summary>Plays the victory speech of the winner's warlord.</summary>
    IPromise AnimateSpeech();

    void AnimatePlayerWarlordBattleStart() { }

    /// <summary>Shows or hides the opponent's warlord. Resolves when that is done.</summary>
    IPromise UpdateOpponentWarlordVisual(bool active);

    /// <summary>Delay before the first turns, in seconds.</summary>
    float GetStartBattleDelay() => 0;

    void ShowReconnectFade(bool active) { }

    /// <summary>Prevents the player from dragging units.</summary>
    void SetUnitDragLocked(bool locked) { }

    /// <summary>Returns null if no warlord is shown on that side.</summary>
    IBattlefieldWarlord? GetBattlefieldWarlord(ArmySide armySide);
}
