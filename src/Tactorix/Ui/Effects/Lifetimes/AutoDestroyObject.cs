using Tactorix.Ui.Framework;

namespace Tactorix.Ui.Effects.Lifetimes;

/// <summary>Destroys its item after a time, or immediately when it is disabled. For effects outside of pools.</summary>
/// <remarks>Not used yet. For effects that a screen makes once and forgets.</remarks>
public sealed class AutoDestroyObject : SceneNodeExt
{
    private float _curLifeTime;

    /// <summary>Seconds.</summary>
    [field: Data] public float LifeTime { get; set; }

    protected override void OnFrame()
    {
        _curLifeTime += Time.Delta;
        if (LifeTime <= _curLifeTime)
            Destroy(Owner);
    }

    protected override void OnDisabled() => Destroy(Owner);
}
