namespace Tactorix.Config.Monsters;

/// <summary>What all monsters of one class have in common.</summary>
/// <param name="critChance">In percent: 25 for a quarter of all blows.</param>
public sealed record MonsterClassPattern(float critChance, float critMultiplier);
