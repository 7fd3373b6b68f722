/*
 * Reads the campaign's tuning values from a table of text entries. Nearly all properties hand Kept
 * a key and the parser that turns its text into a value; the two for the doubled idle chest
 * resource are fixed in code. Parsers special to this table are at the end of the class, and the
 * others come from the shared rules. JourneyServices passes the one instance on to the
 * controllers, and JourneyModuleUtils takes the resource weights from it for sorting.
 */
using Tactorix.Config.GameConstants;
using Tactorix.Config.Unlocks;
using static Tactorix.Config.GameConstants.ConstantRules;

namespace Tactorix.Journey;

/// <summary>The table "JourneyConstants".</summary>
public sealed class JourneyConstants : ConstantsTable, IJourneyConstants
{
    public JourneyConstants() => _initPaths("JourneyConstants");

    public IReadOnlyList<IUnlockData> IslandsMapScrollUnlock => Kept("islands_map_scroll_unlock", UnlockList);

    public BinaryUnlock GemFundUnlock => Kept("gem_fund_unlock", Unlock);
    public IReadOnlyList<IUnlockData> GemFundPushUnlock => Kept("gem_fund_push_unlock", UnlockList);
    public int LevelToPushGemFund => Kept("journey_level_to_push_gem_fund", IntOr0);

    /// <summary>
    /// Weights cuts the text at commas, then each entry at its colon: "gold:3,Gems:5" becomes two
    /// pairs with the weights 3 and 5. A trailing comma does no harm, as empty entries are dropped,
    /// but an entry without a colon or a key that occurs twice throws.
    /// </summary>
    public IReadOnlyDictionary<AbstractRarity, int> RarityImportanceMap => Kept("rarity_importance_map", Weights<AbstractRarity>);
    /// <summary>
    /// JourneyComparer puts the higher weight first: with gold 3 and gems 5, gems come before gold,
    /// and a resource without an entry counts as 0 and follows both.
    /// </summary>
    public IReadOnlyDictionary<AbstractResource, int> ResourceImportanceMap => Kept("resource_importance_map", Weights<AbstractResource>);

    public float IdleChestEmptyPercent => Kept("idle_chest_empty_percent", FloatOr0);
    public float IdleChestClosedPercent => Kept("idle_chest_closed_percent", FloatOr0);
    public float IdleChestHalfOpenPercent => Kept("idle_chest_half_open_percent", FloatOr0);
    public float IdleChestOpenPercent => Kept("idle_chest_open_percent", FloatOr0);
    public int IdleChestMinRewardTime => Kept("idle_chest_min_reward_time", IntOrMax);
    /// <summary>
    /// This count and the type below it don't come from the table, so an entry there has no effect
    /// on them.
    /// </summary>
    public int DoubleIdleChestResourceCount => 0;
    public AbstractResource DoubleIdleChestResourceType => AbstractResource.No;

    public Color JourneyColorVeryEasy => Kept("journey_boss_might_veryeasy_color", ColorOrWhite);
    public Color JourneyColorEasy => Kept("journey_boss_might_easy_color", ColorOrWhite);
    public Color JourneyColorNormal => Kept("journey_boss_might_normal_color", ColorOrWhite);
    /// <summary>
    /// The keys say "difficult" where the properties say Hard. The key has to match the table, so
    /// renaming a property must leave it alone.
    /// </summary>
    public Color JourneyColorHard => Kept("journey_boss_might_difficult_color", ColorOrWhite);
    public Color JourneyColorVeryHard => Kept("journey_boss_might_verydifficult_color", ColorOrWhite);
    public float DungeonMightVeryEasyDist => Kept("dungeon_might_very_easy_dist", Float);
    public float DungeonMightEasyDist => Kept("dungeon_might_easy_dist", Float);
    public float DungeonMightHardDist => Kept("dungeon_might_hard_dist", Float);
    public float DungeonMightVeryHardDist => Kept("dungeon_might_very_hard_dist", Float);
    public int MightRound => Kept("journey_might_round", IntOr0);

    public BinaryUnlock FastRewardsUnlock => Kept("fast_rewards_unlock", Unlock);
    public int FastRewardsHours => Kept("fast_rewards_hours", IntOr0);
    public int FastRewardsCount => Kept("fast_rewards_max_qty", IntOr0);
    public IReadOnlyList<int> FastRewardsGemPrices => Kept("fast_rewards_gem_prices", Ints);
    public TimeSpan FastRewardsRefreshTime => Kept("fast_rewards_refresh_time", Span);

    public int BuyPremiumPopUpTimeSeconds => Kept("journey_trophy_buy_premium_pop_up_time_seconds", IntOr0);
    public int LevelToPushPremiumTrophy => Kept("journey_level_to_push_premium_trophy", IntOr0);
    public IReadOnlyList<IUnlockData> TrophyPremiumPushUnlock => Kept("trophy_premium_push_unlock", UnlockList);

    public int MaxJourneyWindowPushPerSession => Kept("journey_max_window_push_per_session", IntOr0);
    public int JourneyWindowPushInARow => Kept("journey_window_push_in_a_row", IntOr0);
    public int JourneyWindowPushCooldown => Kept("journey_window_push_cooldown", IntOr0);
    /// <summary>
    /// Keeps the table's order and trims nothing: "a, b" gives "a" and " b".
    /// </summary>
    public IReadOnlyList<string> JourneyWindowPushOrder => Kept("journey_window_push_order", text => text.Split(','));

    private static float FloatOr0(string text) => MyUtil.SafeParseFloat(text);

    /// <summary>
    /// Text that can't be read as a colour gives white instead of an exception, so a typo in the
    /// table shows up on the screen only.
    /// </summary>
    private static Color ColorOrWhite(string text) => Color.TryParse(text, out var color) ? color : Color.White;

    /// <summary>Reads "gold:3,Gems:5".</summary>
    private static Dictionary<T, int> Weights<T>(string text)
        where T : struct, Enum => text.Split(',', StringSplitOptions.RemoveEmptyEntries)
            .Select(entry => entry.Split(':'))
            .ToDictionary(entry => MyUtil.ParseEnum<T>(entry[0]), entry => IntOr0(entry[1]));
}
