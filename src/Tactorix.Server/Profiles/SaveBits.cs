/*
 * Supplies the initial JSON of a save bit by its name. Make looks in the hand-written Defaults
 * first and then in Others, which is built by reflection from the subclasses of UserDataSaveBit.
 * Both keep text rather than objects, so each call parses a new JsonObject that the caller may
 * change and attach to a profile. Profile.Bit and ProfileMaker create bits this way, while
 * BrokenBits uses Names to find the bits in damaged text and to notice one that has swallowed
 * another.
 */
using System.Text.Json;
using Tactorix.Foundation.Util;
using Tactorix.Player.SaveBits;

namespace Tactorix.Server.Profiles;

/// <summary>
/// Initial values of a profile's parts. A part is created complete, at its first change: clients read a missing value in a part as 0, and a
/// missing part as these initial values. The names are the clients'. A part that isn't listed begins as its class does.
/// </summary>
internal static class SaveBits
{
    /// <summary>
    /// Carries its own quotes because it is pasted into the JSON as it is: "LastPayment":{{Never}}
    /// becomes "LastPayment":"0001-01-01T00:00:00". The texts that use it start with $$, so that
    /// single braces remain plain JSON and only double ones insert a value.
    /// </summary>
    private const string Never = "\"0001-01-01T00:00:00\"";

    /// <summary>
    /// An entry here takes precedence over the class of the same name, which Others then leaves
    /// out. The texts are parsed only in Make, so a slip in the JSON shows up when that bit is
    /// first made, not at startup. A value written as "now" is a placeholder that Make fills in, as
    /// for the two dates of JourneyBit.
    /// </summary>
    private static readonly Dictionary<string, string> Defaults = new()
    {
        ["ResourceBit"] = """{"resources":{}}""",
        ["NameBit"] = """{"playerName":"","country":"","currentAvatar":"","currentArena":"","chosenLanguage":"English","countryIsStatic":false,"timeZone":null}""",
        ["EnvironmentBit"] = """{"accounts":[],"licenseAgreementVers":0,"isSendToStatistic":false}""",
        ["AttributeBit"] = $$"""{"monstersInfoShown":[],"avatarSeen":[],"arenasSeen":[],"rateWindowLastShownTime":{{Never}},"closeWindowState":0,"chestRandomCount":0}""",
        ["PveActivityBit"] = """{"UnlockedFeatures":[]}""",
        ["ArmyBit"] = """{"collection":{},"armyPower":0,"maxArmyPower":0}""",
        ["SummonBit"] = """{"MonsterLastFreeLotClaimed":{},"MonsterFreeClaimed":{},"MonsterSummonBarPoints":0,"EquipLastFreeLotClaimed":{},"EquipFreeClaimed":{},"EquipSummonBarPoints":0}""",
        ["ItemBit"] = """{"equipCollection":{},"itemCollection":{},"avatarCollection":[],"arenaCollection":[],"magicEquipCollection":[]}""",
        ["QuestBit"] = $$"""
            {"questPoints":{"Daily":0,"Weekly":0},"collectedQuestPoints":{"Daily":[],"Weekly":[]},"lastUpdate":{"Daily":{{Never}},"Weekly":{{Never}}},
            "epicCategoryProgress":{},"miniEventsCategoryProgress":{},"quests":{},"lastGameEnter":{{Never}},"prevLastGameEnter":{{Never}}}
            """,
        ["TutorialBit"] = """{"tutorials":{},"newbie_step":0,"newbie_complete":false,"is_completed":false}""",
        ["OffersBit"] = $$"""{"LotInfo":{},"SeenLots":[],"PaymentsCount":0,"TotalPayment":0,"MaxPayment":0,"MaxAveragePayment":0,"LastPayment":{{Never}}}""",
        ["BundleBit"] =
            """{"actual_bundle_groups":{},"generated_bundles":{},"seen_group_ids":[],"generated_groups":{},"bought_groups":{}}""",
        ["BattlePassBit"] = $$"""
            {"BattlePassId":-1,"BattlePassPoints":0,"CurrentStep":1,"StartedAt":{{Never}},"AppliedFreeSteps":[],"AppliedPremiumSteps":[],"AppliedFreeEndlessRewards":0,
            "IsPremium":false,"UncollectedQueue":[],"CollectedQueue":[],"ResultQueue":[],"FinalRewardApplied":false}
            """,
        ["IdleRewardsBit"] =
            $$"""{"RefreshTime":{{Never}},"CurrentRewards":{},"ClaimedRewards":[],"CurrentPlaytime":0,"TotalPlaytime":0}""",
        ["MultichestCounterBit"] = $$"""{"CurrentCardCount":0,"LastRefreshTime":{{Never}}}""",
        ["RankBit"] = """{"exp":0,"rank":1}""",
        ["SubscriptionBit"] = """{"subscriptions":{}}""",
        ["JourneyBit"] = """
            {"island":1,"sector":1,"level":1,"dialog_shown":0,"is_inited_idle_chest":false,"claimed_idle_chest_dt":"now","fast_rewards_count":0,
            "fast_rewards_refresh_dt":"now","levels_completed":0}
            """,
        ["GemFundBit"] = $$"""{"GemFundId":1,"ClaimedSteps":[],"OfferStartDate":{{Never}},"GemFundBought":false,"GemFundShown":false}""",
        ["TrophyBit"] = $$"""
            {"progress":0,"trophy_id":0,"is_premium":false,"claimed_free_steps":[],"claimed_premium_steps":[],"start_datetime":{{Never}},"is_premium_last_shown":false}
            """,
        ["ActivitiesBit"] = """{"activities":{},"history":{}}""",
        ["MiniEventBit"] = """
            {"quest_events":{},"quest_chain_events":{},"shop_events":{},"lot_chain_events":{},"roulette_events":{},"bundle_events":{},"events_history":{},
            "login_bonus_events":{}}
            """,
        ["NewsBit"] = """{"SeenNews":[],"ClaimedRewardNews":[]}""",
    };

    /// <summary>Of the parts that aren't listed. Made only when one is needed: looking through all classes takes a while.</summary>
    private static readonly Lazy<Dictionary<string, string>> Others = new(() => typeof(UserDataSaveBit).Assembly.GetTypes()
        .Where(type => type.IsSubclassOf(typeof(UserDataSaveBit)))
        .Select(type => (UserDataSaveBit)Activator.CreateInstance(type, nonPublic: true)!)
        .Where(bit => !Defaults.ContainsKey(bit.name))
        .ToDictionary(bit => bit.name, MyUtil.ObjectToJsonString));

    /// <summary>
    /// Reading this builds Others, even if the wanted name is in Defaults. No name comes twice,
    /// since Others skips those listed in Defaults. For the build to succeed, each subclass must be
    /// concrete, have a constructor without parameters and bear a name that no other unlisted one
    /// has.
    /// </summary>
    public static IEnumerable<string> Names => Defaults.Keys.Concat(Others.Value.Keys);

    /// <param name="now">For the parts that begin with a date.</param>
    public static JsonObject Make(string name, string now)
    {
        // Others is touched only when Defaults has no such name, which keeps the slow search
        // through the classes away from the listed bits. A name in neither is an error of the
        // caller and throws.
        var values = Defaults.GetValueOrDefault(name) ?? Others.Value.GetValueOrDefault(name)
            ?? throw new ArgumentException($"No {nameof(UserDataSaveBit)} is called {name}");
        // The quotes belong to the search, so only a whole value is replaced:
        // "claimed_idle_chest_dt":"now" becomes "claimed_idle_chest_dt":"2024-05-06T07:08:09".
        // Texts without the placeholder pass unchanged. The date goes in unescaped, so it must not
        // contain quotes or backslashes.
        return JsonSerializer.Deserialize<JsonObject>(values.Replace("\"now\"", $"\"{now}\""))!;
    }
}
