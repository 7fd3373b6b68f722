using Tactorix.Battle.View;
using Tactorix.Ui.Framework;

namespace Tactorix.Ui.Effects.Pools;

/// <summary>Destroys its item after a time, and at once when it is switched off: for effects that belong to no pool.</summary>
public sealed class AutoDestroyObject : SceneNodeExt
{
    private float curLifeTime;

    /// <summary>Seconds.</summary>
    public float LifeTime { get; set; }

    protected override void OnFrame()
    {
        curLifeTime += Time.Delta;
        if (LifeTime <= curLifeTime)
            Destroy(Owner);
    }

    protected override void OnDisabled() => Destroy(Owner);
}

/// <summary>Gives an effect of the battle back after a time, or when it is switched off before.</summary>
public sealed class SM_destroyThisTimed : SceneNode
{
    private float timer = 1;
    private bool _alive;
    private bool _lockOnce = true; // a new copy is parked once before its first use

    /// <summary>Seconds.</summary>
    public float destroyTime { get; set; } = 5;

    protected override void OnEnabled() => (_alive, timer) = (true, destroyTime);

    protected override void OnFrame()
    {
        timer -= Time.Delta;
        if (timer <= 0)
            Remove();
    }

    protected override void OnDisabled()
    {
        if (!_lockOnce && timer > 0)
            Remove();
        _lockOnce = false;
    }

    private void Remove()
    {
        if (!_alive)
            return;
        _alive = false;
        if (Locator.GetService<IEffectManager>() is { } effects)
            effects.PushEffect(Owner);
        else
            Destroy(Owner);
    }
}
