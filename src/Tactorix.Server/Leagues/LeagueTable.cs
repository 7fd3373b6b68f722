using Tactorix.Foundation.Util;
using Tactorix.Serialization.Tables;
using Tactorix.Server.Content;

namespace Tactorix.Server.Leagues;

/// <summary>One league.</summary>
/// <param name="FameByPlace">The fame for each place of a ranked match, the first place first.</param>
internal sealed record League(
    int Id, int FameNeeded, int PromoteRecommended, int PromoteMax, int NewSeasonFame,
    string DailyChest, int[] FameByPlace, (string Type, string Id, int Count) SeasonEnd)
{
    public int FameFor(int place) => place >= 1 && place <= FameByPlace.Length ? FameByPlace[place - 1] : 0;
}

/// <summary>The leagues in the order of their fame.</summary>
internal sealed class LeagueTable
{
    private readonly List<League> _leagues;

    private LeagueTable(ContentSet content)
    {
        var table = content.Columns<LeagueConfigData>("Leagues");
        _leagues = [.. Enumerable.Range(0, table.id.Count).Select(i => new League(
            MyUtil.SafeParseInt(table.id[i]), MyUtil.SafeParseInt(table.fame_needed[i]), MyUtil.SafeParseInt(table.promote_recommended[i]),
            MyUtil.SafeParseInt(table.promote_max[i]), MyUtil.SafeParseInt(table.new_season_fame[i]),
            table.daily_chest[i], [.. table.amount_fame[i].Split(',').Select(text => MyUtil.SafeParseInt(text))],
            (table.season_end_reward_type[i], table.season_end_reward_id[i], MyUtil.SafeParseInt(table.season_end_reward_value[i]))))
            .OrderBy(league => league.FameNeeded)];
    }

    public static LeagueTable Of(ContentSet content) => content.Derived(set => new LeagueTable(set));

    /// <summary>Fame needed to reach the highest league.</summary>
    public int TopFame => _leagues[^1].FameNeeded;

    /// <summary>The highest promotion that a monster can reach.</summary>
    public int MostPromotions => _leagues.Max(league => league.PromoteMax);

    /// <summary>The highest league that this much fame reaches.</summary>
    public League ByFame(int fame) => _leagues.FindLast(league => league.FameNeeded <= fame) ?? _leagues[0];

    public League Get(int id) => _leagues.Find(league => league.Id == id) ?? _leagues[0];
}
