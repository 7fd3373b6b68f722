namespace Tactorix.Ui.Framework.Windows;

/// <summary>Base of the game's windows. The name of the class is the window's name, for the manager and for its template.</summary>
/// <typeparam name="T">The class itself.</typeparam>
public abstract class WindowScriptCore<T> : WindowScript
    where T : WindowScriptCore<T>
{
    private static readonly WeakReference<T?> _instance = new(null); // otherwise a closed scene's windows would keep all that they refer to
    private static bool _IsInstantiated;
    private static int _created; // the newest window's id

    public static string NAME { get; } = typeof(T).Name;

    /// <summary>The window, made first when there is none. It stays hidden until <see cref="WindowManager"/> shows it.</summary>
    public static T instance
    {
        get
        {
            if (Find() == null)
                LoadWindow();
            return Find()!;
        }
    }

    public static void LoadWindow()
    {
        if (!Engine.IsPlaying)
        {
            Log.Error($"Trying To Load {NAME} while not playing");
            return;
        }
        if (Find() != null)
            return;
        _instance.SetTarget(WindowManager.instance.LoadWindow<T>());
        _IsInstantiated = true;
    }

    /// <summary>Asks without making the window, as do the two below.</summary>
    public static bool IsInstantiated() => _IsInstantiated;

    public static bool IsInstantiatedAndShown() => _IsInstantiated && instance.isShown;

    public static bool IsInstantiatedAndFocused() => _IsInstantiated && instance.isFocused;

    /// <summary>For those who make the window themselves.</summary>
    public static void SetAsInstantiated() => _IsInstantiated = true;

    public override void Dispose()
    {
        base.Dispose();
        if (!Engine.IsPlaying)
        {
            Log.Error($"Trying To Unload {NAME} while not playing");
            return;
        }
        _IsInstantiated = false;
        _instance.SetTarget(null);
    }

    protected override void OnCreated()
    {
        _created = ObjectId;
        _IsInstantiated = true;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        if (_created == ObjectId) // otherwise a new instance exists already
            _IsInstantiated = false;
    }

    private static T? Find() => _instance.TryGetTarget(out var window) ? window : null;
}
