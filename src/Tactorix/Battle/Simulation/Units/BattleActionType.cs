namespace Tactorix.Battle.Simulation.Units;

/// <summary>The unit actions that take time.</summary>
public enum BattleActionType
{
    AttackPrepare = 0,
    AttackActivate = 1,
    AttackRecovery = 2,
    Move = 3,
    Jump = 4,
}
