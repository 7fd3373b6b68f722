using Tactorix.Battle.Simulation.Units;

namespace Tactorix.Battle.Simulation.Skills;

public enum ShieldType
{
    DamageShield = 0,
}

/// <summary>Absorbs damage before the unit's health.</summary>
public interface IShield
{
    ShieldType type { get; }

    float currentValue { get; }

    float maxValue { get; }

    bool CanStack(IShield other);

    /// <summary>Adds the other shield's points to this one.</summary>
    void Add(IShield shield);

    /// <summary>Resolves when a hit breaks the shield; rejected when it is removed before that.</summary>
    IPromise GetPromise();

    void Dispose();

    /// <summary>Absorbs a hit and returns the remaining damage.</summary>
    float PerformShield(float damage, DamageType type);

    /// <summary>Attaches the animator until the shield ends. Only the first one is used.</summary>
    void AttachAnimator(IShieldAnimator animator);
}

/// <summary>The visual effect of a shield.</summary>
public interface IShieldAnimator
{
    void Attach();

    void Dispose();
}
