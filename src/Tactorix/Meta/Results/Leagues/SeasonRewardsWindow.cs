using Tactorix.Player.Leagues;

namespace Tactorix.Meta.Results.Leagues;

/// <summary>The second tab of the league: what the players of each league get at the season's end.</summary>
public sealed class SeasonRewardsWindow : LeagueWindowTab
{
    private SeasonRewardsCarousel _carousel = null!; // from the blueprint

    public override LeagueWindowTabType TabType => LeagueWindowTabType.Rewards;

    /// <summary>The player's league when the tab was shown.</summary>
    public int CurLeague { get; private set; }

    public override void Show()
    {
        Owner.SetActive(true);
        CurLeague = LeagueModule.instance.CurLeagueNum;
        var leagues = LeagueDataHelper.LeaguesForShow;
        foreach (var league in leagues)
            SeasonRewardsItem.Prepare(league);
        _carousel.Init(leagues, resetScroll: true);
        foreach (var (slot, league) in _carousel.visualAdapters.Zip(leagues))
            slot.UpdateCurLeagueStatus(league.GetId(), CurLeague);
        if (_carousel.visualAdapters.Find(slot => slot.leagueIndex == CurLeague).Live() is { } own)
            _carousel.CenterOnElement(own, animated: false);
        AnimateShow();
    }

    public override void Hide() => AnimateHide();

    public override void PushRewards()
    {
        foreach (var slot in _carousel.visualAdapters)
            slot.VisualElement.Live()?.PushRewards();
    }
}
