using Tactorix.Meta.Quests;
using Tactorix.Net;

namespace Tactorix.Player;

/// <summary>
/// A part of the player's state. It is made from the loaded profile at its first use, is the client's truth from then on, and goes when
/// the game restarts.
/// </summary>
public abstract class PlayerModule<TModule>
    where TModule : PlayerModule<TModule>, new()
{
    private static TModule? _instance;

    public static TModule instance
    {
        get
        {
            if (_instance == null)
                Load();
            return _instance!;
        }
    }

    /// <summary>Whether it has been made. Asking doesn't make it.</summary>
    public static bool Inited => _instance != null;

    protected static IProfileHandler Profile =>
        Locator.GetService<IProfileHandler>() ?? throw new InvalidOperationException($"There is no profile for the {typeof(TModule).Name}");

    /// <summary>Creates the module now, unless it exists already.</summary>
    public static void Preload() => _ = instance;

    public static void Load()
    {
        if (_instance != null)
        {
            Log.Error("Trying to re-init instance without reset!");
            return;
        }
        _instance = new TModule(); // already here, because what it loads may ask for it
        UserModulesUtils.Add(Reset);
        try
        {
            _instance.Init();
        }
        catch
        {
            _instance = null;
            throw;
        }
    }

    public static void Reset()
    {
        _instance?.OnReset();
        _instance = null;
    }

    /// <summary>Takes over what the profile holds.</summary>
    protected abstract void Init();

    /// <summary>Stops what would go on by itself.</summary>
    protected virtual void OnReset() { }

    /// <summary>Sends the server an update action with a single value.</summary>
    protected static void Send<T>(UpdateActionType type, string key, T value)
        where T : notnull
    {
        if (ProfileHandler.IsStopped)
            return;
        var action = Profile.InitAction(type);
        Profile.AddData(action, key, value);
        Profile.FinishAction(action);
    }

    protected static void Signal(QuestType type, ProfileUpdateData action, int progress, params object[] subjects) =>
        Locator.GetService<IQuestSignals>()?.Report(type, action, progress, subjects);
}
