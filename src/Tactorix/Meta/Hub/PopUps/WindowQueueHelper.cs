using System.Globalization;
using Tactorix.Config.GameConstants;
using Tactorix.Net;
using Tactorix.Player;
using static Tactorix.Config.Unlocks.FeatureUnlockData;

namespace Tactorix.Meta.Hub.PopUps;

/// <param name="ShowAction">Opens the pop-up, and calls back when it has closed or was skipped.</param>
/// <param name="ConditionToShow">Asked once at the start of each run.</param>
public sealed record WindowQueueElement(string WindowName, Action<Action>? ShowAction, bool DeleteAfterShow, Func<bool> ConditionToShow);

public sealed record WindowOrderElement(string WindowName, bool ShowWindowInGame);

/// <summary>
/// The windows that the hub may push on the player. A run opens those that are due one after another, in the configured order.
/// </summary>
public static class WindowQueueHelper
{
    public const string FameInfoWindow = "FameInfoWindow", MaintenanceInfoWindow = "MaintenanceInfoWindow";

    private static List<WindowQueueElement>? _windowsQueue;
    private static List<WindowOrderElement>? windowsOrder;
    private static Queue<WindowQueueElement>? windowsForShow; // null between runs

    public static bool inProgress => windowsForShow != null;

    public static List<WindowQueueElement> WindowsQueue
    {
        get
        {
            if (_windowsQueue == null)
            {
                _windowsQueue = [];
                HubPopUps.AddAll();
            }
            return _windowsQueue;
        }
    }

    public static List<WindowOrderElement> WindowsOrder =>
        windowsOrder ??= [.. Constants.WindowsOrder.Split(',').Select(ParseOrderElement)];

    /// <summary>Starts a run; does nothing at all during another one.</summary>
    /// <param name="onStart">Runs before the first window opens.</param>
    /// <param name="onCompleted">Gets whether any window was due.</param>
    public static void OpenAllWindows(Action? onStart, Action<bool> onCompleted)
    {
        if (inProgress)
            return;
        var run = windowsForShow = [];
        foreach (var entry in WindowsQueue.ToList().Where(IsDue).OrderBy(RankOf))
            run.Enqueue(entry);
        if (run.Count == 0)
        {
            windowsForShow = null;
            onCompleted(false);
            return;
        }
        onStart?.Invoke();
        OpenNext(run, onCompleted);
    }

    /// <summary>An entry whose name the order switches off is dropped.</summary>
    public static void AddNextWindow(string windowName, Action<Action>? showAction, bool deleteAfterShow, Func<bool> conditionToShow)
    {
        if (!WindowsOrder.Contains(new(windowName, ShowWindowInGame: false)))
            WindowsQueue.Add(new(windowName, showAction, deleteAfterShow, conditionToShow));
    }

    public static void RemoveWindow(string windowName) => WindowsQueue.RemoveAll(entry => entry.WindowName == windowName);

    public static bool HasWindow(string windowName) => WindowsQueue.Exists(entry => entry.WindowName == windowName);

    public static void RemoveMaintenanceWindow() => RemoveWindow(MaintenanceInfoWindow);

    public static bool HasMaintenanceWindow() => HasWindow(MaintenanceInfoWindow);

    /// <summary>Whether the forge or the jetty has opened, and that is neither announced nor recorded yet.</summary>
    public static bool ConditionForUnlockingBuilding(FeatureType type)
    {
        var key = type switch
        {
            FeatureType.journey => "castle_buildings_journey_unlocked",
            FeatureType.forge => "castle_buildings_castle_unlocked",
            _ => null,
        };
        return key != null && Preferences.GetString(key + ProfileHandler.Redeem, "false") == "false"
            && !PveActivityServerDataController.instance.FeatureIsUnlocked(type.ToString())
            && HubFeatures.IsOpen(type);
    }

    /// <summary>For a restart: the entries belong to the profile that was loaded.</summary>
    internal static void Reset()
    {
        _windowsQueue = null;
        windowsOrder = null;
        windowsForShow = null;
    }

    private static WindowOrderElement ParseOrderElement(string item)
    {
        var parts = item.Split(':');
        return new(parts[0], int.Parse(parts[1], CultureInfo.InvariantCulture) == 0);
    }

    private static int RankOf(WindowQueueElement entry) =>
        WindowsOrder.FindLastIndex(item => item.WindowName == entry.WindowName) is var rank and >= 0 ? rank : int.MaxValue;

    private static bool IsDue(WindowQueueElement entry)
    {
        try
        {
            return entry.ConditionToShow();
        }
        catch (Exception e)
        {
            Log.Error($"[WindowQueueHelper] {e}");
            return false;
        }
    }

    private static void OpenNext(Queue<WindowQueueElement> run, Action<bool> onCompleted)
    {
        var entry = run.Dequeue();
        if (entry.DeleteAfterShow)
            WindowsQueue.Remove(entry);
        var isDone = false;
        try
        {
            if (entry.ShowAction == null)
                Done();
            else
                entry.ShowAction(Done);
        }
        catch (Exception e)
        {
            Log.Error($"[WindowQueueHelper] {e}");
            Done();
        }

        void Done()
        {
            if (isDone || run != windowsForShow) // a window may report its end twice, or after a restart
                return;
            isDone = true;
            if (run.Count > 0 && Locator.GetService<IShowPopupsProvider>() is { CanShowPopups: true })
            {
                OpenNext(run, onCompleted);
                return;
            }
            RemoveWindow(IBundleForceShowWindow.Name);
            windowsForShow = null;
            onCompleted(true);
        }
    }
}
