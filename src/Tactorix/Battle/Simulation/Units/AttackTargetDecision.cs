using Tactorix.Battle.Simulation.Board;

namespace Tactorix.Battle.Simulation.Units;

/// <summary>The target of a unit, the cell to attack from, and the target's cell at the time of the decision.</summary>
internal readonly record struct AttackTargetDecision(IFieldUnit targetUnit, BattlePosition attackPosition, BattlePosition targetPosition);
