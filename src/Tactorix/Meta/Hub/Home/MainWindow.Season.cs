using Tactorix.Meta.Quests.Refresh;
using Tactorix.Net;
using Tactorix.Net.Matches;
using Tactorix.Player.Leagues;
using Tactorix.Player.Rewards;

namespace Tactorix.Meta.Hub.Home;

// The leagues' season may end while the game runs.
public sealed partial class MainWindow
{
    /// <summary>How soon to ask again when the server still sends the season that has ended.</summary>
    private static readonly TimeSpan _patience = TimeSpan.FromMinutes(1);

    private ITimeHelperEntry? _seasonEnd;

    private void WatchSeason(TimeSpan atLeast = default)
    {
        var left = LeagueModule.instance.GetTimeUntilSeasonEnd();
        _seasonEnd?.Stop();
        _seasonEnd = new TimeHelper().WaitUntilServer(DateTimeModule.ServerNow + (left > atLeast ? left : atLeast));
        _seasonEnd.GetPromise().Done(BeginSeason);
    }

    private void BeginSeason()
    {
        if (ProfileHandler.IsStopped)
            return; // the next start loads the season
        Locator.GetService<IQuestRefreshTimer>()?.ForceUpdate(); // quests that are due still follow the old league, on both sides
        ProfileHandler.Instance.WhenSent(() =>
            FightHandler.Instance.LoadSeasonStats(() => ServerRewardModule.instance.RequestRewards(OnSeasonBegun)));
    }

    /// <summary>Shows the player's new league, and what the last season pays.</summary>
    private void OnSeasonBegun()
    {
        if (this == null || !isFocused)
            return;
        UpdateBottomElements();
        UpdateNames();
        TryShowPopupWindows();
        WatchSeason(_patience);
    }
}
