/*
 * Supplies the texts of the premium offer: its methods choose a localization key by how the offer
 * was opened or how much time is left, then fill in the placeholders. Nothing is remembered
 * between calls, so the presenter can simply ask again when the time changes.
 */
namespace Tactorix.Journey.Trophies;

/// <summary>How the offer of the premium track was opened.</summary>
public enum TrophyPremiumStates
{
    /// <summary>By the player.</summary>
    Default = 1,
    Pushed = 2,
    PushedLastChance = 3,
}

/// <summary>The texts of that offer.</summary>
public sealed class TrophyPremiumViewData(ILocalizationService localization, IJourneyDateTimeModule dateTimeModule)
{
    public string GetTitle() => localization.Localize("#trophy_premium_title");

    public string GetCurrentTrophiesLabel(SectorData sector, TrophyPremiumStates state) =>
        WithSector(
            state == TrophyPremiumStates.PushedLastChance ? "#trophy_current_rewards_label_last_chance" : "#trophy_current_rewards_label",
            sector);

    public string GetNextTrophiesLabel(SectorData sector) => WithSector("#trophy_next_rewards_label", sector);

    /// <summary>
    /// The last chance is tested first, so it keeps its own prefix even when the trophy has ended.
    /// </summary>
    public string GetRemainTimeTrophyPrefix(TrophyPremiumStates state, bool isOutOfTime) => localization.Localize(
        state == TrophyPremiumStates.PushedLastChance ? "#journey_premium_trophies_time_prefix_last_chance"
        : isOutOfTime ? "#journey_premium_trophies_time_prefix_is_over"
        : "#journey_premium_trophies_time_prefix");

    /// <summary>
    /// The limit itself already counts as near the end: with secondsNearEnd at 100, 101 seconds
    /// left give the ordinary text, and 100 or 0 the other.
    /// </summary>
    public string GetRemainTimeTrophy(TimeSpan leftTime, int secondsNearEnd) => localization
        .Localize(leftTime.TotalSeconds > secondsNearEnd ? "#journey_premium_trophies_time" : "#journey_premium_trophies_time_near_end")
        .Replace("%time%", dateTimeModule.GetTimeSpanStr(leftTime, fullString: false));

    private string WithSector(string key, SectorData sector) =>
        localization.Localize(key).Replace("%sector_name%", localization.Localize($"#sector_name_{sector}"));
}
