namespace Tactorix.Battle.Simulation.Units;

/// <summary>One stat of a unit: a base value, the modifiers on top of it and, for health and mana, the amount at hand.</summary>
public interface IUnitStat
{
    StatType statType { get; }

    /// <summary>Whether the stat has an amount at hand below its value, as health and mana do.</summary>
    bool useCurrentValues { get; }

    /// <summary>Whether that amount is all there can be; always so for the other stats.</summary>
    bool isFull { get; }

    float GetValue();

    float GetCurrentValue();

    void ChangeCurrentValue(float delta);

    /// <summary>Replaces the value that the modifiers start from. The amount at hand stays, even above the new value.</summary>
    void UpdateBaseValue(float newValue);

    /// <summary>Adds a modifier behind those that are there. A raised health or mana fills by what it gained.</summary>
    void Append(StatModifierCore modifier);

    void Remove(StatModifierCore modifier);

    /// <summary>Lets time pass for the modifiers.</summary>
    void UpdateTime(float deltaTime);

    IEventListener<StatChangeEvent, IStatChangeListener> GetEventListener();
}
