/*
 * Checks that rewards drawn by chance are settled when they are first shown. The tests read what
 * the screens or their data promise, start the game again, and expect the same on a second reading
 * or in what the player then receives. They also demand variety, since a reward that never changed
 * would pass the first check as well. Promised, ShownBeforeFight and the local helpers turn
 * rewards into plain values, which can be compared across a restart.
 */
using Tactorix.Economy.Rewards;
using Tactorix.Economy.Rewards.Cards;
using Tactorix.Events;
using Tactorix.Journey.Fights;
using Tactorix.Journey.Puzzles;
using Tactorix.Journey.Trophies;
using Tactorix.Meta.Hub.DailyBonus;
using Tactorix.Meta.Quests;
using Tactorix.Player;
using Tactorix.Player.Army;
using Tactorix.Tools.Tours;
using static Tactorix.Tools.Players.JourneyRoutine;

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
        // All four places must contribute at least one random reward; an empty place would make
        // the comparison below pass without testing it.
        Assert.Equal(["errand", "menu", "postman", "trophy"], promised.Select(card => card.Place).Distinct().Order());
        Game.Start();
        Assert.Equal(promised, Promised());

        var friends = promised.Where(card => card.Place == "menu").Select(card => card.Id).Distinct().Count();
        // At least six different rewards are required in the menu.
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
            // The restart falls within the month: 20 gifts before it and 8 after make 28, and then
            // the next month is read.
            Game.TakeDailyGifts(20);
            Game.Start();
            // After a start the track has to be waited for before it can be read.
            Game.Until(() => GiftShortcuts.RunningTrack != null);
            Assert.Equal(friends, Friends());
            Game.TakeDailyGifts(8);
        }
        Assert.Distinct(months);

        // The IDs of the monsters in the order of the days, as one string. Two months with the
        // same friends on other days therefore count as different.
        static string Friends() => string.Join(' ', GiftShortcuts.RunningTrack!.Days.Values.SelectMany(day => day.Reward.Rewards)
            .Where(reward => reward.RewardType == RewardType.monster).Select(reward => reward.GetID()));
    }

    [Theory]
    [InlineData(3)]
    [InlineData(9)] // a boss, who brings a new friend
    [InlineData(14)] // a puzzle
    public void A_campaign_win_brings_the_friends_that_the_window_before_it_has_shown(int wins)
    {
        Game.EditProfile(profile =>
        {
            foreach (var (_, friend) in profile.Bits["ArmyBit"]!["collection"]!.AsObject())
                friend!["promote_num"] = 40;
        });
        Game.WinCampaign(wins);
        var shown = ShownBeforeFight();
        // With nothing shown, the comparisons below would hold for nothing.
        Assert.NotEmpty(shown);
        Game.Start();
        Assert.Equal(shown, ShownBeforeFight());

        // Taken after the restart and directly before the fight, so that the difference contains
        // only what the fight brings.
        var before = Souls();
        // After 14 wins a puzzle is next, which is skipped rather than fought. A fight is repeated
        // until it is won; 21 defeats are tolerated and the next one fails the test.
        if (wins == 14)
            SkipPuzzle(Game);
        else
            for (var tries = 0; !Fight(Game); tries++)
                Assert.InRange(tries, 0, 20);
        // Compares the growth in souls: 12 before and 20 after give 8, and a friend who was not
        // there before counts from zero. Lost attempts lie within the difference too, so they may
        // not bring any. The order of the friends has to agree as well.
        Assert.Equal(shown, Souls().Select(friend => (friend.Key, friend.Value - before.GetValueOrDefault(friend.Key)))
            .Where(friend => friend.Item2 > 0));
        Game.CheckAgreement();

        static Dictionary<int, int> Souls() =>
            UserArmyModule.instance.GetCollection().ToDictionary(friend => friend.monsterId, friend => friend.souls);
    }

    [Fact]
    public void The_chests_of_a_day_hold_what_their_tooltips_have_shown()
    {
        Game.WinCampaign(9);
        // Five readings on the same day must agree, so looking at a chest may not draw its
        // contents again.
        var day = Enumerable.Range(0, 5).Select(_ => Chests()).ToList();
        Assert.All(day, chests => Assert.Equal(day[0], chests));
        Game.Start();
        Assert.Equal(day[0], Chests());
        var days = new HashSet<string>();
        for (var i = 0; i < 5; i++)
        {
            Game.Skip(TimeSpan.FromDays(1));
            Game.Rest();
            days.Add(Chests());
        }
        // At least three of the five days must differ; a chance repetition is allowed.
        Assert.True(days.Count > 2, "The chests repeat");

        static string Chests()
        {
            // Registered at each reading, so the fixed player also holds after the game has been
            // started again.
            Locator.Register<IPlayerIdentity>(Stub.Of<IPlayerIdentity>(("ProfileId", "somebody"))); // some players get the same for days
            return string.Join(' ', QuestUtils.QuestModule!.GetQuestChestsController().GetQuestChests(QuestMetatype.Daily)
                .SelectMany(chest => chest.Rewards).SelectMany(reward => RewardUtils.GetChestRewardsList(reward)!)
                .Select(reward => $"{reward.GetID()}:{reward.Quantity}"));
        }
    }

    private List<(int Friend, int Souls)> ShownBeforeFight()
    {
        Game.OpenMap();
        Game.Click("Buttons/Fight");
        // Which of the two windows opens depends on whether a fight or a puzzle is next; the cells
        // are then read from whichever lies on top.
        Game.Until(() => StartFightView.IsInstantiatedAndShown() || MergeTacticStartView.IsInstantiatedAndShown());
        Game.Rest();
        var cells = new List<RewardVisualContainer>();
        ServedGame.TopWindow!.Owner.GetAllInChildren(cells, inactive: false);
        // Leaves the window without fighting, so the caller can restart or fight from outside it.
        Game.Back();
        Game.Rest();
        return [.. cells.Select(cell => cell.CurrentReward!).Where(reward => reward.RewardType == RewardType.monster)
            .Select(reward => (reward.MonsterId, reward.Quantity))];
    }

    private static List<(string Place, string Id)> Promised()
    {
        var season = MenuShortcuts.Pass.GetData();
        var postman = Locator.Require<IDailyBonusRoot>().DailyBonusProvider.GetCurrentDailyBonus(isShort: true)!;
        // The list is filled here and now, although the queries in it are lazy. A reading taken
        // before a restart therefore keeps its old values.
        return
        [
            .. Of("menu", season.GetFreeLots().Concat(season.GetPremiumLots()).SelectMany(lot => lot.GetRewards())),
            .. Of("errand", QuestUtils.QuestModule!.CurrentQuests.SelectMany(quest => quest.Rewards)),
            .. Of("postman", postman.Days.Values.SelectMany(day => day.Reward.Rewards)),
            .. Of("trophy", Locator.Require<ITrophyRewardsCollectionService>().GetPremiumRewards(1).Select(step => step.Reward)),
        ];

        // Keeps only what chance decides. Chests are left out, as their contents are compared in a
        // test of their own.
        static IEnumerable<(string, string)> Of(string place, IEnumerable<IReward> rewards) =>
            rewards.Where(reward => reward.IsRandomReward() && reward.RewardType != RewardType.chest)
                .Select(reward => (place, reward.GetID()));
    }
}
