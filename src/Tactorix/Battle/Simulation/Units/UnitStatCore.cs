/*
 * Keeps a base value, the cached result of running the modifiers over it in order, and a current
 * value such as the health left. Each change to the base or the modifiers refreshes the cache
 * before the listeners are told. Append, Remove and ChangeCurrentValue keep the current value
 * between 0 and the cached result.
 */
namespace Tactorix.Battle.Simulation.Units;

/// <summary>A stat of a unit. Mana starts empty, all else full.</summary>
public sealed class UnitStatCore(StatType stat, float value, bool useCurrent) : IUnitStat
{
    private const float FullTolerance = 0.001f;

    private List<StatModifierCore>? _modifiers; // in the order of their addition, which affects the result
    private StatChangeListener? _eventListener;
    private float _baseValue = value;
    private float _value = value; // cached, because every step of the fight reads it
    private float _currentValue = stat == StatType.Mana ? 0 : value;

    public StatType statType { get; } = stat;

    public bool useCurrentValues { get; } = useCurrent;

    public bool isFull => !useCurrentValues || MathF.Abs(_currentValue - _value) < FullTolerance;

    public float GetValue() => _value;

    public float GetCurrentValue() => useCurrentValues ? _currentValue : _value;

    public void ChangeCurrentValue(float delta)
    {
        if (!useCurrentValues)
            return;
        _currentValue = Clamp(_currentValue + delta);
        Notify();
    }

    public void UpdateBaseValue(float newValue)
    {
        _baseValue = newValue;
        _value = Compute();
        Notify();
    }

    /// <summary>Resets the stat to its initial state with another base value.</summary>
    public void Restart(float newValue)
    {
        _modifiers?.Clear();
        _baseValue = _value = newValue;
        _currentValue = statType == StatType.Mana ? 0 : newValue;
        Notify();
    }

    public void Append(StatModifierCore modifier)
    {
        var before = _value;
        (_modifiers ??= []).Add(modifier);
        // The newest modifier runs last, so applying it to the cached value is enough.
        _value = modifier.Modify(_value);
        // A rise also lifts the current value, a fall only caps it: from 50 of 100, +20 gives 70
        // of 120, but -60 gives 40 of 40.
        if (_value > before)
            _currentValue += _value - before;
        _currentValue = Clamp(_currentValue);
        Notify();
    }

    public void Remove(StatModifierCore modifier)
    {
        if (_modifiers == null || !_modifiers.Remove(modifier))
            return;
        // Later modifiers build on the removed one, so the chain runs again: 100 with +20 and then
        // +50 % is 180, without the +20 it is 150.
        _value = Compute();
        _currentValue = Clamp(_currentValue);
        Notify();
    }

    public void UpdateTime(float deltaTime)
    {
        // Runs backwards because an expiring modifier removes itself from the list, which shifts
        // only the entries after it.
        for (var i = (_modifiers?.Count ?? 0) - 1; i >= 0; i--)
        {
            if (i < _modifiers!.Count) // one expiry may cause others
                _modifiers[i].UpdateTime(deltaTime);
        }
    }

    public IEventListener<StatChangeEvent, IStatChangeListener> GetEventListener() => _eventListener ??= new(this);

    private float Compute()
    {
        var result = _baseValue;
        if (_modifiers == null)
            return result;
        foreach (var modifier in _modifiers)
            result = modifier.Modify(result);
        return result;
    }

    /// <summary>
    /// A negative value gives 0 here, where Math.Clamp would throw because its maximum is below its
    /// minimum.
    /// </summary>
    private float Clamp(float amount) => amount >= _value ? MathF.Max(0, _value) : MathF.Max(0, amount);

    private void Notify() => _eventListener?.SendEvent(StatChangeEvent.StatChanged);
}
