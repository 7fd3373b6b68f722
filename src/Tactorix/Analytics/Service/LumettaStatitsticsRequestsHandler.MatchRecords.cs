/*
 * Builds the bodies of the match, battle, tutorial, connection and session events that the Send
 * methods of this class post to the analytics service. A record is made at the moment of sending:
 * its initialisers read the arguments and, for some values, the game's modules, so it is a
 * snapshot that later changes in the match don't reach. Types that work out their values are
 * classes with public fields, while positional records take values that are ready. The names of
 * fields and parameters serve as the JSON keys, so renaming one changes what is sent.
 */
using System.Globalization;
using Tactorix.Match;
using Tactorix.Player;
using Tactorix.Player.Army;
using Tactorix.Player.Leagues;

namespace Tactorix.Analytics.Service;

// The records of matches and of the session. Their keys and the order of them are the service's.
public sealed partial class LumettaStatitsticsRequestsHandler
{
    private sealed class PlayerInnerTutorData(DateTime time, string eventValue)
    {
        public string timestamp = Stamp(time);
        public string event_type = "TutorialStep";
        public string event_value = eventValue;
        public string server_env = Env;
    }

    /// <summary>
    /// Mixes values of the participant with values of this device's own player, and isLocal decides
    /// whether the second kind is filled in. When GetInfo gives null, the country and the warlord
    /// are null and prediction_place is 0.
    /// </summary>
    private sealed class PlayerMatchStatisticData(
        DateTime time, string matchId, PlayerMatchStatisticStatus state, int playerPlace,
        int modeId, IParticipant player, bool isLocal, FameChangeData fame)
    {
        public string timestamp = Stamp(time);
        public string match_id = matchId;
        public string player_profile_id = player.GetUid();
        public string? player_country = player.GetInfo()?.GetCountry();
        public int brisvane_mode = player.IsBrisvaneMode() ? 1 : 0;
        public int mode = modeId;
        /// <summary>
        /// A place counts only for the local player at the end: finish with place 3 gives 3, but
        /// start with place 3 gives 0, and so does finish for a participant who is not local.
        /// </summary>
        public int place = state == PlayerMatchStatisticStatus.finish && isLocal ? playerPlace : 0;
        public int prediction_place = player.GetInfo()?.GetMatchNum() ?? 0;
        /// <summary>
        /// The league and the might come from module singletons, not from the participant, so for
        /// one who is not local they are replaced by -1 and 0.
        /// </summary>
        public int league = isLocal ? LeagueModule.instance.CurLeagueNum : -1;
        public int collection_power = isLocal ? UserArmyModule.instance.GetArmyMight() : 0;
        public int old_fame = fame.OldFame;
        public int new_fame = fame.NewFame;
        public string server_env = Env;
        public string? player_warlord_id = player.GetInfo()?.GetWarlordStaticData()?.Id;
        public PlayerMatchStatisticStatus status = state;
    }

    /// <summary>
    /// Reads both participants without a null check, so SendPlayerBattle has to turn null away
    /// first.
    /// </summary>
    private sealed class PlayerStatisticBattleData(
        DateTime time, string battleId, string matchId, int round, IParticipant player,
        IParticipant opponent, string winnerId, DateTime start, bool isReconnected)
    {
        public string timestamp = Stamp(time);
        public string match_id = matchId;
        public string round_id = round.ToString(CultureInfo.InvariantCulture);
        public string battle_id = battleId;
        public string player_1_profile_id = player.GetUid();
        public string player_2_profile_id = opponent.GetUid();
        public string winner_profile_id = winnerId;
        /// <summary>
        /// The spread runs the query at once and copies plain numbers out of each unit, so the list
        /// keeps the army as it was when the record was made.
        /// </summary>
        public List<PlayerStatisticDeskElement> player_1_desk = [.. player.GetArmy().Values
            .Select(unit => new PlayerStatisticDeskElement(unit))];
        public List<PlayerStatisticDeskElement> player_2_desk = [.. opponent.GetArmy().Values
            .Select(unit => new PlayerStatisticDeskElement(unit))];
        public int player_1_desk_might = player.GetArmyMight();
        public int player_2_desk_might = opponent.GetArmyMight();
        public string server_env = Env;
        public string started_on = Stamp(start);
        public int is_reconnected = isReconnected ? 1 : 0;
    }

    private sealed class PlayerStatisticDeskElement(IHandMonster unit)
    {
        public int id = unit.monsterId;
        public int grade = unit.GetGrade();
        public int promote = unit.MonsterData.promote_num;
    }

    /// <summary>Seconds between a request and its answer.</summary>
    private sealed class ActionConnectionData(List<double> sorted)
    {
        /// <summary>
        /// The list must be in ascending order and not empty. With 0.1, 0.2 and 0.4 the median is
        /// 0.2, the percentiles 75, 90 and 99 are each 0.3, the mean of the upper two, and max is
        /// 0.4.
        /// </summary>
        public double median = CalculatePercentileForConnectionData(sorted, 50);
        public double percentile_75 = CalculatePercentileForConnectionData(sorted, 75);
        public double percentile_90 = CalculatePercentileForConnectionData(sorted, 90);
        public double percentile_99 = CalculatePercentileForConnectionData(sorted, 99);
        public double max = sorted[^1];
    }

    private sealed record MatchConnectionData(string match_id, Dictionary<string, ActionConnectionData> pings, string server_env);

    private sealed record CreativeStatsData(string creative_mode, int creative_level, string action, string server_env);

    private sealed record PlayerForeginInfo(
        string appsflyer_id, string advertising_id, string idfa, string appsflyer_data, string utm_data, string server_env);

    private sealed record MaintenancePlayerData(string login_id, string server_env);

    private sealed record GameLoadTimeData(float total_load_time, string server_env);

    private sealed record SkanConversionData(int conversion_value, string? currency, float price);
}
