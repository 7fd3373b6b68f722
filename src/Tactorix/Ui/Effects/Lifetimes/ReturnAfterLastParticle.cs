namespace Tactorix.Ui.Effects.Lifetimes;

/// <summary>Gives an effect back as soon as its last particle is gone. One that doesn't loop gets this, unless it says otherwise.</summary>
public sealed class ReturnAfterLastParticle : SelfReturningEffect
{
    private ParticleSystem? _particles;

    protected override void OnCreated() => _particles = Get<ParticleSystem>();

    protected override void OnFrame()
    {
        if (_particles != null && !_particles.IsAlive())
            RemoveObject();
    }

    /// <summary>It stays its user's, who may only be hidden for a moment.</summary>
    protected override void OnDisabled()
    {
    }
}
