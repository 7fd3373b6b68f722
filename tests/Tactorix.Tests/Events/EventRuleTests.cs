/*
 * Feeds live-event code with clashing, circular, missing or malformed data and checks what it
 * makes of it. The constructor reads the compiled tables before a test asks Service for a data
 * helper. Table, Quests and Gold build small inputs in memory, and stubs answer for the
 * controllers and modules around the class under test. Lines that the code should log are claimed
 * with ExpectLogged after the call that causes them.
 */
using Tactorix.Config.GameConstants;
using Tactorix.Economy.Offers;
using Tactorix.Economy.Rewards;
using Tactorix.Events.MiniEvents;
using Tactorix.Events.MiniEvents.LoginBonus;
using Tactorix.Events.MiniEvents.Tables;
using Tactorix.Meta.Quests;
using Tactorix.Meta.Quests.Tables;
using Tactorix.Net;
using Tactorix.Player.SaveBits;
using Tactorix.Serialization.Tables;
using Tactorix.Startup;

namespace Tactorix.Tests.Events;

/// <summary>What live events make of tables and records that are not as they should be.</summary>
public sealed class EventRuleTests : GameTest
{
    public EventRuleTests() => TableReaders.ReadCompiled(BuiltContent.Tables);

    [Fact]
    public void Stalls_wait_while_a_lot_of_theirs_is_on_sale_and_of_those_that_share_one_the_first_opens()
    {
        // Events 1 and 2 share the category "welcome", so 1 opens, 2 is passed over and 3, which
        // has another category, opens too.
        Assert.Equal([1, 3], ToStart(running: null, "welcome", "welcome", "lanterns"));
        // Event 3 clashes with the running event 1 and the result is empty: event 2 waits as well,
        // although the same lanterns may start in the next case, where nothing clashes.
        Assert.Empty(ToStart(running: 1, "welcome", "lanterns", "welcome"));
        Assert.Equal([2], ToStart(running: 1, "welcome", "lanterns"));

        IReadOnlyList<int> ToStart(int? running, params string[] categories)
        {
            var events = new MiniEventDataHelper(read_xml: false);
            events.Read(Table("shop", categories));
            var bit = new MiniEventBit();
            // A running shop is a record under the event's id as text, with V1 as the lot that it
            // has on sale.
            if (running != null)
                bit.ShopEvents[$"{running}"] = new() { lots = { ["V1"] = new() } };
            var tables = new MiniEventTables(
                events, Service<IEventShopLotsDataHelper>(), Service<IEventChainLotsDataHelper>(), Service<IEventRouletteDataHelper>(),
                Service<IEventRouletteLotsDataHelper>(), Service<IEventRouletteChestsDataHelper>(), Service<IQuestDataHelper>());
            var controller = new MiniEventDataController(
                bit, tables, null!, null!, Stub.Of<IProfileHandler>(),
                Stub.Of<IMiniEventConstants>(("EventsWindowUnlocked", true)), new UniversalModuleController());
            var due = controller.GetFeaturesToStart("x");
            // Both cases with three categories repeat "welcome" and so log a clash; the case with
            // two has none.
            if (categories.Length == 3)
                ExpectLogged("Shop from activity x has the same lot");
            return due;
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void An_offer_of_an_activity_marks_the_way_to_the_fair(bool isNew)
    {
        // The offers say yes to a first argument of true and a second of null, and the events have
        // no mark of their own, so the result hangs on isNew alone.
        var offers = Stub.Of<IBundleGroupsController>(("ShouldShowBundlesPimp", args => isNew && args[0] is true && args[1] == null));
        var events = Stub.Of<IMiniEventDataController>(("HasAnyPimps", false));
        Assert.Equal(isNew, new MiniEventModule(
            new(null!, null!, events, null, null, null!, offers, null, null!, null!, null!, null!), null!).ShouldShowMainWindowPimp());
    }

    [Fact]
    public void A_circular_quest_chain_is_shown_once()
    {
        // Quest 1 leads to 2, 2 to 3 and 3 back to 1.
        var rows = Quests("2", "3", "1");
        var factory =
            new QuestDataFactory(Stub.Of<IQuestDataHelper>(("GetQuestStaticDataById", args => rows.Find(row => row.Id == (int)args[0]!))));
        Assert.True(factory.TryCreateQuest(new() { id = 1, sufficientProgress = 1 }, out var held));
        // Quest 1 is held as current and the others are made on demand. The stub has to write the
        // out parameter into args[1] itself before it returns the success flag.
        Locator.Register(Stub.Of<IQuestModule>(
            ("CurrentQuests", new List<IQuestData> { held }), ("TryGenerateInactiveQuestData", (Func<object?[], object?>)(args =>
            {
                var isMade = factory.TryCreateInactiveQuest((int)args[0]!, out var quest);
                args[1] = quest;
                return isMade;
            }))));
        var config = new MiniEventQuestConfigData(Table("quest_chain", "x"), 0);

        // The walk starts at the saved quest 1 and must stop when 3 points back to it.
        Assert.Equal(
            [1, 2, 3], new MiniEventQuestData(config, new() { quests = ["1"] }, rows).ActualQuestsData.ConvertAll(quest => quest.Id));
        // With neither saved quests nor rows there is still a header key, and the event counts as
        // exhausted.
        var empty = new MiniEventQuestData(config, new(), []);
        Assert.Null(empty.GetActiveQuest());
        Assert.Equal("#mini_event_top_element_1_descr", empty.GetHeaderDescriptionKey());
        Assert.True(empty.IsExhausted);
    }

    [Fact]
    public void A_wheel_grants_the_fields_that_it_has()
    {
        var roulette = Service<IEventRouletteDataHelper>().MiniEventRoulette["pies"];
        var save = new EventRouletteSaveData { lots_rewards = { ["3"] = Gold(5), ["5"] = Gold(7) } };
        var lot = new MiniEventRouletteLotData(new(Table("roulette", "pies"), 0), roulette, save);
        // The save holds fields 3 and 5 but not 9, so 9 is logged and skipped while the other two
        // keep their order.
        lot.AddLotsRewards(["3", "9", "5"]);
        ExpectLogged("Cannot found lot reward with id: 9");
        Assert.Equal(["3", "5"], lot.LotsCollected);
        Assert.Equal([5, 7], lot.Rewards.Select(reward => reward.Quantity));

        lot.ClearRewards();
        // Null is logged and leaves the cleared list empty instead of throwing.
        lot.AddLotsRewards(null);
        ExpectLogged("Cannot get reward from Roulette!");
        Assert.Empty(lot.LotsCollected);

        // The free spin is judged against the server clock, so the clock is set first. A save
        // without a last free spin is free at once.
        DateTimeModule.SyncServerTime(new(2026, 3, 4));
        Assert.Equal(0, lot.Price);
        Assert.True(lot.IsFreeNow);
        Assert.Equal(9, lot.GetMultipliedLot().EssenceValue);
        Assert.False(lot.GetMultipliedLot().IsFreeNow);
        // Exactly FreeCooldown seconds have gone by, which is not enough: the wait must be
        // exceeded, not just reached.
        save.last_free_spin = new DateTime(2026, 3, 4).AddSeconds(-roulette.FreeCooldown);
        Assert.False(lot.IsFreeNow); // the time is just full
    }

    [Fact]
    public void A_day_shows_as_much_as_it_will_pay()
    {
        var row = new MiniEventLoginBonusLoadConfigData
        {
            id = ["4"], category = ["x"], day = ["1"], reward_type = ["resource"],
            reward_id = ["gold"], reward_qty = ["1000-2000"], blueprint = [""],
        };
        // The saved 7 lies outside the table's 1000-2000, so a result of 7 must come from the save
        // and not from a new draw.
        var save = new LoginBonusSaveData { RewardsOfDays = { ["4"] = new() { rewards = Gold(7).rewards } } };
        var gifts = new MiniEventLoginBonusData(
            new(Table("login_bonus", "x"), 0), save, new Dictionary<int, LoginBonusConfigData> { [4] = new(row, 0) }, _ => false);
        Assert.Equal(7, gifts.GetReward(4).Quantity);
    }

    [Fact]
    public void A_record_that_lacks_a_kind_has_none_of_it()
    {
        var bit = new MiniEventBit();
        // Event 5 has no quest list, the shops are null and the other kinds are absent. After
        // loading they must act as empty collections, so that lookups return false rather than
        // throw.
        bit.LoadFromString("""{"quest_events":{"5":{"start":"2026-03-04T10:00:00"}},"shop_events":null}""");
        Assert.Empty(bit.QuestEvents["5"].quests);
        Assert.False(bit.SetShown(MiniEventType.ShopMiniEvent, 5));
        Assert.False(bit.RefreshShopEvent("5", ["V1"], default));
        Assert.False(bit.RefreshChainEvent("5", ["C1"], default));
        Assert.True(bit.SetShown(MiniEventType.QuestMiniEvent, 5));
        Assert.Empty(bit.RouletteEvents);
        Assert.Empty(bit.EventsHistory);
        Assert.Empty(bit.LoginBonusEvents);
    }

    [Fact]
    public void The_first_reward_row_for_a_place_counts()
    {
        var rewards = new QuestEventRewardsDataHelper(read_xml: false);
        // Place 1 fits both "1" and "1-3", and the earlier row wins with 9; places 2 and 3 get 5.
        // The range "4-" has no upper end and gives place 4 nothing, and the row for 5 is dropped
        // for its unknown type, so both are null.
        rewards.Read(new()
        {
            place = ["1", "1-3", "4-", "5"], reward_type = ["resource", "resource", "resource", "nonsense"],
            reward_name = ["gems", "gold", "gold", "gold"], reward_value = ["9", "5", "1", "1"],
        });
        ExpectLogged("Cant parse QuestEventReward 5");
        Assert.Equal([9, 5, 5, null, null], Enumerable.Range(1, 5).Select(place => rewards.GetEventReward(place)?.Quantity));
    }

    private static T Service<T>()
        where T : class => Locator.Require<T>();

    private static RewardsSendData Gold(int count) => new() { rewards = [new(RewardType.resource, "gold", count)] };

    /// <summary>Events 1, 2 … of the activity "x".</summary>
    private static Tactorix.Serialization.Tables.MiniEventConfigData Table(string type, params string[] categories)
    {
        // The table is held by columns, so a repeated cell is needed once per category to keep the
        // lists equally long.
        List<string> All(string cell) => [.. categories.Select(_ => cell)];
        return new()
        {
            id = [.. categories.Select((_, i) => $"{i + 1}")], activity_id = All("x"), name = All(""), type = All("fair"),
            event_type = All(type), category = [.. categories], pool = All(""), order = All("1"), unlock_type = All(""),
            unlock_value = All(""), background = All(""), page_button_sprite = All(""), regenerate_date = All(""), time_to_reset = All(""),
        };
    }

    /// <summary>Quests 1, 2 …, each with the one that follows it.</summary>
    private static List<QuestStaticData> Quests(params string[] next)
    {
        // Row i takes its values from position i of the columns, hence one cell per quest.
        List<string> All(string cell) => [.. next.Select(_ => cell)];
        var table = new QuestConfigData
        {
            id = [.. next.Select((_, i) => $"{i + 1}")], category = All("x"), next_quest = [.. next],
            type = All("WinFight"), value = All("1"), modulation = All(""), modulation_str = All(""),
            reward_type = All(""), reward_id = All(""), reward_qty = All(""), unlock_type = All(""),
            unlock_value = All(""), show_locked = All("false"), next_on_collected = All("true"),
        };
        return [.. next.Select((_, i) => new QuestStaticData(table, i, QuestMetatype.MiniEvents))];
    }
}
