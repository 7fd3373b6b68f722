/*
 * Runs a countdown during which a defeated player can accept or decline another try. ShowOnDefeat
 * stores both callbacks and starts the timer; the buttons go through Answer, and OnFrame declines
 * when time runs out. The shared gate is currentTimer: at 0 or below, buttons and countdown do
 * nothing, so only one answer gets through. Continue closes at once, while Decline fades out
 * first.
 */
using System.Globalization;
using Tactorix.Battle.Screens.Hud;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.Labels;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Battle.Screens.Rounds;

/// <summary>Offers another try after a defeat. Declines automatically when its timer ends.</summary>
public sealed class ContinueWindow : WindowScriptCore<ContinueWindow>
{
    private const int WAIT_TIMER = 6; // real seconds
    private const float FadeTime = 0.6f;

    // From the blueprint.
    private SceneItem continueButton = null!;
    private SceneItem? declineButton;
    private ILabelElement timer = null!;
    private Panel reviveVisualContainer = null!;

    private float currentTimer = -1; // above 0 while the offer is open
    private ShownSeconds _shown;
    private Action? onContinue, onDecline;
    private Tween? _fade;

    /// <summary>Filled by the caller.</summary>
    public LabelWidget? price { get; private set; }

    /// <summary>Number of previous tries.</summary>
    public int ReviveCount { get; private set; }

    /// <summary>Runs exactly one of the two actions and closes the window.</summary>
    public static void ShowOnDefeat(Action? onContinue, Action? onDecline, int reviveCount)
    {
        var window = instance;
        // A fade left from an earlier decline would otherwise close the reopened window and run
        // the new onDecline, since its callback reads the field only on completion.
        window._fade?.Kill();
        window.onContinue = onContinue;
        window.onDecline = onDecline;
        window.ReviveCount = reviveCount;
        window.currentTimer = WAIT_TIMER;
        window._shown = default;
        // Undoes the fade of an earlier decline, which ends at 0.
        window.reviveVisualContainer.Alpha = 1;
        WindowManager.ShowWindow(NAME, hide_other_windows: false, showFade: false);
    }

    public override void Show(Action? onAnimation, Action? onHideAction = null) => base.Show(onAnimation);

    protected override void OnStarted()
    {
        ButtonEventListener.AddFunctionToButton(continueButton, () => Answer(Continue));
        if (declineButton != null)
            ButtonEventListener.AddFunctionToButton(declineButton, () => Answer(Decline));
    }

    protected override void OnFrame()
    {
        if (currentTimer <= 0)
            return;
        currentTimer -= Time.RealDelta;
        // Truncated, so 5.9 shows 5. Max matters after a long frame: -1.2 would otherwise show -1.
        if (_shown.Change(currentTimer))
            timer.text = Math.Max(0, (int)currentTimer).ToString(CultureInfo.InvariantCulture);
        if (currentTimer <= 0)
            Decline();
    }

    private static void HideIfShown(string window)
    {
        if (WindowManager.GetOppenedWindows().Contains(window))
            WindowManager.HideWindow(window);
    }

    private static void Close(Action? then)
    {
        WindowManager.HideWindow(NAME);
        then?.Invoke();
    }

    private void Answer(Action answer)
    {
        if (currentTimer <= 0)
            return;
        // Closes the gate before the answer runs, so that a second click during the fade is
        // ignored.
        currentTimer = -1;
        answer();
    }

    private void Continue() => Close(onContinue);

    private void Decline()
    {
        HideIfShown("NotEnoughWindow");
        HideIfShown(BattlefieldWindow.NAME);
        _fade = reviveVisualContainer.FadeTo(0, FadeTime).SetEase(Ease.OutQuart).SetRealTime().OnComplete(() => Close(onDecline));
    }
}
