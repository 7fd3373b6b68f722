using Tactorix.Battle.Simulation.Board;

namespace Tactorix.Battle.Simulation.Units;

/// <summary>Keeps a unit's actions in step with the speed of the fight.</summary>
public sealed class ScaledAnimationInfoProvider(IAnimationInfoProvider info, IBattleTimescaleProvider timescale) : IAnimationInfoProvider
{
    public string GetAnimationName() => info.GetAnimationName();

    public float GetTimingByActionType(BattleActionType action) => info.GetTimingByActionType(action) / timescale.GetCustomTimescale();

    public string GetProjectileName() => info.GetProjectileName();

    public string GetHitEffect() => info.GetHitEffect();

    public string GetPortraitSprite() => info.GetPortraitSprite();
}
