namespace Tactorix.Battle.Simulation.Units;

/// <summary>Details of one hit: outcome, damage type and damage.</summary>
public sealed record DamageExtraParameters(HitResult hitResult, DamageType type, float value);
