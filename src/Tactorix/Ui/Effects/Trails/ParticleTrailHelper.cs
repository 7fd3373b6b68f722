namespace Tactorix.Ui.Effects.Trails;

/// <summary>Keeps the trails of particles off for a frame when a used effect is switched on: they would draw a streak from its last place.</summary>
public sealed class ParticleTrailHelper : SceneNode
{
    private readonly List<ParticleSystem> particleSystems = []; // all on the item and below it, unless the blueprint names some
    private bool[]? trailModuleEnabled;

    /// <summary>Notes, once, which of them have trails.</summary>
    public void InitData()
    {
        if (trailModuleEnabled != null)
            return;
        if (particleSystems.Count == 0)
            GetAllInChildren(particleSystems, inactive: true);
        trailModuleEnabled = [.. particleSystems.Select(system => system != null && system.trails.Enabled)];
    }

    /// <param name="value">On gives trails only to those that had them.</param>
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
