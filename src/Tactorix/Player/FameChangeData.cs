using Tactorix.Player.Leagues;

namespace Tactorix.Player;

/// <summary>A player's fame before and after a match. Make it before the league module takes over the new one.</summary>
/// <param name="season">Where the new fame counts: another season may have begun during the match. Null for that of before.</param>
public sealed class FameChangeData(int newFame, int? season = null)
{
    /// <summary>Bar progress in the top league, which has no end.</summary>
    private const float TopLeagueProgress = 0.99f;

    public int OldFame { get; } = FameBefore(season);

    public int NewFame { get; } = newFame;

    public int FameDelta => NewFame - OldFame;

    /// <summary>Both places on one scale: a league's id, and the part of the way to the next one.</summary>
    public (float Old, float New) LeagueProgressChange => (GetProgress(OldFame), GetProgress(NewFame));

    public bool IsLeagueChange() => OldLeague != NewLeague;

    public bool IsLeagueUp() => NewLeague?.GetId() > OldLeague?.GetId();

    public bool IsLeagueDown() => NewLeague?.GetId() < OldLeague?.GetId();

    /// <summary>Whether the two leagues have different names.</summary>
    public bool IsIconChange() => NewLeague?.GetIcon() != OldLeague?.GetIcon();

    /// <summary>How much fame lies between the league that this fame reaches and the next one; 0 in the top league.</summary>
    public static int GetMaxFameByAbsoluteFame(int fame) => LeagueDataHelper.GetLeagueByFame(fame) is { } league ? SpanOf(league) : 0;

    private ILeague? OldLeague => LeagueDataHelper.GetLeagueByFame(OldFame);

    private ILeague? NewLeague => LeagueDataHelper.GetLeagueByFame(NewFame);

    private static int FameBefore(int? season) => Locator.GetService<ILeagueModule>() switch
    {
        null => 0,
        var leagues when leagues.OnlinePlayerLeagueData?.season < season =>
            leagues.GetLeagueByFame(leagues.leaguePoints)?.FameOnNewSeason ?? 0,
        var leagues => leagues.leaguePoints,
    };

    private static float GetProgress(int fame) => LeagueDataHelper.GetLeagueByFame(fame) switch
    {
        null => 0,
        var league when SpanOf(league) == 0 => league.GetId() + TopLeagueProgress,
        var league => league.GetId() + (float)(fame - league.GetFameNeeded()) / SpanOf(league),
    };

    private static int SpanOf(ILeague league) => LeagueDataHelper.GetLeague(league.GetId() + 1)!.GetFameNeeded() - league.GetFameNeeded();
}
