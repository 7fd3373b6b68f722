/*
 * Decides whether a condition is met, either for the player's present state or for a number that
 * the caller supplies. IsUnlocked() answers date, tutorial, ownership and flag types straight from
 * their services and sends the rest through CurrentValue to IsUnlocked(float). Results are not
 * cached, so an answer can change between two calls. Named conditions lead back here through
 * UniqueUnlocks, and feature_is_opened leads through FeaturesUnlockUtils, which may record an
 * opening as a side effect.
 */
using Tactorix.Events.BattlePass;
using Tactorix.Meta.Heroes;
using Tactorix.Meta.Tutorial;
using Tactorix.Net;
using Tactorix.Player;
using static Tactorix.Config.Unlocks.UnlockType;

namespace Tactorix.Config.Unlocks;

/// <summary>Evaluates a condition. If the service that it needs is missing, the condition is not met.</summary>
public sealed partial class UnlockData
{
    /// <summary>
    /// Day before month and a 24-hour clock, as Date expects of the three date types.
    /// </summary>
    private const string DateForm = "dd.MM.yyyy HH:mm:ss";

    private static IBattlePass? CurrentBattlePass => Locator.GetService<IBattlePassController>()?.GetCurrentBattlePass();

    /// <summary>
    /// A comparison with null is false, so without the profile service neither min_install_date nor
    /// max_install_date is met. The tests against false work the same way: an unknown tutorial
    /// state is not taken for "not completed". Having no battle pass, however, counts as not
    /// premium, so has_premium_battlepass with "false" is then met.
    /// </summary>
    public bool IsUnlocked() => unlockType switch
    {
        None => true,
        coming_soon => false,
        start_date => DateTimeModule.ServerNow >= Date,
        min_install_date => Locator.GetService<IProfileFacts>()?.CreatedProfileDatetime > Date,
        max_install_date => Locator.GetService<IProfileFacts>()?.CreatedProfileDatetime <= Date,
        unique_unlock => UniqueUnlocks.Unlocked(unlockValueStr!),
        tutorial_completed => Locator.GetService<ITutorialProgressProvider>()?.IsTutorialCompleted(unlockValueStr!) == true,
        tutorial_not_started => Locator.GetService<ITutorialProgressProvider>()?.IsTutorialStarted(unlockValueStr!) == false,
        tutorial_not_completed => Locator.GetService<ITutorialProgressProvider>()?.IsTutorialCompleted(unlockValueStr!) == false,
        full_tutorial_completed => Locator.GetService<ITutorialProgressProvider>()?.AllTutorialsCompleted() == IsTrue,
        newbieflow_complete => Is(Locator.GetService<INewbieFlowModule>()?.IsNewbieFlowCompleted()),
        has_premium_battlepass => Is(CurrentBattlePass?.IsPremium ?? false),
        is_qa_account => Is(Locator.GetService<IProfileFacts>()?.IsQAAccount),
        has_magic_equip => Locator.GetService<IPlayerProgress>()?.HasAnyMagicEquips == IsTrue,
        has_no_wl => HasNot(CustomizationType.Warlord),
        has_no_arena => HasNot(CustomizationType.Arena),
        feature_is_opened => FeaturesUnlockUtils.FeatureIsUnlocked(MyUtil.ParseEnum<FeatureUnlockData.FeatureType>(unlockValueStr!)),
        rate_window_last_shown => SecondsSinceRateWindow >= unlockValue,
        can_play_level_in_journey => CanPlayInJourney,
        _ => CurrentValue is { } current && IsUnlocked(current),
    };

    /// <summary>
    /// A minimum includes its value and a maximum excludes it, so min_gems 100 and max_gems 100
    /// split players without overlap: exactly 100 meets the first only. Battle pass types also need
    /// a current pass, whatever number is given. Types that hold no number give false.
    /// </summary>
    public bool IsUnlocked(float value) => unlockType switch
    {
        None => true,
        min_battlepass_step or min_battlepass_lifetime => CurrentBattlePass != null && value >= unlockValue,
        max_battlepass_step or max_battlepass_lifetime => CurrentBattlePass != null && value < unlockValue,
        has_battlepass_id => CurrentBattlePass != null && SameWhole(value, unlockValue),
        have_quest or game_rated => SameWhole(value, unlockValue),
        min_total_payment or min_best_payment or min_avg_payment or min_best_avg_payment or min_last_payment
            or min_league or min_best_league or min_sector or min_island or min_journey_boss_count
            or min_account_lifetime or min_gems or min_monster_grade or min_mode_games_played
            or min_casual_and_tutor_games_played or offline_for_days or min_newbieflow_step => value >= unlockValue,
        max_total_payment or max_best_payment or max_avg_payment or max_best_avg_payment or max_last_payment
            or max_league or max_best_league or max_sector or max_island or max_journey_boss_count
            or max_account_lifetime or max_gems or max_monster_grade or max_mode_games_played
            or max_newbieflow_step => value < unlockValue,
        _ => false,
    };

    private DateTime Date => MyUtil.ParseDateTimeFromString(unlockValueStr!, DateForm);

    /// <summary>
    /// Text that is no boolean counts as false without a report; Is reports it.
    /// </summary>
    private bool IsTrue => bool.TryParse(unlockValueStr, out var value) && value;

    /// <summary>
    /// Null without the player service, and then the comparison with unlockValue fails.
    /// </summary>
    private static double? SecondsSinceRateWindow =>
        (DateTimeModule.ServerNow - Locator.GetService<IPlayerProgress>()?.RateWindowLastShown)?.TotalSeconds;

    /// <summary>
    /// The named condition "journey_locked" has to be met, not unmet, for play to be possible; if
    /// the table lacks it, the answer is false.
    /// </summary>
    private bool CanPlayInJourney => UniqueUnlocks.Unlocked("journey_locked")
        && Locator.GetService<Journey.IJourneyModule>()?.IsCanPlayNextLevels((int)unlockValue) == true;

    /// <summary>
    /// Rounds both sides because ids and flags travel as floats: 6.9999 and 7 are the same id.
    /// </summary>
    private static bool SameWhole(float a, float b) => MathF.Round(a) == MathF.Round(b);

    /// <summary>
    /// Without the service the answer is null, not false, so the item isn't assumed to be missing.
    /// </summary>
    private bool HasNot(CustomizationType type) =>
        Locator.GetService<ICustomizationModule>()?.IsItemReceived(unlockValueStr!, type) == false;

    /// <summary>Compares a fact with the value, "true" or "false". Any other value is reported.</summary>
    private bool Is(bool? fact)
    {
        // An unknown fact is null and equals neither true nor false, so the condition is unmet for
        // both wanted values.
        if (bool.TryParse(unlockValueStr, out var wanted))
            return fact == wanted;
        MyUtil.ThrowExceptionOnDevOrLogError(unlockValueStr + " can't be parsed");
        return false;
    }
}
