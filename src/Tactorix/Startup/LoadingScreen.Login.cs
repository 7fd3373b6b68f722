using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Startup;

// Whether the player is asked to choose a login.
public sealed partial class LoadingScreen
{
    public static void HideButtons() => instance.UpdateButtonsState(false);

    /// <summary>Offers the login buttons, or continues with the login chosen earlier. Does nothing once there is one.</summary>
    public static void ShowButtons() => instance.UpdateButtonsState(true);

    public static void AutoLogin()
    {
        HideButtons();
        LoginHelper.AutoChoseLogin(StartLoad);
    }

    public static void StartLoad()
    {
        GameStarted = true;
        Log.Info("LoadLog: SetBarState");
        HideButtons();
        instance.View.SetRandomTip();
    }

    public static bool IsIdInitialized()
    {
        if (LoginHelper.currentType == LoginType.None)
            return false;
        Log.Info("id inited = true");
        return true;
    }

    /// <summary>Restarts the game for another account.</summary>
    public static void Relogin()
    {
        WindowManager.instance.SetEventSystemState(WindowType.WDGT);
        WindowSwitcher.ResetData();
        TryStopLoading();
        LoginHelper.ResetLogin();
        XmlHelpersInitializer.instance.RestartGame(reload: false);
        Initializer.WaitForCondition(() => instance._loadingStarted, ShowButtons);
    }

    /// <summary>Starts the loading queue, which offers the login at its own step.</summary>
    public void SetButtonState()
    {
        Log.Info("LoadLog: SetButtonState");
        GameStarted = false;
        var offersAtOnce = _isReload && LoginHelper.currentType == LoginType.None;
        if (offersAtOnce)
            UpdateButtonsState(true);
        _run = new(this);
        StartLoadingQueue(_run.LoadingQueue(offersAtOnce ? null : ShowButtons));
    }

    public void UpdateButtonsState(bool canShowButton)
    {
        var isAsked = canShowButton && !_gameStarted;
        if (isAsked && LoginHelper.HasAnyChosenLogin())
            AutoLogin();
        else
            View.SetLoginButtonState(isAsked);
    }

    protected override void OnStarted()
    {
        _startTime = DateTimeModule.now;
        if (LoginHelper.HasPlatformLogin())
            LoginHelper.TryLogin(LoginType.GameCenter, _ => _socialInited = true);
        else
            _socialInited = true;
        LoginHelper.TryInit(() => { }, LoginType.Facebook);
    }
}
