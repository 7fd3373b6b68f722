/*
 * Wraps another provider and passes its names through unchanged, but divides each timing by the
 * timescale, which it reads anew on every call: at timescale 2, a timing of 1 becomes 0.5.
 */
using Tactorix.Battle.Simulation.Board;

namespace Tactorix.Battle.Simulation.Units;

/// <summary>Divides the duration of a unit's actions by the fight's timescale.</summary>
public sealed class ScaledAnimationInfoProvider(IAnimationInfoProvider info, IBattleTimescaleProvider timescale) : IAnimationInfoProvider
{
    public string GetAnimationName() => info.GetAnimationName();

    public float GetTimingByActionType(BattleActionType action) => info.GetTimingByActionType(action) / timescale.GetCustomTimescale();

    public string GetProjectileName() => info.GetProjectileName();

    public string GetHitEffect() => info.GetHitEffect();

    public string GetPortraitSprite() => info.GetPortraitSprite();
}
