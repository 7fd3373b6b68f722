/*
 * Builds localization keys and the background's asset name by putting a SectorData's text form
 * into fixed patterns, so changing how SectorData prints itself breaks the match with the existing
 * texts and pictures.
 */
namespace Tactorix.Journey.Map;

/// <summary>The map's texts and the names of its pictures.</summary>
public sealed class SectorViewData(ILocalizationService localization, IJourneyDateTimeModule dateTimeModule)
{
    /// <summary>
    /// Looked up at each read and not kept, so no text from before a language change lingers here.
    /// </summary>
    public string PassedCellFlyText => localization.Localize("#journey_boss_passed_flytext");

    public string LockedCellFlyText => localization.Localize("#journey_boss_locked_flytext");

    public static string GetBackgroundName(SectorData sector) => $"bg_sector_{sector}";

    public string SectorName(SectorData sector) => localization.Localize($"#sector_name_{sector}");

    public string MapButtonLabel() => localization.Localize("#journey_map_button");

    public string FightButtonLabel() => localization.Localize("#journey_fight_button");

    public string GemFundLabel() => localization.Localize("#journey_gem_fund_button");

    public string GetTrophyTime(TimeSpan remainingTime, int secondsNearEnd) =>
        JourneyUtils.GetTimerLabel(remainingTime, secondsNearEnd, localization, dateTimeModule);

    /// <summary>
    /// Shares the trophy's formatting; a change to GetTrophyTime alters this timer too.
    /// </summary>
    public string GetGemFundTimerLabel(TimeSpan remainingTime, int secondsNearEnd) => GetTrophyTime(remainingTime, secondsNearEnd);

    public string GetSectorHintTitle(SectorData sector) => localization.Localize($"#journey_sector_hint_title_{sector}");

    public string GetSectorHintDescription(SectorData sector) => localization.Localize($"#journey_sector_hint_description_{sector}");
}
