using Tactorix.Economy.Rewards;
using Tactorix.Events;
using Tactorix.Journey.Trophies;
using Tactorix.Meta.Hub.DailyBonus;
using Tactorix.Meta.Quests;
using Tactorix.Tools.Tours;

namespace Tactorix.Screens.Tests;

/// <summary>Rewards that chance has a part in, and that the player sees long before receiving them.</summary>
public sealed class PromisedRewardTests : ScreenTest
{
    [Fact]
    public void Cards_show_the_same_after_a_restart()
    {
        Game.WinCampaign(9);
        Game.Skip(TimeSpan.FromDays(21)); // to a week of errands
        Game.Start();
        Locator.Require<IActivitiesController>().UpdateChainActivitiesDataFromServer();
        Game.Settle();
        Locator.Require<IActivitiesController>().UpdateActivities();

        var promised = Promised();
        Assert.Equal(["errand", "menu", "postman", "trophy"], promised.Select(card => card.Place).Distinct().Order());
        Game.Start();
        Assert.Equal(promised, Promised());

        var friends = promised.Where(card => card.Place == "menu").Select(card => card.Id).Distinct().Count();
        Assert.True(friends > 5, $"Only {friends} different rewards");
    }

    [Fact]
    public void Each_of_the_postmans_months_brings_other_friends()
    {
        Game.MeetAllFriends();
        Game.OpenGifts();
        Game.TakeDailyGifts(7); // the newcomer's
        var months = new List<string>();
        for (var month = 0; month < 3; month++)
        {
            var friends = Friends();
            months.Add(friends);
            Game.TakeDailyGifts(20);
            Game.Start();
            Game.Until(() => GiftShortcuts.RunningTrack != null);
            Assert.Equal(friends, Friends());
            Game.TakeDailyGifts(8);
        }
        Assert.Distinct(months);

        static string Friends() => string.Join(' ', GiftShortcuts.RunningTrack!.Days.Values.SelectMany(day => day.Reward.Rewards)
            .Where(reward => reward.RewardType == RewardType.monster).Select(reward => reward.GetID()));
    }

    private static List<(string Place, string Id)> Promised()
    {
        var season = MenuShortcuts.Pass.GetData();
        var postman = Locator.Require<IDailyBonusRoot>().DailyBonusProvider.GetCurrentDailyBonus(isShort: true)!;
        return
        [
            .. Of("menu", season.GetFreeLots().Concat(season.GetPremiumLots()).SelectMany(lot => lot.GetRewards())),
            .. Of("errand", QuestUtils.QuestModule!.CurrentQuests.SelectMany(quest => quest.Rewards)),
            .. Of("postman", postman.Days.Values.SelectMany(day => day.Reward.Rewards)),
            .. Of("trophy", Locator.Require<ITrophyRewardsCollectionService>().GetPremiumRewards(1).Select(step => step.Reward)),
        ];

        static IEnumerable<(string, string)> Of(string place, IEnumerable<IReward> rewards) =>
            rewards.Where(reward => reward.IsRandomReward() && reward.RewardType != RewardType.chest)
                .Select(reward => (place, reward.GetID()));
    }
}
