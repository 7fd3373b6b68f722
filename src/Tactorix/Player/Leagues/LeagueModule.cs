using Tactorix.Analytics;
using Tactorix.Meta.Heroes;
using Tactorix.Meta.Hub.RateUs;
using Tactorix.Meta.Quests;
using Tactorix.Meta.Tutorial;

namespace Tactorix.Player.Leagues;

public sealed record LeagueChangedArgs(int prevLeague, int newLeague);

/// <summary>
/// The player's league and fame. The game server sends them at the start, after each ranked match and after a season's end.
/// </summary>
public sealed partial class LeagueModule : PlayerModule<LeagueModule>, ILeagueModule
{
    private OnlinePlayerLeagueData? _playerLeagueData;
    private LeagueSeasonStatsInfo? _leagueSeasonInfo;

    /// <summary>Raised for every league that the player passes on the way up or down.</summary>
    public event Action<LeagueChangedArgs>? OnLeagueChanged;

    public int CurLeagueNum { get; private set; }

    public int leaguePoints { get; private set; }

    public OnlinePlayerLeagueData? OnlinePlayerLeagueData => _playerLeagueData;

    public bool InTopLeague => LeagueDataHelper.IsTopLeague(CurLeagueNum);

    /// <summary>The fame that the present league needs.</summary>
    public int curLeaguePoints => FameNeeded(CurLeagueNum);

    /// <summary>The fame that the next league needs; in the top league its own.</summary>
    public int nextLeaguePoints => FameNeeded(CurLeagueNum + 1);

    /// <summary>The fame that the league below needs; in the first league the player's own.</summary>
    public int prevLeaguePoints => FameNeeded(CurLeagueNum - 1);

    public int MaxReachedLeagueEver => Math.Max(_leagueSeasonInfo?.max_league_ever ?? 0, CurLeagueNum);

    public bool SeasonsInfoLoaded => _leagueSeasonInfo != null;

    public int CurSeasonNumber => _leagueSeasonInfo?.season_info?.number ?? 0;

    /// <summary>The player's place among all.</summary>
    public int CurPlace
    {
        get
        {
            if (_leagueSeasonInfo is not { } season)
                return 1;
            if (season.place != -1)
                return season.place;
            Log.Error("_leagueSeasonInfo.place == -1. Will return 1");
            return 1;
        }
    }

    public ILeague? GetCurrentLeague() => LeagueDataHelper.GetLeague(CurLeagueNum);

    public static string GetLocalizedLeague(int leagueNum) => LeagueDataHelper.GetLeague(leagueNum)?.GetDescription() ?? "";

    ILeague? ILeagueModule.GetLeagueByFame(int fame) => LeagueDataHelper.GetLeagueByFame(fame);

    /// <summary>By the server's clock; below zero when the new season's figures are still to come.</summary>
    public TimeSpan GetTimeUntilSeasonEnd() =>
        (_leagueSeasonInfo?.season_info?.end_on ?? MyUtil.StartNextMonthTime(DateTimeModule.ServerNow)) - DateTimeModule.ServerNow;

    /// <summary>The season's end, if it comes before the limit.</summary>
    public List<DateTime> GetSeasonEndTimeForNotifications(DateTime timeLimit) =>
        (_leagueSeasonInfo?.season_info ?? throw new ArgumentException("SeasonInfo is NULL!")).end_on is var end && end < timeLimit
            ? [end]
            : [];

    /// <summary>Takes over the season's figures from the server.</summary>
    public void LoadLeagueSeasonStatsInfo(LeagueSeasonStatsInfo info)
    {
        info.max_league_ever = Math.Max(info.max_league_ever, _leagueSeasonInfo?.max_league_ever ?? 0);
        _leagueSeasonInfo = info;
        _playerLeagueData = info.pvp_player;
        SetLeague(info.cur_last_stats.league, info.cur_last_stats.fame);
    }

    public void UpdateCurLeague(OnlinePlayerLeagueData playerData)
    {
        _playerLeagueData = playerData;
        if (CurLeagueNum < playerData.league)
        {
            Locator.GetService<ITutorialController>()?.ReceiveTrigger(TutorialTriggers.LeagueUp);
            RateUsWindow.LeagueUp = true;
        }
        SetLeague(playerData.league, playerData.fame);
        TrySendLeagueUpRewardUpdate(MaxReachedLeagueEver, playerData.last_rewarded_league);
    }

    /// <summary>Moves the player league by league to the one that matches the current fame.</summary>
    public void RecountLeagues()
    {
        do
        {
            // Each league may open quests, hosts and arenas.
            Locator.GetService<IQuestModule>()?.GenerateNewQuestsByMetatype(QuestMetatype.Epic, null);
            Locator.GetService<ICustomizationModule>()?.ClaimUnlockedCustomizations();
        }
        while (MoveOneLeague());
    }

    protected override void Init() => CurLeagueNum = LeagueDataHelper.GetStartLeague();

    private void SetLeague(int league, int fame)
    {
        CurLeagueNum = LeagueDataHelper.GetLeague(league)?.GetId() ?? LeagueDataHelper.GetStartLeague();
        leaguePoints = fame;
        UpdateSeason(CurLeagueNum, fame);
        RecountLeagues();
    }

    private bool MoveOneLeague()
    {
        var league = LeagueDataHelper.GetLeague(CurLeagueNum + 1) is { } next
                && next.GetId() > CurLeagueNum && leaguePoints >= next.GetFameNeeded()
            ? next
            : LeagueDataHelper.GetLeague(CurLeagueNum - 1) is { } previous && leaguePoints < curLeaguePoints ? previous
            : null;
        if (league == null)
            return false;
        var change = new LeagueChangedArgs(CurLeagueNum, league.GetId());
        CurLeagueNum = change.newLeague;
        UpdateSeason(CurLeagueNum, league.GetFameNeeded());
        OnLeagueChanged?.Invoke(change);
        return true;
    }

    private void UpdateSeason(int league, int fame)
    {
        if (_leagueSeasonInfo is not { } season)
            return;
        season.cur_last_stats.league = league;
        season.cur_last_stats.fame = fame;
        season.max_league = Math.Max(season.max_league, league);
        if (league <= season.max_league_ever)
            return;
        season.max_league_ever = league;
        ThirdStatisticHandler.statisticsHandler?.SendLeagueAchieved(league);
    }

    private int FameNeeded(int league) => LeagueDataHelper.GetLeague(league)?.GetFameNeeded() ?? leaguePoints;
}
