using Tactorix.Player.Rewards;
using Tactorix.Tools.Tours;

namespace Tactorix.Tools.Players;

/// <summary>On the first visit of a season, takes the chest that the hub offers for the last one.</summary>
internal sealed class SeasonRoutine : DailyRoutine
{
    private int _lastPaid;

    public override TimeOfVisit When => TimeOfVisit.Gifts;

    protected override void Live()
    {
        Game.Until(() => ServerRewardModule.instance.RewardsLoaded);
        var season = ServerRewardModule.instance.GetLastSeasonRewards().FirstOrDefault()?.Extra.season ?? 0;
        if (!Game.TakeSeasonRewards())
            return;
        Game.Check(season > _lastPaid, $"The season {season} has paid again");
        _lastPaid = season;
        Did("season's end");
    }
}
