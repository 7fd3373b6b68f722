using Tactorix.Battle.Data.Modes;
using Tactorix.Meta.Hub.Modes;
using Tactorix.Player.Leagues;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.Portraits;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Meta.Hub.Home;

/// <summary>Shows the mode that the play button starts, and opens the window that changes it.</summary>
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

    public ModeType CurrentGameMode { get; private set; }

    /// <summary>Shows the mode, or the first open one in place of a locked one. Nothing is stored.</summary>
    public void Init(ModeType gameMode)
    {
        var modes = ModeDataHelper.instance ?? throw new InvalidOperationException("The mode table has not been read");
        CurrentGameMode = modes.ModeIsUnlocked(gameMode) ? gameMode : modes.GetFirstUnlockedMode();
        _modeButtonName.Text = GameModeUtils.GetLocalizedModeNameByType(CurrentGameMode);
        if (CurrentGameMode is not (ModeType.Casual or ModeType.Ranked or ModeType.Rush))
            throw new NotImplementedException($"Mode {CurrentGameMode} state is not implemented!");
        if (CurrentGameMode == ModeType.Ranked && LeagueModule.instance.GetCurrentLeague() is { } league)
            _rankedChessPiece.ShowSmallSprite(league, scaleToHeight: true);
        _pimp.SetActive(CheckRankedFirstTimeUnlock());
        _casualContainer.SetActive(CurrentGameMode == ModeType.Casual);
        _rankedContainer.SetActive(CurrentGameMode == ModeType.Ranked);
        _rushContainer.SetActive(CurrentGameMode == ModeType.Rush);
    }

    public bool CheckRankedFirstTimeUnlock() => GameModeUtils.RankedUnlockIsUnseen;

    /// <param name="showAction">Runs shortly after the window has opened.</param>
    public void ShowGameModeWindow(Action? showAction = null)
    {
        GameModeWindow.instance.Init(CurrentGameMode);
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
