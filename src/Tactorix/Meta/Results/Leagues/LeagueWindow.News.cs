using Tactorix.Net;
using Tactorix.Player;
using Tactorix.Player.Leagues;

namespace Tactorix.Meta.Results.Leagues;

// What has happened since the player's last visit to the page: a new season, a drop, or a season's end that is near.
public sealed partial class LeagueWindow
{
    private static readonly TimeSpan NearEnd = TimeSpan.FromDays(1);

    // From the blueprint.
    private SceneItem _news = null!;
    private SeasonStartElement _seasonStart = null!;

    /// <returns>What was kept under this name; the new value if there was nothing.</returns>
    private static int Exchange(string name, int value)
    {
        var key = name + ProfileHandler.Redeem;
        var last = Preferences.GetInt(key, value);
        Preferences.SetInt(key, value);
        return last;
    }

    private void TellNews()
    {
        var leagues = LeagueModule.instance;
        if (!isShown || !leagues.SeasonsInfoLoaded || leagues.GetCurrentLeague() is not { } league)
            return;
        var season = leagues.CurSeasonNumber;
        var last = (Season: Exchange("league_page_season", season), League: Exchange("league_page_league", leagues.CurLeagueNum));
        if (last.Season != season)
        {
            _seasonStart.Init(league, leagues.leaguePoints, downgradeFromGrandMaster: LeagueDataHelper.IsTopLeague(last.League));
            _news.SetActive(true);
        }
        else if (leagues.CurLeagueNum < last.League)
        {
            LeagueDownWindow.ShowLeagueDownWindow(last.League, leagues.CurLeagueNum, null);
        }
        else if (leagues.GetTimeUntilSeasonEnd() < NearEnd && Exchange("league_page_near_end", season) != season)
        {
            SeasonEndsSoonWindow.ShowSeasonEndSoonInfoWindow();
        }
    }
}
