using System.Collections;
using Tactorix.Battle.View;

namespace Tactorix.Ui.Effects.Particles;

/// <summary>Gives an effect of the battle back when its particles are gone, when it has lasted too long, or when it is switched off.</summary>
public sealed class AutoDestructParticleEffect : SceneNode
{
    private const float Interval = 0.2f;

    // Blueprints fill these by their names.
    [Data] private bool OnlyDeactivate;
    [Data] private float maxAliveTime = 5;

    private bool _lockOnce = true; // a new copy is parked once before its first use
    private bool _alive;

    /// <summary>Acts once for each use.</summary>
    public void RemoveObject()
    {
        if (!_alive)
            return;
        _alive = false;
        if (Locator.GetService<IEffectManager>() is { } effects)
            effects.PushEffect(Owner);
        else
            Destroy(Owner);
    }

    protected override void OnEnabled()
    {
        _alive = true;
        RunRoutine(Watch(Get<ParticleSystem>()!));
    }

    protected override void OnDisabled()
    {
        if (!_lockOnce)
            RemoveObject();
        _lockOnce = false;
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
