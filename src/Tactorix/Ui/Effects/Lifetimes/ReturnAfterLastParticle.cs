namespace Tactorix.Ui.Effects.Lifetimes;

/// <summary>
/// Returns an effect to its pool when its last particle is gone. The effect manager adds it to effects that neither loop nor
/// have another such component.
/// </summary>
public sealed class ReturnAfterLastParticle : SelfReturningEffect
{
    private ParticleSystem? _particles;

    protected override void OnCreated() => _particles = Get<ParticleSystem>();

    protected override void OnFrame()
    {
        if (_particles != null && !_particles.IsAlive())
            RemoveObject();
    }

    /// <summary>Does not return the effect: its unit may only be hidden for a moment.</summary>
    protected override void OnDisabled()
    {
    }
}
