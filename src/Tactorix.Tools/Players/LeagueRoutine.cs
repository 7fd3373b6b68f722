/*
 * Claims the daily chest if there is one to claim, then shows and closes the rank window if a new
 * rank is waiting for it. The chest's state is requested before the claim and again after it, so
 * that the final check sees fresh data.
 */
using Tactorix.Meta.Results;
using Tactorix.Meta.Results.DailyChest;
using Tactorix.Meta.Results.Ranks;
using Tactorix.Net.Rewards;
using Tactorix.Player.Leagues;
using Tactorix.Tools.Tours;

namespace Tactorix.Tools.Players;

/// <summary>Opens the day's chest once a match has won it, and looks at a rank that nothing has announced yet.</summary>
internal sealed class LeagueRoutine : DailyRoutine
{
    public override TimeOfVisit When => TimeOfVisit.Collecting;

    public override string Standing() =>
        $"league {LeagueModule.instance.CurLeagueNum}, rank {Locator.Require<IRankModule>().GetCurrentRank}";

    protected override void Live()
    {
        OpenChest();
        if (Locator.GetService<IRankModule>() is not { ShouldShowRankUpWindow: true } ranks)
            return;
        // The returned handle is awaited only after the click, because the click is what closes
        // the window.
        var hidden = ranks.ShowRankUpWindow();
        Game.UntilShown<RankUpWindow>();
        Game.Click("Sheet/Take");
        Game.Await(hidden);
        Did("new rank");
    }

    private void OpenChest()
    {
        Game.AskForDailyChest();
        // Null means that there was nothing to claim, which is an ordinary day and no error.
        if (DailyPvpChest.TryClaim() == null)
            return;
        Did("day's chest");
        Game.AskForDailyChest();
        Game.Check(RewardsHandler.Instance.DailyRewardInfo!.State == RewardState.WaitForNext, "The day's chest is offered again");
    }
}
