/*
 * Gives the campaign constants their types. The static properties pass a table key and a parser to
 * Kept on the current PveConstants object, so they throw until one has been constructed. The
 * explicit interface members at the end forward to these static properties for callers that hold
 * an IPveConstants. A new constant needs its key and a parser that fits the cell's text.
 */
using Tactorix.Match;
using static Tactorix.Config.GameConstants.ConstantRules;

namespace Tactorix.Config.Pve;

public sealed partial class PveConstants
{
    /// <summary>Seconds before each round.</summary>
    public static int JourneyTimeBeforeRound => Current.Kept("journey_time_before_round", Int);

    /// <summary>
    /// The five shop chances are parsed independently, so changing one in the table doesn't adjust
    /// the others.
    /// </summary>
    public static int JourneyCommonShopChance => Current.Kept("journey_common_shop_chance", Int);

    public static int JourneyUncommonShopChance => Current.Kept("journey_uncommon_shop_chance", Int);

    public static int JourneyRareShopChance => Current.Kept("journey_rare_shop_chance", Int);

    public static int JourneyEpicShopChance => Current.Kept("journey_epic_shop_chance", Int);

    public static int JourneyLegendaryShopChance => Current.Kept("journey_legendary_shop_chance", Int);

    /// <summary>Differences in might, in percent.</summary>
    public static List<int> JourneyMightRangeBoost => Current.Kept("journey_might_range_boost", IntList);

    /// <summary>The boost for each of them, in percent.</summary>
    public static List<int> JourneyMightPercentBoost => Current.Kept("journey_might_percent_boost", IntList);

    public static int JourneyRefreshShopCost => Current.Kept("journey_refresh_shop_cost", Int);

    public static int JourneyMaxDeskSlots => Current.Kept("journey_max_desk_slots", Int);

    public static int JourneyHandSize => Current.Kept("journey_hand_size", Int);

    /// <summary>
    /// Belongs with JourneyShopAvgPromoteValue, which holds a weight for each range, so change the
    /// two lists together. A text "5,10,20" becomes [5, 10, 20].
    /// </summary>
    public static List<int> JourneyShopAvgPromoteRange => Current.Kept("journey_shop_avg_promote_range", IntList);

    public static List<float> JourneyShopAvgPromoteValue => Current.Kept("journey_shop_avg_promote_value", FloatList);

    /// <summary>
    /// The number before the colon is the key: "2:0.5,3:0.75" gives 0.5 for 2 and 0.75 for 3. Keys
    /// that aren't listed are simply absent, and a repeated key makes the parser throw.
    /// </summary>
    public static Dictionary<int, float> JourneyWinStreakAdjust => Current.Kept("journey_win_streak_adjust", Map);

    public static Dictionary<int, float> JourneyLoseStreakAdjust => Current.Kept("journey_lose_streak_adjust", Map);

    /// <summary>
    /// A text "10-30" becomes (10, 30). The bounds keep the order of the text; the parser doesn't
    /// sort them.
    /// </summary>
    public static (int, int) JourneyMaxPromoteChanceCommon => Current.Kept("journey_max_promote_chance_common", IntPair);

    public static (int, int) JourneyMaxPromoteChanceUncommon => Current.Kept("journey_max_promote_chance_uncommon", IntPair);

    public static (int, int) JourneyMaxPromoteChanceRare => Current.Kept("journey_max_promote_chance_rare", IntPair);

    public static (int, int) JourneyMaxPromoteChanceEpic => Current.Kept("journey_max_promote_chance_epic", IntPair);

    public static (int, int) JourneyMaxPromoteChanceLegendary => Current.Kept("journey_max_promote_chance_legendary", IntPair);

    /// <summary>Whose monsters may shine: only "player" says the player's, any other text all.</summary>
    public static FoilMode FoilMode => Current.Kept("foil_mode", text => text == "player" ? FoilMode.Player : FoilMode.All);

    (int, int) IPveConstants.JourneyMaxPromoteChanceLegendary => JourneyMaxPromoteChanceLegendary;

    (int, int) IPveConstants.JourneyMaxPromoteChanceEpic => JourneyMaxPromoteChanceEpic;

    (int, int) IPveConstants.JourneyMaxPromoteChanceRare => JourneyMaxPromoteChanceRare;

    (int, int) IPveConstants.JourneyMaxPromoteChanceUncommon => JourneyMaxPromoteChanceUncommon;

    (int, int) IPveConstants.JourneyMaxPromoteChanceCommon => JourneyMaxPromoteChanceCommon;

    /// <summary>
    /// A static property can't implement an interface's instance member, so this one forwards to
    /// the static property of the same name.
    /// </summary>
    List<int> IPveConstants.JourneyShopAvgPromoteRange => JourneyShopAvgPromoteRange;

    List<float> IPveConstants.JourneyShopAvgPromoteValue => JourneyShopAvgPromoteValue;
}
