using System.Collections;

namespace Tactorix.Ui.Effects.Lifetimes;

/// <summary>Returns an effect to its pool when its particles are gone, after a maximum time, or when it is disabled.</summary>
/// <remarks>Not used yet. For blueprints of battle effects that their user doesn't return, such as the ends of trails.</remarks>
public sealed class AutoDestructParticleEffect : SelfReturningEffect
{
    private const float Interval = 0.2f;

    // Blueprints fill these by their names.
    [Data] private bool OnlyDeactivate;
    [Data] private float maxAliveTime = 5;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        RunRoutine(Watch(Get<ParticleSystem>()!));
    }

    private IEnumerator Watch(ParticleSystem particles)
    {
        var timer = maxAliveTime;
        do
        {
            yield return Wait.Seconds(Interval);
            timer -= Interval;
        }
        while (timer > 0 && particles.IsAlive());
        if (OnlyDeactivate)
            Owner.SetActive(false);
        else
            RemoveObject();
    }
}
