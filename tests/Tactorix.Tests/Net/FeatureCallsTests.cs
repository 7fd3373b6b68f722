/*
 * Checks that the handlers for matches, rewards, rankings, payments, maintenance, packages and
 * support turn the server's answers into results their callers can use. A test prepares the answer
 * for a path, calls a handler singleton with a callback that writes to a local, and waits with
 * Until for that local. It then looks at the local, the handler's stored state and the requests in
 * Server.Asked. Answer takes a path below /gs_api/, while Answers takes the full path and a
 * function of the request.
 */
using Tactorix.Battle.Data.Modes;
using Tactorix.Config.GameConstants;
using Tactorix.Economy.Shop;
using Tactorix.Meta.Results;
using Tactorix.Net;
using Tactorix.Net.Maintenance;
using Tactorix.Net.Matches;
using Tactorix.Net.Payments;
using Tactorix.Net.Players;
using Tactorix.Net.Rewards;
using Tactorix.Net.Support;
using Tactorix.Startup;

namespace Tactorix.Tests.Net;

/// <summary>The features' requests to the server, apart from the profile's.</summary>
public sealed class FeatureCallsTests : ServerTest
{
    public FeatureCallsTests() => TableReaders.ReadCompiled(BuiltContent.Tables);

    /// <summary>
    /// A failed request still runs the callback, with an empty id and Casual. Those values alone
    /// don't say that the answer is missing, so a caller must also look at
    /// IsMatchInformationReceived.
    /// </summary>
    [Fact]
    public void Without_an_answer_on_a_running_match_none_may_start()
    {
        var fights = FightHandler.Instance;
        (string Id, ModeType Mode)? match = null;
        Answer("match/get_active_match", "", status: 502);
        fights.GetCurrentMatch((id, mode) => match = (id, mode));
        Until(() => match != null);
        Assert.Equal(("", ModeType.Casual), match!.Value);
        Assert.False(fights.IsMatchInformationReceived);
        ExpectLogged("The request for a running match has failed: BadGateway");

        Answer("match/get_active_match", """{"result":{"active_match_id":"m","active_match_mode_id":"ranked","leaved_match_id":"l","leaved_match_info":{"delta_fame":-5}}}""");
        fights.GetCurrentMatch((id, mode) => match = (id, mode));
        // match is still set from the first call, so a test for null would pass at once.
        Until(() => match!.Value.Id.Length > 0);
        Assert.Equal(("m", ModeType.Ranked), match.Value);
        Assert.True(fights.IsMatchInformationReceived);
        Assert.Equal(-5, fights.lastMatchInfo!.delta_fame);
    }

    /// <summary>
    /// Nine rewards come in and three stay. Four with an unknown type or id are left out with a log
    /// entry, old because it is accepted, and ? because of its source. The rest is ordered by
    /// source, not by its place in the answer: season_end, daily_pvp, custom.
    /// </summary>
    [Fact]
    public void Rewards_come_in_the_order_of_their_sources()
    {
        Answer("rewards/get_rewards", """
            {"result":{"rewards":[
                {"id":"c","source":"custom","reward_type":"resource","reward_id":"gold","count":5,"autoclaim":true,"friend":"Aunt"},
                {"id":"u","source":"custom","reward_type":"unheard_of","reward_id":"x","count":1},
                {"id":"i","source":"custom","reward_type":"item","reward_id":"gone","count":1},
                {"id":"m","source":"custom","reward_type":"monster","reward_id":"9999","count":1},
                {"id":"e","source":"custom","reward_type":"equip","reward_id":"gone_1","count":1},
                {"id":"d","source":"daily_pvp","reward_type":"resource","reward_id":"gems","count":1,"accepted_on":null},
                {"id":"old","source":"season_end","reward_type":"resource","reward_id":"gold","count":1,"accepted":true},
                {"id":"s","source":"season_end","reward_type":"resource","reward_id":"gold","count":9,"extra":{"season":3,"place":12}},
                {"id":"?","source":"elsewhere","reward_type":"resource","reward_id":"gold","count":1}]}}
            """);
        string? rewards = null;
        // Written as id:quantity:autoclaim:place, with the sender directly behind the place. So c
        // gives c:5:True:0Aunt, where 0 is the place of a reward without extra. Single also
        // requires exactly one sender, whose name is empty for s and d.
        RewardsHandler.Instance.GetRewards(list => rewards = string.Join(' ', list.Select(r =>
            $"{r.serverRewardId}:{r.Reward!.Quantity}:{r.IsAutoClaim}:{r.Extra.place}{r.GetSenders(true).Keys.Single()}")));
        Until(() => rewards != null);
        Assert.Equal("s:9:False:12 d:1:False:0 c:5:True:0Aunt", rewards);
        foreach (var unknown in (string[])["Reward type", "There is no item", "There is no monster", "There is no equip"])
            ExpectLogged("A reward of the server is left out: " + unknown);
        Assert.Equal(RewardState.ReadyForClaim, RewardsHandler.Instance.DailyRewardInfo!.State);
    }

    /// <summary>
    /// The second call comes while the first is still under way, so it adds its callback but no
    /// request. The empty list means that no chest waits to be claimed, and then CanBeWon is true.
    /// </summary>
    [Fact]
    public void Simultaneous_requests_for_the_daily_chest_share_one_call()
    {
        var answered = 0;
        Answer("rewards/get_rewards", """{"result":{"rewards":[]}}""");
        RewardsHandler.Instance.UpdateDailyPvPChestReward(() => answered++);
        RewardsHandler.Instance.UpdateDailyPvPChestReward(() => answered++);
        Until(() => answered == 2);
        Assert.Equal("""{"source":["daily_pvp"]}""", Assert.Single(Server.Asked).Body);
        Assert.True(((IDailyPvPChest)RewardsHandler.Instance).CanBeWon);
    }

    [Fact]
    public void A_ranking_is_asked_for_again_when_it_is_old()
    {
        Answer(
            "ratings/get_by_pvp",
            """{"result":{"top":[{"position":2,"subject":{"profile_id":"b"}},{"position":1,"subject":{"profile_id":"a"}}]}}""");
        var (rankings, answered) = (RankingsHandler.Instance, 0);
        // Nothing is stored yet, so this read returns null and starts the request.
        Assert.Null(rankings.GetRankings(RankingType.PvpWorld, () => answered++));
        Assert.True(rankings.IsWaitingForResponse(RankingType.PvpWorld));
        Until(() => answered == 1);
        // The rows are sorted by position, although the server sent position 2 first. This read
        // uses the stored list.
        Assert.Equal(
            ["a", "b"],
            rankings.GetRankings(RankingType.PvpWorld)!.top.Cast<OnlinePlayerRankingData>().Select(row => row.subject!.profile_id));
        Assert.Single(Server.Asked);
        // One frame that lasts a second longer than the interval makes the stored list old without
        // real waiting.
        Frames(1, dt: InfraConstants.GetRankingRequestInterval(RankingType.PvpWorld) + 1);
        rankings.GetRankings(RankingType.PvpWorld, () => answered++);
        Until(() => answered == 2);
    }

    /// <summary>
    /// j goes out at once. ja and jam come while it is under way, and jam replaces ja before that
    /// can be sent. The callback given with ja still runs, so no caller is left waiting.
    /// </summary>
    [Fact]
    public void A_search_for_guilds_ends_with_what_was_typed_last()
    {
        // Takes the typed text out of the body: split at the quotes, {"name_part":"jam"} has jam
        // at index 3.
        Answers["/gs_api/guilds/search"] = request =>
            new($$$"""{"result":{"top":[{"position":1,"subject":{"name":"{{{request.Body.Split('"')[3]}}} club"}}]}}""");
        var (rankings, answered) = (RankingsHandler.Instance, 0);
        foreach (var typed in (string[])["j", "ja", "jam"])
            rankings.GetRankings(RankingType.GuildSearch, () => answered++, parametr: typed);
        Until(() => answered == 3);
        Assert.Equal(["""{"name_part":"j"}""", """{"name_part":"jam"}"""], Server.Asked.Select(request => request.Body));
        var found = Assert.Single(rankings.GetRankings(RankingType.GuildSearch, parametr: "jam")!.top);
        Assert.Equal("jam club", Assert.IsType<GuildRankingData>(found).subject!.name);
    }

    [Fact]
    public void The_web_shops_token_cannot_become_script()
    {
        string? call = null;
        Locator.Register(Stub.Of<IWebManager>(("CallJSFunction", with => call = (string)with[0]!)));
        Answer("payments/get_xsolla_token", """{"result":{"token":"a');steal('"}}""");
        PaymentsHandler.Instance.GetXsollaToken("user", "game", "gems", "1_gems");
        Until(() => call != null);
        Assert.Equal(@"xsollaInit('a\u0027);steal(\u0027','False')", call);
        Assert.Equal("""{"user_id":"user","game_id":"game","lot_id":"gems","lot_string_id":"1_gems"}""", Assert.Single(Server.Asked).Body);
    }

    /// <summary>
    /// The maintenance starts at 07:00. At 05:00 and 05:30 it is still too far off, and the data
    /// has no start time; at 06:30, half an hour before, it has one. The event comes with the first
    /// answer and then when the data changes, so three answers give two entries.
    /// </summary>
    [Fact]
    public void Maintenance_is_announced_when_it_comes_near()
    {
        var (heard, controller) = (new List<bool>(), new MaintenanceController(new TimeHelper()));
        controller.OnMaintenanceStatusUpdated += data => heard.Add(data.HasMaintenanceStartTime);
        Ask("05:00:00");
        Ask("05:30:00"); // nothing new
        Ask("06:30:00");
        Assert.Equal([false, true], heard);
        Assert.True(controller.CurrentMaintenanceData.IsDue);
        Ask("08:00:00");
        Assert.False(controller.CurrentMaintenanceData.IsDue); // also before the server is asked again

        // Sets the server's clock through the answer's Time. The count of requests isn't enough to
        // wait for, because the server records a request before the game has its answer. Times
        // must rise from call to call, as only the time of day is compared.
        void Ask(string time)
        {
            var before = Server.Asked.Count;
            Answers["/gs_api/maintenance/check_for_maintenance_time"] = _ => new(
                """{"result":{"maintenance_start":"2026-03-04T07:00:00","maintenance_end":"2026-03-04T08:00:00"}}""",
                Time: $"2026-03-04T{time}");
            controller.UpdateMaintenanceData();
            Until(() => Server.Asked.Count > before && DateTimeModule.ServerNow.TimeOfDay >= TimeSpan.Parse(time));
        }
    }

    /// <summary>
    /// A shop that waits gets the verdict with transaction and price. Otherwise the payment is
    /// applied first, and then the list of payments is fetched and restored, here with one entry.
    /// </summary>
    [Theory]
    [InlineData(true, "verified True t 3.5")] // the player waits in front of the shop
    [InlineData(false, "paid 3.5, restored 1")]
    public void A_good_receipt_reaches_the_shop(bool isWaiting, string expected)
    {
        var notes = new List<string>();
        Locator.Register(Stub.Of<IPurchases>(
            ("IsWaitingVerification", _ => isWaiting),
            ("OnPaymentVerified", with => Note($"verified {with[0]} {with[1]} {with[3]}")),
            ("ApplyPayment", with => Note($"paid {with[0]}")),
            ("RestorePurchases", with => Note($"restored {((IReadOnlyList<PurchaseRecord>)with[0]!).Count}"))));
        Answer(
            "payments/process_googleplay_receipt",
            """{"result":{"result":"success","transaction_id":"t","profile_id":"me","price":3.5}}""");
        Answer("payments/list_payments", """{"result":{"purchases":[{"lot_id":"x","datastore_id":"7"}]}}""");
        PaymentsHandler.Instance.gpPurchaseCheck("receipt", "t", "USD");
        // The wait is the assertion: the notes must become exactly the expected text, in this
        // order.
        Until(() => string.Join(", ", notes) == expected);

        object? Note(string note)
        {
            notes.Add(note);
            return null;
        }
    }

    [Fact]
    public void The_game_server_lists_the_packages_when_their_own_service_is_away()
    {
        new NopConstants(new Dictionary<string, string> { ["emergency_get_assets_url_enabled"] = "true" }).TryCreateSingleton();
        // The packages' own path lies outside /gs_api/, so it is prepared in full.
        Answers["/chess/get_assets_with_als"] = _ => new("", Status: 502);
        Answer("assets/get_assets", """{"result":{"assets":{"base":[{"name":"hub","url":"u","size":5}]},"als_config":{}}}""");
        var ready = false;
        StaticContentHandler.Instance.GetAllStaticContentInfo(() => ready = true);
        Until(() => ready);
        ExpectLogged("Get assets exception BadGateway");
        Assert.Equal("u", StaticContentHandler.Instance.GetUrlByContentName("hub").url);
        Assert.Empty(Shown);
    }

    [Fact]
    public void A_letter_to_the_support_passes_although_the_game_has_stopped()
    {
        // Brings the client into the state after a server error. The letter must still go out, as
        // the one request that reaches the server.
        MvlClient.instance.HandleError(MvlError.ServerError);
        bool? sent = null;
        SupportHandler.Instance.SendSupportMessage(
            "Help!", "me@example.org", ["Game", "Error"], isCheater: false, arrived => sent = arrived);
        Until(() => sent != null);
        Assert.True(sent);
        Assert.Equal("/gs_api/tactorix/support/new_ticket", Assert.Single(Server.Asked).Path);
        AllowLogged("Cant find XML/Localization_en"); // no texts are needed here
    }

    /// <summary>
    /// Code 429 must still run all four callbacks, without an error window. Each adds a bool that
    /// is false if the feature shows the failure: the chest stays Loading, for example, and the
    /// ranking has its error flag. Four entries without a true are therefore four reported
    /// failures.
    /// </summary>
    [Fact]
    public void A_server_that_is_too_busy_does_not_keep_the_player_waiting()
    {
        foreach (var path in (string[])[
            "tactorix/support/new_ticket", "payments/list_payments", "rewards/get_rewards", "ratings/get_by_pvp"])
            Answer(path, """{"error":{"code":429}}""");
        var answers = new List<bool>();
        SupportHandler.Instance.SendSupportMessage("Help!", "me@example.org", ["Game"], isCheater: false, answers.Add);
        PaymentsHandler.Instance.PurchaseList(answers.Add);
        RewardsHandler.Instance.UpdateDailyPvPChestReward(() =>
            answers.Add(RewardsHandler.Instance.DailyRewardInfo!.State != RewardState.Loading));
        RankingsHandler.Instance.GetRankings(RankingType.PvpWorld, () => answers.Add(!RankingsHandler.Instance.IsRankingError));
        Until(() => answers.Count == 4);
        Assert.DoesNotContain(true, answers);
        Assert.Empty(Shown);
        AllowLogged("Cant find XML/Localization_en"); // no texts are needed here
    }
}
