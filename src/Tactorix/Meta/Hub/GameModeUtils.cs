using System.Globalization;
using Tactorix.Battle.Data.Modes;
using Tactorix.Config.GameConstants;
using Tactorix.Config.Texts;
using Tactorix.Config.Unlocks;
using Tactorix.Events.BattlePass;
using Tactorix.Meta.Tutorial;
using Tactorix.Net;
using Tactorix.Player.Leagues;

namespace Tactorix.Meta.Hub;

/// <summary>Which mode the player has chosen, which are locked, and how far the way to the Ranked mode has been gone and shown.</summary>
public static class GameModeUtils
{
    public const string PREFSKEY_BATTLE_PASS_UNLOCK_PREMIUM = "battle_pass_premium_seen";
    public const string ModeNameKeyStart = "#mode_type_";

    private const int None = -1;

    public static string PREFSKEY_CURRENT_GAME_MODE => "current_game_mode" + ProfileHandler.Redeem;
    public static string PREFSKEY_LAST_SEEN_CASUAL_COUNT => "lastSeenCasualCountValue" + ProfileHandler.Redeem;
    public static string PREFSKEY_LAST_SEEN_NEWBIEFLOW_STEP => "lastSeenNewbieFlowStep" + ProfileHandler.Redeem;
    public static string PREFSKEY_LAST_SEEN_RANKED_UNLOCK_STEP =>
        Constants.use_newbie_flow ? PREFSKEY_LAST_SEEN_NEWBIEFLOW_STEP : PREFSKEY_LAST_SEEN_CASUAL_COUNT;

    /// <summary>Its mere presence means that the Ranked bar has been shown.</summary>
    public static string PREFSKEY_LAST_SEEN_RANKED_POINTS_COUNT => "lastSeenRankedValue" + ProfileHandler.Redeem;

    public static int CurrentCasualGamesPlayed => GamesPlayed(ModeType.Casual);
    public static int CurrentTutorialGamesPlayed => GamesPlayed(ModeType.Tutorial);
    public static int CurrentCasualAndTutorialGamesPlayed => CurrentCasualGamesPlayed + CurrentTutorialGamesPlayed;
    public static int CurrentRankedGamesPlayed => GamesPlayed(ModeType.Ranked);
    public static int CurrentNewbieFlowStepsCompleted => Locator.GetService<INewbieFlowModule>()?.GetCurrentNewbieFlowStep() ?? 0;
    public static int CurrentRankedUnlockStepsCompleted =>
        Constants.use_newbie_flow ? CurrentNewbieFlowStepsCompleted : CurrentCasualAndTutorialGamesPlayed;
    public static float LastSeenCasualGamesCount => Preferences.GetInt(PREFSKEY_LAST_SEEN_CASUAL_COUNT);
    public static int LastSeenRankedUnlockStep => Preferences.GetInt(PREFSKEY_LAST_SEEN_RANKED_UNLOCK_STEP);

    /// <summary>-1 when the Ranked mode has no such condition, as for the two below.</summary>
    public static float CasualAndTutorialGamesCountToUnlockRanked => RankedThreshold(UnlockType.min_casual_and_tutor_games_played);

    public static float NewbieFlowStepsToUnlockRanked => RankedThreshold(UnlockType.min_newbieflow_step);

    /// <summary>For showing only: all conditions of the mode decide whether it is open.</summary>
    public static float StepsToUnlockRanked =>
        Constants.use_newbie_flow ? NewbieFlowStepsToUnlockRanked : CasualAndTutorialGamesCountToUnlockRanked;

    public static bool RankedModeIsUnlocked => !ModeIsLocked(ModeType.Ranked);

    /// <summary>The player has reached the Ranked mode, and has not yet seen its bar fill.</summary>
    public static bool RankedUnlockIsUnseen =>
        CurrentRankedUnlockStepsCompleted >= StepsToUnlockRanked && LastSeenRankedUnlockStep < StepsToUnlockRanked;

    private static IBattlePass? CurrentBattlePass => Locator.GetService<IBattlePassController>()?.GetCurrentBattlePass();

    /// <summary>The casual mode never is.</summary>
    public static bool ModeIsLocked(ModeType mode) => mode != ModeType.Casual && UnlockDataUtils.IsLocked(GetMode(mode)?.LockData);

    /// <summary>
    /// The row with the lowest id, open or not; for Rush the one that the battle pass names instead. Null when the table has none.
    /// </summary>
    public static ModeData? GetMode(ModeType mode)
    {
        var modes = Locator.GetService<IModeDataHelper>();
        return mode == ModeType.Rush && BattlePassUtils.GetCurrentModeOverride() is var id and not None
            ? modes?.GetModeDataById(id)
            : modes?.GetModeDataByTypeFirst(mode, ignoreLock: true);
    }

    /// <summary>What a newcomer's step is played in. Null for a puzzle.</summary>
    public static ModeType? ModeOf(INewbieFlowData step) =>
        step.Type == NewbieFlowStepType.Fight && int.TryParse(step.Mode, CultureInfo.InvariantCulture, out var id)
            ? Locator.GetService<IModeDataHelper>()?.GetModeDataById(id)?.ModeType
            : null;

    public static string GetLocalizedModeNameByType(ModeType mode) =>
        Localization.Localize(ModeNameKeyStart + mode.ToString().ToLowerInvariant());

    /// <summary>Casual for anything but the exact name of a mode.</summary>
    public static ModeType ParseStringToGameMode(string text) => TryParseGameMode(text, out var mode) ? mode : ModeType.Casual;

    public static bool TryParseGameMode(string text, out ModeType mode) =>
        Enum.TryParse(text, out mode) && Enum.IsDefined(mode) && mode.ToString() == text;

    /// <summary>Whether a premium battle pass has opened Rush, and this device has not shown that yet.</summary>
    public static bool ShouldShowRushUnlock() =>
        GetMode(ModeType.Rush)?.LockData.Any(condition => condition.Type == UnlockType.has_premium_battlepass) == true
        && CurrentBattlePass is { IsPremium: true } pass
        && Preferences.GetInt(PREFSKEY_BATTLE_PASS_UNLOCK_PREMIUM, None) != pass.GetData().ID;

    public static void SetRushUnlockSeen()
    {
        if (CurrentBattlePass is { } pass)
            Store(PREFSKEY_BATTLE_PASS_UNLOCK_PREMIUM, pass.GetData().ID);
    }

    public static void ResetRushUnlockSeen() => Store(PREFSKEY_BATTLE_PASS_UNLOCK_PREMIUM, None);

    /// <summary>Writes a preference and saves at once.</summary>
    internal static void Store(string key, int value)
    {
        Preferences.SetInt(key, value);
        Preferences.Save();
    }

    private static int GamesPlayed(ModeType mode) => LeagueModule.instance.GetMatchesPlayed(mode);

    private static float RankedThreshold(UnlockType type) =>
        GetMode(ModeType.Ranked)?.LockData.FirstOrDefault(condition => condition.Type == type)?.Value ?? None;
}
