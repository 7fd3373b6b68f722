namespace Tactorix.Battle.View;

/// <summary>Lends effects out by name and takes them back.</summary>
public interface IEffectManager : IService
{
    /// <summary>Loads an effect ahead of its use. Also resolves when there is no such effect.</summary>
    IPromise LoadEffect(string effectName, int startPoolSize);

    /// <summary>Null when the effect is not loaded and no substitute is wanted.</summary>
    SceneItem? GetEffect(string effectName, bool useDummy);

    void UnloadPool(string effectName);

    /// <summary>Gives an effect back; harmless with none.</summary>
    void PushEffect(SceneItem? effect);

    void UnloadAllPools();
}

/// <summary>An effect that stays on a unit for a while, such as an aura. It is given back once.</summary>
public sealed class EffectHandler(SceneItem effect)
{
    private bool _alreadyDisposed;

    public void DisposeActiveEffect()
    {
        if (_alreadyDisposed || effect == null)
            return;
        _alreadyDisposed = true;
        Locator.GetService<IEffectManager>()?.PushEffect(effect);
    }
}
