/*
 * Checks what the player sees and keeps after a match or puzzle ends: victory rules, stored cards,
 * the tiles back to the hub, chest hints, new friends and the newbie bar. A test reaches the
 * results either by losing a real ranked match with LoseRankedMatch, or by calling
 * MatchCompletedWindow directly with a made-up place. After a real match LeaveResults has to close
 * the windows until the battle's services are gone. The tests share static windows and modules and
 * the Locator, so they settle or prepare the game before they read or replace anything there.
 */
using System.Numerics;
using Tactorix.Battle.Data.Modes;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Screens;
using Tactorix.Battle.View;
using Tactorix.Config.GameConstants;
using Tactorix.Economy.Rewards;
using Tactorix.Economy.Rewards.Cards;
using Tactorix.Match.Transport.Online;
using Tactorix.Meta.Heroes;
using Tactorix.Meta.Results;
using Tactorix.Meta.Results.Leagues;
using Tactorix.Meta.Results.Matches;
using Tactorix.Meta.Results.NewbieBar;
using Tactorix.Meta.Tutorial;
using Tactorix.Net;
using Tactorix.Player.Army;
using Tactorix.Tools.Tours;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Screens.Tests.Results;

public sealed class MatchResultTests : ScreenTest
{
    /// <summary>
    /// Runs the factory anew on each read, so a test that needs the same chest in two results has
    /// to keep the first list.
    /// </summary>
    private static List<IReward> ChestWithANewFriend => [RewardFactory.CreateReward(RewardType.chest, "mode_ranked", 1)];

    /// <summary>
    /// The rows are the last winning and the first losing place of each mode: 3 and 4 in a ranked
    /// match, 1 and 2 in the campaign.
    /// </summary>
    [Theory]
    [InlineData(3, ModeType.Ranked, true)]
    [InlineData(4, ModeType.Ranked, false)]
    [InlineData(1, ModeType.PVE, true)]
    [InlineData(2, ModeType.PVE, false)]
    public void The_first_three_win_but_in_the_campaign(int place, ModeType mode, bool isVictory) =>
        Assert.Equal(isVictory, MatchCompleteInfo.IsVictory(place, mode));

    [Fact]
    public void Days_that_pass_after_an_error_change_nothing()
    {
        Game.Settle();
        var cards = MultichestCounterModule.instance;
        // Spends the whole counter, so it stands at 0 before the error. Any free card that the two
        // skipped days brought would then show as a number above 0 at the end.
        Game.Change(UpdateActionType.UseItem, action => cards.ApplyFreeRewards(cards.GetCurrentCounter(), action));
        Game.AllowsErrors = true; // but no exception
        MvlClient.instance.HandleError(MvlError.BadRequestClient);
        Game.Skip(TimeSpan.FromDays(2));
        Game.Rest(3);
        Assert.Equal(0, cards.GetCurrentCounter());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_cards_of_a_match_arrive_once_however_its_results_end(bool isGameClosed)
    {
        Game.Settle();
        var cards = MultichestCounterModule.instance.GetCurrentCounter();
        Game.Settle();
        LoseRankedMatch();
        Game.Settle();
        // Taken when the match is settled but its results are still open. The cards must be in the
        // stored profile already, because nothing that happens later may add to them or take from
        // them.
        var earned = Game.StoredProfile().Bits;
        // Proves that the match did use up free cards; without this the comparison at the end
        // could hold because nothing had been earned.
        Assert.True(MultichestCounterModule.instance.GetCurrentCounter() < cards);

        // A restart drops the open results, while LeaveResults clicks through them. Both ways must
        // end with the same stored amounts.
        if (isGameClosed)
            Game.Start();
        else
            LeaveResults();
        Game.CheckAgreement();
        // Compares the JSON text of whole bits, so a changed amount, an extra entry or another
        // order of entries fails.
        Assert.All(["ResourceBit", "ItemBit", "ArmyBit"], bit =>
            Assert.Equal(earned[bit]!.ToJsonString(), Game.StoredProfile().Bits[bit]!.ToJsonString()));
    }

    [Theory]
    [InlineData("Summon", "BankWindow")]
    [InlineData("Friends", "MetaWindow")]
    [InlineData("Forge", "ForgeWindow")]
    public void After_a_defeat_the_ways_to_a_stronger_army_lead_back_to_the_results(string tile, string screen)
    {
        Game.UnlockForge();
        Game.ReachLeague(4);
        LoseRankedMatch();
        Game.Rest(3);
        Game.Click("Sheet/Tiles/" + tile);
        Game.Rest(3);
        Assert.Equal(screen, ServedGame.TopWindow!.Name);
        Game.Back();
        Game.Rest(3);
        // Asks for the same window object and not just its name: going back must uncover the
        // results that were left open.
        Assert.Same(MatchCompletedWindow.instance, ServedGame.TopWindow);
        LeaveResults();
        Game.CheckAgreement();
    }

    [Fact]
    public void Only_a_ranked_match_speaks_of_the_days_chest()
    {
        // The order of the cases matters, because WinDailyChest changes the state for those after
        // it. Before it, a ranked victory shows the tip at the chest and a ranked defeat the one
        // at the tiles; after it, place 3 still shows the first, but place 4 shows neither.
        Game.AskForDailyChest();
        AssertChestHints(1, ModeType.Ranked, won: true, near: false);
        AssertChestHints(4, ModeType.Ranked, won: false, near: true);
        AssertChestHints(1, ModeType.Rush, won: false, near: false);
        Game.WinDailyChest();
        AssertChestHints(3, ModeType.Ranked, won: true, near: false);
        AssertChestHints(4, ModeType.Ranked, won: false, near: false);
    }

    [Fact]
    public void A_lost_puzzle_that_is_skipped_pays_and_presents_its_new_friend()
    {
        Game.Settle();
        var (rewards, story) = (ChestWithANewFriend, new List<string>());
        // Marks the chest's monsters as not yet presented, which is what makes UnlockMonsterWindow
        // appear later. Rewards without a monster have no positive id and are left out.
        UserArmyModule.instance.NeedToShowUnlockMonsters.UnionWith(
            RewardUtils.GetChestRewardsList(rewards[0])!.Select(reward => reward.MonsterId).Where(id => id > 0));
        Locator.Register(Stub.Of<IPuzzleWindow>(("OnSkip", Note("skip")), ("OnTryAgain", Note("again")), ("OnContinue", Note("continue"))));
        Lose();
        Game.Click(Vector2.One);
        // Only the first click may count. The second "Again" and the "Skip" after it must do
        // nothing, so the story holds a single "again" and no "skip".
        Game.Click("Sheet/Repeat/Again");
        Game.Click("Sheet/Repeat/Again");
        Game.Click("Sheet/Repeat/Skip");
        Assert.Equal(["lost", "again"], story);

        Lose();
        Game.Click("Sheet/Repeat/Skip");
        Assert.Equal(2, MatchCompletedWindow.instance.Shown<RewardVisualContainer>().Count);
        var window = Game.UntilShown<UnlockMonsterWindow>();
        Game.Until(() => window.Shows("Sheet/Ok"));
        Game.Rest(0.5f);
        Game.Click("Sheet/Ok/Button");
        Game.Rest(0.5f);
        Assert.Empty(UserArmyModule.instance.NeedToShowUnlockMonsters);
        Game.Click(Vector2.One);
        // The order is part of the check: a skipped puzzle first reports "won" to the caller of
        // the result, and only then is the puzzle window told of the skip.
        Assert.Equal(["lost", "again", "lost", "won", "skip"], story);

        // Returns a delegate, so the word is added when the stubbed method is called and not while
        // the stub is being built.
        Func<object?> Note(string word) => () =>
        {
            story.Add(word);
            return null;
        };

        void Lose()
        {
            MatchCompletedWindow.ShowCreativeResult(
                rewards, isVictory: false, skipped: false, _ => story.Add("won"), () => story.Add("lost"), fromNewbieFlow: false);
            Game.UntilShown<MatchCompletedWindow>();
        }
    }

    [Fact]
    public void A_new_friend_cannot_be_sent_away_before_the_cheering_is_over()
    {
        Game.Settle();
        var story = new List<string>();
        UnlockMonsterWindow.instance.ShowUnlockMonsterWindow(
            MonsterDataUtils.CreateMonster(5, 1, 1, useFoil: true), () => story.Add("hidden"), null, () => story.Add("closed"));
        var window = Game.UntilShown<UnlockMonsterWindow>();
        // Closing this early must have no effect; the window stays until its button has appeared
        // and been clicked.
        window.Close();
        Assert.True(window.isShown);

        Game.Until(() => window.Shows("Sheet/Ok"), patience: 4);
        // The place is read once and the clicks go to that point, so those that come after the
        // window has reacted need not find the button again. Twelve clicks must still run each
        // callback just once, "closed" before "hidden".
        var button = ServedGame.PlaceOf(window.At("Sheet/Ok/Button"));
        for (var clicks = 0; clicks < 12; clicks++)
            Game.Click(button);
        Game.Rest();
        Assert.Equal(["closed", "hidden"], story);
    }

    [Fact]
    public void The_newbie_flow_moves_on_with_the_result_of_the_step_that_it_asked_for()
    {
        Game.Settle();
        // The constructor is called for its effect alone. The flag is set after it, so that the
        // reading of the file can't overwrite it.
        _ = new Constants(read_xml: true); // the hub has used the old one, which caches the value
        ((IDictionary<string, string>)Constants.ConstValues)["use_newbie_flow"] = "true";
        var ranked = Locator.Require<IModeDataHelper>().GetModeDataByTypeLast(ModeType.Ranked, true)!.Id;
        // Three steps: a ranked fight, a puzzle and a ranked fight again. A result moves the flow
        // on only if it fits the step that is due, whatever the place: the Rush victory below
        // gives no bar, the eighth place in a ranked match does.
        var flow = Flow(
            (NewbieFlowStepType.Fight, ranked, "Plant"),
            (NewbieFlowStepType.Creative, 0, "4star"), (NewbieFlowStepType.Fight, ranked, "quay"));
        Locator.Register<INewbieFlowModule>(flow);

        Assert.Null(Bar(MatchCompletedWindow.ShowMatchResult(1, ModeType.Rush)));
        var bar = Bar(MatchCompletedWindow.ShowMatchResult(8, ModeType.Ranked))!;
        Assert.False(MatchCompletedWindow.instance.Shows("Sheet/Tiles"));
        Assert.Equal(MonsterDataHelper.GetCollectableMonstersOfRace(Race.Plant).Count, bar.Shown<MatchCompletedMonsterElement>().Count);
        Assert.Equal([false, true], bar.Shown<MatchCompletedNewbieBarElement>().Select(step => step.Shows("Top/Lock")));

        Assert.Null(Bar(MatchCompletedWindow.ShowMatchResult(1, ModeType.Ranked))); // a puzzle is due
        // A skipped puzzle counts for the step too. From here on the new return values are dropped
        // and `bar` is still the object of the first result, so the checks rely on the window
        // using the same bar again.
        Bar(MatchCompletedWindow.ShowCreativeResult([], isVictory: true, skipped: true, null, null, fromNewbieFlow: true));
        Assert.Empty(bar.Shown<MatchCompletedMonsterElement>());
        Assert.False(flow.IsNewbieFlowCompleted());

        Bar(MatchCompletedWindow.ShowMatchResult(1, ModeType.Ranked));
        Assert.True(flow.IsNewbieFlowCompleted());
        Assert.Equal(1, bar.At("View/Content/Line/Fill").Get<CanvasImage>()!.FillAmount, 0.001f);
        Assert.Null(Bar(MatchCompletedWindow.ShowMatchResult(1, ModeType.Ranked)));

        // Waits 2.5 seconds before it looks. Null means that no active bar is in the window, as
        // Shown leaves out hidden nodes.
        MatchCompletedNewbieBar? Bar(IPromise shown)
        {
            Game.Rest(2.5f);
            return MatchCompletedWindow.instance.Shown<MatchCompletedNewbieBar>().FirstOrDefault();
        }
    }

    /// <summary>
    /// Builds a flow module whose state lives in two captured variables, `step` and `isCompleted`.
    /// Members given as lambdas read them at each call, while the count is a fixed value.
    /// AdvanceStep adds its first argument to the step and stores the second as the completed flag:
    /// from step 0, the arguments 1 and false lead to step 1, still open. With three rows the valid
    /// steps are 0 to 2; asking for the data of a step beyond them throws.
    /// </summary>
    private static INewbieFlowModule Flow(params (NewbieFlowStepType Type, int Mode, string Unlock)[] rows)
    {
        var steps = Array.ConvertAll(
            rows, row => Stub.Of<INewbieFlowData>(("Type", row.Type), ("Mode", $"{row.Mode}"), ("BarUnlock", row.Unlock)));
        var (step, isCompleted) = (0, false);
        return Stub.Of<INewbieFlowModule>(
            ("IsNewbieFlowCompleted", object? () => isCompleted), ("GetCurrentNewbieFlowStep", object? () => step),
            ("GetNewbieFlowStepsCount", steps.Length), ("GetCurrentNewbieFlowData", object? () => steps[step]),
            ("GetNewbieFlowDataByOrder", object? (object?[] args) => steps[(int)args[0]!]),
            ("AdvanceStep", object? (object?[] args) => (step, isCompleted) = (step + (int)args[0]!, (bool)args[1]!)));
    }

    /// <summary>
    /// Plays a real match to its end and returns with the results open and the battle's services
    /// still registered, so the caller has to leave through LeaveResults or a restart.
    /// </summary>
    private void LoseRankedMatch()
    {
        new BattleLauncher().OnStartFight(
            new OnlineMatchType(""),
            Locator.Require<IModeDataHelper>().GetModeDataByTypeLast(ModeType.Ranked, true)!.Id, showLobby: true, null);
        Game.Until(MatchCompletedWindow.IsInstantiatedAndShown, patience: 3600, frame: 0.25f); // who does nothing comes last, soon
    }

    /// <summary>
    /// Hides the top window again and again until the battle's essentials are no longer registered,
    /// which is the sign that the match has been left. If no live window is on top, a round only
    /// waits. Ten rounds are allowed; the eleventh fails the test instead of looping forever.
    /// </summary>
    private void LeaveResults()
    {
        Game.Click(Vector2.One);
        Game.UntilShown<LevelCompletedWindow>();
        for (var windows = 0; Locator.HasService<IBattleObjectEssentials>(); windows++)
        {
            Assert.True(windows < 10, "The results don't end");
            if (ServedGame.TopWindow.Live() is { } top)
                WindowManager.HideWindow(top.Name);
            Game.Rest(3);
        }
    }

    /// <summary>
    /// Shows a result without playing a match. `won` stands for the tip at the chest, `near` for
    /// the one at the tiles. Awaiting the promise at the end keeps the next call from starting
    /// while this window is still closing.
    /// </summary>
    private void AssertChestHints(int place, ModeType mode, bool won, bool near)
    {
        var hidden = MatchCompletedWindow.ShowMatchResult(place, mode);
        var window = Game.UntilShown<MatchCompletedWindow>();
        Assert.Equal(won, window.Shows("Sheet/Chest/Tip"));
        Assert.Equal(near, window.Shows("Sheet/Tiles/Tip"));
        Game.Click(Vector2.One);
        Game.Await(hidden);
    }
}
