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
