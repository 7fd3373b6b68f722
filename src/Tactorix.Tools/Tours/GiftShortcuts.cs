using System.Text.Json;
using Tactorix.Economy.Shop.Screens;
using Tactorix.Journey.IdleRewards;
using Tactorix.Meta.Hub.DailyBonus;
using Tactorix.Net.Maintenance;

namespace Tactorix.Tools.Tours;

/// <summary>Steps that the gifts' tour, routine and tests share.</summary>
internal static class GiftShortcuts
{
    public static IDailyBonusRoot Postman => Locator.Require<IDailyBonusRoot>();

    public static IDailyBonus? RunningTrack =>
        Postman.DailyBonusProvider.GetCurrentDailyBonus(isShort: true) ?? Postman.DailyBonusProvider.GetCurrentDailyBonus(isShort: false);

    /// <summary>Null while the playtime gifts are locked.</summary>
    public static IIdleRewardController? Playtime => Locator.GetService<IIdleRewardController>();

    /// <summary>Starts the game again, on a hub where the postman and the playtime gifts are open.</summary>
    public static void OpenGifts(this ServedGame game)
    {
        game.ReachLeague(2);
        game.Settle();
        game.Restart();
        game.Rest();
    }

    /// <summary>Takes today's gift, so that the postman doesn't come between other pop-ups.</summary>
    public static void MeetPostman(this ServedGame game)
    {
        Postman.DailyBonusClaimController.ApplyReward(RunningTrack!);
        game.Settle();
    }

    /// <summary>Takes the postman's gift and waits for the next, day after day.</summary>
    public static void TakeDailyGifts(this ServedGame game, int days)
    {
        for (var day = 0; day < days; day++)
        {
            Postman.DailyBonusClaimController.ApplyReward(RunningTrack!);
            game.Settle();
            game.Skip(TimeSpan.FromDays(1));
            Postman.DailyBonusRefreshController.CheckRefresh();
            game.Until(() => RunningTrack != null);
        }
    }

    /// <summary>In the longest frames that count as play.</summary>
    public static void PlayUntilNextGift(this ServedGame game)
    {
        // Each minute is recorded without its last fraction of a second, and a new day's draw starts the count again.
        var patience = 10 + (Playtime!.NextReward()!.StaticData.RequiredPlaytime * 2.1f);
        game.Until(
            () => Playtime!.GetRewardStatus(Playtime.NextReward()!) == IdleRewardStatus.Available,
            patience, FocusTimeHelper.MaximumFrameTime * 0.95f);
        game.Step();
    }

    /// <summary>Closes the reward window, and lets the window below it go as well.</summary>
    public static void DismissRewards(this ServedGame game)
    {
        game.ClaimRewards();
        game.Rest();
    }

    public static void WriteOperatorFile(this ServedGame game, object content) =>
        File.WriteAllText(Path.Combine(game.ServerFolder, "operator.json"), JsonSerializer.Serialize(content));

    /// <summary>As the operator does, to everybody.</summary>
    public static void SendGifts(this ServedGame game, params (string Type, string Id, int Count)[] gifts) => game.WriteOperatorFile(
        new { gifts = gifts.Select(gift => new { id = $"{gift}", reward = new { type = gift.Type, id = gift.Id, count = gift.Count } }) });

    public static void OpenInbox(this ServedGame game)
    {
        game.Click("Tiles/Shop");
        game.UntilShown<BankWindow>();
        game.Rest(2);
        game.Click("Tabs/Inbox");
        game.Rest(2);
    }

    public static void AnnounceMaintenance(this ServedGame game, TimeSpan after, TimeSpan length)
    {
        game.WriteOperatorFile(new { maintenance_start = game.Now + after, maintenance_end = game.Now + after + length });
        var service = Locator.Require<IMaintenanceController>();
        service.UpdateMaintenanceData();
        game.Until(() => service.CurrentMaintenanceData.HasMaintenanceStartTime);
        game.Rest();
    }
}
