namespace Tactorix.Battle.Simulation.Units;

/// <summary>What is known of one blow: how it came out, its kind and its damage.</summary>
public sealed record DamageExtraParameters(HitResult hitResult, DamageType type, float value);
