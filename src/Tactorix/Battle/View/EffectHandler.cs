using Tactorix.Ui.Effects.Lifetimes;

namespace Tactorix.Battle.View;

/// <summary>
/// Handle of an effect that stays on a unit for a while, such as an aura. Disposing it returns the effect to its pool, unless the effect
/// has ended by itself.
/// </summary>
public sealed class EffectHandler(SceneItem effect)
{
    private readonly int _use = UseOf(effect);
    private bool _alreadyDisposed;

    public void DisposeActiveEffect()
    {
        if (_alreadyDisposed || effect == null)
            return;
        _alreadyDisposed = true;
        if (_use == UseOf(effect)) // otherwise another user has it by now
            Locator.GetService<IEffectManager>()?.PushEffect(effect);
    }

    private static int UseOf(SceneItem effect) => effect.Get<SelfReturningEffect>() is { } end ? end.Uses : 0;
}
