namespace Tactorix.Foundation.Services.Disposable;

public interface ISingleton
{
    void Init();
}

/// <summary>The same as <see cref="Services.Singleton{T}"/>, for classes that hold resources to dispose.</summary>
/// <remarks>Not used yet. For objects that hold a file or a connection. Features register with the <see cref="Locator"/> instead.</remarks>
/// <typeparam name="T">The class itself.</typeparam>
public abstract class Singleton<T> : ISingleton
    where T : Singleton<T>, new()
{
    private static T? _instance;

    public static T Instance => _instance ?? CreateSingleton();

    /// <summary>Replaces the instance by a new one.</summary>
    public static T CreateSingleton()
    {
        _instance = new T();
        _instance.Init();
        return _instance;
    }

    /// <summary>Called once on each new instance.</summary>
    public virtual void Init()
    {
    }

    /// <summary>Called by the owner. The instance stays registered.</summary>
    public abstract void Dispose();
}

/// <summary>Exposes the one instance of a class as a more general type.</summary>
/// <typeparam name="T">The type that callers see.</typeparam>
/// <typeparam name="U">The class itself.</typeparam>
public abstract class Singleton<T, U> : Singleton<U>
    where T : class
    where U : Singleton<U>, new()
{
    public new static T Instance => (T)(object)Singleton<U>.Instance;
}
