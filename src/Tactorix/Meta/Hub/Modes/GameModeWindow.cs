/*
 * Lets the player pick a mode and keeps the progress bar in step with the choice. Init and
 * SetGameMode both end in InitBar, which decides whether a bar is due and which of the two it is.
 * When the start bar reports that it is full, OnMaxValueShow stages the unlocking of the Ranked
 * card with the buttons switched off. SetAllButtonsInteractive ends that state, as the coroutine's
 * callback or when the window is disabled.
 */
using Tactorix.Battle.Data.Modes;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Meta.Hub.Modes;

/// <summary>
/// Three cards to choose the mode from, over a bar with the way to the Ranked mode or to the next league. Call
/// <see cref="Init"/> before showing it.
/// </summary>
public sealed class GameModeWindow : WindowScriptCore<GameModeWindow>
{
    /// <summary>
    /// Paired with the cards by position, so this order must match that of the blueprint's list.
    /// </summary>
    private static readonly ModeType[] Modes = [ModeType.Casual, ModeType.Ranked, ModeType.Rush];

    // From the blueprint.
    private List<GameModeElement> _gameModes = [];
    private GameModeStartProgressBar _progressStartBar = null!;
    private GameModeRankedProgressBar _progressRankedBar = null!;
    private SceneItem _backButton = null!, _bgButton = null!;
    private WidgetGrid grid = null!;

    private GameModeProgressBar? _progressBar;
    private ModeType _currentMode;
    private bool _isStagingUnlock;

    public void Init(ModeType current)
    {
        _currentMode = current;
        foreach (var (card, mode) in _gameModes.Zip(Modes))
        {
            card.IsChosen = mode == current;
            card.Init(mode, OnElementChosen);
            // Hidden just when there is unlock data for showing the mode and it is still locked;
            // missing data leaves the card visible.
            card.Owner.SetActive(Locator.GetService<IModeDataHelper>()
                ?.GetModeDataByTypeFirst(mode, ignoreLock: true)?.ShowUnlockData?.IsUnlocked() != false);
        }
        InitBar();
        grid.Reposition();
    }

    public GameModeElement? GetElementByType(ModeType mode) => _gameModes.Find(card => card.GetGameMode() == mode);

    public void OnElementChosen(GameModeElement chosen)
    {
        foreach (var card in _gameModes)
            card.IsChosen = card == chosen;
        SetGameMode(chosen.GetGameMode());
        // Saved after SetGameMode, because InitBar must still read the old value to start the bar
        // from it.
        _progressBar.Live()?.SaveLastSeenValue();
    }

    public void SetGameMode(ModeType mode)
    {
        _currentMode = mode;
        Preferences.SetString(GameModeUtils.PREFSKEY_CURRENT_GAME_MODE, mode.ToString());
        Preferences.Save();
        _gameModes.ForEach(card => card.Reset());
        InitBar();
    }

    public void OnClose()
    {
        if (!isShown)
            return;
        _progressBar.Live()?.SaveLastSeenValue();
        WindowManager.HideWindow(NAME);
    }

    protected override void OnStarted()
    {
        ButtonEventListener.AddFunctionToButton(_backButton, OnClose);
        ButtonEventListener.AddFunctionToButton(_bgButton, OnClose);
    }

    protected override void OnDisabled() => SetAllButtonsInteractive();

    private void InitBar()
    {
        var ranked = GetElementByType(ModeType.Ranked)!;
        var isRankedKnown = !ranked.IsLocked && !ranked.NeedShowUnlock;
        // Rush has no bar, Casual has one until Ranked is known, and Ranked has one in either
        // state.
        var hasBar = _currentMode != ModeType.Rush && !(_currentMode == ModeType.Casual && isRankedKnown);
        _progressBar.Live()?.Stop();
        _progressStartBar.Owner.SetActive(hasBar); // both bars lie on this item
        if (!hasBar)
            return;
        _progressBar = GameModeUtils.StepsToUnlockRanked <= GameModeUtils.LastSeenCasualGamesCount || isRankedKnown
            ? _progressRankedBar
            : _progressStartBar;
        // Set before Init, which may start the fill that ends in this callback.
        _progressBar.OnMaxValue = OnMaxValueShow;
        _progressBar.Init();
    }

    private void OnMaxValueShow()
    {
        // A stored Ranked value means that the Ranked bar has been seen before, so there is
        // nothing left to stage.
        if (Preferences.Has(GameModeUtils.PREFSKEY_LAST_SEEN_RANKED_POINTS_COUNT) || !Owner.ActiveInHierarchy)
            return;
        _isStagingUnlock = true;
        ButtonListener.SetAllButtonsInteractive(false);
        RunRoutine(GetElementByType(ModeType.Ranked)!.ShowUnlockCoroutine(SetAllButtonsInteractive));
    }

    private void SetAllButtonsInteractive()
    {
        // The flag limits this to buttons that this window switched off, and makes a second call
        // harmless.
        if (_isStagingUnlock)
            ButtonListener.SetAllButtonsInteractive(true);
        _isStagingUnlock = false;
    }
}
