using Tactorix.Ui.Framework;

namespace Tactorix.Ui.Effects.Lifetimes;

/// <summary>Destroys its item after a time, and at once when it is switched off: for effects that belong to no pool.</summary>
public sealed class AutoDestroyObject : SceneNodeExt
{
    private float _curLifeTime;

    /// <summary>Seconds.</summary>
    [field: Data]
    public float LifeTime { get; set; }

    protected override void OnFrame()
    {
        _curLifeTime += Time.Delta;
        if (LifeTime <= _curLifeTime)
            Destroy(Owner);
    }

    protected override void OnDisabled() => Destroy(Owner);
}
