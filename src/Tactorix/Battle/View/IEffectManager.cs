namespace Tactorix.Battle.View;

/// <summary>Pools battle effects by name.</summary>
public interface IEffectManager : IService
{
    /// <summary>Preloads an effect. Also resolves if there is no such effect.</summary>
    IPromise LoadEffect(string effectName, int startPoolSize);

    /// <summary>Returns null if the effect is not loaded and no dummy is requested.</summary>
    SceneItem? GetEffect(string effectName, bool useDummy);

    void UnloadPool(string effectName);

    /// <summary>Returns an effect to its pool. Null is ignored.</summary>
    void PushEffect(SceneItem? effect);

    void UnloadAllPools();
}
