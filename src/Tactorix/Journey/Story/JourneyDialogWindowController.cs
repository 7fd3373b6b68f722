/*
 * Runs one dialog at a time, from the opening of its window to the callback of its caller.
 * ShowDialog stores the dialog and shows the window, OnWindowShown puts up the first step, and
 * OnNextClick puts up the others until End plays the closing animations. End and OnWindowHiding
 * both finish through Release, which clears the stage and lets the delayed windows out. A null
 * _dialogData makes the window's events and the taps do nothing. Initialize has to come before
 * ShowDialog, which uses the tutorial service at once.
 */
using Tactorix.Assets.Sounds.Library;
using Tactorix.Journey.Services;
using Tactorix.Meta.Tutorial;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Journey.Story;

public interface IJourneyDialogWindowController
{
    void Initialize(ILocalizationService localization, IDelayedActionService delayedActionService, ITutorialService tutorialService);

    /// <summary>Replaces a dialog that is running.</summary>
    /// <param name="onDialogClose">
    /// Runs after the last step, when the window has closed and the windows that it held back have been shown.
    /// </param>
    void ShowDialog(JourneyDialogStaticData dialog, Action? onDialogClose);
}

/// <summary>Walks through the steps of a dialog, one for each tap.</summary>
public sealed class JourneyDialogWindowController
    : IJourneyDialogWindowController, IJourneyDialogWindowEventListener, IJourneyDialogStateWindowEventListener
{
    private readonly WindowLink<JourneyDialogWindowView> _window;
    private ILocalizationService _localizationService = null!;
    private IDelayedActionService _delayedActionService = null!;
    private ITutorialService _tutorialService = null!;
    private JourneyDialogStaticData? _dialogData;
    private Action? _onDialogClose;
    /// <summary>
    /// Index of the step to show next, one ahead of the stage: it is 1 while step 0 is shown.
    /// </summary>
    private int _currentStepIndex;
    private IPromise? _ending;

    public JourneyDialogWindowController() => _window = new(view =>
    {
        view.SetEventListener(this);
        view.StateView.SetEventListener(this);
    });

    private JourneyDialogWindowView View => _window.View;

    public void Initialize(ILocalizationService localization, IDelayedActionService delayedActionService, ITutorialService tutorialService)
    {
        _localizationService = localization;
        _delayedActionService = delayedActionService;
        _tutorialService = tutorialService;
    }

    public void ShowDialog(JourneyDialogStaticData dialog, Action? onDialogClose)
    {
        if (_ending != null && BaseDeferred.IsPending(_ending))
        {
            _ending.Done(() => ShowDialog(dialog, onDialogClose)); // the one that is fading out would close it
            return;
        }
        AudioLibrary.JourneySounds.DialogShown();
        _currentStepIndex = 0;
        _dialogData = dialog;
        _onDialogClose = onDialogClose;
        _tutorialService.ReceiveTrigger($"{TutorialTriggers.JourneyDialogStart}{dialog.Id}");
        View.Reset();
        View.Show(onCompleteShow: null);
    }

    public void OnWindowShown()
    {
        if (_dialogData == null)
            return;
        WindowManager.SetNewWindowsDelayed(true);
        ShowStep(_dialogData);
    }

    public void OnWindowHiding()
    {
        if (_dialogData == null)
            return;

        // Cut short, as by a restart. The caller would record it as read, so it is not called back, and the dialog
        // is shown again next time.
        _dialogData = null;
        _onDialogClose = null;
        Release();
    }

    public void OnNextClick()
    {
        if (_dialogData is not { } dialog)
            return;
        // With three steps, the opening of the window shows index 0, two taps show 1 and 2, and
        // the third tap finds 3 < 3 false and ends the dialog.
        if (_currentStepIndex < dialog.StepCount)
            ShowStep(dialog);
        else
            End(dialog);
    }

    private void ShowStep(JourneyDialogStaticData dialog)
    {
        var previous = _currentStepIndex > 0 ? dialog.GetStep(_currentStepIndex - 1) : null;
        View.StateView.UpdateState(dialog.GetStep(_currentStepIndex++), _localizationService, _delayedActionService, previous);
    }

    private void End(JourneyDialogStaticData dialog)
    {
        var view = View;
        // Cleared before the animations start: further taps are then ignored, and an
        // OnWindowHiding raised by the closing returns early instead of dropping the callback that
        // Release still has to pass on.
        _dialogData = null;
        _ending = Deferred.All(view.OnClose(), view.StateView.HideCharacters()).Surely(view).Done(() =>
        {
            try
            {
                view.Close();
                Release();
            }
            catch (Exception error)
            {
                Log.Error($"Dialog Window Controller exception {error}");
            }
        });
        _tutorialService.ReceiveTrigger($"{TutorialTriggers.JourneyDialogEnd}{dialog.Id}");
    }

    private void Release()
    {
        // The field is emptied before the callback can run, because the callback may call
        // ShowDialog, which stores a new one there. After OnWindowHiding it is already null, and
        // only the delayed windows are shown.
        var onDialogClose = _onDialogClose;
        _onDialogClose = null;
        View.StateView.Clear();
        WindowManager.SetNewWindowsDelayed(false);
        WindowManager.ShowAllDelayedWindows(onDialogClose);
    }
}
