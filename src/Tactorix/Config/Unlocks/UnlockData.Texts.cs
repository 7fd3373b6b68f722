/*
 * Builds the lock texts from localization keys derived from the condition's type, with the value
 * filled in. GetName says what kind of condition it is, GetLocalizedValue what is to be reached,
 * and GetDescription gives a short or long sentence. Times and leagues are turned into readable
 * words first, and a named condition hands the work to its first part. Remaining times are
 * computed at each call from the server clock.
 */
using System.Globalization;
using Tactorix.Config.Texts;
using Tactorix.Meta.Tutorial;
using Tactorix.Player;
using static Tactorix.Config.Unlocks.UnlockType;

namespace Tactorix.Config.Unlocks;

/// <summary>The texts that tell the player what is missing for a condition.</summary>
public sealed partial class UnlockData
{
    /// <summary>
    /// Goes by UniqueType, so a named condition is labelled as its first part is. Several types can
    /// share a key: min_best_league gives "#lock_type_league".
    /// </summary>
    public string GetLocalizationKeyName() => UnlockDataUtils.GetLocalizationKeyName(UniqueType);

    public string GetName() => Localization.Localize(GetLocalizationKeyName());

    /// <summary>What is to be reached: a league's name, the time left, a number, else the short description.</summary>
    public string GetLocalizedValue() => unlockType switch
    {
        start_date or min_account_lifetime or max_account_lifetime => TimeLeft,
        min_league or max_league or min_best_league or max_best_league => League,
        coming_soon => UnlockDataUtils.GetName(coming_soon),
        unique_unlock => FirstOfUnique?.GetLocalizedValue() ?? "",
        // A bare number would say nothing.
        min_sector or max_sector or min_island or max_island or can_play_level_in_journey or min_journey_boss_count => ShortDescription,
        _ when unlockValueStr != null => ShortDescription, // a lesson or a host has none
        _ => MathF.Round(unlockValue).ToString(CultureInfo.InvariantCulture),
    };

    public string GetDescription(bool shortVersion) => shortVersion ? ShortDescription : LongDescription;

    /// <summary>
    /// Times come back bare, without a template. Others are filled in: min_gems with 50 puts "50"
    /// into "#unlock_min_gems_descr_short".
    /// </summary>
    private string ShortDescription => unlockType is start_date or min_account_lifetime or max_account_lifetime
        ? TimeLeft
        : Fill("_short", Number());

    private string LongDescription => unlockType switch
    {
        start_date or min_account_lifetime or max_account_lifetime => Fill("", TimeLeft),
        min_league or max_league or min_best_league or max_best_league => Fill("", League),
        unique_unlock => UniqueUnlocks.FirstLockDescr(unlockValueStr!),
        has_premium_battlepass => Localization.Localize(DescriptionKey + (unlockValueStr is "true" or "True" ? "_unlock" : "_end")),
        _ => Fill("", Number()),
    };

    private string DescriptionKey => "#unlock_" + unlockType + "_descr";

    /// <summary>
    /// Falls back to the league's number when no description is available.
    /// </summary>
    private string League => Locator.GetService<IPlayerProgress>()?.GetLeagueDescription((int)unlockValue) ?? Number();

    /// <summary>
    /// For an account lifetime of 60 minutes and a profile 45 minutes old, 15 minutes are left. An
    /// unknown age counts as 0, which shows the full time.
    /// </summary>
    private string TimeLeft => DateTimeModule.GetTimeBetween(
        unlockType == start_date ? Date - DateTimeModule.ServerNow : TimeSpan.FromMinutes(unlockValue - (AccountMinutes ?? 0)));

    /// <summary>
    /// The value goes in first, so that ApplyEndings sees the finished text.
    /// </summary>
    private string Fill(string keyEnd, string value) =>
        LocalizationUtils.ApplyEndings(Localization.Localize(DescriptionKey + keyEnd).Replace("%val%", value));

    private static int NewcomersGamesLeft =>
        Locator.GetService<INewbieFlowModule>() is { } flow ? flow.GetNewbieFlowStepsCount() - flow.GetCurrentNewbieFlowStep() : 0;

    /// <summary>
    /// The type newbieflow_complete holds text and its unlockValue is 0, so the steps left are
    /// shown instead: 3 when 2 of 5 are reached.
    /// </summary>
    private string Number() =>
        (unlockType == newbieflow_complete ? NewcomersGamesLeft : unlockValue).ToString(CultureInfo.InvariantCulture);
}
