using System.Collections;
using Tactorix.Analytics;
using Tactorix.Assets.Packages;
using Tactorix.Assets.Progress;
using Tactorix.Net;
using Tactorix.Player.Identity;
using Tactorix.Startup.Screens;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Startup;

/// <summary>
/// Covers the game while it starts, lets the player log in, and runs the one task that loads: first the version check, then the
/// <see cref="LoadingRun"/>'s two stages.
/// </summary>
public sealed partial class LoadingScreen : SceneNode
{
    private const string Template = "Blueprints/Main/LoadingScreen";

    private static LoadingScreen? _instance;

    // From the blueprint.
    private LoadingScreenView _loadingScreenView = null!;
    private LoadingAssetsProgress _loadingAssetsProgress = null!;

    private DateTime? _startTime;
    private Routine? _loadingTask;
    private LoadingRun? _run;
    private bool _socialInited, _gameStarted, _isReload, _loadingStarted, _waitingForCheckVersion = true;

    /// <summary>Made at its first use: tools that only borrow the main scene never read its pictures.</summary>
    public static LoadingScreen instance
    {
        get
        {
            if (_instance != null)
                return _instance;
            var root = Initializer.GetUIRoot(LayerName.LoadingLayer).Transform;
            return _instance = root.Child(nameof(LoadingScreen)).Live()?.Owner.Get<LoadingScreen>() ?? Make(root);
        }
    }

    public static bool IsShown => _instance != null && _instance.Owner.ActiveSelf;

    public static bool IsOnMobile => true;

    /// <summary>Is set when a login has been chosen, and always reads true.</summary>
    public static bool GameStarted
    {
        get => true;
        set
        {
            instance._gameStarted = value;
            Log.Warning($"LoadLog: GameStarted setted:{value}");
        }
    }

    public static bool WaitingForCheckVersion
    {
        get => instance._waitingForCheckVersion;
        set => instance._waitingForCheckVersion = value;
    }

    public static bool ProfileLoaded => Run is { ProfileLoaded: true };

    public static bool LicenseConfirmed =>
        ProfileHandler.Inited && ProfileHandler.Instance.IsLoaded && EnvironmentModule.instance.LicenseIsAccepted;

    internal LoadingScreenView View => _loadingScreenView;

    private static LoadingRun? Run => _instance.Live()?._run;

    /// <summary>Whether the store may be set up.</summary>
    public static bool canInitPayment() => Run is { ConfigsLoaded: true, ProfileLoaded: true };

    public static bool MainDataReady() => ProfileHandler.Inited && Run is { ConfigsLoaded: true, StaticLoaded: true, ProfileLoaded: true };

    public static void UpdateLoadingState(int percent) => instance.View.UpdateLoadingBar(percent);

    public static void SetStartState()
    {
        Log.Info("LoadLog: SetStartState");
        instance.Cover();
    }

    /// <param name="reload">Whether a logged-in player continues without choosing a login.</param>
    public static void ShowLoading(bool reload)
    {
        Log.Info($"LoadLog: ShowLoading {reload}");
        instance._isReload = reload;
        instance.View.CheckRedeemCode();
        instance.Show();
        instance.SetButtonState();
    }

    public static void HideLoading()
    {
        if (!IsShown)
            return;
        instance.Hide();
        AnalyticsServices.SendFirstOpen();
    }

    /// <summary>Runs the task in place of the one that loads now.</summary>
    public static void StartLoadingQueue(IEnumerator task)
    {
        TryStopLoading();
        var screen = instance;
        screen._loadingTask = Initializer.instance.RunRoutine(LoadingTasks.Guard(AfterItIsKnown(task)));

        static IEnumerator AfterItIsKnown(IEnumerator task)
        {
            yield return Wait.Until(() => true); // its first step may already want to stop it
            yield return task;
        }
    }

    public static void TryStopLoading()
    {
        if (_instance != null && _instance._loadingTask is { } task)
        {
            if (task.Running)
                Log.Warning("Loading Killed");
            _instance._loadingStarted = false;
            task.Stop();
        }
        if (Locator.HasService<IBundleManager>())
            Locator.Require<IBundleManager>().BundlesLoadIterator.LockedState = true;
    }

    /// <summary>The game has gone to another server.</summary>
    public static void OnSwitchVersion() => XmlHelpersInitializer.instance.RestartGame(reload: false);

    /// <summary>Shows the screen as it is at the beginning, and finds out whether the server can be reached at all.</summary>
    public void Show()
    {
        Cover();
        var client = MvlClient.instance;
        client.CheckInternetConnection().Fail(() =>
        {
            if (!client.blockRequests) // otherwise another error came first
                client.HandleError(MvlError.MobileNetworkError);
        });
    }

    public void Hide()
    {
        _loadingAssetsProgress.Hide();
        Owner.SetActive(false);
        Initializer.SetUIRootActive(LayerName.LoadingLayer, false);
    }

    private static LoadingScreen Make(Transform root)
    {
        var screen = Blueprint.Clone(Resources.Load<LoadingScreen>(Template)!, root);
        screen.Owner.Name = nameof(LoadingScreen);
        return screen;
    }

    private void Cover()
    {
        Initializer.SetUIRootActive(LayerName.LoadingLayer, true);
        Owner.SetActive(true);
        _loadingAssetsProgress.Hide();
        View.SetDefaultState(AutoLogin);
        WindowManager.instance.SetEventSystemState(WindowType.All); // the last window may have been a canvas
    }
}
