using Tactorix.Analytics;
using Tactorix.Battle.View.Gestures;
using Tactorix.Match;
using Tactorix.Meta.Tutorial;
using Tactorix.Net;
using Tactorix.Startup;
using Tactorix.Ui.Effects.Texts;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.CanvasButtons;
using Tactorix.Ui.Framework.Windows.Covers;

namespace Tactorix.Ui.Framework.Windows.Dialogs;

/// <summary>
/// Stops the game after a fatal error, shows the reason and offers a restart. The window manager doesn't know it: it has a layer of its
/// own above all windows.
/// </summary>
public sealed partial class NetworkErrorWindow : SceneNode
{
    private const string Template = "Blueprints/Windows/NetworkErrorWindow";

    private static NetworkErrorWindow? _instance;

    private LabelWidget title = null!;
    private LabelWidget description = null!;
    private LabelWidget ButtonLabel = null!;
    private LabelWidget PlayerId = null!;
    private SceneItem IdContainer = null!;
    private SpriteWidget errorSprite = null!;
    private SceneItem restartButton = null!;
    private Canvas canvas = null!;
    private CNVSButtonListener discordButton = null!;
    private CNVSButtonListener fbButton = null!;
    private CNVSButtonListener supportButton = null!;

    /// <summary>Made, hidden, when there is none.</summary>
    public static NetworkErrorWindow Instance
    {
        get
        {
            if (_instance != null)
                return _instance;
            var item = Blueprint.Clone(Resources.Load<SceneItem>(Template)!, ErrorLayer.Root.Transform);
            item.SetActive(false);
            return _instance = item.Get<NetworkErrorWindow>()!;
        }
    }

    private bool IsShown { get; set; }

    /// <summary>Whether the game is stopped by it. Never makes it.</summary>
    public static bool IsInstantiatedAndShown() => _instance != null && _instance.IsShown;

    /// <summary>Stops the game for an error of the server or the network.</summary>
    public void ShowError(MvlError error)
    {
        Log.Error($"!!!!!!!!!                  ShowError {error.errorType}");
        StopRoutines(); // an earlier error may count down
        canvas.SortingOrder = WindowManager.instance.GetMaxDepth();
        StopGame();
        Locator.GetService<MvlClient>()?.BlockOnError();
        ShowPlayerId();
        Fill(error);
        Show();
        if (error.errorType == ErrorType.AppStoreVersionProcessing)
            CountDown(error.message);
        DropMatch();
        Locator.GetService<IErrorReports>()?.OnErrorRecieved(error);
    }

    /// <summary>Asks the player to restart the game after a long absence.</summary>
    public void ShowReset()
    {
        StopRoutines();
        StopGame();
        ShowPlayerId();
        ShowLook(ErrorType.AFK);
        canvas.Owner.SetActive(false);
        Write(title, "#long_session_reset_title");
        Write(description, "#long_session_reset_descr");
        Offer("#network_error_btn_restart", OnRestart);
        Show();
    }

    protected override void OnCreated()
    {
        discordButton.onClick += ExternalLinksUtils.OpenDiscordWrongVersionPage;
        fbButton.onClick += ExternalLinksUtils.OpenFbWrongVersionPage;
        supportButton.onClick += ExternalLinksUtils.OpenSupportWrongVersionPage;
    }

    private static void DropMatch()
    {
        if (Locator.GetService<IBattleController>() is { } battle)
        {
            if (battle.IsInMatch())
                battle.DisposeOnError();
            battle.GetBattleVisualController()?.DisposeOnError();
        }
        if (Locator.GetService<ITutorialController>() is { } tutorials)
            Initializer.WaitForSeconds(1, tutorials.Reset);
    }

    private void Show()
    {
        IsShown = true;
        ErrorLayer.SetShown(this, true);
        CloudsManager.HideClouds();
        CloudsManager.ChangeLockedState(true);
        FadeManager.ClearQueue(); // it would still open the hub, without a loaded player
        Owner.SetActive(true);
    }

    private void Hide()
    {
        IsShown = false;
        ErrorLayer.SetShown(this, false);
        Owner.SetActive(false);
        _instance = null;
        CloudsManager.ChangeLockedState(false);
        Destroy(Owner);
    }

    /// <summary>From here on only the buttons of this dialog work.</summary>
    private void StopGame()
    {
        Initializer.StopAllDelayedProcedures(); // they would continue without a loaded player
        ErrorLayer.HideWindows();
        Locator.GetService<IVideoclipPlayerController>()?.Abort();
        WindowManager.instance.SetEventSystemState(WindowType.All);
        ButtonListener.SetAllButtonsInteractive(false);
        RaycastMask.ClearMask(); // a lesson may allow other places only
        ButtonListener.OnlyButtons = [restartButton, discordButton.Owner, fbButton.Owner, supportButton.Owner];
        MonsterActionListener.SetMonsterActionsEnabled(false);
        WindowManager.windowsBlocked = true;
        if (Locator.HasService<MvlClient>()) // otherwise no player was loaded yet
            ProfileHandler.Instance.Reset();
        Locator.GetService<IGameStart>()?.TryStopLoading();
    }

    private void LetGo()
    {
        Hide();
        WindowManager.windowsBlocked = false;
        ButtonListener.OnlyButtons = null;
        ButtonListener.SetAllButtonsInteractive(true);
        MonsterActionListener.SetMonsterActionsEnabled(true);
    }

    private void OnRestart()
    {
        LetGo();
        ActivityMonitor.Locked = true;
        Locator.GetService<IGameStart>()?.RestartGame(reload: true);
    }

    /// <summary>
    /// The game stays stopped behind the support window, so the error is shown again as soon as the player has
    /// read the thanks for a letter.
    /// </summary>
    private void OnSupport(MvlError error)
    {
        LetGo();
        WindowSwitcher.GoToSupportCheater(() =>
            Initializer.WaitForOneFrame(() => Initializer.WaitForCondition(() => !FlyText.IsActive, () => Instance.ShowError(error))));
    }
}
