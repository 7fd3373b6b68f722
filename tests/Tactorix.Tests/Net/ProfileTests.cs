/*
 * Checks what ProfileHandler puts into an action and how it reads save bits, without HTTP:
 * FakeServer takes the place of the server link and keeps what was sent in memory. The constructor
 * loads a profile with revision 7. A test then opens an action with InitAction, adds data and
 * closes it with FinishAction; Sent runs frames and returns the actions of the batch. Services
 * whose state is reported are stubs in Locator.
 */
using System.Text.Json.Nodes;
using Tactorix.Config.Currencies;
using Tactorix.Economy.Offers;
using Tactorix.Economy.Rewards;
using Tactorix.Events.BattlePass;
using Tactorix.Meta.Equipment;
using Tactorix.Meta.Quests;
using Tactorix.Net;
using Tactorix.Player.SaveBits;
using Tactorix.Tests.Config;

namespace Tactorix.Tests.Net;

public sealed class ProfileTests : GameTest
{
    private readonly FakeServer _server = new();

    public ProfileTests()
    {
        Locator.Register<IServerLink>(_server);
        Load();
    }

    private static ProfileHandler Profile => ProfileHandler.Instance;

    /// <summary>
    /// A bit may arrive as an object or as text that contains JSON; both are read as JSON text. A
    /// missing bit gives an empty text, not null. The redeem code from the load is also saved in
    /// Preferences and ends the account's own keys.
    /// </summary>
    [Fact]
    public void Save_bits_are_read_by_name()
    {
        Assert.Equal("""{"a":1}""", Profile.GetSaveBit("ObjectBit"));
        Assert.Equal("""{"b":2}""", Profile.GetSaveBit("TextBit"));
        Assert.Equal("", Profile.GetSaveBit("MissingBit"));
        Assert.Equal("code", ProfileHandler.Redeem);
        Assert.Equal("code", Preferences.GetString("PLAYER_SOCIAL_ID"));
        Assert.Equal("x_code", ProfileHandler.AccountUniquePrefsKey("x"));
    }

    /// <summary>
    /// Data is copied when it is added, so the late 3 is missing, while synced state is read at
    /// FinishAction, so equip says 9 and not 5. Repeated entries are merged: gems 2 and 3 give 5,
    /// and quest 11 keeps its last progress, 2.
    /// </summary>
    [Fact]
    public void An_action_brings_what_was_put_in_and_how_things_stand_at_its_end()
    {
        var hats = 5;
        Locator.Register(Stub.Of<IForgeModule>(("GetEquipCount", _ => hats)));
        var list = new List<int> { 1, 2 };
        var action = Profile.InitAction(UpdateActionType.QuestCollected);
        Profile.AddData(action, "ids", list);
        list.Add(3); // too late
        Profile.AddInfo(action, "type", "daily");
        Profile.SpendResource(action, ResourceType.gems, 2);
        Profile.SpendResource(action, ResourceType.gems, 3);
        Profile.AddReward(action, new() { type = RewardType.resource, id = "gold", quantity = 4 });
        // The clone writes into the same action; its chestId leads the reward to chests instead of
        // rewards.
        var chest = action.Clone();
        chest.chestId = "wooden";
        Profile.AddReward(chest, new() { type = RewardType.monster, id = "7", quantity = 1 });
        Profile.UpdateQuest(new(11, 1), action);
        Profile.UpdateQuest(new(11, 2), action);
        Profile.SyncEquip(action, "hat");
        Profile.SyncRankExp(action); // no service knows it
        hats = 9;
        Profile.FinishAction(action);
        // Still possible after FinishAction, as no frame has sent the batch yet.
        Profile.AddInfo(action, "banklot_id", "5"); // shops learn it late

        Assert.Equal(
            """
            {"action":"QuestCollected","data":{"ids":[1,2],"resources_spent":{"gems":5},"rewards":[{"type":"resource","quantity":4,"id":"gold"}],
            "chests":[{"chest_id":"wooden","chest_rewards":[{"type":"monster","quantity":1,"id":"7"}]}]},
            "info":{"type":"daily","banklot_id":"5"},"sync":{"equip":{"hat":9}},"updated_quests":[{"questId":11,"progress":2}]}
            """.ReplaceLineEndings(""),
            Assert.Single(Sent(8)).ToJsonString());
    }

    /// <summary>
    /// The keys follow the order of the calls, so Weekly stands before Daily. max_purchase was not
    /// set and is written as 0.
    /// </summary>
    [Fact]
    public void Reports_contain_the_state_of_quests_menu_and_offers()
    {
        Locator.Register(Stub.Of<IBattlePassUserData>(
            ("battlePoints", 40), ("battlePassLevel", 3), ("GetFreeLotsSync", new List<int> { 1, 2 }),
            ("GetPremiumLotsSync", new List<int> { 1 })));
        Locator.Register(Stub.Of<IQuestModule>(("DailyPoints", 10), ("WeeklyPoints", 70)));
        Locator.Register(Stub.Of<IBundleServerDataController>(
            ("ActualBundleGroups", new Dictionary<string, BundleGroupSaveData> { ["spring"] = new() { id = 6 } }),
            ("BundleGroupsBuyInfo", new Dictionary<string, BoughtBundleGroupInfo> { ["spring"] = new() { buy_times = 1 } })));
        var action = Profile.InitAction(UpdateActionType.Sync);
        Profile.SyncPeriodicPoints(action, QuestMetatype.Weekly);
        Profile.SyncPeriodicPoints(action, QuestMetatype.Daily);
        Profile.SyncBattlePassPoints(action);
        Profile.SyncBattlePassFreeLots(action);
        Profile.SyncBattlePassPremiumLots(action);
        Profile.SyncBundles(action);
        Profile.FinishAction(action);

        Assert.Equal(
            """
            {"quests":{"Weekly":70,"Daily":10},"battle_pass":{"BattlePassPoints":40,"CurrentStep":3,"AppliedFreeSteps":[1,2],"AppliedPremiumSteps":[1]},
            "bundles":{"actual_bundle_group_ids":[6],"bought_groups":{"spring":{"buy_times":1,"max_purchase":0}}}}
            """.ReplaceLineEndings(""),
            Assert.Single(Sent(8))["sync"]!.ToJsonString());
    }

    /// <summary>
    /// Both actions are open when first asks for the state, so first leaves it to second and has no
    /// sync of its own. The number in the key tells open actions of one type apart, counting from
    /// 0.
    /// </summary>
    [Fact]
    public void Only_the_last_of_several_open_actions_of_a_type_brings_the_state()
    {
        Locator.Register(Stub.Of<IForgeModule>(("GetEquipCount", 1)));
        var (first, second) = (Profile.InitAction(UpdateActionType.UseItem), Profile.InitAction(UpdateActionType.UseItem));
        Assert.Equal("UseItem_0", first.actionKey);
        Assert.Equal("UseItem_1", second.actionKey);
        Profile.SyncEquip(first, "hat");
        Profile.FinishAction(first);
        Profile.SyncEquip(second, "hat");
        Profile.FinishAction(second);
        Assert.Equal([null, """{"equip":{"hat":1}}"""], Sent(8).Select(action => action["sync"]?.ToJsonString()));
    }

    [Fact]
    public void An_action_refuses_data_of_other_types_and_changes_after_its_removal()
    {
        var action = Profile.InitAction(UpdateActionType.ClaimSubscriptionRewards);
        Assert.Throws<ArgumentException>(() => Profile.AddReward(action, new()));
        Profile.RemoveAction(action);
        Assert.Throws<KeyNotFoundException>(() => Profile.AddData(action, "key", 1));

        // DontSendMe takes the same calls as a real action, even a second FinishAction, but
        // nothing of it is sent.
        var nothing = ProfileUpdateData.DontSendMe;
        Profile.AddReward(nothing, new());
        Profile.FinishAction(nothing);
        Profile.FinishAction(nothing);
        Assert.Empty(Sent(8));
    }

    /// <summary>
    /// The quest joins an action that is finished but not sent yet. Before there is one, and again
    /// after SeenNews has become the last, the result is false and the quest is not taken.
    /// </summary>
    [Fact]
    public void New_quests_join_the_last_action_if_it_creates_quests()
    {
        Assert.False(Profile.TryAddQuestCreate(new QuestUpdateSaveData(1, 0)));
        Profile.FinishAction(Profile.InitAction(UpdateActionType.QuestCreate));
        Assert.True(Profile.TryAddQuestCreate(new QuestUpdateSaveData(1, 0)));
        Profile.FinishAction(Profile.InitAction(UpdateActionType.SeenNews));
        Assert.False(Profile.TryAddQuestCreate(new QuestUpdateSaveData(2, 0)));
        Assert.Equal("""{"quests":[{"questId":1,"progress":0}]}""", Sent(8)[0]["data"]!.ToJsonString());
    }

    private void Load()
    {
        _server.Answer("https://game/gs_api/profile/load", MyUtil.JsonStringToObject<ProfileLoadElement>(
            """{"result":{"update_revision":7,"redeem_code":"code","data":{"ObjectBit":{"a":1},"TextBit":"{\"b\":2}"}}}"""));
        Profile.LoadProfile(() => { });
        // Delivers the prepared answer, so the profile is loaded when this method returns.
        _server.Run();
        Assert.True(Profile.IsLoaded);
    }

    /// <summary>The actions of the next batch, without their times.</summary>
    private List<JsonNode> Sent(int revision)
    {
        var before = _server.Sent.Count;
        Frames(2);
        // No new batch within two frames means there was nothing to send.
        if (_server.Sent.Count == before)
            return [];
        var batch = JsonNode.Parse((string)_server.Sent[^1]!)!;
        Assert.Equal(revision, (int)batch["update_revision"]!);
        var actions = batch["update"]!.AsArray().Select(action => action!).ToList();
        // The time would differ from run to run, so it is removed, but it must have been there.
        actions.ForEach(action => Assert.True(action.AsObject().Remove("action_time")));
        return actions;
    }
}
