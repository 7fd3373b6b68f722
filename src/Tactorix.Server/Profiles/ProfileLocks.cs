using Tactorix.Battle.Data.Modes;
using Tactorix.Config.Unlocks;
using Tactorix.Server.Updates;

namespace Tactorix.Server.Profiles;

/// <summary>Checks conditions from the tables, as far as a profile has the data for them.</summary>
internal static class ProfileLocks
{
    /// <summary>Until this is true, none of the player's monsters is a foil.</summary>
    public static bool HasRankedMode(Profile profile) =>
        ModeDataHelper.ModesConfigurations.Where(mode => mode.ModeType == ModeType.Ranked).MinBy(mode => mode.Id) is { } ranked
        && Hold(ranked.LockData, profile);

    public static bool Hold(IEnumerable<IUnlockData> rules, Profile profile) => rules.All(rule => Holds(rule, profile));

    private static bool Holds(IUnlockData rule, Profile profile) => rule.Type switch
    {
        UnlockType.min_league => profile.Pvp.player.league >= rule.Value,
        UnlockType.min_best_league => profile.Pvp.max_league_ever >= rule.Value,
        UnlockType.min_casual_and_tutor_games_played => Played(profile, ModeType.Casual) + Played(profile, ModeType.Tutorial) >= rule.Value,
        UnlockType.min_newbieflow_step => Json.Number(profile.Peek("TutorialBit")?["newbie_step"]) >= rule.Value,
        UnlockType.min_journey_boss_count => Json.Number(profile.Peek("JourneyBit")?["levels_completed"]) >= rule.Value,
        UnlockType.has_battlepass_id => Json.Number(profile.Peek("BattlePassBit")?["BattlePassId"]) == rule.Value,
        _ => true, // only the client knows
    };

    private static int Played(Profile profile, ModeType mode) =>
        profile.Pvp.player.match_counter.GetValueOrDefault((int)mode)?.total_matches ?? 0;
}
