namespace Tactorix.Foundation.Services;

/// <summary>Gives a component class one instance, on an item of its own that survives scene changes.</summary>
/// <typeparam name="T">The class itself.</typeparam>
public abstract class SingletonSceneNode<T> : SceneNode
    where T : SingletonSceneNode<T>
{
    private static T? _instance;

    public static T Instance => _instance != null ? _instance : CreateSingleton();

    public static T CreateSingleton() => new SceneItem(typeof(T).FullName!).Add<T>();

    /// <summary>Called once on the component that has become the instance.</summary>
    public virtual void Init()
    {
    }

    protected override void OnCreated()
    {
        if (_instance == null)
        {
            _instance = (T)this;
            Owner.Persist();
            Init();
        }
        else if (_instance != this)
        {
            Destroy(Owner);
        }
    }
}

/// <summary>Exposes the one instance of a component class as a more general type.</summary>
/// <typeparam name="T">The type that callers see.</typeparam>
/// <typeparam name="U">The class itself.</typeparam>
public abstract class SingletonSceneNode<T, U> : SingletonSceneNode<U>
    where T : class
    where U : SingletonSceneNode<U>
{
    public new static T Instance => (T)(object)SingletonSceneNode<U>.Instance;
}
