/*
 * Checks how the player's save records are read from text and written back. Read creates a
 * UserDataSaveBit by its type and calls LoadFromString, and the tests look at the fields or at the
 * JSON from MyUtil.ObjectToJsonString. They cover empty, partial, null, unknown and broken input,
 * as well as the limits that records keep when they change. The limits come from Constants, which
 * the constructor fills before any record is read.
 */
using Tactorix.Config.Currencies;
using Tactorix.Config.GameConstants;
using Tactorix.Meta.Quests;
using Tactorix.Player.SaveBits;
using Tactorix.Serialization.Tables;
using Tactorix.Tests.Config;

namespace Tactorix.Tests.Player;

public class SaveBitTests : TableTest
{
    public SaveBitTests()
    {
        // The two columns belong together by position: players start with 500 gold, may hold 1000
        // at most and see 2 bundles per session. Gems get neither a start amount nor a limit here.
        Store("Constants", new ConstantsConfigData
        {
            name = ["start_resource_gold", "max_resource_gold", "max_count_bundles_for_show_per_session"], value = ["500", "1000", "2"],
        });
        _ = new Constants(read_xml: true);
    }

    // Server and client must agree on these texts to the letter.
    [Theory]
    [InlineData(typeof(EnvironmentBit), """{"accounts":[],"licenseAgreementVers":0,"isSendToStatistic":false}""")]
    [InlineData(typeof(AttributeBit), """{"monstersInfoShown":[],"avatarSeen":[],"arenasSeen":[],"rateWindowLastShownTime":"0001-01-01T00:00:00","closeWindowState":0,"chestRandomCount":0}""")]
    [InlineData(typeof(PveActivityBit), """{"UnlockedFeatures":[]}""")]
    [InlineData(typeof(ArmyBit), """{"collection":{},"armyPower":0,"maxArmyPower":0}""")]
    [InlineData(typeof(SummonBit), """{"MonsterLastFreeLotClaimed":{},"MonsterFreeClaimed":{},"MonsterSummonBarPoints":0,"EquipLastFreeLotClaimed":{},"EquipFreeClaimed":{},"EquipSummonBarPoints":0}""")]
    [InlineData(typeof(ItemBit), """{"equipCollection":{},"itemCollection":{},"avatarCollection":[],"arenaCollection":[],"magicEquipCollection":[]}""")]
    [InlineData(typeof(QuestBit), """{"questPoints":{"Daily":0,"Weekly":0},"collectedQuestPoints":{"Daily":[],"Weekly":[]},"lastUpdate":{"Daily":"0001-01-01T00:00:00","Weekly":"0001-01-01T00:00:00"},"epicCategoryProgress":{},"miniEventsCategoryProgress":{},"quests":{},"lastGameEnter":"0001-01-01T00:00:00","prevLastGameEnter":"0001-01-01T00:00:00"}""")]
    [InlineData(typeof(TutorialBit), """{"tutorials":{},"newbie_step":0,"newbie_complete":false,"is_completed":false}""")]
    [InlineData(typeof(OffersBit), """{"LotInfo":{},"SeenLots":[],"PaymentsCount":0,"TotalPayment":0,"MaxPayment":0,"MaxAveragePayment":0,"LastPayment":"0001-01-01T00:00:00"}""")]
    [InlineData(typeof(BundleBit), """{"actual_bundle_groups":{},"generated_bundles":{},"seen_group_ids":[],"generated_groups":{},"bought_groups":{}}""")]
    [InlineData(typeof(BattlePassBit), """{"BattlePassId":-1,"BattlePassPoints":0,"CurrentStep":1,"StartedAt":"0001-01-01T00:00:00","AppliedFreeSteps":[],"AppliedPremiumSteps":[],"AppliedFreeEndlessRewards":0,"IsPremium":false,"UncollectedQueue":[],"CollectedQueue":[],"ResultQueue":[],"FinalRewardApplied":false}""")]
    [InlineData(typeof(IdleRewardsBit), """{"RefreshTime":"0001-01-01T00:00:00","CurrentRewards":{},"ClaimedRewards":[],"CurrentPlaytime":0,"TotalPlaytime":0}""")]
    [InlineData(typeof(MultichestCounterBit), """{"CurrentCardCount":0,"LastRefreshTime":"0001-01-01T00:00:00"}""")]
    [InlineData(typeof(ActivitiesBit), """{"activities":{},"history":{}}""")]
    [InlineData(typeof(MiniEventBit), """{"quest_events":{},"quest_chain_events":{},"shop_events":{},"lot_chain_events":{},"roulette_events":{},"bundle_events":{},"events_history":{},"login_bonus_events":{}}""")]
    public void A_player_without_a_record_has_this_one(Type type, string expected)
    {
        // An empty text and an empty object must both give the defaults, and the full text must
        // survive reading and writing unchanged. A renamed, reordered or added field fails here.
        foreach (var stored in (string[])["", "{}", expected])
            Assert.Equal(expected, MyUtil.ObjectToJsonString(Read(type, stored)));
    }

    [Fact]
    public void Start_amounts_are_only_for_players_who_have_nothing_yet()
    {
        Assert.Equal(500, Read<ResourceBit>("").GetResource(ResourceType.gold));

        var owned = Read<ResourceBit>("""{"resources":{"gems":5}}""");
        // Owning any resource, here gems, is enough to lose the start gold. Asking for the missing
        // gold gives 0 and must not add a gold entry to the record, as the text below shows.
        Assert.Equal(0, owned.GetResource(ResourceType.gold));
        Assert.Equal(5, owned.GetResource(ResourceType.gems));
        Assert.Equal("""{"resources":{"gems":5}}""", MyUtil.ObjectToJsonString(owned));
    }

    [Fact]
    public void Only_the_last_offers_are_remembered()
    {
        var bit = Read<BundleBit>("");
        // Each round adds one bundle, with keys "0" to "204". The oldest five are pushed out, so
        // "5" becomes the first key.
        for (var day = 0; day < 205; day++)
            bit.RemoveNotActual([], new Dictionary<string, BundleSaveData> { [$"{day}"] = new() });
        Assert.Equal(BundleBit.MostGeneratedKept, bit.GeneratedBundles.Count);
        Assert.Equal("5", bit.GeneratedBundles.Keys.First());
    }

    [Fact]
    public void A_resource_stays_within_its_limits()
    {
        var bit = Read<ResourceBit>("");
        // 500 + 700 would be 1200, but the amount stops at the limit of 1000.
        bit.ChangeResource(ResourceType.gold, 700);
        Assert.Equal(1000, bit.GetResource(ResourceType.gold));
        bit.ChangeResource(ResourceType.gems, int.MaxValue);
        // Gems have no limit in the constants, so this one more would overflow an int and turn
        // negative; the amount has to stay at int.MaxValue.
        bit.ChangeResource(ResourceType.gems, 1);
        Assert.Equal(int.MaxValue, bit.GetResource(ResourceType.gems));
        // 1000 - 1001 is -1: the log names that value, while the record keeps 0.
        bit.ChangeResource(ResourceType.gold, -1001);
        Assert.Equal(0, bit.GetResource(ResourceType.gold));
        ExpectLogged("resource gold count is lower than zero: -1");
    }

    [Fact]
    public void What_is_null_or_unknown_in_a_record_does_no_harm()
    {
        // A null lastUpdate and the unknown field "later" are passed over. questPoints names only
        // Weekly, yet Daily must still be there with 0, because a partial dictionary is laid over
        // the defaults and does not replace them.
        var quests = Read<QuestBit>(
            """{"quests":{"7":{"id":7,"metatype":"Epic","IsCompleted":true}},"lastUpdate":null,"questPoints":{"Weekly":3},"later":{}}""");
        Assert.Equal(QuestMetatype.Epic, quests.quests[7].metatype);
        Assert.True(quests.quests[7].IsCompleted);
        Assert.Equal(0, quests.questPoints[QuestMetatype.Daily]);
        Assert.Equal(3, quests.questPoints[QuestMetatype.Weekly]);
        // DateTime can't hold null, so a null date is read as the smallest one, and the rest of
        // the record is kept.
        Assert.Equal(DateTime.MinValue, Read<OffersBit>("""{"LastPayment":null,"PaymentsCount":2}""").LastPayment);
    }

    [Fact]
    public void Only_two_records_start_anew_when_they_are_broken()
    {
        // A list in place of a number and a text that breaks off both bring back the defaults, -1
        // and 1, and each leaves an entry in the log.
        Assert.Equal(-1, Read<BattlePassBit>("""{"BattlePassId":[]}""").BattlePassId);
        Assert.Equal(1, Read<BattlePassBit>("{").CurrentStep);
        ExpectLogged("BattlePassId");
        ExpectLogged("Expected depth to be zero");
        // ArmyBit lets the exception out, so a broken army is not silently swapped for an empty
        // one.
        Assert.ThrowsAny<Exception>(() => Read<ArmyBit>("""{"collection":[]}"""));
    }

    [Fact]
    public void Saved_offers_get_their_id_from_their_key()
    {
        // The stored UniqueId "other" must lose to the key "B1", and the repeated 4 among the seen
        // ids must collapse into one.
        var bit = Read<BundleBit>("""
            {"actual_bundle_groups":{"a":{"id":4,"bundles":{"B1":{"id":9,"UniqueId":"other"}}},"b":{"id":5,"bundles":{}}},"seen_group_ids":[4,4,5]}
            """);
        Assert.Equal("B1", bit.ActualBundleGroups["a"].bundles["B1"].UniqueId);
        Assert.Equal(2, bit.MaxShowBundlesInSession);

        // Groups are removed by their id and not by their key: id 4 is stored under "a", so only
        // "b" remains. The bundles passed along are remembered as generated, and the seen ids keep
        // the 4 although its group is gone.
        bit.RemoveNotActual([new() { id = 4 }], bit.ActualBundleGroups["a"].bundles);

        Assert.Equal(["b"], bit.ActualBundleGroups.Keys);
        Assert.Equal([4, 5], bit.BundleGroupsIDShown);
        Assert.Equal(["B1"], bit.GeneratedBundles.Keys);
    }

    /// <summary>
    /// The cast can't fail, since the record is created from the same T.
    /// </summary>
    private static T Read<T>(string text)
        where T : UserDataSaveBit => (T)Read(typeof(T), text);

    /// <summary>
    /// Activator needs a parameterless constructor, so each record type listed above must keep one.
    /// </summary>
    private static UserDataSaveBit Read(Type type, string text)
    {
        var bit = (UserDataSaveBit)Activator.CreateInstance(type)!;
        bit.LoadFromString(text);
        return bit;
    }
}
