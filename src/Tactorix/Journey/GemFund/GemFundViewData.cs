/*
 * Turns text keys and numbers into the window's finished texts, filling the placeholders %val% and
 * %max% after localization.
 */
namespace Tactorix.Journey.GemFund;

/// <summary>The texts of the gem fund's window.</summary>
public sealed class GemFundViewData(ILocalizationService localization, IJourneyDateTimeModule dateTimeModule)
{
    public string Title => localization.Localize("#gem_fund_title");

    public string Descr => localization.Localize("#gem_fund_descr");

    public string GetGemCount(int gemCount) => WithValue("#gem_fund_total_count_label", gemCount);

    public string GetTimerLabel(TimeSpan leftTime, int secondsNearEnd) =>
        JourneyUtils.GetTimerLabel(leftTime, secondsNearEnd, localization, dateTimeModule);

    public string GetElementTitle(string key) => localization.Localize(key);

    public string GetElementDescr(int bossToWin) => WithValue("#gem_fund_element_descr", bossToWin);

    /// <summary>
    /// Progress is capped at the goal: 7 won fights for a step of 5 read as 5 of 5.
    /// </summary>
    public string GetElementProgress(int progress, int max) =>
        WithValue("#gem_fund_element_progress", Math.Min(progress, max)).Replace("%max%", $"{max}");

    /// <summary>
    /// ReadyToClaim gives the key "#gem_fund_element_readytoclaim". Lowercasing is invariant, so
    /// the key doesn't depend on the device's language.
    /// </summary>
    public string GetElementButton(GemFundElementState elementState) =>
        localization.Localize($"#gem_fund_element_{elementState}".ToLowerInvariant());

    private string WithValue(string key, int value) => localization.Localize(key).Replace("%val%", $"{value}");
}
