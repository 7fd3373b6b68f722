/*
 * Gives typed access to the constants for crafting, equipment grades, dissolving and the daily
 * reward. Each property names its key and the parser for its text, and some parsers replace
 * unreadable text with a fallback. The reward for a dissolved item is built anew from its text,
 * while the other properties return the parsed value.
 */
using Tactorix.Analytics;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Economy.Rewards;
using Tactorix.Meta.Equipment;
using static Tactorix.Config.GameConstants.ConstantRules;

namespace Tactorix.Config.GameConstants;

/// <summary>Forge, magic items and the daily reward's hour.</summary>
public sealed partial class Constants
{
    public float MaxCraftModifier => Kept("max_craft_modifier", Float);

    /// <summary>
    /// Text that isn't a number becomes int.MaxValue here and in the other IntOrMax constants, so
    /// arithmetic on the result can overflow.
    /// </summary>
    public int CraftRandomDecrease => Kept("craft_random_decrease", IntOrMax);

    public int CraftDefaultRandomWeight => Kept("craft_default_random_weight", IntOrMax);

    public int EquipActualGradeMinOffset => Kept("equip_actual_grade_min_offset", IntOrMax);

    public int EquipGradeAvailableRange => Kept("equip_grade_available_range", Int);

    public Rarity EquipActualGradeMonsterRarity => Kept("equip_actual_grade_monster_rarity", Enum<Rarity>);

    public ItemRarity MaxActualGradeRarity => Kept("max_actual_grade_rarity", Enum<ItemRarity>);

    /// <summary>From this rarity on the forge warns before it dissolves items.</summary>
    public ItemRarity ForgeDissolveWarningGrade => Kept("forge_dissolve_warning_grade", Enum<ItemRarity>);

    /// <summary>
    /// Falls back to 5 when the text isn't a number.
    /// </summary>
    public int ActualGradeAutoEquip => Kept("forge_actual_grade_auto_equip", text => MyUtil.SafeParseInt(text, 5));

    /// <summary>What a dissolved magic item gives: a new reward at each call.</summary>
    public static IReward MagicItemDisassembleReward
    {
        get
        {
            // The text is "item:count": "dust:3" would give three of the item dust. The colon is
            // required, since parts[1] is read unconditionally; a count that isn't a number
            // becomes 0.
            var parts = ForGood("magic_item_convert", Text, IsEmpty).Split(':');
            return Locator.Require<IRewardSource>().CreateReward(RewardType.item, parts[0], MyUtil.SafeParseInt(parts[1], 0));
        }
    }

    public static string pvp_ticket_item => Current.Kept("pvp_entry_cost", Text, IsEmpty);

    /// <summary>The time of day of the daily reward; its date is meaningless.</summary>
    public static DateTime PvpDailyRewardsTime => Current.Kept("pvp_daily_rewards_time", DailyRewardsTime);

    private static DateTime DailyRewardsTime(string text)
    {
        // "18:00" parses to 18:00 on the day of parsing, hence the meaningless date.
        if (DateTime.TryParse(text, System.Globalization.CultureInfo.InvariantCulture, out var time))
            return time;
        ExceptionDirectiveSolver.GenerateException(new FormatException(
            "[Constants] pvp_daily_rewards_time: Not correct format of the time!\nCurrent: '" + text + "'\nExample: '18:00'"));
        // Used when the report above returns instead of throwing: 18:00, as in the message's
        // example.
        return DateTimeModule.now.Date.AddHours(18);
    }
}
