namespace Tactorix.Ui.Effects.Particles.Actions;

/// <summary>Captures authored values of an effect, changes them by one number, and restores them.</summary>
public abstract class EffectAction<T>
{
    public abstract void Apply(T value);

    public abstract void Reset();
}

/// <summary>An action on a particle system, which is null for actions on a whole item.</summary>
public abstract class ParticleSystemAction<T>(ParticleSystem? particleSystem) : EffectAction<T>
{
    protected ParticleSystem Particles => particleSystem!;
}

public abstract class TrailRendererAction<T>(TrailRenderer trailRenderer) : EffectAction<T>
{
    protected TrailRenderer Trail => trailRenderer;
}

/// <summary>Scales values of a particle system.</summary>
public abstract class ParticleSystemScaleAction(ParticleSystem? system = null) : ParticleSystemAction<float>(system)
{
    public sealed override void Reset() => Apply(1);
}

/// <summary>Changes alpha values of a particle system.</summary>
public abstract class ParticleSystemAlphaAction(ParticleSystem system) : ParticleSystemAction<float>(system)
{
    public sealed override void Reset() => Apply(1);
}

public static class InitHelper
{
    /// <summary>Adds nothing if the collection is null.</summary>
    public static void AddRangeSafe<T>(this List<T> target, IEnumerable<T>? collection) => target.AddRange(collection ?? []);
}
