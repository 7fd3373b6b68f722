namespace Tactorix.Battle.Simulation.Skills.Triggers;

/// <summary>Events that start and stop the preview of synergy skills while the player arranges the board.</summary>
public sealed class SynergyPreview
{
    public event Action? Started;
    public event Action? Stopped;

    /// <summary>Called after a recount, when the new skills are listening.</summary>
    public void Start() => Started?.Invoke();

    /// <summary>Called before a recount and when a fight begins.</summary>
    public void Stop() => Stopped?.Invoke();
}
