using Tactorix.Player.Leagues;
using Tactorix.Player.Rewards;
using Tactorix.Tools.Tours;

namespace Tactorix.Tools.Players;

/// <summary>On the first visit of a season, takes the chest that the hub offers for the last one.</summary>
internal sealed class SeasonRoutine : DailyRoutine
{
    private int _season;

    public override TimeOfVisit When => TimeOfVisit.Gifts;

    protected override void Live()
    {
        var last = _season;
        _season = LeagueModule.instance.CurSeasonNumber;
        if (last == 0 || last == _season)
            return;
        Game.TakeSeasonRewards();
        Did("season's end");
        var isAnswered = false;
        ServerRewardModule.instance.RequestRewards(() => isAnswered = true);
        Game.Until(() => isAnswered);
        Game.Check(!ServerRewardModule.instance.LastSeasonRewardsExists(), "The season's chest is offered again");
    }
}
