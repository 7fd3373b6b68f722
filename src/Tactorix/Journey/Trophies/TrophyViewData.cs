/*
 * Builds the texts of the trophy window from localization keys and the values passed in, and keeps
 * nothing but its two services between calls.
 */
namespace Tactorix.Journey.Trophies;

/// <summary>The texts of the trophy's window.</summary>
public sealed class TrophyViewData(ILocalizationService localization, IJourneyDateTimeModule dateTimeModule)
{
    /// <summary>
    /// The key ends with the sector's string form, so a change to that form also changes which key
    /// is looked up.
    /// </summary>
    public string GetTitle(SectorData sector) => localization.Localize($"#journey_trophy_title_{sector}");

    /// <summary>
    /// Numbers are filled in after the lookup, so a translation may place the two marks in any
    /// order.
    /// </summary>
    public string GetTitleProgress(int current, int max) =>
        localization.Localize("#journey_trophy_title_progress").Replace("%curr%", $"{current}").Replace("%max%", $"{max}");

    /// <summary>
    /// The first match wins: a last chance outranks the time, and isPremium counts only once
    /// leftTime is zero or negative.
    /// </summary>
    public string GetSubTitle(bool isLastChance, TimeSpan leftTime, bool isPremium) => localization.Localize(
        isLastChance ? "#journey_trophies_descr_last_chance"
        : leftTime > TimeSpan.Zero ? "#journey_trophies_descr"
        : isPremium ? "#journey_trophies_descr_has_premium_end"
        : "#journey_trophies_descr_end");

    public string GetTimerLabel(TimeSpan leftTime, int secondsNearEnd) =>
        JourneyUtils.GetTimerLabel(leftTime, secondsNearEnd, localization, dateTimeModule);

    public string PremiumButtonLabel() => localization.Localize("#journey_trophies_buy_premium");

    public string GetPremiumLabel() => localization.Localize("#journey_trophies_premium_label");

    public string GetFreeLabel() => localization.Localize("#journey_trophies_free_label");

    public string InfoHintTitle() => localization.Localize("#journey_trophy_hint_title");

    public string InfoHintDescription() => localization.Localize("#journey_trophy_hint_description");
}
