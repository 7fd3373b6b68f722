using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Units;
using Tactorix.Battle.View;
using Tactorix.Match;

namespace Tactorix.Battle.Simulation.Headless;

/// <summary>A board that nobody watches.</summary>
public sealed class BattlefieldVisualForLauncher(ITimeProvider timeProvider) : IBattlefieldVisual
{
    private static readonly IPromise Resolved = new Deferred().Resolve();

    public bool IsPersistentInstance => false;

    public void Init(
        IFieldController fieldController, ITurnController turnController, IParticipantsContainer participants, IModeDataProvider modeDataProvider,
        IBattleShopController shopController)
    {
    }

    public void PlaceUnit(IFieldUnit unit, IAnimationInfoProvider animationInfo, IUnitAnimator? animator)
    {
        if (unit is not BattleUnit battleUnit)
            return;
        var core = new UnitAnimatorCore();
        core.Init(unit, animationInfo, timeProvider, this, null, 0);
        battleUnit.AttachAnimator(core);
    }

    public void PlaceToken(IFieldUnit tokenUnit)
    {
    }

    public void RemoveUnit(IFieldUnit unit)
    {
    }

    public ILockableVisual? GetHandController() => null;

    public void SetLockedByAnimation(bool locked)
    {
    }

    public void AnimatePlayerWarlordBattleStart()
    {
    }

    public IPromise UpdateOpponentWarlordVisual(bool active) => Resolved;

    public float GetStartBattleDelay() => 0;
}
