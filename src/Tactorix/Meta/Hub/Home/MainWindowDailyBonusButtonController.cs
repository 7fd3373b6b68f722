/*
 * Chooses the daily bonus to offer and keeps the button's caption up to date. RefreshTimer picks
 * the bonus and decides between countdown and ready caption, OnFrame runs the countdown, and a
 * click opens the window for the bonus picked last.
 */
using Tactorix.Config.Texts;
using Tactorix.Meta.Hub.DailyBonus;
using Tactorix.Meta.Hub.PopUps;
using Tactorix.Ui.Framework.Buttons;

namespace Tactorix.Meta.Hub.Home;

/// <summary>The hub's button for the daily bonus, with a countdown to the next gift.</summary>
public sealed class MainWindowDailyBonusButtonController : SceneNode
{
    // From the blueprint.
    private ChangeStateButton _button = null!;
    private LabelWidget _buttonTitle = null!;

    private IDailyBonus? _currentDailyBonus;
    private DateTime _nextRewardTime;
    /// <summary>
    /// True only while the chosen bonus cannot be collected yet; otherwise OnFrame does nothing.
    /// </summary>
    private bool _timerIsActive;
    private ShownSeconds _shown;

    public void RefreshTimer()
    {
        var bonuses = Locator.GetService<IDailyBonusRoot>()?.DailyBonusProvider;
        var shortBonus = bonuses?.GetCurrentDailyBonus(isShort: true);
        // An unfinished short bonus wins, then the regular one, and a finished short one is the
        // last resort. If there is none at all, an error is logged and the previous bonus and
        // countdown stay.
        if ((shortBonus is { IsFinished: false }
            ? shortBonus
            : bonuses?.GetCurrentDailyBonus(isShort: false) ?? shortBonus) is not { } bonus)
        {
            Log.Error("Daily Bonus is null!");
            return;
        }
        _currentDailyBonus = bonus;
        _nextRewardTime = bonus.NextRewardTime;
        // Forgets the time shown for the previous bonus, so the comparison in OnFrame starts
        // afresh.
        _shown = default;
        _timerIsActive = !bonus.CanCollect;
        if (!_timerIsActive)
            ShowReady();
    }

    public void ShowDailyBonusWindow()
    {
        // Before the first successful RefreshTimer there is no bonus, and a click does nothing.
        if (_currentDailyBonus is { } bonus)
            HubPopUps.ShowDailyBonus(bonus, isShort: bonus.Type is DailyBonusType.Novice or DailyBonusType.Reengagement, onHide: null);
    }

    protected override void OnCreated() => ButtonEventListener.AddFunctionToButton(_button, ShowDailyBonusWindow);

    protected override void OnFrame()
    {
        if (!_timerIsActive)
            return;
        var left = _nextRewardTime - DateTimeModule.ServerNow;
        // At zero the countdown ends itself, so the ready caption is written once and not in every
        // frame.
        if (left <= TimeSpan.Zero)
        {
            _timerIsActive = false;
            ShowReady();
        }
        else if (_shown.Change(left))
            _buttonTitle.Text = DateTimeModule.TimeBetweenString(_nextRewardTime);
    }

    private void ShowReady() => _buttonTitle.Text = Localization.Localize("#main_window_daily_bonus");
}
