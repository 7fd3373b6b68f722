namespace Tactorix.Ui.Effects.Particles;

/// <summary>Begins an effect anew whenever it is switched on, also the layers that wouldn't by themselves.</summary>
public sealed class EffectBugFixer : SceneNode
{
    protected override void OnEnabled()
    {
        var particles = Get<ParticleSystem>()!;
        particles.Stop();
        particles.Play();
    }
}
