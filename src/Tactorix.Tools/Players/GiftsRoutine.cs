using Tactorix.Config.GameConstants;
using Tactorix.Journey.IdleRewards;
using Tactorix.Player.Rewards;
using Tactorix.Tools.Tours;
using static Tactorix.Tools.Tours.GiftShortcuts;

namespace Tactorix.Tools.Players;

/// <summary>
/// Takes the postman's gift and what lies in the inbox, and stays for the first of the playtime gifts; now and then for all.
/// </summary>
internal sealed class GiftsRoutine : DailyRoutine
{
    public override TimeOfVisit When => TimeOfVisit.Gifts;

    public override string Standing() => RunningTrack is { } track ? $"{track.Type} day {track.CurrentDay}" : "";

    protected override void Live()
    {
        if (Constants.mainWindowDailyBonusLock.IsUnlocked())
        {
            Game.Check(RunningTrack is { CanCollect: true }, "The postman has brought nothing overnight");
            Postman.DailyBonusClaimController.ApplyReward(RunningTrack!);
            Did("postman");
        }
        foreach (var parcel in ServerRewardModule.instance.GetRewardsForShow())
        {
            ServerRewardModule.Claim(parcel);
            Did("parcel");
        }
        for (var left = Day % 7 == 3 ? int.MaxValue : 1; left > 0 && Playtime?.NextReward() != null; left--)
        {
            Game.PlayUntilNextGift();
            Playtime.ClaimReward(Playtime.NextReward()!);
            Did("playtime gift");
        }
    }
}
