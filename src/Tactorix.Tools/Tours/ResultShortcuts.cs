using Tactorix.Economy.Rewards;
using Tactorix.Economy.Rewards.Windows;
using Tactorix.Meta.Hub.PopUps;
using Tactorix.Net;
using Tactorix.Net.Rewards;
using Tactorix.Player.Leagues;
using Tactorix.Player.Rewards;
using Tactorix.Server.Http;
using Tactorix.Server.Rewards;
using Tactorix.Server.Storage;
using Tactorix.Tools.Harness;

namespace Tactorix.Tools.Tours;

/// <summary>Short ways to what matches earn.</summary>
internal static class ResultShortcuts
{
    /// <summary>Gives the player so much fame in the running season, with all its league rewards had, and starts the game again.</summary>
    public static void ReachFame(this ServedGame game, int fame)
    {
        var league = LeagueDataHelper.GetLeagueByFame(fame)!.GetId();
        game.EditProfile(profile =>
        {
            var (pvp, player) = (profile.Pvp, profile.Pvp.player);
            player.fame = fame;
            pvp.max_league = pvp.max_league_ever = player.league = player.last_rewarded_league = player.new_rewarded_league = league;
            pvp.cur_season_participation = true;
        });
    }

    /// <summary>The server holds the day's chest, as after a ranked victory, and the client has heard of it.</summary>
    public static void WinDailyChest(this ServedGame game)
    {
        using (var db = new Db(Path.Combine(game.ServerFolder, "server.db")))
            ServerRewards.Add(db, MvlClient.instance.ProfileId, "daily_pvp", "chest", LeagueModule.instance.GetCurrentLeague()!.DailyChestId, 1, Answers.Date(game.Now));
        game.AskForDailyChest();
    }

    public static void AskForDailyChest(this ServedGame game)
    {
        var isAnswered = false;
        RewardsHandler.Instance.UpdateDailyPvPChestReward(() => isAnswered = true);
        game.Until(() => isAnswered);
    }

    /// <summary>Opens the hub's pop-up of the season's end, without the others, and takes what it shows. False when it is not due.</summary>
    public static bool TakeSeasonRewards(this ServedGame game)
    {
        game.Until(() => ServerRewardModule.instance.RewardsLoaded);
        var popUp = WindowQueueHelper.WindowsQueue.Single(entry => entry.WindowName == BankRewardWindow.NAME);
        if (!popUp.ConditionToShow())
            return false;
        popUp.ShowAction!(() => { });
        game.ClaimRewards();
        return true;
    }

    public static void GainExperience(this ServedGame game, int experience) => game.Grant(nameof(RewardType.rank), "exp", experience);
}
