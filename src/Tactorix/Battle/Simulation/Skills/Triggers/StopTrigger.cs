namespace Tactorix.Battle.Simulation.Skills.Triggers;

/// <summary>
/// Ends the effects of one activation of a skill when its trigger fires. Without a trigger it ignores the actions
/// added to it, and the effects stay.
/// </summary>
public sealed class StopTrigger(ISkillTrigger? trigger)
{
    private Action? _cancelationTokens;

    public bool IsListening { get; private set; }

    public void StartListening()
    {
        if (IsListening)
            return;
        IsListening = true;
        if (trigger == null)
            return;
        trigger.OnTrigger += OnTrigger;
        trigger.Start();
    }

    public void StopListening()
    {
        if (!IsListening)
            return;
        IsListening = false;
        if (trigger == null)
            return;
        trigger.Stop();
        trigger.OnTrigger -= OnTrigger;
    }

    public void AddCancelationToken(Action? action)
    {
        if (trigger != null)
            _cancelationTokens += action;
    }

    /// <summary>Runs all actions now, in the order in which they were added.</summary>
    public void ReleaseCancelationStack()
    {
        var tokens = _cancelationTokens;
        _cancelationTokens = null;
        tokens?.Invoke();
    }

    private void OnTrigger(ISkillParameters parameters) => ReleaseCancelationStack();
}
