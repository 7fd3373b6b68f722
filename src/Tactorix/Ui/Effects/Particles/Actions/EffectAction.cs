namespace Tactorix.Ui.Effects.Particles.Actions;

/// <summary>Remembers how a part of an effect was made, so that it can be changed by one number and put back.</summary>
public abstract class EffectAction<T>
{
    public abstract void Apply(T value);

    public abstract void Reset();
}

/// <summary>Multiplies what it remembers.</summary>
public abstract class FactorAction : EffectAction<float>
{
    public sealed override void Reset() => Apply(1);
}

/// <summary>Makes a part of a particle system larger or smaller.</summary>
public abstract class ParticleSystemScaleAction : FactorAction;

/// <summary>Fades a part of a particle system.</summary>
public abstract class ParticleSystemAlphaAction : FactorAction;
