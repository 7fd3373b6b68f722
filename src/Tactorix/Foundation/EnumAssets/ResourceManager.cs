namespace Tactorix.Foundation.EnumAssets;

/// <summary>Built-in resources that are named by the values of an enumeration.</summary>
public interface IResourceManager
{
    /// <summary>The asset, cached after the first load. Throws when there is none.</summary>
    T GetAsset<T>(Enum value)
        where T : SceneObject;

    SceneItem GetBlueprint(Enum value) => GetAsset<SceneItem>(value);

    AudioClip LoadAudioClip(Enum value) => GetAsset<AudioClip>(value);

    /// <summary>A clip on its own is a controller with one state.</summary>
    AnimatorController LoadAnimationClip(Enum value) => GetAsset<AnimatorController>(value);

    /// <summary>Preloads the assets of a whole enumeration.</summary>
    void WarmAll<T>()
        where T : struct, Enum
    {
        foreach (var value in Enum.GetValues<T>())
            Warm(value);
    }

    /// <summary>Preloads an asset.</summary>
    void Warm(Enum value) => GetAsset<SceneObject>(value);

    /// <summary>Creates an active copy of a template.</summary>
    SceneItem Instantiate(Enum value);

    /// <summary>The same, returning a component of the copy.</summary>
    T CreateBlueprintInstance<T>(Enum value)
        where T : SceneNode => Instantiate(value).Get<T>()!;

    /// <summary>Returns a released copy, or creates one.</summary>
    SceneItem GetFromPool(Enum value);

    /// <inheritdoc cref="CreateBlueprintInstance{T}"/>
    T GetFromPool<T>(Enum value)
        where T : SceneNode => GetFromPool(value).Get<T>()!;

    /// <summary>Releases a copy by deactivating it.</summary>
    void Release(SceneItem item) => item.SetActive(false);

    /// <summary>Forgets the copies without destroying them.</summary>
    void ClearPool();

    /// <summary>Forgets the assets too.</summary>
    void ClearAll();
}

/// <inheritdoc/>
/// <remarks>Not used yet. For assets that are named by an enumeration. The game's own go by path.</remarks>
public class ResourceManager : IResourceManager
{
    private readonly Dictionary<Enum, SceneObject> _resourceCache = [];
    private readonly List<(Enum Value, SceneItem Item)> _pool = [];

    /// <summary>Game.Audio.SoundId.Click lies at "Game/Audio/SoundId/Click".</summary>
    public static string GetPathFromNamespace(Type type, string name)
    {
        var folder = type.Namespace == null ? "" : type.Namespace.Replace('.', '/') + "/";
        return $"{folder}{type.Name}/{name}";
    }

    public T GetAsset<T>(Enum value)
        where T : SceneObject
    {
        if (_resourceCache.TryGetValue(value, out var cached))
            return (T)cached;
        var path = GetPathFromNamespace(value.GetType(), value.ToString());
        var asset = Resources.Load<T>(path) ?? throw new FileNotFoundException($"Can't load resource '{path}'");
        _resourceCache[value] = asset;
        return asset;
    }

    public SceneItem Instantiate(Enum value)
    {
        var item = Blueprint.Clone(GetAsset<SceneItem>(value));
        item.SetActive(true);
        return item;
    }

    public SceneItem GetFromPool(Enum value)
    {
        foreach (var (kind, idle) in _pool)
        {
            if (!kind.Equals(value) || idle == null || idle.ActiveSelf)
                continue;
            idle.SetActive(true);
            return idle;
        }
        var item = Instantiate(value);
        _pool.Add((value, item));
        return item;
    }

    public void ClearPool() => _pool.Clear();

    public void ClearAll()
    {
        ClearPool();
        _resourceCache.Clear();
    }
}
