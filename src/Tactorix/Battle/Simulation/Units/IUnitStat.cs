namespace Tactorix.Battle.Simulation.Units;

/// <summary>One stat of a unit: a base value, its modifiers and, for health and mana, a current value.</summary>
public interface IUnitStat
{
    StatType statType { get; }

    /// <summary>Whether the stat has a current value, as health and mana do.</summary>
    bool useCurrentValues { get; }

    /// <summary>Whether the current value is at its maximum; always true for stats without one.</summary>
    bool isFull { get; }

    float GetValue();

    float GetCurrentValue();

    void ChangeCurrentValue(float delta);

    /// <summary>Replaces the base value. The current value is not changed, even if it exceeds the new maximum.</summary>
    void UpdateBaseValue(float newValue);

    /// <summary>Appends a modifier. When it raises the maximum health or mana, the current value rises by the same amount.</summary>
    void Append(StatModifierCore modifier);

    void Remove(StatModifierCore modifier);

    /// <summary>Advances the modifiers' expire conditions.</summary>
    void UpdateTime(float deltaTime);

    IEventListener<StatChangeEvent, IStatChangeListener> GetEventListener();
}
