namespace Tactorix.Battle.Simulation.Units;

/// <summary>How a monster looks in a fight and how long its actions take.</summary>
public interface IAnimationInfoProvider
{
    string GetAnimationName();

    /// <summary>Seconds of battle time that the action takes.</summary>
    float GetTimingByActionType(BattleActionType action);

    string GetProjectileName();

    string GetHitEffect();

    string GetPortraitSprite();
}
