using Tactorix.Events.Timers;
using Tactorix.Ui.Framework.EventLooks;

namespace Tactorix.Events.MiniEvents.LoginBonus;

/// <summary>Events that give something for each of their days.</summary>
public interface ILoginBonusModule
{
    /// <summary>From 1; 0 for an event that doesn't run. Each day begins 24 hours after the one before.</summary>
    int GetCurrentDay(int eventId);

    /// <summary>Grants a day's reward and shows it. One that has been taken, or whose day has not come, is only logged.</summary>
    /// <param name="rewardId">The day's row.</param>
    void TryApplyRewards(int eventId, int rewardId, Action? onHideRewardWindow);
}

/// <summary>The page of such an event.</summary>
public interface ILoginBonusPage
{
    /// <param name="timerInfo">Ends with the event.</param>
    /// <param name="onUpdatePage">Runs when a reward has been taken.</param>
    void Init(
        ILoginBonusModule module, MiniEventLoginBonusData data, ITimerModel timerModel,
        TimerInfo timerInfo, IMiniEventColorsPreset colorsPreset, Action onUpdatePage);
}
