using Tactorix.Battle.Data.Modes;
using Tactorix.Config.GameConstants;
using Tactorix.Meta.Hub.Modes;
using Tactorix.Meta.Tutorial;
using Tactorix.Player.Leagues;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.Portraits;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Meta.Hub.Home;

/// <summary>Shows what the play button starts, and opens the window that changes it.</summary>
public sealed class MainWindowModeButton : SceneNode
{
    private const float ShowActionDelay = 0.1f;

    // From the blueprint.
    private LabelWidget _modeButtonName = null!;
    private SceneItem _casualContainer = null!, _rankedContainer = null!, _rushContainer = null!;
    private ChessPieceVisualWDGT _rankedChessPiece = null!;
    private SceneItem _modeButton = null!, _pimp = null!;

    /// <summary>Raised with false before the window of the modes opens, and with true after it has closed.</summary>
    public event Action<bool>? OnGameModeChangeState;

    /// <summary>What the player has chosen.</summary>
    public ModeType CurrentGameMode { get; private set; }

    /// <summary>The newcomer's steps, while the play button leads through them.</summary>
    public INewbieFlowModule? RunningNewbieFlow =>
        Constants.use_newbie_flow && CurrentGameMode is ModeType.Casual or ModeType.Tutorial
        && Locator.GetService<INewbieFlowModule>() is { } flow && !flow.IsNewbieFlowCompleted() ? flow : null;

    /// <summary>What Play begins. A newcomer's first matches are friendly ones, and of a puzzle the play button has a picture.</summary>
    private ModeType ShownMode =>
        RunningNewbieFlow is { } flow && GameModeUtils.ModeOf(flow.GetCurrentNewbieFlowData()) is { } mode and not ModeType.Tutorial
            ? mode
            : CurrentGameMode;

    /// <summary>Shows the mode, or the first open one in place of a locked one. Nothing is stored.</summary>
    public void Init(ModeType gameMode)
    {
        var modes = ModeDataHelper.instance ?? throw new InvalidOperationException("The mode table has not been read");
        CurrentGameMode = modes.ModeIsUnlocked(gameMode) ? gameMode : modes.GetFirstUnlockedMode();
        var shown = ShownMode;
        _modeButtonName.Text = GameModeUtils.GetLocalizedModeNameByType(shown);
        if (shown is not (ModeType.Casual or ModeType.Ranked or ModeType.Rush))
            throw new NotImplementedException($"Mode {shown} state is not implemented!");
        if (shown == ModeType.Ranked && LeagueModule.instance.GetCurrentLeague() is { } league)
            _rankedChessPiece.ShowSmallSprite(league, scaleToHeight: true);
        _pimp.SetActive(CheckRankedFirstTimeUnlock());
        _casualContainer.SetActive(shown == ModeType.Casual);
        _rankedContainer.SetActive(shown == ModeType.Ranked);
        _rushContainer.SetActive(shown == ModeType.Rush);
    }

    public bool CheckRankedFirstTimeUnlock() => GameModeUtils.RankedUnlockIsUnseen;

    /// <param name="showAction">Runs shortly after the window has opened.</param>
    public void ShowGameModeWindow(Action? showAction = null)
    {
        GameModeWindow.instance.Init(ShownMode);
        OnGameModeChangeState?.Invoke(false);
        WindowManager.ShowWindow(GameModeWindow.NAME, hide_other_windows: false, showFade: false, onHide: OnGameModeWindowHidden)
            .Done(() => Initializer.WaitForSeconds(ShowActionDelay, showAction))
            .Fail(() => OnGameModeChangeState?.Invoke(true));
    }

    protected override void OnStarted()
    {
        InitWithStoredMode();
        ButtonEventListener.AddFunctionToButton(_modeButton, () => ShowGameModeWindow());
    }

    private void OnGameModeWindowHidden()
    {
        InitWithStoredMode();
        OnGameModeChangeState?.Invoke(true);
    }

    private void InitWithStoredMode()
    {
        var stored = Preferences.GetString(GameModeUtils.PREFSKEY_CURRENT_GAME_MODE, nameof(ModeType.Casual));
        Init(GameModeUtils.TryParseGameMode(stored, out var mode) ? mode : CurrentGameMode);
    }
}
