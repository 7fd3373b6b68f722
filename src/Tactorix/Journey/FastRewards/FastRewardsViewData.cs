/*
 * Supplies the strings for the fast rewards' window, from localization keys, plain numbers and the
 * date module's time format. The presenter fetches them and hands them to the view, so neither
 * needs to know a key.
 */
namespace Tactorix.Journey.FastRewards;

/// <summary>The texts of the fast rewards' window.</summary>
public sealed class FastRewardsViewData(ILocalizationService localization, IJourneyDateTimeModule dateTimeModule)
{
    public string GetTitle() => localization.Localize("#fast_rewards_title");

    public string GetDescription() => localization.Localize("#fast_rewards_description");

    public string GetFastRewardsCountDescription() => localization.Localize("#fast_rewards_count_description");

    public static string GetFastRewardsCountValue(int count) => $"{count}";

    public string GetRefreshTimeDescription() => localization.Localize("#fast_rewards_refresh_time_description");

    public string GetRefreshTimeValue(TimeSpan leftTime) => dateTimeModule.GetTimeSpanStr(leftTime, fullString: false);

    public string GetFreeRewardsButtonTitle() => localization.Localize("#fast_rewards_free");

    /// <summary>
    /// The localized text marks the place of the number: "Collect for %price%" with a price of 80
    /// becomes "Collect for 80". A text without the mark is returned unchanged.
    /// </summary>
    public string GetPricedRewardsButtonTitle(int price) => localization.Localize("#fast_rewards_priced").Replace("%price%", $"{price}");

    public string GetUnavailableRewardsButtonTitle() => localization.Localize("#fast_rewards_unavailable");

    public string GetCloseButtonTitle() => localization.Localize("#fast_rewards_close");

    public string GetUnavailableRewardsFlyText() => localization.Localize("#fast_rewards_unavailable_fly_text");
}
