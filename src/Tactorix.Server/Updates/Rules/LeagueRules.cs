/*
 * Applies rewards for leagues and ranks, unlocks match modes and keeps the counts of matches.
 * Leagues and counters live in the profile's Pvp data, ranks in RankBit, and reported matches in
 * the match_result table. Handlers for modes go through Count, which finds or adds the counter of
 * a mode. A reward that is repeated or comes too early is noted as a breach.
 */
using System.Globalization;
using Tactorix.Battle.Data.Modes;
using Tactorix.Net;
using Tactorix.Player;
using Tactorix.Serialization.Tables;

namespace Tactorix.Server.Updates.Rules;

/// <summary>Leagues, ranks and match counts.</summary>
internal static class LeagueRules
{
    public static Dictionary<UpdateActionType, Action<Changes, UpdateAction>> All { get; } = new()
    {
        [UpdateActionType.LeagueUpReward] = RewardLeague,
        [UpdateActionType.RankUp] = RaiseRank,
        [UpdateActionType.UnlockMatchModeTypes] = (changes, action) =>
        {
            foreach (var mode in action.List("mode_type_ids"))
                Count(changes, Json.Number(mode)).is_unlocked = true;
        },
        [UpdateActionType.IncrementTutorialMatch] = (changes, action) =>
            Count(changes, (int)ModeType.Tutorial).total_matches = action.Number("total_matches"),
        [UpdateActionType.FinishPVEMatch] = (changes, action) =>
        {
            var count = Count(changes, (int)ModeType.PVE);
            count.total_matches++;
            if (action.Flag("is_win"))
                count.wins_matches++;
        },
        [UpdateActionType.FinishMatch] = (changes, action) =>
        {
            // The condition "reported IS NULL" lets a match be reported once: the first report
            // sets the time, and a second one finds no row to update.
            var rows = changes.Db.Run(
                "UPDATE match_result SET reported = $3 WHERE match_id = $1 AND profile_id = $2 AND reported IS NULL",
                action.Text("match_id"), changes.Profile.Id, changes.Now);
            if (rows == 0)
                changes.Breaches.Add("a match reported that has not ended, or once too often");
        },
    };

    private static void RewardLeague(Changes changes, UpdateAction action)
    {
        var (pvp, league) = (changes.Profile.Pvp, action.Number("new_rewarded_league"));
        // With 3 as the last rewarded league, 5 as the highest ever and 4 as the current one, 4
        // and 5 are accepted, while 3 and 6 are breaches.
        if (league <= pvp.player.last_rewarded_league || league > Math.Max(pvp.max_league_ever, pvp.player.league))
            changes.Breaches.Add("a league rewarded twice, or before it was reached");
        pvp.player.last_rewarded_league = league;
    }

    private static void RaiseRank(Changes changes, UpdateAction action)
    {
        var (bit, rank) = (changes.Bit("RankBit"), action.Number("new_rank"));
        var ranks = changes.Content.Columns<RanksConfigLoadData>("Ranks");
        var row = ranks.rank.IndexOf(rank.ToString(CultureInfo.InvariantCulture));
        // The test for a missing row has to stand before ranks.exp[row], which would throw for -1.
        if (rank <= Json.Number(bit["rank"]) || row < 0
            || int.Parse(ranks.exp[row], CultureInfo.InvariantCulture) > Json.Number(bit["exp"]))
            changes.Breaches.Add("a rank rewarded twice, or without its experience");
        bit["rank"] = rank;
    }

    /// <summary>
    /// A new counter is put into the profile before it is returned, so what callers change is
    /// saved. An undefined mode throws first and never becomes a key.
    /// </summary>
    private static ModeMatchesInfo Count(Changes changes, int mode)
    {
        var counts = changes.Profile.Pvp.player.match_counter;
        if (!Enum.IsDefined((ModeType)mode))
            throw new ArgumentOutOfRangeException(nameof(mode), mode.ToString(CultureInfo.InvariantCulture));
        return counts.TryGetValue(mode, out var count) ? count : counts[mode] = new();
    }
}
