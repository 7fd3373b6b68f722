namespace Tactorix.Battle.Simulation.Units;

/// <summary>One stat of a unit: a base value, the modifiers on top of it and, for health and mana, the amount at hand.</summary>
public interface IUnitStat : IStatChainElement
{
    StatType statType { get; }

    bool useCurrentValues { get; }

    bool isFull { get; }

    float GetCurrentValue();

    void ChangeCurrentValue(float delta);

    IEventListener<StatChangeEvent, IStatChangeListener> GetEventListener();

    /// <summary>Brings the current value back between 0 and the stat's value.</summary>
    void UpdateCurrentValue();

    void UpdateBaseValue(float newValue);
}
