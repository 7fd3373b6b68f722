/*
 * Builds the idle chest window's texts by looking up a localization key and replacing the
 * placeholder in the result with a value. It holds no state besides the localization service, so
 * each call reflects the language at that moment.
 */
using System.Globalization;

namespace Tactorix.Journey.IdleChest;

/// <summary>The texts of the idle chest's window.</summary>
public sealed class IdleChestViewData(ILocalizationService localization)
{
    /// <summary>
    /// The island is part of the key, so each island needs its own entry: island 3 reads
    /// #idlechest_title_3.
    /// </summary>
    public string GetTitle(SectorData sectorData) => localization.Localize($"#idlechest_title_{sectorData.Island}");

    public string GetInfoHintDescription() => localization.Localize("#journey_idle_chest_hint_description");

    public string GetTimerHintTitle() => localization.Localize("#journey_idle_chest_timer_title");

    public string GetTimerHintDescription() => localization.Localize("#journey_idle_chest_timer_descr");

    public string GetGoldMinLabel(float gold) =>
        localization.Localize("#idlechest_gold_reward").Replace("%count%", localization.FloatToString(gold));

    public string GetExpMinLabel(float exp) =>
        localization.Localize("#idlechest_exp_reward").Replace("%count%", localization.FloatToString(exp));

    /// <summary>
    /// Colons must be escaped in a TimeSpan format. Meant for spans below a day: 3 hours and 5
    /// minutes give 03:05:00.
    /// </summary>
    public string GetTimeLabel(TimeSpan timeSpan) =>
        localization.Localize("#idlechest_timer").Replace("%time%", timeSpan.ToString(@"hh\:mm\:ss", CultureInfo.InvariantCulture));

    public string CollectButtonLabel() => localization.Localize("#idlechest_reward_claim");

    public string DoubleCollectButtonLabel(int price) => localization.Localize("#idlechest_reward_claim_gems").Replace("%val%", $"{price}");

    public string CloseButtonLabel() => localization.Localize("#idlechest_norewards_button");

    public string EmptyRewardsLabel() => localization.Localize("#idlechest_norewards");
}
