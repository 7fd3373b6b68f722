namespace Tactorix.Ui.Effects.Trails;

/// <summary>
/// Disables particle trails for one frame when a pooled effect is enabled. They would draw a streak from its last position.
/// </summary>
/// <remarks>Not used yet. For blueprints of pooled particles with trails.</remarks>
public sealed class ParticleTrailHelper : SceneNode
{
    private readonly List<ParticleSystem> particleSystems = []; // by default all on the item and below
    private bool[]? trailModuleEnabled;

    /// <summary>Stores which systems have trails. Only the first call has an effect.</summary>
    public void InitData()
    {
        if (trailModuleEnabled != null)
            return;
        if (particleSystems.Count == 0)
            GetAllInChildren(particleSystems, inactive: true);
        trailModuleEnabled = [.. particleSystems.Select(system => system != null && system.trails.Enabled)];
    }

    /// <param name="value">True enables trails only for systems that had them.</param>
    public void SetTrailsActive(bool value)
    {
        InitData();
        for (var i = 0; i < particleSystems.Count; i++)
        {
            if (particleSystems[i] != null)
                particleSystems[i].trails.Enabled = value && trailModuleEnabled![i];
        }
    }

    protected override void OnEnabled()
    {
        SetTrailsActive(false);
        Initializer.WaitForFramesCount(1, () => SetTrailsActive(true));
    }
}
