namespace Tactorix.Battle.Simulation.Skills.Triggers;

/// <summary>Lets synergy skills work on a board while the player arranges it. The synergy controller starts and stops it.</summary>
public sealed class SynergyPreview
{
    public event Action? Started;
    public event Action? Stopped;

    /// <summary>Call it when the skills of a new count listen.</summary>
    public void Start() => Started?.Invoke();

    /// <summary>Call it before synergies are counted anew, and when a fight begins.</summary>
    public void Stop() => Stopped?.Invoke();
}
