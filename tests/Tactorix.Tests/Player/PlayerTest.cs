/*
 * Sets up the small world of the player tests: tables, their helpers, a fake game server and a
 * profile. The constructor does what every test needs, Login then starts a player from a JSON
 * record, and Told plays the server's side of the updates and returns them as short texts. Login
 * and Told share the one fake server, on which they set the answers and then run it. The derived
 * tests rely on the numbers in these tables and constants.
 */
using System.Text.Json.Nodes;
using Tactorix.Battle.Data.Modes;
using Tactorix.Battle.Data.Warlords;
using Tactorix.Config.Chests;
using Tactorix.Economy.Rewards;
using Tactorix.Meta.Equipment;
using Tactorix.Net;
using Tactorix.Player;
using Tactorix.Player.Arenas;
using Tactorix.Player.Leagues;
using Tactorix.Serialization.Tables;
using Tactorix.Tests.Battle;
using Tactorix.Tests.Config;

namespace Tactorix.Tests.Player;

/// <summary>Base of the tests of the player's modules: a profile on a game server that responds at once, and small tables.</summary>
public abstract class PlayerTest : MonsterTest
{
    private readonly FakeServer _server = new();

    protected PlayerTest()
    {
        Locator.Register<IRewardSource>(new RewardFactory());
        // The rewards are stored and read before the leagues, because the league helper refuses
        // chests that the rewards table lacks.
        Store("Rewards", Rows.Of<RewardConfigData>(
            new { reward_id = "wooden", reward_type = "from_pool:3", chest_type = "chest", guaranteed_type = "resource", guaranteed_id = "gems", guaranteed_qty = "5",
                rew_type = "resource", rew_id = "gold", rew_qty = "10", rew_chance = "1" },
            new
            {
                reward_id = "cards", reward_type = "by_chance", chest_type = "multichest",
                rew_type = "monster,monster", rew_id = "3,2", rew_qty = "1,1", rew_chance = "1,0%",
            }));
        Locator.Register<IRewardDataHelper>(new RewardDataHelper(readXml: true));
        // All values follow from the league number. League 3, for example, starts at 200 fame, or
        // 100 in a new season, allows 4 promotions and gives 30 gold.
        Store("Leagues", Rows.Of<LeagueConfigData>([.. Enumerable.Range(1, 5).Select(id => new
        {
            id, league_icon = "league_tin_" + id, fame_needed = (id - 1) * 100, new_season_fame = (id - 1) * 50,
            promote_recommended = id, promote_max = id + 1, amount_fame = "30,20,10", daily_chest = "cards",
            season_end_reward_type = "chest", season_end_reward_id = "wooden", season_end_reward_value = 1,
            league_up_reward_type = "resource", league_up_reward_id = "gold", league_up_reward_qty = id * 10,
            finish_match_mode = "2,rush", finish_match_multichest = "wooden,cards", place = "1,2", place_free_rewards = "4,3",
        })]));
        Store("Items", Rows.Of<ConsumableConfigData>(new { id = "scroll_common" }, new { id = "enchanting_stone_rare" }));
        Store("Warlords", Rows.Of<WarlordsConfigData>(
            new { id = "cook", only_as_reward = "false" }, new { id = "host", is_default = 1, only_as_reward = "false" }));
        // Both rows are default, one hidden and one with spaces around its 1, so choosing "lawn"
        // needs the hidden row passed over and the spaces ignored.
        Store(
            "Arenas",
            Rows.Of<ArenaConfigData>(new { id = "attic", is_default = 1, is_hidden = 1 }, new { id = "lawn", is_default = " 1 " }));
        Store("ModesConfiguration", Rows.Of<ModeConfigData>());
        _ = new LeagueDataHelper(read_xml: true);
        _ = new ConsumableDataHelper(read_xml: true);
        _ = new WarlordsDataHelper(read_xml: true);
        _ = new ArenaDataHelper(read_xml: true);
        Locator.Register<IModeDataHelper>(new ModeDataHelper(read_xml: true));
        Locator.Register<IServerLink>(_server);
        Place<Initializer>();
    }

    /// <summary>
    /// Starts from a copy of the base class's values, and an entry here replaces one of the same
    /// name.
    /// </summary>
    protected override Dictionary<string, string> ConstantValues => new(base.ConstantValues)
    {
        ["start_resource_gold"] = "500", ["max_resource_gold"] = "1000", ["default_player_names"] = "Pip",
        ["start_enable_to_promote_monsters"] = "1,2", ["licence_version"] = "3", ["magic_item_convert"] = "enchanting_stone_rare:2",
    };

    /// <summary>The addresses that were asked.</summary>
    protected IReadOnlyList<string> Asked => _server.Asked;

    /// <summary>Starts the game with these records in the profile, as JSON.</summary>
    protected void Login(string data = "{}", string country = "")
    {
        // Drops the modules of an earlier login, which would otherwise keep their old records.
        UserModulesUtils.ResetAll();
        // The record goes into the response as it stands, so it has to be valid JSON. The spaces
        // near the end keep the literal braces apart from those that close the interpolation.
        _server.Answer("https://game/gs_api/profile/load", MyUtil.JsonStringToObject<ProfileLoadElement>(
            $$"""{"result":{"update_revision":7,"redeem_code":"code","country":"{{country}}","data":{{data}} } }"""));
        ProfileHandler.Instance.LoadProfile(() => { });
        _server.Run();
        PlayerServices.Register();
    }

    /// <summary>The updates that were sent since the last call, one text for each change.</summary>
    protected List<string> Told()
    {
        // Whatever is already in the list is dropped, and only what the following frames send is
        // returned.
        _server.Sent.Clear();
        var told = new List<string>();
        // An answer can let the next batch go out, so there are three rounds. A round without a
        // batch doesn't end the loop, and two batches in one round make SingleOrDefault throw.
        for (var i = 0; i < 3; i++)
        {
            Frames(2);
            if (_server.Sent.OfType<string>().SingleOrDefault() is not { } sent)
                continue;
            var batch = JsonNode.Parse(sent)!;
            told.AddRange(batch["update"]!.AsArray().Select(Short!));
            // Confirms the batch with its own revision number before the next round looks for
            // more.
            _server.Answer(
                "https://game/gs_api/profile/update",
                new UpdateResponse { result = new() { update_revision = (int)batch["update_revision"]! } });
            _server.Run();
            _server.Sent.Clear();
        }
        return told;
    }

    /// <summary>
    /// Writes the action's name and its data bare and puts the key before other parts, as in
    /// info{"monster_ids":[3]}. The time is left out because it differs between runs, and so are
    /// parts that are null.
    /// </summary>
    private static string Short(JsonNode action) => string.Join(' ', action.AsObject()
        .Where(part => part.Key != "action_time" && part.Value != null)
        .Select(part => part.Key switch
        {
            "action" => part.Value!.ToString(),
            "data" => part.Value!.ToJsonString(),
            _ => part.Key + part.Value!.ToJsonString(),
        }));
}
