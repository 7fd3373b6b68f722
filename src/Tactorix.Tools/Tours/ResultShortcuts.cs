using Tactorix.Economy.Rewards;
using Tactorix.Economy.Rewards.Windows;
using Tactorix.Meta.Hub.Home;
using Tactorix.Net;
using Tactorix.Net.Rewards;
using Tactorix.Player.Leagues;
using Tactorix.Player.Rewards;
using Tactorix.Server.Http;
using Tactorix.Server.Rewards;
using Tactorix.Server.Storage;
using Tactorix.Tools.Harness;
using Tactorix.Ui.Framework.Windows;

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

    /// <summary>Closes the hub's pop-ups until that of the season's end has paid, if one is due.</summary>
    public static void TakeSeasonRewards(this ServedGame game)
    {
        var rewards = ServerRewardModule.instance;
        game.Until(() => rewards.RewardsLoaded);
        if (ServedGame.TopWindow == null)
            game.Await(WindowSwitcher.GoToMainWindow());
        game.Rest();
        for (var popUps = 0; rewards.LastSeasonRewardsExists() || ServedGame.TopWindow is not MainWindow; popUps++)
        {
            game.Check(popUps < 20, $"The hub doesn't offer the season's chest: {ServedGame.TopWindow.Live()?.Name} is on top");
            if (ServedGame.TopWindow is BankRewardWindow)
                game.ClaimRewards();
            else if (ServedGame.TopWindow.Live() is { } top and not MainWindow)
                WindowManager.HideWindow(top.Name);
            game.Rest();
        }
    }

    public static void GainExperience(this ServedGame game, int experience) => game.Grant(nameof(RewardType.rank), "exp", experience);
}
