namespace Tactorix.Ui.Effects.Particles;

/// <summary>Restarts an effect with all its layers whenever it is enabled.</summary>
/// <remarks>Not used yet. For blueprints of effects that are switched on again and again.</remarks>
public sealed class EffectBugFixer : SceneNode
{
    protected override void OnEnabled()
    {
        var particles = Get<ParticleSystem>()!;
        particles.Stop();
        particles.Play();
    }
}
