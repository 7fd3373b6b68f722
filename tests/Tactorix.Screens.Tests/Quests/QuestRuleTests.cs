/*
 * Checks the rules by which quests filter signals, get renewed, follow one another and describe
 * themselves. Many of the tests act on the running game: they advance or collect quests through
 * helpers, skip time, and then read back the state of the quest module. Where CheckAgreement is
 * called at the end, it comes last because it judges the state that the earlier steps have built
 * up.
 */
using Tactorix.Battle.Data.Modes;
using Tactorix.Battle.Data.Synergies;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Config.Currencies;
using Tactorix.Config.GameConstants;
using Tactorix.Economy.Rewards;
using Tactorix.Economy.Shop;
using Tactorix.Journey;
using Tactorix.Match;
using Tactorix.Meta.Equipment;
using Tactorix.Meta.Heroes;
using Tactorix.Meta.Quests;
using Tactorix.Meta.Quests.Modulations;
using Tactorix.Meta.Quests.Refresh;
using Tactorix.Meta.Quests.Signals;
using Tactorix.Meta.Quests.Tables;
using Tactorix.Meta.Quests.Views;
using Tactorix.Net;
using Tactorix.Player.Army;
using Tactorix.Tools.Players;
using Tactorix.Tools.Tours;
using static Tactorix.Meta.Quests.QuestMetatype;

namespace Tactorix.Screens.Tests.Quests;

public sealed class QuestRuleTests : QuestTest
{
    [Fact]
    public void Filters_let_through_what_they_name()
    {
        _ = Game;
        var pleat = UserArmyModule.instance.GetMonster(1)!;
        var hat = EquipDataHelper.GetItem("wicker_hat_4", strict: true)!;
        var ranked = Stub.Of<IModeDataProvider>(("modeType", ModeType.Ranked));
        // A run of three defeats, which fits StreakCount 3 but must be refused by WinStreak 3
        // below.
        var lost = new StreakSeries(BattleResultEnum.LOSE);
        lost.SetStreak(3);
        var company = SynergyDataHelper.SynergyDataList.First(synergy => synergy.IsSynergyDataForRace());
        var trade = SynergyDataHelper.SynergyDataList.First(synergy => synergy.IsSynergyDataForClass());
        var active = new List<SynergyExportData> { new(company, 2, 4, ArmySide.Left), new(trade, 2, 4, ArmySide.Left) };
        var set = ItemSetDataHelper.ItemSets.Values.First();
        (string Kinds, string Fitting, string Other, object Subject)[] cases =
        [
            ("Race, Class", $"undead | {pleat.race}, warrior", $"{pleat.race}, mage", pleat),
            ("Race,Race", $"undead,{pleat.race}", "undead,demon", pleat),
            ("MonsterId", "1", "2", new LotMonsterData(SummonPageType.monster, pleat)), ("MonsterRarity", "Common", "rare", pleat),
            ("PromoteNumOrMore", "1", "2", pleat), ("GradeNumOrMoreMonster", "1", "2", pleat),
            ("Resource", "gold", "gems", ResourceType.gold), ("QuestMetatype", "weekly", "daily", Weekly),
            ("QuestCategory", "rounds", "Rounds", Epic("rounds")), ("ItemRarity", $"{hat.Rarity}".ToLowerInvariant(), "divine", hat),
            ("ItemId", hat.Id, "paper_hat", hat), ("ItemSlot", $"{hat.SlotId}", "9", hat),
            ("GradeNumOrMoreItem", "4", "5", hat), ("FightPositionHigherThan", "3", "2", 3), ("LeagueNum", "5", "6", 5),
            ("StreakCount", "3", "2", lost), ("StreakType", "Any", "win", lost), ("MatchType", "ranked", "nonsense", ranked),
            ("SummonType", "equip", "monster", Stub.Of<ISummonLot>(("SummonPageType", SummonPageType.equip))),
            ("SummonLotId", "7", "8", Stub.Of<ISummonLot>(("Id", 7))),
            ("ArenaId", "quay", "lawn", Stub.Of<ICustomizationItem>(("Id", "quay"))),
            ("ChestId", "a", "b", Stub.Of<IRewardContainer>(("Id", "a"))),
            ("Level", "1_2_3", "01_2_3", new Cell(1, 2, 3)), ("SetRarity", $"{set.Rarity}".ToLowerInvariant(), "divine", set),
            ("SynergyRace", $"{company.synergyForRace}", $"{trade.synergyForClass}", active),
            ("SynergyClass", $"{trade.synergyForClass}", $"{company.synergyForRace}", active),
        ];
        // A row gives the filter kinds, values that fit, values that don't, and the object judged.
        // Commas part filters that must all fit and bars part alternatives: the first row fails
        // with mage although the race is right. A kind that is named twice works as either-or.
        // Weekly is matched by its lower-case name, while category and level are compared as
        // written, so Rounds and 01_2_3 are refused.
        foreach (var (kinds, fitting, other, subject) in cases)
        {
            // The null and the number in front are things the filter has no use for; it has to
            // look past them to the subject.
            Assert.True(new ModulationHandler(kinds, fitting).ObjectFitsModulation([null, 0.5f, subject]), $"{kinds} refuses {fitting}");
            Assert.False(new ModulationHandler(kinds, other).ObjectFitsModulation([subject]), $"{kinds} takes {other}");
            Assert.False(new ModulationHandler(kinds, fitting).ObjectFitsModulation(null), $"{kinds} takes a signal without objects");
        }
        Assert.False(new ModulationHandler("WinStreak", "3").ObjectFitsModulation([lost]));
        // Equality ignores the order of the kinds and of the alternatives within one.
        Assert.True(new ModulationHandler("Race,Class", "elf|undead,mage").Equals(new ModulationHandler("Class,Race", "mage,undead|elf")));

        // An unknown kind is logged, hence the permission, and makes the whole filter refuse, even
        // though the warrior part fits.
        Game.Allow("Couldn't parse quest modulation Colour");
        Assert.False(new ModulationHandler("Class,Colour", "warrior,red").ObjectFitsModulation([pleat]));
    }

    [Theory]
    [InlineData(Daily, "2026-03-02 03:59:59", "2026-03-02 04:00")]
    [InlineData(Daily, "2026-03-02 04:00:00", "2026-03-03 04:00")]
    [InlineData(Weekly, "2026-03-02 03:00", "2026-03-02 04:00")] // a Monday
    [InlineData(Weekly, "2026-03-02 04:00:30", "2026-03-09 04:00")]
    [InlineData(Weekly, "2026-03-08 23:00", "2026-03-09 04:00")]
    public void A_period_ends_at_the_next_refresh(QuestMetatype metatype, DateTime start, DateTime end)
    {
        // Both metatypes refresh at 04:00. A start at exactly that moment already belongs to the
        // next period, so a daily one ends a full day later, whereas a start one second earlier
        // ends at once. A weekly period that starts on Monday at 03:00 lasts just one hour.
        var monday = new UpdateQuestsTime(0, 4, 0);
        Assert.Equal(end, QuestUtils.GetQuestsEndTime(
            metatype, start, Stub.Of<IConstants>(("DailyQuestsUpdateTime", monday), ("WeeklyQuestsUpdateTime", monday))));
    }

    [Theory]
    [InlineData("window open", 1, Daily)]
    [InlineData("window closed", 1, Daily)]
    [InlineData("match", 0, Daily)]
    [InlineData("hub", 40, Daily, Weekly)]
    public void Quests_are_renewed_once_per_period(string where, int days, params QuestMetatype[] expected)
    {
        // Leaves a collected quest and a collected chest behind, so that the checks at the end can
        // tell whether the renewal cleared them.
        var first = Quests.GetActiveQuestsByMetatype(Daily)[0];
        Game.Advance(first);
        Quests.CollectQuest(first, qa: false);
        var chests = Quests.GetQuestChestsController();
        chests.CollectQuestChests(chests.GetQuestChests(Daily)[0]);
        var renewed = new List<QuestMetatype>();
        Quests.OnQuestsRenewed += renewed.Add;
        if (where.StartsWith("window", StringComparison.Ordinal))
            Game.OpenQuests();
        if (where == "window closed")
            Game.Back();
        Game.Rest();
        if (where == "match")
        {
            // Stops two minutes short of the refresh, where nothing may be renewed yet; the match
            // then runs past that time, and no days are skipped in this case.
            Game.Skip(Locator.Require<IQuestRefreshHandler>().GetUpdateTime(Daily) - DateTimeModule.ServerNow - TimeSpan.FromMinutes(2));
            Game.Rest();
            Assert.Empty(renewed);
            MatchRoutine.Play(Game, ModeType.Ranked).RewardController?.ApplyAll();
        }

        Game.Skip(TimeSpan.FromDays(days));
        Game.Rest(4);

        // The list has to match in order and number: after 40 days both metatypes come up once,
        // not once per missed period.
        Assert.Equal(expected, renewed);
        Assert.Equal(0, Quests.DailyPoints);
        Assert.DoesNotContain(chests.GetQuestChests(Daily), chest => chest.IsCollected);
        Assert.DoesNotContain(Quests.CurrentQuests, quest => quest.IsCollected);
        if (where == "window open")
            Assert.Equivalent(
                Quests.GetActiveQuestsByMetatype(Daily).Select(quest => quest.Id),
                QuestWindow.instance.Rows.Where(row => !row.QuestData.IsCollected).Select(row => row.QuestData.Id));
        Game.CheckAgreement();
    }

    [Fact]
    public void A_renewal_without_new_quests_is_not_due_again()
    {
        _ = Game;
        Locator.Require<IQuestDataHelper>().QuestMetatypedCache[Daily].Clear();
        Game.Skip(TimeSpan.FromDays(1));
        Game.Rest(2);
        // Points are granted after that renewal. Since a renewal sets them to zero, the 30 would
        // be gone if it took place again.
        Game.Grant("quest_points", "daily", 30);
        Game.Rest(3);

        Assert.Empty(Quests.GetActiveQuestsByMetatype(Daily));
        Assert.Equal(30, Quests.DailyPoints);
        Game.CheckAgreement();
    }

    [Fact]
    public void A_chain_carries_its_count_on_and_never_starts_over()
    {
        _ = Game;
        var first = Epic("rounds");
        // The 130 suffice for the first step, and the whole count is passed on, so the second
        // step, which asks for 100, is completed on arrival.
        Game.Advance(first, 130);
        Quests.CollectQuest(first, qa: false);
        Assert.True(Epic("rounds").IsCompleted, "The second step asks for 100");
        Game.Allow("Cannot collected quest!");
        Quests.CollectQuest(first, qa: false);
        Game.CheckAgreement();

        // The game ends between the collection and the next step's creation.
        var second = Epic("rounds");
        Game.EditProfile(profile => profile.Bit("QuestBit", "")["quests"]![$"{second.Id}"]!["isCollected"] = true);

        Assert.Equal(second.NextQuests[0], Epic("rounds").Id);
        Assert.Equal(130, Epic("rounds").Progress);
        Assert.Null(QuestUtils.GetQuestDataById(second.Id));
        Game.CheckAgreement();
    }

    [Fact]
    public void Steps_that_are_dealt_together_and_already_reached_can_be_collected()
    {
        Game.ReachLeague(5);
        Game.Grant("resource", "gold", 1);
        var steps = 0;
        // Epic is asked again in each round, because collecting a step puts the next one in its
        // place. The loop ends at the first step that isn't completed.
        for (; Epic("leagues") is { IsCompleted: true } step; steps++)
            Quests.CollectQuest(step, qa: false);

        Assert.Equal(2, steps);
        Game.CheckAgreement();
    }

    [Fact]
    public void No_quest_is_generated_that_is_locked_or_impossible()
    {
        var impossible = new[]
        {
            Row(QuestType.UnlockMonster, 100), Row(QuestType.MonsterLevelUp, 60, "MonsterId", "1|2|999"),
            Row(QuestType.GetBattlePassLevels, 1),
        };
        // Same target as the refused row above, but a whole class to reach it with instead of
        // three ids: the filter decides whether 60 is possible.
        var possible = Row(QuestType.MonsterLevelUp, 60, "Class", "warrior");
        Quests.GenerateNewQuestsByMetatype(Daily, null);

        Assert.All(impossible, row => Assert.Null(QuestUtils.GetQuestDataById(row.Id)));
        Assert.NotNull(QuestUtils.GetQuestDataById(possible.Id));
        Assert.All(Quests.CurrentQuests, quest => Assert.True(quest.Unlocked(), $"{quest}"));
        Assert.Equal(["dressing", "forge"], Quests.GetLockedEpicQuests().Select(quest => quest.Category));
    }

    [Fact]
    public void An_event_chain_moves_on_at_completion_with_what_is_left_over()
    {
        // Created first because the first step has to name its id as the next.
        var second = Row(QuestType.BuySlot, 10, metatype: MiniEvents);
        var first = Row(QuestType.BuySlot, 3, metatype: MiniEvents, next: $"{second.Id}");
        QuestProgressHandler.Instance!.SetBlocked(true, QuestProgressHandler.LockReason.Roulette);
        Game.Change(UpdateActionType.UseItem, action => Quests.CreateMiniEventQuests([new(first.Id, Game.Now)], action));

        Game.Change(UpdateActionType.UseItem, action => QuestSignalHandler.RiseSignal(QuestType.BuySlot, action, objects: null, 5));

        // Five on a target of 3 complete the first step, which keeps its 5, and the 2 left over
        // start the second. The epic chain above passes on its full count instead.
        Assert.Equal([5, 2], QuestUtils.GetQuestChainByStartingId(first.Id).Select(quest => quest.Progress));
    }

    /// <summary>
    /// For WinStreak a target of 1 leaves out the number of times, and bars become a list, so 2|3|4
    /// reads as 2, 3 or 4. StreakCount gets a text without its number, and the last case expects a
    /// bare text key.
    /// </summary>
    [Theory]
    [InlineData(QuestType.StreakReached, 1, "WinStreak", "3", "Win 3 rounds in a row")]
    [InlineData(QuestType.StreakReached, 2, "WinStreak", "2|3|4", "Win 2, 3 or 4 rounds in a row, 2 times")]
    [InlineData(QuestType.StreakReached, 2, "StreakCount", "3", "Have a run of wins or defeats 2 times")]
    [InlineData(QuestType.CollectResource, 1, "Resource", "gold", "Collect 1 Brass Button")]
    [InlineData(QuestType.CompleteQuests, 2, "QuestMetatype", "Daily", "Finish 2 errands of the day")]
    [InlineData(QuestType.WinFight, 2, "StreakType", "win", "#quest_sub_descr_winfight_winstreak")]
    public void The_most_specific_description_is_chosen(QuestType type, int target, string filter, string values, string text) =>
        Assert.Equal(text, QuestLocalizationUtils.GetDescription(new QuestDataFacade(Row(type, target, filter, values), null)));
}
