namespace Tactorix.Battle.View.Effects;

/// <summary>Gives an effect back when its last particle is gone.</summary>
public sealed class EffectEnd : SceneNode
{
    private CachedService<IEffectManager> _effects;
    private ParticleSystem? _particles;

    /// <summary>How often the effect has ended.</summary>
    public int Uses { get; private set; }

    protected override void OnCreated() => _particles = Get<ParticleSystem>();

    protected override void OnFrame()
    {
        if (_particles == null || _particles.IsAlive())
            return;
        Uses++;
        if (_effects.Value is { } effects)
            effects.PushEffect(Owner);
        else
            Destroy(Owner);
    }
}
