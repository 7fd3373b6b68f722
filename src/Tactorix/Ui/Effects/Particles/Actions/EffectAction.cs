namespace Tactorix.Ui.Effects.Particles.Actions;

/// <summary>Remembers how a part of an effect was made, so that it can be changed by one number and put back.</summary>
public abstract class EffectAction<T>
{
    public abstract void Apply(T value);

    public abstract void Reset();
}

/// <summary>Changes a particle system; one that changes an item as a whole has none.</summary>
public abstract class ParticleSystemAction<T>(ParticleSystem? particleSystem) : EffectAction<T>
{
    protected ParticleSystem Particles => particleSystem!;
}

public abstract class TrailRendererAction<T>(TrailRenderer trailRenderer) : EffectAction<T>
{
    protected TrailRenderer Trail => trailRenderer;
}

/// <summary>Makes a part of a particle system larger or smaller.</summary>
public abstract class ParticleSystemScaleAction(ParticleSystem? system = null) : ParticleSystemAction<float>(system)
{
    public sealed override void Reset() => Apply(1);
}

/// <summary>Fades a part of a particle system.</summary>
public abstract class ParticleSystemAlphaAction(ParticleSystem system) : ParticleSystemAction<float>(system)
{
    public sealed override void Reset() => Apply(1);
}

public static class InitHelper
{
    /// <summary>No collection adds nothing.</summary>
    public static void AddRangeSafe<T>(this List<T> target, IEnumerable<T>? collection) => target.AddRange(collection ?? []);
}
