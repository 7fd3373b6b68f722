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

namespace Tactorix.Tools.Tours;

/// <summary>Short ways to what matches earn.</summary>
internal static class ResultShortcuts
{
    /// <summary>Gives the player the day's chest on the server, as after a ranked victory, and lets the client fetch it.</summary>
    public static void WinDailyChest(this ServedGame game)
    {
        using (var db = new Db(Path.Combine(game.ServerFolder, "server.db")))
            ServerRewards.Add(
                db, MvlClient.instance.ProfileId, "daily_pvp", "chest",
                LeagueModule.instance.GetCurrentLeague()!.DailyChestId, 1, Answers.Date(game.Now));
        game.AskForDailyChest();
    }

    public static void AskForDailyChest(this ServedGame game)
    {
        var isAnswered = false;
        RewardsHandler.Instance.UpdateDailyPvPChestReward(() => isAnswered = true);
        game.Until(() => isAnswered);
    }

    /// <summary>
    /// Opens the hub's pop-up of the season's end, without the others, and takes what it shows. False when it is not due.
    /// </summary>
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
