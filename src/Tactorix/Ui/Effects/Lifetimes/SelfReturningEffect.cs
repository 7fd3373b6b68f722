using Tactorix.Battle.View;

namespace Tactorix.Ui.Effects.Lifetimes;

/// <summary>Base of components that return a battle effect to its pool, once per use. Subclasses decide when.</summary>
public abstract class SelfReturningEffect : SceneNode
{
    private bool _alive;
    private bool _lockOnce = true; // a new copy is parked once before its first use

    /// <summary>Number of finished uses. If it has changed, the effect now belongs to another user.</summary>
    public int Uses { get; private set; }

    /// <summary>Returns the effect to its pool, or destroys it if there is no effect manager.</summary>
    public void RemoveObject()
    {
        if (!_alive)
            return;
        _alive = false;
        Uses++;
        if (Locator.GetService<IEffectManager>() is { } effects)
            effects.PushEffect(Owner);
        else
            Destroy(Owner);
    }

    protected override void OnEnabled() => _alive = true;

    protected override void OnDisabled()
    {
        if (!_lockOnce)
            RemoveObject();
        _lockOnce = false;
    }
}
