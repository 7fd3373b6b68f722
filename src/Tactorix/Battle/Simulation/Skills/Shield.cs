/*
 * Absorbs damage until its value is used up and reports its end through a promise: resolved when
 * damage breaks the shield, rejected when it is disposed earlier. The state of that promise is
 * also the only mark that the shield is over.
 */
using Tactorix.Battle.Simulation.Units;

namespace Tactorix.Battle.Simulation.Skills;

public sealed class Shield(float value) : IShield
{
    private readonly Deferred _shieldDeferred = new();
    private IShieldAnimator? _animator;

    public ShieldType type => ShieldType.DamageShield;

    public float currentValue { get; private set; } = value;

    public float maxValue { get; private set; } = value;

    private bool IsOver => _shieldDeferred.State != BaseDeferred.Status.Pending;

    public bool CanStack(IShield other) => other.type == ShieldType.DamageShield;

    public void Add(IShield shield)
    {
        maxValue += shield.maxValue;
        currentValue += shield.currentValue;
    }

    public IPromise GetPromise() => _shieldDeferred;

    public void Dispose()
    {
        if (!IsOver)
            _shieldDeferred.Reject();
    }

    public float PerformShield(float damage, DamageType type)
    {
        if (IsOver)
            return damage;
        // A hit equal to what is left also ends the shield. With 100 left, 30 damage leaves 70 and
        // returns 0; then 90 damage ends it and returns 20.
        if (damage < currentValue)
        {
            currentValue -= damage;
            return 0;
        }
        var rest = damage - currentValue;
        currentValue = 0;
        _shieldDeferred.Resolve();
        return rest;
    }

    public void AttachAnimator(IShieldAnimator animator)
    {
        if (_animator != null)
            return; // another shield was added to this one
        _animator = animator;
        animator.Attach();
        // Runs on either outcome, so the animator goes when the shield does.
        _shieldDeferred.Always(animator.Dispose);
    }
}
