namespace Tactorix.Foundation.Services;

public interface ISingleton
{
    void Init();
}

/// <summary>Gives a class one instance, created at its first use.</summary>
/// <typeparam name="T">The class itself.</typeparam>
/// <remarks>Not used yet. For small helpers that are needed everywhere. Features register with the <see cref="Locator"/> instead.</remarks>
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
}
