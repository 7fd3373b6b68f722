namespace Tactorix.Battle.Simulation.Units;

public enum StatChangeEvent
{
    StatChanged = 0,
}

/// <summary>Notified of every change of a stat; used by health bars and unit windows.</summary>
public interface IStatChangeListener
{
    void OnStatChanged(IUnitStat stat);
}

/// <summary>Notifies listeners in the order in which they were added.</summary>
public interface IEventListener<in TEvent, in TListener>
{
    void SendEvent(TEvent eventType);

    void AddListener(TListener listener);

    void RemoveListener(TListener listener);
}
