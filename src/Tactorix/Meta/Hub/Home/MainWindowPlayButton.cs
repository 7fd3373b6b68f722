/*
 * Decides whether a match can begin and starts it. UpdatePlayButton fetches the maintenance
 * controller, and from then on OnFrame calls UpdateState, which recomputes three locks:
 * maintenance, a finished match still being sent, and missing match information. The look changes
 * only when the combined lock changes. A click either explains the first lock that holds or
 * launches the newcomer's step or a normal match.
 */
using Tactorix.Battle.Data.Modes;
using Tactorix.Battle.Screens;
using Tactorix.Config.GameConstants;
using Tactorix.Config.Texts;
using Tactorix.Meta.Tutorial;
using Tactorix.Net;
using Tactorix.Net.Maintenance;
using Tactorix.Net.Matches;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.Colors;
using Tactorix.Ui.Framework.Windows.Dialogs;

namespace Tactorix.Meta.Hub.Home;

/// <summary>Starts a match of the chosen mode, or the newcomer's next step. While no match can begin, it is grey and shows why.</summary>
public sealed class MainWindowPlayButton : SceneNode
{
    private const string PlayButtonLocalization = "#castle_play";

    private readonly BattleLauncher _battleLauncher = new();

    // From the blueprint.
    private MainWindowModeButton _modeButton = null!;
    private SceneItem _playButton = null!, _gleam = null!;
    private ParticleSystem _playButtonEffect = null!;
    private LabelWidget _playButtonName = null!;
    private SpriteEffects _playButtonBg = null!, _playButtonImage = null!, _puzzleImage = null!;
    private string _nameGrayScale = "[A2A6AA]";
    private Ease _grayscaleEase = Ease.Linear;
    private float _tweenGrayscaleTime = 0.7f, _maxGrayScaleValue = 1, _noGrayScaleValue;

    private IMaintenanceController? _maintenanceController;
    private bool _lockedByMaintenance, _lockedByFinishMatch, _lockedByFailureMatchInformation, _puzzleButtonState;
    /// <summary>
    /// Starts as NoState, which equals neither real state, so the first update always applies the
    /// look.
    /// </summary>
    private ButtonState _buttonState;
    private Tween? _tweener;
    private ITimeHelper? _timeHelper;
    private ITimeHelperEntry? _timeHelperEntry;

    private enum ButtonState
    {
        NoState,
        LockedState,
        UnlockedState,
    }

    /// <summary>
    /// As of the last UpdateState; the property itself computes nothing anew.
    /// </summary>
    public bool IsLocked => _lockedByMaintenance || _lockedByFinishMatch || _lockedByFailureMatchInformation;

    /// <summary>Whether a maintenance is too near for a match, or under way.</summary>
    public static bool LocksPlay(MaintenanceData maintenance, DateTime now, int minutesBefore) =>
        maintenance.HasMaintenanceStartTime
        && now.AddMinutes(minutesBefore) > maintenance.MaintenanceStartTime
        && (maintenance.MaintenanceEndTime is not { } end || now < end);

    public void UpdatePlayButton()
    {
        // Looked up again on each call until the service exists, then kept.
        _maintenanceController ??= Locator.GetService<IMaintenanceController>();
        UpdateState();
        // UpdateState writes the caption only when the lock changes, so a new language needs this
        // call.
        UpdateCaption();
    }

    public void OnPlayClick()
    {
        // Several locks can hold at once, and the order here decides which one is explained. The
        // maintenance lock is only set when the controller exists, hence the unchecked access.
        if (_lockedByMaintenance)
            ShowMaintenanceInfo(_maintenanceController!.CurrentMaintenanceData);
        else if (_lockedByFinishMatch)
            InfoWindow.ShowWindow(InfoWindow.Situation.finish_match_in_progress);
        else if (_lockedByFailureMatchInformation)
            InfoWindow.ShowWindow(InfoWindow.Situation.match_information_received_fail);
        else
            Launch();
    }

    protected override void OnStarted() => ButtonEventListener.AddFunctionToButton(_playButton, OnPlayClick);

    protected override void OnFrame()
    {
        // Until the first UpdatePlayButton has found the controller, the frames leave the button
        // alone.
        if (_maintenanceController != null)
            UpdateState();
    }

    /// <summary>
    /// Otherwise the pending wait could still ask for the match after the button is gone.
    /// </summary>
    protected override void OnDestroyed() => _timeHelperEntry?.Stop();

    private static void ShowMaintenanceInfo(MaintenanceData maintenance)
    {
        var now = DateTimeModule.ServerNow;
        // The second argument tells whether the maintenance is running. With no end time the
        // comparison with null is false, so once begun it counts as running.
        InfoWindow.ShowMaintenanceInfo(
            maintenance.MaintenanceEndTime, now >= maintenance.MaintenanceStartTime && !(now > maintenance.MaintenanceEndTime));
    }

    private void Launch()
    {
        Locator.GetService<ITutorialController>()?.ReceiveTrigger(TutorialTriggers.PlayButtonClicked);
        // During the newcomer's flow its current step replaces the normal match, and the chosen
        // mode is not used.
        if (_modeButton.RunningNewbieFlow is { } flow)
        {
            flow.LaunchCurrentStep(showLobby: true, matchStartedAction: null);
            return;
        }
        var matchTypes = Locator.GetService<IFightMatchTypeProvider>()
            ?? throw new InvalidOperationException("Nobody provides a match type");
        _battleLauncher.OnStartFight(matchTypes.GetMatchType(), _modeButton.CurrentGameMode);
    }

    private void UpdateState()
    {
        // QA accounts are exempt. With 10 minutes before a start at 12:00, play is still open at
        // 11:50 and locked just after. It opens again when the end time is reached, and stays
        // locked if no end is known.
        _lockedByMaintenance = !ProfileHandler.IsQAAccount && _maintenanceController != null
            && LocksPlay(
                _maintenanceController.CurrentMaintenanceData, DateTimeModule.ServerNow, Constants.MinutesBeforeMaintenanceToLockPlay);
        _lockedByFinishMatch = ProfileHandler.Instance.HasFinishMatchPendingUpdates;
        _lockedByFailureMatchInformation = !FightHandler.Instance.IsMatchInformationReceived;
        UpdatePlayButtonState(IsLocked);
        // This runs in every frame, so the check for null keeps a single wait pending.
        if (_lockedByFailureMatchInformation && _timeHelperEntry == null)
            AskForRunningMatchLater();
        // Without a running flow the left side is null, the comparison is false and the normal
        // picture is shown.
        CheckLaunchTarget(_modeButton.RunningNewbieFlow?.GetCurrentNewbieFlowData().Type == NewbieFlowStepType.Creative);
    }

    private void UpdatePlayButtonState(bool isLocked)
    {
        var state = isLocked ? ButtonState.LockedState : ButtonState.UnlockedState;
        // Keeps the effect and the fade from being restarted in every frame.
        if (state == _buttonState)
            return;
        _buttonState = state;
        UpdateCaption();
        _gleam.SetActive(!isLocked);
        // A fade still running would go on writing its grey values over the new state.
        _tweener?.Kill();
        if (isLocked)
        {
            _playButtonEffect.Stop();
            _playButtonEffect.Clear();
            _tweener = Tween.Float(() => 0, ApplyGrayscale, _maxGrayScaleValue, _tweenGrayscaleTime)
                .SetEase(_grayscaleEase)
                .SetTarget(this);
            return;
        }
        if (!_playButtonEffect.IsPlaying)
            _playButtonEffect.Play();
        // Colour returns at once, while the change to grey is faded.
        ApplyGrayscale(_noGrayScaleValue);
    }

    /// <summary>
    /// The prefix is a colour tag that greys the text. UpdateState has to set the locks first, as
    /// IsLocked is read here.
    /// </summary>
    private void UpdateCaption() => _playButtonName.Text = (IsLocked ? _nameGrayScale : "") + Localization.Localize(PlayButtonLocalization);

    private void ApplyGrayscale(float amount)
    {
        _playButtonBg.ApplyGrayscale(amount);
        _playButtonImage.ApplyGrayscale(amount);
        _puzzleImage.ApplyGrayscale(amount);
    }

    private void AskForRunningMatchLater()
    {
        _timeHelper ??= new TimeHelper();
        _timeHelperEntry = _timeHelper.WaitUntil(DateTimeModule.now.AddSeconds(Constants.retry_active_match_time_sec));
        _timeHelperEntry.GetPromise().Done(() =>
        {
            FightHandler.Instance.GetCurrentMatch();
            // Clearing the entry allows the next wait: if the information is still missing in a
            // later frame, UpdateState starts another one, so the request repeats until it
            // arrives.
            _timeHelperEntry = null;
        });
    }

    private void CheckLaunchTarget(bool shouldShowPuzzle)
    {
        // The field starts as false, so until a puzzle is first due the pictures stay as the
        // blueprint set them.
        if (shouldShowPuzzle == _puzzleButtonState)
            return;
        _puzzleButtonState = shouldShowPuzzle;
        _puzzleImage.Owner.SetActive(shouldShowPuzzle);
        _playButtonImage.Owner.SetActive(!shouldShowPuzzle);
        var flow = Locator.GetService<INewbieFlowModule>();
        // Loads the puzzle ahead of the click, and lets it go when the button no longer leads to
        // one.
        if (shouldShowPuzzle)
            flow?.PreloadCurrentCreativeStep();
        else
            flow?.UnloadCreativeStepIfPreloaded();
    }
}
