/*
 * Passes the change events of one stat on to its listeners in the order they were added; a
 * listener added during a send is still reached by it.
 */
namespace Tactorix.Battle.Simulation.Units;

internal sealed class StatChangeListener(IUnitStat stat) : IEventListener<StatChangeEvent, IStatChangeListener>
{
    private readonly List<IStatChangeListener> _listeners = [];

    public void SendEvent(StatChangeEvent eventType)
    {
        for (var i = 0; i < _listeners.Count; i++)
            _listeners[i].OnStatChanged(stat);
    }

    public void AddListener(IStatChangeListener listener) => _listeners.Add(listener);

    public void RemoveListener(IStatChangeListener listener) => _listeners.Remove(listener);
}
