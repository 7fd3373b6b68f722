/*
 * Shows the time left in the season and rewrites it whenever PvpTimers calls. Show writes the text
 * and then registers UpdateTimer, and OnDisabled takes it out again, so the timer doesn't call a
 * disabled window.
 */
using Tactorix.Config.Texts;
using Tactorix.Player.Leagues;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.Waiting;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Meta.Results.Leagues;

/// <summary>Counts down to the end of the season.</summary>
public sealed class SeasonEndsSoonWindow : WindowScriptCore<SeasonEndsSoonWindow>
{
    private const float ALT_LOCALIZATION_THRESHOLD = 5; // minutes

    // From the blueprint.
    private SceneItem closeButton = null!, continueButton = null!;
    private LabelWidget timerText = null!;

    public static void ShowSeasonEndSoonInfoWindow() => WindowManager.ShowWindow(NAME, hide_other_windows: false);

    public override void Show(Action? onAnimation, Action? onHideAction = null)
    {
        base.Show(onAnimation);
        // Written at once, so that the label doesn't show an old text until the timer's first
        // call.
        UpdateTimer();
        PvpTimers.AddDelegate(UpdateTimer);
    }

    protected override void OnStarted()
    {
        ButtonEventListener.AddFunctionToButton(closeButton, Close);
        ButtonEventListener.AddFunctionToButton(continueButton, Close);
    }

    protected override void OnDisabled() => PvpTimers.RemoveDelegate(UpdateTimer);

    private static void Close() => WindowManager.HideWindow(NAME);

    private void UpdateTimer()
    {
        var left = LeagueModule.instance.GetTimeUntilSeasonEnd();
        // The comparison includes the threshold and negative time: exactly 5 minutes, or a season
        // already over, gives the fixed text, while 5.5 minutes still gives a time.
        Localization.Localize(
            timerText,
            left.TotalMinutes <= ALT_LOCALIZATION_THRESHOLD ? "#season_end_soon_text" : DateTimeModule.GetTimeBetweenShort(left));
    }
}
