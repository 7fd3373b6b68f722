namespace Tactorix.Foundation.Services;

/// <summary>
/// The registry through which features find each other by interface. It lives as long as the process; a restart of the
/// game resets it.
/// </summary>
public static class Locator
{
    private static readonly Dictionary<Type, object?> Services = [];
    private static readonly Dictionary<Type, Func<object?>> Constructors = [];

    /// <summary>Raised with the interface whose registration has changed.</summary>
    public static event Action<Type>? Update;

    /// <summary>Grows with each change, so that <see cref="CachedService{T}"/> notices one without a subscription.</summary>
    internal static int Version { get; private set; }

    public static void Register<T>(T service)
        where T : class
    {
        Services[typeof(T)] = service;
        RaiseUpdate(typeof(T));
    }

    /// <summary>Registers a factory that runs at the first look-up. An existing instance is kept.</summary>
    public static void Register<T>(Func<object?> constructor)
        where T : class
    {
        Constructors[typeof(T)] = constructor;
        RaiseUpdate(typeof(T));
    }

    /// <summary>Null when nothing is registered, or when the factory returned null.</summary>
    public static T? GetService<T>()
        where T : class
    {
        if (!Services.TryGetValue(typeof(T), out var service) && Constructors.TryGetValue(typeof(T), out var constructor))
            Services[typeof(T)] = service = constructor();
        return (T?)service;
    }

    /// <summary>For a service that the caller requires.</summary>
    /// <exception cref="InvalidOperationException">Nothing is registered.</exception>
    public static T Require<T>()
        where T : class => GetService<T>() ?? throw new InvalidOperationException($"No {typeof(T).Name} is registered.");

    /// <summary>True once an instance exists; a factory that has not run does not count.</summary>
    public static bool HasService<T>()
        where T : class => Services.ContainsKey(typeof(T));

    /// <summary>Whether there is an instance or a factory.</summary>
    public static bool IsRegistered(Type service) => Services.ContainsKey(service) || Constructors.ContainsKey(service);

    /// <summary>Removes the instance. Its factory stays registered and may create the next one.</summary>
    public static void Unregister<T>()
        where T : class
    {
        Services.Remove(typeof(T));
        RaiseUpdate(typeof(T));
    }

    public static void Reset()
    {
        var affected = Services.Keys.Union(Constructors.Keys).ToList();
        Services.Clear();
        Constructors.Clear();
        affected.ForEach(RaiseUpdate);
    }

    /// <summary>The registered instances, for <see cref="Restore"/>.</summary>
    internal static IReadOnlyDictionary<Type, object?> Copy() => new Dictionary<Type, object?>(Services);

    /// <summary>Registers these instances again. Others stay.</summary>
    internal static void Restore(IReadOnlyDictionary<Type, object?> services)
    {
        foreach (var (type, service) in services)
            if (Services.GetValueOrDefault(type) != service)
            {
                Services[type] = service;
                RaiseUpdate(type);
            }
    }

    private static void RaiseUpdate(Type service)
    {
        Version++;
        Update?.Invoke(service);
    }
}
