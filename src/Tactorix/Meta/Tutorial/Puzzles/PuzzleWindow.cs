/*
 * Shows a puzzle's web page as a window and passes its outcome on. ShowPuzzleWindow keeps the
 * callbacks and rewards in static fields, preloads the page and opens the window; the page's
 * messages then reach OnMessage, which brings up the result screen. OnContinue and OnSkip report
 * the outcome, fire the tutorial trigger and close, while OnTryAgain restarts the page in the same
 * web view. The caller of ShowPuzzleWindow waits on the static _hidePromise, which is resolved
 * when the window closes or is hidden.
 */
using System.Globalization;
using Tactorix.Analytics;
using Tactorix.Assets.Sounds;
using Tactorix.Economy.Rewards;
using Tactorix.Journey;
using Tactorix.Meta.Results.Matches;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Meta.Tutorial.Puzzles;

/// <summary>Hosts the web page of a puzzle, and hands its outcome to the result screen.</summary>
public sealed partial class PuzzleWindow : CNVSBaseWindow<PuzzleWindow>
{
    private static Deferred? _hidePromise;
    private static Action<IReadOnlyList<IRewardInfo>>? _winAction;
    private static Action? _loseAction;
    private static IReadOnlyList<IReward> _rewards = [];

    [Data] private bool _webViewFade = true;
    [Data] private float _webViewFadeDuration = 0.3f;
    [Data] private float _musicFadeOutDuration = 0.3f;

    // From the blueprint.
    private SceneItem _background = null!;
    private RectTransform _pageArea = null!;

    private bool _fromNewbieFlow;
    /// <summary>
    /// Set by OnTryAgain and cleared when the page is unloaded. Without it the page's "start"
    /// message is ignored, since Open shows the view the first time.
    /// </summary>
    private bool _isRestart;

    /// <summary>The inside of the frame.</summary>
    public RectTransform PageArea => _pageArea;

    /// <param name="win">Gets the rewards, and is to grant them.</param>
    /// <param name="onInit">Runs when the window begins to show.</param>
    /// <returns>Resolves when the window closes; rejected when the puzzle can't be loaded.</returns>
    public static IPromise ShowPuzzleWindow(
        string puzzleName, string level, Action<IReadOnlyList<IRewardInfo>>? win,
        Action? lose, Action? onInit, IReadOnlyList<IReward>? rewards, bool fromNewbieFlow)
    {
        var window = instance;
        window._fromNewbieFlow = fromNewbieFlow;
        _rewards = rewards ?? [];
        _winAction = win;
        _loseAction = lose;
        return window.PreloadPuzzle(puzzleName, level).Then(() =>
        {
            // Held in a local, because Close below resolves the promise and clears the field. If
            // the page has been unloaded by now, the caller thus gets a resolved promise and isn't
            // left waiting.
            var hidden = _hidePromise ??= new();
            if (window.IsPreloaded)
            {
                window.Open();
                onInit?.Invoke();
            }
            else
            {
                window.Close();
            }
            return hidden;
        });
    }

    public void OnContinue() => Complete(PuzzleAction.BattleWon);

    public void OnSkip() => Complete(PuzzleAction.BattleSkipped);

    public void OnTryAgain()
    {
        _isRestart = true;
        WebView.EvalJs(PuzzleBridge.Restart);
    }

    public void HideWebView(Action? onCompleteHide = null)
    {
        _background.SetActive(true);
        // With no web view there is nothing to fade, and the callback runs at once.
        if (_webView != null)
            _webView.HideWebView(_webViewFade, _webViewFadeDuration, onCompleteHide);
        else
            onCompleteHide?.Invoke();
    }

    public override void Close()
    {
        UnloadPuzzle();
        // A window that was never shown skips the base call, but its caller is still released
        // below.
        if (Owner.ActiveSelf)
            base.Close();
        ReportClosed();
    }

    public override void Hide()
    {
        UnloadPuzzle();
        base.Hide();
        SoundManager.Instance.Live()?.FadeInAllActiveMusic(_musicFadeOutDuration);

        // Whoever hides the window, its callers stop waiting; but not in the middle of the window manager's work.
        var hidden = _hidePromise;
        // If Close has resolved the promise in the meantime, the field no longer holds it and
        // nothing is reported twice.
        Initializer.WaitForOneFrame(() =>
        {
            if (_hidePromise == hidden)
                ReportClosed();
        });
    }

    public override void Dispose()
    {
        UnloadPuzzle();
        base.Dispose();
    }

    /// <summary>Forgets the callers, for a restart of the game.</summary>
    internal static void Reset()
    {
        // Dropped without being resolved, so whatever waits on it doesn't run on into the
        // restarted game.
        _hidePromise = null;
        _winAction = null;
        _loseAction = null;
        _rewards = [];
    }

    protected override void OnDestroyed()
    {
        UnloadPuzzle();
        base.OnDestroyed();
    }

    private static void ReportClosed()
    {
        // The field is cleared first, so a caller who opens the next puzzle as soon as this one
        // resolves gets a new promise.
        var hidden = _hidePromise;
        _hidePromise = null;
        hidden?.Resolve();
    }

    private void Open()
    {
        SoundManager.Instance.Live()?.FadeOutAllActiveMusic(_musicFadeOutDuration);
        _background.SetActive(true);
        // If the window can't be shown, Close unloads the page and releases the caller.
        WindowManager.ShowWindow(NAME, () => ShowWebView(startGame: true), hide_other_windows: false, showFade: false).Fail(Close);
        SendStatistics(PuzzleAction.BattleStarted);
    }

    private void ShowWebView(bool startGame)
    {
        Arrive();
        _webView?.ShowWebView(_webViewFade, _webViewFadeDuration, () =>
        {
            if (MatchCompletedWindow.IsInstantiatedAndShown())
                WindowManager.HideWindow(MatchCompletedWindow.NAME);
            _background.SetActive(false);
            // After a restart the page has already answered with its own start message, so the
            // script is only sent for the first showing.
            if (startGame)
                _webView?.EvalJs(PuzzleBridge.StartGame);
        });
    }

    private void OnMessage(string message)
    {
        switch (message)
        {
            case PuzzleBridge.Win:
                ShowResult(isVictory: true);
                break;
            case PuzzleBridge.Defeat:
                // A defeat is counted at once, as the player may try again; a win is counted in
                // OnContinue.
                SendStatistics(PuzzleAction.BattleLost);
                ShowResult(isVictory: false);
                break;
            case PuzzleBridge.Started when _isRestart:
                ShowWebView(startGame: false);
                break;
        }
    }

    private void ShowResult(bool isVictory) =>
        MatchCompletedWindow.ShowCreativeResult(_rewards, isVictory, skipped: false, _winAction, _loseAction, _fromNewbieFlow);

    private void Complete(PuzzleAction action)
    {
        // Must come before Close, which unloads the puzzle and empties the name and level that the
        // statistics need.
        SendStatistics(action);
        Locator.GetService<ITutorialController>()?.ReceiveTrigger(TutorialTriggers.PuzzleCompleted);
        Close();
    }

    private void SendStatistics(PuzzleAction action)
    {
        // Level "7" is sent as 7; an empty level or one that isn't a number sends nothing.
        if (int.TryParse(_level, CultureInfo.InvariantCulture, out var level))
            ThirdStatisticHandler.statisticsHandler?.SendCreativeStats(_puzzleName, level, action);
    }
}
