namespace Tactorix.Ui.Framework.Windows;

/// <summary>Base of the game's windows. The name of the class is the window's name, for the manager and for its template.</summary>
/// <typeparam name="T">The class itself.</typeparam>
public abstract class WindowScriptCore<T> : WindowScript
    where T : WindowScriptCore<T>
{
    private static bool _IsInstantiated;
    private static T? _instance;
    private static WindowScript? _created;

    public static string NAME { get; } = typeof(T).Name;

    /// <summary>The window, made first when there is none. It stays hidden until <see cref="WindowManager"/> shows it.</summary>
    public static T instance
    {
        get
        {
            if (_instance == null)
                LoadWindow();
            return _instance!;
        }
    }

    public static void LoadWindow()
    {
        if (!Engine.IsPlaying)
        {
            Log.Error($"Trying To Load {NAME} while not playing");
            return;
        }
        if (_instance != null)
            return;
        _instance = WindowManager.instance.LoadWindow<T>();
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
        _instance = null;
    }

    protected override void OnCreated()
    {
        _created = this;
        _IsInstantiated = true;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        if (ReferenceEquals(_created, this)) // otherwise a new instance exists already
            _IsInstantiated = false;
    }
}
