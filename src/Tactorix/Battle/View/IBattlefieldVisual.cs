using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Units;
using Tactorix.Match;

namespace Tactorix.Battle.View;

/// <summary>Can be closed to the player's hand while something plays.</summary>
public interface ILockableVisual
{
    void SetLockedByAnimation(bool locked);
}

/// <summary>The picture of a board.</summary>
public interface IBattlefieldVisual : ILockableVisual
{
    /// <summary>True for the board on the screen, false for one on which fights are only computed.</summary>
    bool IsPersistentInstance { get; }

    /// <summary>Binds the picture to a match, also to one that was joined anew.</summary>
    void Init(
        IFieldController fieldController, ITurnController turnController, IParticipantsContainer participants, IModeDataProvider modeDataProvider,
        IBattleShopController shopController);

    /// <summary>Gives the unit its animator: the given one when there is one, else a new one.</summary>
    void PlaceUnit(IFieldUnit unit, IAnimationInfoProvider animationInfo, IUnitAnimator? animator);

    void PlaceToken(IFieldUnit tokenUnit);

    void RemoveUnit(IFieldUnit unit);

    /// <summary>The picture of the hand, or null.</summary>
    ILockableVisual? GetHandController();

    void AnimatePlayerWarlordBattleStart();

    /// <summary>Resolves when the opponent's warlord is shown.</summary>
    IPromise UpdateOpponentWarlordVisual(bool active);

    /// <summary>Seconds that the first turns wait.</summary>
    float GetStartBattleDelay();
}
