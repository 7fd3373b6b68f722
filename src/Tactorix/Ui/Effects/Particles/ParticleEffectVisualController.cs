using System.Collections;
using Tactorix.Ui.Framework;

namespace Tactorix.Ui.Effects.Particles;

/// <summary>Shows a particle effect for a given time.</summary>
public sealed class ParticleEffectVisualController : SceneNodeExt
{
    private const float Check = 1;

    private SceneItem effect = null!; // from the blueprint

    private DateTime _disableEffectTime;
    private Routine? _checking;

    /// <summary>Restarts the effect. It is hidden at the first full second after its time.</summary>
    /// <param name="lifeTime">In seconds of the device's clock.</param>
    public void Show(float lifeTime)
    {
        _disableEffectTime = DateTimeModule.now.AddSeconds(lifeTime);
        effect.SetActive(false);
        effect.SetActive(true);
        _checking?.Stop();
        if (Owner.ActiveInHierarchy)
            _checking = RunRoutine(Watch());
    }

    public void DisableEffect() => effect.SetActive(false);

    private IEnumerator Watch()
    {
        do
            yield return Wait.Seconds(Check);
        while (DateTimeModule.now <= _disableEffectTime);
        DisableEffect();
    }
}
