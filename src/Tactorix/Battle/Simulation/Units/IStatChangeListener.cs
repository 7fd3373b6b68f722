namespace Tactorix.Battle.Simulation.Units;

public enum StatChangeEvent
{
    StatChanged = 0,
}

/// <summary>Hears of every change of a stat; health bars and unit windows listen this way.</summary>
public interface IStatChangeListener
{
    void OnStatChanged(IUnitStat stat);
}

/// <summary>Tells listeners of events, in the order in which they came.</summary>
public interface IEventListener<in TEvent, in TListener>
{
    void SendEvent(TEvent eventType);

    void AddListener(TListener listener);

    void RemoveListener(TListener listener);
}
