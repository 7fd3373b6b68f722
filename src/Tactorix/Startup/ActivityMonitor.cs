using Tactorix.Config.GameConstants;
using Tactorix.Ui.Framework.Windows.Dialogs;

namespace Tactorix.Startup;

/// <summary>
/// Tracks whether the player is in the game, and can ask for a restart after a long absence. A component of the main scene.
/// </summary>
public sealed class ActivityMonitor : SceneNode
{
    private const int Never = -1;

    private static readonly OrderedDictionary<string, Action<bool>> eventsList = [];

    private DateTime? _leftAt;

    /// <summary>While set, no absence is too long. It is set from the beginning, and again by each restart.</summary>
    public static bool Locked { get; set; } = true;

    public static bool Focused { get; private set; } = true;

    /// <summary>If false, a long absence is only logged and shows no window.</summary>
    public bool Active { get; set; } = true;

    /// <param name="id">If the id is already subscribed, the first callback stays.</param>
    /// <param name="callback">Gets true when the player comes back, false when the player leaves.</param>
    public static void Subscribe(string id, Action<bool> callback) => eventsList.TryAdd(id, callback);

    public static void Unsubscribe(string id) => eventsList.Remove(id);

    /// <summary>Stops the game and asks the player to restart it.</summary>
    public void Reset()
    {
        if (Locked)
            return;
        if (!Active)
        {
            Log.Warning("Reset() call suppressed");
            return;
        }
        Locked = true;
        Log.Warning("Showing reset window!");
        NetworkErrorWindow.Instance.ShowReset();
    }

    internal void CheckAbsence(bool isThere)
    {
        if (Locked || !Constants.Inited || InfraConstants.inactivity_time_to_reset == Never)
            return;
        if (!isThere)
        {
            _leftAt ??= DateTimeModule.now; // the loss of the focus and the pause are one departure
            return;
        }
        if (_leftAt is not { } leftAt)
            return;
        _leftAt = null;
        var away = (DateTimeModule.now - leftAt).TotalSeconds;
        if (away >= InfraConstants.inactivity_time_to_reset)
            Reset();
        else
            Log.Warning($"{away:0} inactivity time!");
    }

    protected override void OnAppFocusChanged(bool focused) => Tell(focused);

    protected override void OnAppPause(bool paused) => Tell(!paused);

    protected override void OnDestroyed()
    {
        Locked = true;
        Focused = true;
        eventsList.Clear();
    }

    private void Tell(bool isThere)
    {
        if (!ApplicationExt.IsMobilePlatform) // phones end a sleeping game themselves
            CheckAbsence(isThere);
        Focused = isThere;
        Log.Info($"IsFocused: {isThere}");
        foreach (var callback in eventsList.Values.ToArray()) // one may take others away
            MyUtil.SuppressExceptions(() => callback(isThere));
    }
}
