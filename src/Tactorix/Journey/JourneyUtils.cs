namespace Tactorix.Journey;

public static class JourneyUtils
{
    /// <summary>The text of a countdown, which changes its wording near the end and after it.</summary>
    public static string GetTimerLabel(
        TimeSpan leftTime, int secondsNearEnd, ILocalizationService localizationService, IJourneyDateTimeModule dateTimeModule)
    {
        var key = leftTime.TotalSeconds > secondsNearEnd ? "#journey_time"
            : leftTime <= TimeSpan.Zero ? "#journey_time_end"
            : "#journey_time_near_end";
        return localizationService.Localize(key).Replace("%time%", dateTimeModule.GetTimeSpanStr(leftTime, fullString: false));
    }
}
