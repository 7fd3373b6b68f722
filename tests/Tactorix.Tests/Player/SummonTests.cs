/*
 * Drives SummonModule with stubbed lots: applying a summon, filling and claiming the points bar,
 * choosing what a page shows, and asking the server for the next draw. Lot builds a stub with the
 * properties the module reads, and its rewards are empty so that points and free counts can be
 * watched alone. Actions are opened with InitAction and reach the server only after FinishAction
 * and a call to Told, which sends what is waiting and returns the messages. Asked holds the
 * addresses that were requested. Some tests set the server time or the league, because free
 * summons and bar chests depend on them.
 */
using Tactorix.Config.Chests;
using Tactorix.Config.Currencies;
using Tactorix.Economy.Rewards;
using Tactorix.Economy.Shop;
using Tactorix.Net;
using Tactorix.Player.Leagues;
using Tactorix.Player.Summons;
using Tactorix.Player.Wallet;
using Tactorix.Serialization.Tables;
using Tactorix.Tests.Battle;
using static Tactorix.Economy.Shop.BankVisualUtils;

namespace Tactorix.Tests.Player;

public sealed class SummonTests : PlayerTest
{
    /// <summary>
    /// A full bar costs 100 points. The chest ids are made of these beginnings and a league number,
    /// such as "bar_1"; no chest has an id made from "woode".
    /// </summary>
    protected override Dictionary<string, string> ConstantValues => new(base.ConstantValues)
    {
        ["summon_bar_value"] = "100", ["summon_monster_bar_reward_id"] = "bar_", ["summon_equip_bar_reward_id"] = "woode",
        ["last_main_tutorial"] = "min_league;2",
    };

    private static SummonModule Summons => SummonModule.instance;

    [Fact]
    public void First_free_summons_of_both_kinds_are_told()
    {
        DateTimeModule.SyncServerTime(new(2026, 3, 1, 10, 0, 0));
        Login();
        var plain = Lot(SummonPageType.monster, "plain", isFree: true);
        // The plain lot is applied twice, so its free count is 2, but the server is told of its
        // group only once.
        foreach (var lot in (ISummonLot[])[plain, Lot(SummonPageType.equip, "drawers", isFree: true), plain])
            Summons.ApplySummonLot(lot, ProfileHandler.Instance.InitAction(UpdateActionType.SummonApply));
        Assert.Equal(2, Summons.GetFreeBought(plain));

        Frames(10);
        // Splitting at the quotes puts the group into the fourth piece and the page type into the
        // last but one, which gives "monster plain".
        Assert.Equal(["monster plain", "equip drawers"], Told().Select(told => told.Split('"'))
            .Where(words => words[0].StartsWith("UpdateSummonFreeGroup")).Select(words => $"{words[^2]} {words[3]}"));
    }

    [Fact]
    public void A_full_bar_gives_the_chest_of_the_best_league_that_has_one()
    {
        // Only league 1 has a chest for the monster bar, while the player is in league 3, so the
        // search has to go down from 3 to 1.
        Store("Rewards", Rows.Of<RewardConfigData>(new
        {
            reward_id = "bar_1", reward_type = "by_chance", chest_type = "chest",
            guaranteed_type = "resource", guaranteed_id = "gems", guaranteed_qty = "7",
        }));
        Locator.Register<IRewardDataHelper>(new RewardDataHelper(readXml: true));
        Login("""{"SummonBit":{"MonsterSummonBarPoints":95,"EquipSummonBarPoints":300}}""");
        LeagueModule.instance.UpdateCurLeague(new() { league = 3, fame = 200, last_rewarded_league = 3 });

        // 95 of 100 points: the claim does nothing, and no message of it appears below.
        Summons.ClaimProgressBarReward(Page.SummonMonsters); // not full yet
        var action = ProfileHandler.Instance.InitAction(UpdateActionType.SummonApply);
        // 95 + 10 = 105. The claim then takes exactly 100 and leaves 5 for the next bar, instead
        // of emptying it.
        Summons.ApplySummonLot(Lot(SummonPageType.monster, "plain", points: 10), action);
        ProfileHandler.Instance.FinishAction(action);
        Summons.ClaimProgressBarReward(Page.SummonMonsters);
        Summons.ClaimProgressBarReward(Page.SummonEquip); // no chest, so the points stay
        ExpectLogged("cannot find reward woode for league 3");

        Assert.Equal(5, Summons.GetSummonBarPoints(Page.SummonMonsters));
        Assert.Equal(300, Summons.GetSummonBarPoints(Page.SummonEquip));
        Assert.Equal(7, UserResourceModule.instance[ResourceType.gems]);
        Assert.Equal(
            [
                """SummonApply {"earned_points":10,"rewards":[]} info{"uid":"u","group_type":"monster"} sync{"summon_points":{"MonsterSummonBarPoints":105}}""",
                """SpendSummonBarPoints {"spent_points":100,"rewards":[],"chests":[{"chest_id":"bar_1","chest_rewards":[{"type":"resource","quantity":7,"id":"gems"}]}]} """
                + """info{"group_type":"monster"} sync{"summon_points":{"MonsterSummonBarPoints":5},"resource":{"gems":7}}""",
            ],
            Told());
    }

    [Fact]
    public void Each_place_of_a_page_shows_its_first_available_lot()
    {
        // The last free summon was at 10:00 and the period is three hours, so the next one falls
        // at 13:00, an hour after the time set below.
        Login("""{"SummonBit":{"MonsterLastFreeLotClaimed":{"late":"2026-03-01T10:00:00"}}}""");
        DateTimeModule.SyncServerTime(new(2026, 3, 1, 12, 0, 0));
        // Place 1 has a closed lot before an open one, and place 2 has two open lots, so both the
        // skipping and the choice of the first are tested.
        var (closed, second, first, late) = (Lot(SummonPageType.monster, "a", position: 1, isAvailable: false),
            Lot(SummonPageType.monster, "b", position: 2),
            Lot(SummonPageType.monster, "c", position: 1, isFree: true), Lot(SummonPageType.monster, "late", position: 2));
        Locator.Register(Stub.Of<ISummonLots>(
            ("GetSummonLots", page => (Page)page[0]! == Page.SummonMonsters ? (ISummonLot[])[closed, second, first, late] : [])));

        Assert.Equal([first, second], SummonModule.GetCurrentSummons(Page.SummonMonsters));
        // One minute from now, and three hours after the last.
        Assert.Equal([12, 13], Summons.NextFreeSummonDates(new(2026, 3, 2)).Select(date => date.Hour));
        // The end of the span is not included: 13:00 itself drops out and only the date at 12:01
        // is left.
        Assert.Single(Summons.NextFreeSummonDates(new(2026, 3, 1, 13, 0, 0)));
    }

    [Fact]
    public void The_next_summon_is_drawn_when_the_server_has_heard_of_the_last()
    {
        Login();
        var (lot, action) = (Lot(SummonPageType.monster, "plain"), ProfileHandler.Instance.InitAction(UpdateActionType.SummonApply));
        // The action is still open when the next summon is asked for, so the request must wait,
        // even after two frames.
        Summons.ApplySummonLot(lot, action);
        Summons.RequestSummon(lot, (_, _) => { });
        Frames(2);
        Assert.DoesNotContain("https://game/gs_api/summon/cached_summon", Asked);

        ProfileHandler.Instance.FinishAction(action);
        // Called for its effect and not for its result: it delivers the finished action, and only
        // then may the waiting request go out.
        Told();
        Assert.Contains("https://game/gs_api/summon/cached_summon", Asked);
    }

    [Fact]
    public void A_summon_is_drawn_when_the_server_has_heard_of_the_promotion_before_it()
    {
        Login();
        // Here the action is finished but not yet delivered, which is enough to hold the request
        // back. It also shows that actions other than summons count.
        ProfileHandler.Instance.FinishAction(ProfileHandler.Instance.InitAction(UpdateActionType.PromoteMonster));
        Summons.RequestSummon(Lot(SummonPageType.equip, "drawer"), (_, _) => { });
        Assert.DoesNotContain("https://game/gs_api/summon/cached_summon", Asked);

        Told();
        Assert.Contains("https://game/gs_api/summon/cached_summon", Asked);
    }

    [Fact]
    public void A_new_monster_that_comes_twice_is_new_once()
    {
        Login();
        // Monster 3 stands twice among the three rewards but may be listed only once.
        var lot = Stub.Of<ISummonLot>(
            ("SummonPageType", SummonPageType.monster), ("Rewards", RewardUtils.ParseRewards("monster,monster,monster", "3,2,3", "1,1,1")),
            ("GetExtraRewards", Array.Empty<IReward>()));
        Summons.CheckApplyLotQuests(lot, ProfileHandler.Instance.InitAction(UpdateActionType.SummonApply));
        Assert.Equal([3], Summons.lastEnableToPromoteonsterMonsterIds);
    }

    /// <summary>
    /// The last two rows give two pages the same facts and expect opposite answers, so the rules
    /// can't be merged into one.
    /// </summary>
    [Theory]
    [InlineData(Page.Gold, "ShowPimp", 1, false)] // the main tutorial ends with the second league here
    [InlineData(Page.Gold, "ShowPimp", 2, true)]
    [InlineData(Page.Gems, "HaveEssenceForBuy", 2, false)]
    [InlineData(Page.SummonMonsters, "HaveGemsForBuy", 1, false)]
    [InlineData(Page.MajorSummon, "HaveGemsForBuy IsMultiplied", 1, true)]
    [InlineData(Page.SummonMonsters, "HaveEssenceForBuy IsMultiplied IsVisited", 1, false)]
    [InlineData(Page.SummonEquip, "HaveEssenceForBuy IsMultiplied IsVisited", 1, true)]
    public void Each_page_marks_its_lots_in_its_own_way(Page page, string facts, int league, bool isMarked)
    {
        Login();
        // Each league begins 100 fame above the one before, so league 1 gets 0 and league 2 gets
        // 100.
        LeagueModule.instance.UpdateCurLeague(new() { league = league, fame = (league - 1) * 100, last_rewarded_league = league });
        // A fact is true when its name occurs in the text. This works because none of the five
        // names is part of another.
        var lot = Stub.Of<ISummonLot>([.. ((string[])["ShowPimp", "HaveEssenceForBuy", "HaveGemsForBuy", "IsMultiplied", "IsVisited"])
            .Select(fact => (fact, (object)facts.Contains(fact)))]);
        Assert.Equal(isMarked, SummonModule.IsNeedShowPimpLot(page, lot));
    }

    /// <summary>
    /// The group is the key under which free summons are stored, as with "late" above. The period
    /// is in seconds: 3 * 3600 is three hours.
    /// </summary>
    private static ISummonLot Lot(
        SummonPageType page, string group, int points = 0, int position = 0,
        bool isFree = false, bool isAvailable = true) => Stub.Of<ISummonLot>(
        ("SummonPageType", page), ("Group", group), ("SummonBarPoints", points), ("Position", position),
        ("IsFreeNow", isFree), ("IsAvailable", isAvailable), ("CanBuyFree", true), ("CanBuyPeriod", 3 * 3600),
        ("UID", "u"), ("Rewards", Array.Empty<IReward>()), ("GetExtraRewards", Array.Empty<IReward>()));
}
