/*
 * Sends the server malformed, oversized, forbidden and random input, as profile updates and as
 * match frames, and checks the error, what is stored and whether others can go on. A breach of the
 * rules is tested in two ways: normally the batch is accepted and the change dropped, but with
 * RefuseBreaches the batch gets the error Refused. The fields behind Options count only once
 * Restart has been called. SendFrames and SendActions produce the random traffic, and Query looks
 * directly into the server's database.
 */
using System.Net.Sockets;
using System.Text;
using Tactorix.Match.Transport;
using Tactorix.Match.Transport.Records;
using Tactorix.Net;
using Tactorix.Server.Storage;

namespace Tactorix.Server.Tests;

/// <summary>Whatever one player sends, the server responds with a proper error, and other players aren't affected.</summary>
public sealed class AbuseTests : ServerTest
{
    /// <summary>
    /// The first two are mode ids for match requests. The third is the error for a batch that the
    /// server turns down.
    /// </summary>
    private const int Casual = 3, Ranked = 4, Refused = 703;

    /// <summary>
    /// SendActions builds its random maps from these names, so that part of them meet fields that
    /// the server reads.
    /// </summary>
    private static readonly string[] Keys =
    [
        "id", "name", "monster_id", "monster_list", "army_power", "rewards", "chests", "chest_id",
        "type", "quantity", "banklot_id", "equip_id", "event_id", "lots", "quests", "steps", "resource",
        "monster", "gold", "1", "souls", "shop", "start", "item_use", "resources_spent", "time", "season",
    ];

    /// <summary>
    /// Ready pieces of JSON, so texts bring their own quotes. 2147483648 is one more than an int
    /// can hold.
    /// </summary>
    private static readonly string[] Values =
    [
        "0", "-1", "2147483648", "1e99", "0.5", "true", "null", "\"\"", "\"gold\"", "\"B1\"", "\"equip\"", "\"9999-12-31\"",
    ];

    private bool _refusesBreaches;
    private TimeSpan _lobbyWait = TimeSpan.FromSeconds(30);

    /// <summary>
    /// Reads the fields anew each time, so a test sets a field first and calls Restart afterwards.
    /// </summary>
    protected override ServerOptions Options =>
        base.Options with { MatchSpeed = 150, LobbyWait = _lobbyWait, RefuseBreaches = _refusesBreaches };

    /// <summary>
    /// Each entry is the inside of an action, without its braces: a list of 100,000 numbers, an id
    /// of 101 letters, a text of 100,000 letters, and a number where a quest belongs.
    /// </summary>
    public static TheoryData<string> Malformed =>
    [
        $$""" "action":"AddMonstersInfoShown","data":{"monster_list":[{{string.Join(',', Enumerable.Range(0, 100_000))}}]} """,
        $$""" "action":"UseItem","data":{"rewards":[{"type":"magic_equip","id":"{{new string('x', 101)}}"}]} """,
        $$""" "action":"ChangeAccountData","info":{"extrData":"{{new string('x', 100_000)}}"} """,
        """ "action":"QuestUpdate","updated_quests":[1] """,
    ];

    /// <summary>
    /// Without early enumeration the huge texts are not listed as separate tests when the tests are
    /// discovered.
    /// </summary>
    [Theory]
    [MemberData(nameof(Malformed), DisableDiscoveryEnumeration = true)]
    public async Task A_batch_that_no_client_makes_is_refused(string action)
    {
        using var player = await LogIn();
        Assert.Equal(Refused, await player.Error("profile/update", TestClient.Batch(1, action)));
    }

    [Fact]
    public async Task Neither_a_profile_nor_its_batches_grow_without_end()
    {
        using var player = await LogIn();
        await player.Update(""" "action":"Sync" """);
        // These batches all carry revision 1 and differ only in the name. Together with the Sync
        // above, 211 have been sent, of which 200 rows may stay.
        for (var i = 0; i < 210; i++)
            await player.Result("profile/update", TestClient.Batch(1, $$""" "action":"ChangeName","data":{"name":"{{i}}"} """));
        Assert.Equal(200, Query("SELECT count(*) FROM batch"));

        await player.Load(); // until then its totals don't count: it seems to be one of two games
        var revision = 2;
        // One batch adds 900 keys of 90 characters, about 85,000 characters with quotes, value and
        // comma. Around a dozen batches therefore reach a megabyte, and the limit of 30 ends the
        // loop if the server never refuses.
        while (await player.Error("profile/update", TestClient.Batch(revision, Hoard(revision))) is var error && error != Refused)
        {
            Assert.Equal(0, error);
            Assert.True(++revision < 30);
        }
        // The lower bound proves that the profile really grew before the refusal. The upper one is
        // 1,048,576.
        Assert.InRange(Query("SELECT length(bits) FROM profile"), 500_000, 1 << 20);

        // The batch number is part of each key, so a later batch adds new keys instead of
        // overwriting earlier ones.
        static string Hoard(int batch) =>
            $$""" "action":"Sync","sync":{"equip":{ {{string.Join(',', Enumerable.Range(0, 900).Select(i => $"\"{$"{batch}.{i}",-90}\":1"))}} } } """;
    }

    [Fact]
    public async Task One_player_s_figures_or_damage_spoil_no_ranking()
    {
        using var mighty = await LogIn();
        using var damaged = await LogIn();
        // This power is one above the largest int, so a ranking that read it as an int would fail
        // for everybody.
        await mighty.Update(""" "action":"RecalculateTotalPower","data":{"army_power":2147483648} """);
        await damaged.Update(""" "action":"ChangeName","data":{"name":"Teacup"} """);
        // Turns a colon into "#", which makes the stored JSON unreadable from there. RETURNING 1
        // is needed because Query reads a number from the first row.
        Query(
            $"""UPDATE profile SET bits = replace(bits, '"itemCollection":', '"itemCollection"#') WHERE id = '{damaged.Id}' RETURNING 1""");

        Assert.Contains(mighty.Id, (await mighty.Result("ratings/get_by_pvp"))["top"]!.ToJsonString());
        // Only the damaged bit is lost: the name survives, ItemBit is gone, and its broken text is
        // set aside in the meta table.
        var bits = await damaged.Bits();
        Assert.Equal("Teacup", bits["NameBit"]!["playerName"]!.ToString());
        Assert.Null(bits["ItemBit"]);
        Assert.Equal(1, Query("""SELECT count(*) FROM meta WHERE key LIKE 'broken:%' AND value LIKE '%"itemCollection"#%'"""));
    }

    /// <summary>The first change is in order, and makes the second one a breach.</summary>
    [Theory]
    [InlineData(""" "action":"BuyInternalLot","data":{"banklot_id":"X10","buyTime":"2026-03-10T12:00:00"} """, null)] // once only
    [InlineData(""" "action":"BuyInternalLot","data":{"banklot_id":"X4","buyTime":"2026-03-10T08:00:00"} """, """ "action":"BuyInternalLot","data":{"banklot_id":"X4","buyTime":"2026-03-10T11:59:59"} """)] // every four hours
    [InlineData(""" "action":"QuestCreate","data":{"quests":[{"quest_data":{"id":341,"startTime":"2026-03-10T12:00:00"},"metatype":"Epic"}]} """, """ "action":"QuestCollected","data":{"id":"341"} """)]
    [InlineData(""" "action":"QuestRemove","data":{"questIds":[341]} """, """ "action":"QuestCollected","data":{"id":"341"} """)]
    [InlineData(""" "action":"TrophyClaim","data":{"free_steps":[1,2]} """, """ "action":"TrophyClaim","data":{"free_steps":[2,3]} """)]
    [InlineData(""" "action":"GemFundClaim","data":{"steps":[1]} """, null)]
    [InlineData(""" "action":"ClaimNewsRewards","data":{"news_id":3} """, null)]
    [InlineData(""" "action":"Sync" """, """ "action":"ClaimReward","data":{"reward_id":"PICNIC:0"},"info":{"source":"exchange"} """)] // without the code
    [InlineData(""" "action":"Sync" """, """ "action":"Sync","sync":{"payments":{"TotalPayment":"x"}} """)]
    [InlineData(""" "action":"Sync" """, """ "action":"CollectQuestPoints","data":{"chest_id":"daily_1"} """)]
    [InlineData(""" "action":"Sync" """, """ "action":"CollectQuestPoints","data":{"chest_id":"daily_99"} """)]
    public async Task The_server_refuses_changes_that_break_the_rules(string allowed, string? breach)
    {
        // The server has to start again to take over this option. Without it the breach would be
        // dropped silently and the batch accepted.
        _refusesBreaches = true;
        await Restart();
        using var player = await LogIn();
        await player.Update(allowed);
        // A null breach means that the allowed change is sent a second time. In the trophy case
        // steps 1 and 2 are followed by 2 and 3, which is refused because step 2 has been claimed
        // already.
        Assert.Equal(Refused, await player.Error("profile/update", TestClient.Batch(player.Revision + 1, breach ?? allowed)));
    }

    [Theory]
    [InlineData("payments", "PaymentsCount", "OffersBit")]
    [InlineData("payments", "MaxPayment", "OffersBit")]
    [InlineData("battle_pass", "AppliedFreeSteps", "BattlePassBit")]
    [InlineData("bundles", "bought_groups", "BundleBit")]
    public async Task A_value_of_the_wrong_kind_is_not_kept_and_spoils_no_preview(string kind, string key, string bit)
    {
        using var player = await LogIn("AND1");
        await player.Load(); // before that, its values don't count
        // May be null for a new player. The comparison below treats a missing value and 0 as
        // equal, so the server may fill in a zero but nothing else.
        var value = (await player.Bits())[bit]?[key]?.ToJsonString();
        // A text, a list, an object with a text inside and a boolean: each batch is accepted, yet
        // its value must not be stored.
        foreach (var wrong in (string[])["\"x\"", "[\"x\"]", "{\"a\":{\"max_purchase\":\"x\"}}", "true"])
            await player.Update($$$""" "action":"Sync","sync":{"{{{kind}}}":{"{{{key}}}":{{{wrong}}}}} """);
        Assert.Equal(value ?? "0", (await player.Bits())[bit]?[key]?.ToJsonString() ?? "0");
        // The preview is asked for last, when a stored value of the wrong kind would already
        // disturb it.
        Assert.False(
            (await player.Result("profile/get_profile_preview", """{"login_ids":["AND1"]}"""))["AND1"]!["IsPaying"]!.GetValue<bool>());
    }

    /// <summary>A host has party pieces, and a name is shown to everybody.</summary>
    [Theory]
    [InlineData("ChangeName", "name", "playerName", "")]
    [InlineData("ChangeName", "name", "playerName", "x")]
    [InlineData("ChangeName", "name", "playerName", "seventeen_letters")]
    [InlineData("ChangeName", "name", "playerName", "The_Admin")]
    [InlineData("ChangeName", "name", "playerName", "<b>Bob")]
    [InlineData("ChangeName", "name", "playerName", "#reward")]
    [InlineData("ChangeAvatar", "avatar_id", "currentAvatar", "nod")]
    [InlineData("ChangeAvatar", "avatar_id", "currentAvatar", "grumbolt")]
    [InlineData("ChangeAvatar", "avatar_id", "currentAvatar", "nobody")]
    [InlineData("ClaimAvatar", "id", "currentAvatar", "grumbolt")]
    [InlineData("ChangeArena", "arena_id", "currentArena", "pantry")]
    public async Task A_name_that_cannot_be_or_a_look_that_is_not_the_player_s_is_a_breach_and_not_kept(
        string action, string key, string field, string value)
    {
        using var player = await LogIn();
        // Gives the player a valid name first, so that a rejected one has something definite to
        // leave unchanged.
        await player.Update(""" "action":"ChangeName","data":{"name":"Teacup"} """);
        var before = (await player.Bits())["NameBit"]![field]!.ToString();
        var change = $$""" "action":"{{action}}","data":{"{{key}}":"{{value}}"} """;
        // Breaches aren't refused yet, so this update succeeds and only the stored field shows
        // that the change was dropped. After the restart the same change has to be refused.
        await player.Update(change);
        Assert.Equal(before, (await player.Bits())["NameBit"]![field]!.ToString());
        _refusesBreaches = true;
        await Restart();
        Assert.Equal(Refused, await player.Error("profile/update", TestClient.Batch(player.Revision + 1, change)));
    }

    [Fact]
    public async Task A_stranger_is_refused_before_his_body_is_read()
    {
        using var line = new TcpClient("127.0.0.1", Server.Address.Port);
        // The header promises 4,000,000 bytes, but only one follows. A server that waited for the
        // whole body would not answer, and the read below would hang.
        await line.GetStream()
            .WriteAsync("POST /gs_api/profile/update HTTP/1.1\r\nHost: a\r\nContent-Length: 4000000\r\n\r\n{"u8.ToArray());
        var answer = new byte[1000];
        Assert.Contains("1421", Encoding.UTF8.GetString(answer, 0, await line.GetStream().ReadAsync(answer)));
    }

    [Fact]
    public async Task Locked_modes_second_matches_and_requests_out_of_turn_are_refused()
    {
        // This wait also needs the restart, and both must come before the client connects.
        _lobbyWait = TimeSpan.Zero;
        await Restart();
        using var client = await new MatchClient(await LogIn()).Connect();
        var id = client.Player.Id;
        // A new player hasn't opened the ranked mode, so the lobby turns him away and he is still
        // free to enter a casual match.
        await Refuses(
            SocketsClientServerEvents.JoinLobby, new SocketsJoinLobbyRequestData { profile_id = id, match_mode_id = Ranked },
            MatchErrorCode.MatchModeIDNotAllowed);
        Now.HoldTimers(); // otherwise the match would begin by itself
        await client.Enter(Casual);
        // With the timers held no round has begun, so the shop can't be refreshed yet.
        await Refuses(SocketsClientServerEvents.RefreshShop, Array.Empty<string>(), MatchErrorCode.IncorrectRound);
        await Refuses(
            SocketsClientServerEvents.JoinLobby,
            new SocketsJoinLobbyRequestData { profile_id = id, match_mode_id = Casual }, MatchErrorCode.BadFirstOperation);
        await Refuses(SocketsClientServerEvents.LeaveMatch, Array.Empty<string>(), MatchErrorCode.ParseMessageError);
        // Here a field within the data is too long, at 200 letters. In the next request it is the
        // uid of the request itself, which is why that frame is built by hand.
        await Refuses(
            SocketsClientServerEvents.SellUnit, new SocketsSellUnitRequestData { uid = new('u', 200) }, MatchErrorCode.ParseMessageError);
        await client.Send(MatchFrames.FromClient(new SocketsClientData<SocketsSwitchShopLockRequestData>
        {
            uid = new('u', 60_000), op_id = SocketsClientServerEvents.SwitchShopLock, data = new(),
        }));
        await client.Receive(SocketsClientServerEvents.ServerError);
        // An error alone would not prove a refusal: the operation must not have been answered as
        // well.
        Assert.DoesNotContain(SocketsClientServerEvents.SwitchShopLock, client.Events);
        Now.ReleaseTimers();
        // After all the refusals the same match can still be played to its end, with a place from
        // 1 to 8.
        Assert.InRange((await client.Play()).place, 1, 8);

        // Waits for an error and compares the newest one, so each call must have its answer before
        // the next request goes out.
        async Task Refuses<T>(SocketsClientServerEvents operation, T data, MatchErrorCode code)
        {
            await client.Send(operation, data);
            await client.Receive(SocketsClientServerEvents.ServerError);
            Assert.Equal(code, client.Errors[^1]);
        }
    }

    [Fact]
    public async Task Thousands_of_mutated_frames_and_actions_stop_nobody_else()
    {
        using var honest = await new MatchClient(await LogIn()).Connect();
        using var hostile = await new MatchClient(await LogIn()).Connect();
        await Task.WhenAll(honest.Enter(Casual), hostile.Enter(Casual));
        // If the two were in different matches, the hostile player would disturb only his own and
        // the test would prove nothing.
        Assert.Equal(honest.Match.match_id, hostile.Match.match_id);

        // Starts the honest player's game without waiting, so that it runs while the frames and
        // actions arrive. The fixed seeds repeat the same random choices in each run.
        var playing = honest.Play();
        await Task.WhenAll(SendFrames(hostile, new(7)), SendActions(hostile.Player, new(8)), playing);

        Assert.InRange((await playing).place, 1, 8);
        Assert.DoesNotContain(MatchErrorCode.MatchCrashed, honest.Errors.Concat(hostile.Errors));
        // Afterwards the honest player must be able to save, to see the ranking and to look up the
        // hostile one, whose stored profile now holds whatever the server accepted. That player
        // must be able to load it too.
        await honest.Player.Update(""" "action":"ChangeName","data":{"name":"Saucer"} """);
        await honest.Player.Result("ratings/get_by_pvp");
        await honest.Player.Result("profile/get_player_info", $$"""{"profile_id":"{{hostile.Player.Id}}"}""");
        await hostile.Player.Load();
    }

    /// <summary>Each frame is a well-formed request of any kind under any operation, with a few bytes changed.</summary>
    private static async Task SendFrames(MatchClient client, Random chance)
    {
        // Leaving is left out, because it would take the hostile player out of the match that he
        // is to disturb.
        var operations = Enum.GetValues<SocketsClientServerEvents>().Except([SocketsClientServerEvents.LeaveMatch]).ToArray();
        for (var i = 1; i <= 3000; i++)
        {
            // The number runs from -2 to 19, so it includes positions below zero. Operation and
            // data are drawn separately and often don't belong together.
            var (operation, number, unit) =
                (operations[chance.Next(operations.Length)], chance.Next(-2, 20), $"u_{client.Player.Id[..3]}_{chance.Next(3)}_1_1");
            var frame = chance.Next(5) switch
            {
                0 => Frame(new SocketsBuyUnitRequestData { id = chance.Next(60), shop_index = number, unit_uid = unit }),
                1 => Frame(new SocketsChangeUnitPositionRequestData
                {
                    uid = unit,
                    position = number,
                    destination = (UnitPositionType)chance.Next(4),
                }),
                2 => Frame(new SocketsUpdateHandAndDeskRequestData { desk_units_position = new() { [unit] = number } }),
                3 => Frame(new SocketsBattleResultRequestData { round_id = number, winner = client.Player.Id, winner_units = [unit] }),
                _ => Frame(Array.Empty<string>()),
            };
            // Changes none, one or two bytes, so about a third of the frames stay well-formed and
            // get past the parser.
            for (var changes = chance.Next(3); changes > 0; changes--)
                frame[chance.Next(frame.Length)] = (byte)chance.Next(256);
            await client.Send(frame);
            // Waiting for an error after every 20 frames keeps the sender from running far ahead
            // of the server. It relies on at least one refusal having come by then.
            if (i % 20 == 0)
                await client.Receive(SocketsClientServerEvents.ServerError);
            if (i % 20 == 0 && chance.Next(2) == 0)
                await Drain(client);

            // Lies inside the loop because it uses the operation drawn for this round.
            byte[] Frame<T>(T data) => MatchFrames.FromClient(new SocketsClientData<T> { uid = "x", op_id = operation, data = data });
        }
    }

    /// <summary>Reads up to the refusal of a request that only a stranger would make.</summary>
    private static async Task Drain(MatchClient client)
    {
        // No match is called "none", so its refusal serves as a marker: all errors that arrive
        // before it are read and passed over.
        await client.Send(
            SocketsClientServerEvents.JoinMatch, new SocketsJoinMatchRequestData { profile_id = client.Player.Id, match_id = "none" });
        do
            await client.Receive(SocketsClientServerEvents.ServerError);
        while (client.Errors[^1] != MatchErrorCode.NoMatchToJoin);
    }

    private static async Task SendActions(TestClient player, Random chance)
    {
        var types = Enum.GetNames<UpdateActionType>();
        for (var batch = 0; batch < 500; batch++)
        {
            var actions = Enumerable.Range(0, 4)
                .Select(_ => $""" "action":"{types[chance.Next(types.Length)]}","data":{Map(3)},"info":{Map(2)},"sync":{Map(3)} """);
            var error = await player.Error("profile/update", TestClient.Batch(player.Revision + 1, [.. actions]));
            // Random actions may be accepted or refused, but any other error means that the server
            // stumbled over them.
            Assert.True(error is 0 or Refused, $"Batch {batch} was answered with {error}");
            // Only an accepted batch uses up its revision. After a refusal the next batch carries
            // the same number again.
            player.Revision += error == 0 ? 1 : 0;
        }

        // Draws five keys and drops the repeated ones, so a map has one to five entries. Its
        // values get one level less.
        string Map(int depth) =>
            $"{{{string.Join(',', chance.GetItems(Keys, 5).Distinct().Select(key => $"\"{key}\":{Value(depth - 1)}"))}}}";

        // At depth 0 only plain values are chosen, which ends the recursion. Map(3) asks for
        // values of depth 2, those may hold maps with values of depth 1, and so on down to 0.
        string Value(int depth) => (depth == 0 ? 2 : chance.Next(4)) switch
        {
            0 => Map(depth),
            1 => $"[{Value(depth - 1)},{Map(depth)}]",
            _ => Values[chance.Next(Values.Length)],
        };
    }

    /// <summary>
    /// Returns the first column of the first row, and throws if there is no row. A statement that
    /// changes data must therefore return something.
    /// </summary>
    private int Query(string sql)
    {
        using var db = new Db(Path.Combine(Folder, "server.db"));
        return db.All(sql, row => row.GetInt32(0))[0];
    }
}
