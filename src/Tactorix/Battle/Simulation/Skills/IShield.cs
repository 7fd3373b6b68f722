using Tactorix.Battle.Simulation.Units;

namespace Tactorix.Battle.Simulation.Skills;

public enum ShieldType
{
    DamageShield = 0,
}

/// <summary>Points that are spent before a unit's health.</summary>
public interface IShield
{
    ShieldType type { get; }

    float currentValue { get; }

    float maxValue { get; }

    bool CanStack(IShield other);

    /// <summary>Adds the other shield's points to this one.</summary>
    void Add(IShield shield);

    /// <summary>Resolves when a hit breaks the shield; rejected when it is taken away before.</summary>
    IPromise GetPromise();

    void Dispose();

    /// <summary>Takes a hit and answers the damage that gets through.</summary>
    float PerformShield(float damage, DamageType type);

    /// <summary>Shows the shield until it ends. Only the first animator counts.</summary>
    void AttachAnimator(IShieldAnimator animator);
}

/// <summary>The picture of a shield.</summary>
public interface IShieldAnimator
{
    void Attach();

    void Dispose();
}
