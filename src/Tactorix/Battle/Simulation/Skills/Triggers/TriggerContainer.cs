/*
 * Joins several triggers into one and passes on their firings if its own condition allows it.
 * Start subscribes to the inner triggers and starts them, Stop reverses both, and _isStarted keeps
 * a repeated Start from subscribing twice.
 */
namespace Tactorix.Battle.Simulation.Skills.Triggers;

/// <summary>Fires whenever one of several triggers does. Each has its own count.</summary>
internal sealed class TriggerContainer(IReadOnlyList<ISkillTrigger> internalTriggers) : ISkillTrigger
{
    private bool _isStarted;
    private ITriggerCondition? _condition;

    public event Action<ISkillParameters>? OnTrigger;

    public void Start()
    {
        if (_isStarted)
            return;
        _isStarted = true;
        foreach (var trigger in internalTriggers)
        {
            // Subscribed before Start, so that a trigger that fires while it is starting is heard.
            trigger.OnTrigger += OnInnerTrigger;
            trigger.Start();
        }
    }

    public void Stop()
    {
        if (!_isStarted)
            return;
        _isStarted = false;
        foreach (var trigger in internalTriggers)
        {
            trigger.Stop();
            trigger.OnTrigger -= OnInnerTrigger;
        }
    }

    /// <summary>
    /// Does nothing, because TriggerFabric sets the counts on the inner triggers before it wraps
    /// them.
    /// </summary>
    public void SetRequiredCount(int count, bool isPercentBased)
    {
    }

    public void SetCondition(ITriggerCondition? condition) => _condition = condition;

    private void OnInnerTrigger(ISkillParameters parameters)
    {
        if (_condition == null || _condition.CanTriggerNow(parameters))
            OnTrigger?.Invoke(parameters);
    }
}
