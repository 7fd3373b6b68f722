using Tactorix.Battle.View;

namespace Tactorix.Ui.Effects.Lifetimes;

/// <summary>Gives an effect of the battle back to its pool, once for each use. Its kinds differ in when.</summary>
public abstract class SelfReturningEffect : SceneNode
{
    private bool _alive;
    private bool _lockOnce = true; // a new copy is parked once before its first use

    /// <summary>How often the effect has ended: tells whoever has kept it that it serves somebody else by now.</summary>
    public int Uses { get; private set; }

    /// <summary>Where there are no pools, the effect is destroyed.</summary>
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
