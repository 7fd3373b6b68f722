using Tactorix.Battle.Simulation.Board;

namespace Tactorix.Battle.Simulation.Units;

/// <summary>Whom a unit attacks and from which cell, and where the target stood when that was decided.</summary>
internal readonly record struct AttackTargetDecision(IFieldUnit targetUnit, BattlePosition attackPosition, BattlePosition targetPosition);
