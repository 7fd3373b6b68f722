using Tactorix.Assets.Pools;

namespace Tactorix.Ui.Framework.Pools;

/// <summary>
/// Keeps a pool for each component class that is shown often, made from the template that its <see cref="DefaultBlueprintAttribute"/>
/// names. Most features take objects through <see cref="BlueprintCreator"/> and give them back with <see cref="Push{T}"/>.
/// A component of the main scene; without one the first user makes one.
/// </summary>
public sealed partial class InstantiateHelper : SceneNodeExt
{
    private const int UsualSize = 2;

    private static InstantiateHelper? _instance;

    private readonly Dictionary<Type, ComponentsPool> _componentsPools = [];
    private readonly Dictionary<Type, SceneItemsPool> _sceneItemsPools = [];

    private Transform? PoolHolder; // from the scene

    public static InstantiateHelper instance
    {
        get
        {
            if (_instance == null)
                _instance = SceneItem.FindNode<InstantiateHelper>();
            if (_instance == null)
                _instance = new SceneItem(nameof(InstantiateHelper)).Add<InstantiateHelper>();
            return _instance;
        }
    }

    /// <summary>The parent of all unused pool objects: disabled, so that nothing in it is shown or runs.</summary>
    public Transform Holder
    {
        get
        {
            if (PoolHolder != null)
                return PoolHolder;
            var holder = new SceneItem(nameof(PoolHolder), Owner);
            holder.SetActive(false);
            return PoolHolder = holder.Transform;
        }
    }

    public static bool PoolExists(Type type) => instance._componentsPools.ContainsKey(type) || instance._sceneItemsPools.ContainsKey(type);

    /// <summary>Whether an object waits in the pool.</summary>
    public static bool HasObject<T>()
        where T : SceneNode =>
        instance._componentsPools.TryGetValue(typeof(T), out var components) ? components.HasObject()
        : instance._sceneItemsPools.TryGetValue(typeof(T), out var items) && items.HasObject();

    /// <summary>
    /// An object from the pool, which is made if there is none. Null, with an error in the log, when the template is missing.
    /// </summary>
    public static T? GetObject<T>()
        where T : SceneNode
    {
        if (!PoolExists(typeof(T)))
            CreatePool<T>(UsualSize, allowGrow: false);
        if (instance._componentsPools.TryGetValue(typeof(T), out var components))
            return (T)components.GetObject();
        return instance._sceneItemsPools.TryGetValue(typeof(T), out var items) ? items.GetObject().Add<T>() : null;
    }

    /// <summary>Gives an object back to the pool of its own class; destroys it when there is no such pool.</summary>
    public static void Push<T>(T item)
        where T : SceneNode
    {
        var type = item.GetType();
        if (instance._componentsPools.TryGetValue(type, out var components))
        {
            components.PushObject(item);
        }
        else if (instance._sceneItemsPools.TryGetValue(type, out var items))
        {
            items.PushObject(item.Owner);
            Destroy(item);
        }
        else
        {
            Log.Warning($"Not found pool for object {type.Name}");
            Destroy(item.Owner);
        }
    }

    /// <param name="size">Unless the class has a <see cref="PoolSizeAttribute"/>.</param>
    /// <param name="blueprint">For classes that name no template.</param>
    public static void CreatePool<T>(int size, bool allowGrow, SceneItem? blueprint = null)
        where T : SceneNode
    {
        size = typeof(T).GetAttribute<PoolSizeAttribute>()?.PoolSize ?? size;
        if (typeof(T).GetAttribute<DefaultBlueprintAttribute>() is { } named)
        {
            blueprint = Resources.Load<SceneItem>(named.Path);
            if (blueprint == null)
            {
                MyUtil.ThrowExceptionOnDevOrLogError($"Create SceneItemsPool Exception! go is null for path {named.Path}");
                return;
            }
        }
        if (blueprint == null)
            throw new ArgumentException($"Exception! Can't create pool for type {typeof(T).Name}");
        if (blueprint.Get<T>() is { } component)
            instance._componentsPools[typeof(T)] = new(instance.Holder, component, size, allowGrow);
        else
            instance._sceneItemsPools[typeof(T)] = new(instance.Holder, blueprint, size, allowGrow, changeLayer: true);
    }

    /// <summary>A new copy of the class's template that belongs to no pool.</summary>
    public static T? InstantiateObject<T>()
        where T : SceneNode => InstantiateObject<T>(typeof(T).GetAttribute<DefaultBlueprintAttribute>()?.Path);

    /// <summary>A new copy of a template; the component is added to the template if it has none.</summary>
    public static T? InstantiateObject<T>(string? blueprintLocation)
        where T : SceneNode
    {
        if (blueprintLocation == null)
            throw new ArgumentException(
                $"Can't instantiate object of type {typeof(T).Name}: not found {nameof(DefaultBlueprintAttribute)} attribute");
        if (Resources.Load<SceneItem>(blueprintLocation) is { } template)
            return Blueprint.Clone(template.Get<T>() ?? template.Add<T>());
        Log.Error($"There is no template for {typeof(T).Name} at {blueprintLocation}");
        return null;
    }
}
