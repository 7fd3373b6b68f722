using Tactorix.Battle.Data.Monsters;
using Tactorix.Config.Unlocks;
using static Tactorix.Config.GameConstants.ConstantRules;

namespace Tactorix.Config.GameConstants;

/// <summary>Units, merging, promotion and summons.</summary>
public sealed partial class Constants
{
    /// <summary>How many equal units merge into one of the next grade; also the base of the selling price.</summary>
    public int stack_cost => Kept("stack_cost", Int);

    /// <summary>The highest star grade: a unit there merges no further.</summary>
    public int star_monsters_count => Kept("star_monsters_count", IntOr0);

    /// <summary>Added to a league's recommended promotion when a unit's foil is judged.</summary>
    public static int FoilPromoteOffset => ForGood("foil_promote_offset", Int, IsZero);

    /// <summary>Might factors by star grade; grade s is at index s - 2.</summary>
    public static List<float> stars_might_multipliers => Current.Kept("stars_might_multipliers", Floats);

    public static List<int> start_enable_to_promote_monsters => Current.Kept("start_enable_to_promote_monsters", Ints);

    /// <summary>Promotions each second while the button is held.</summary>
    public static int promote_series_max => ForGood("promote_series_max", text => MyUtil.SafeParseInt(text, -1), value => value == -2);

    /// <summary>Seconds the button is held before promotions repeat.</summary>
    public static float auto_promote_start_time =>
        ForGood("auto_promote_start_time", text => MyUtil.SafeParseFloat(text, -1), value => value < 0);

    /// <summary>Seconds after the last promotion before the player may be sent to the bank.</summary>
    public static float promote_go_to_bank_delay => Current.Kept("promote_go_to_bank_delay", text => MyUtil.SafeParseFloat(text, 0));

    /// <summary>Whether the window for a newly unlocked monster may be shown.</summary>
    public static bool unlock_monster_unlock => UnlockDataUtils.Unlocked(Current.Kept("unlock_monster_unlock", UnlockList));

    public static List<string> FlyingMonstersId => Current.Kept("flying_monsters_id", Strings);

    public static bool SpawnNewMonsters => ForGood("spawn_new_monsters", Bool);

    /// <summary>The points that fill the summon bar.</summary>
    public static int summon_bar_value => ForGood("summon_bar_value", Int);

    public static string SummonMonsterBarRewardId => ForGood("summon_monster_bar_reward_id", Text, IsEmpty);

    public static string SummonEquipBarRewardId => ForGood("summon_equip_bar_reward_id", Text, IsEmpty);

    public static float speed_open_all_equip => instance?.Kept("speed_open_all_equip", Float) ?? 1;

    /// <summary>Factor a of a monster's weight in random summons.</summary>
    public static float SummonAdjustmentA(Rarity rarity) => OfRarity(Current.Kept("summon_adjustment_koef_a", Ints), rarity);

    /// <summary>Factor b of a monster's weight in random summons.</summary>
    public static float SummonAdjustmentB(Rarity rarity) => OfRarity(Current.Kept("summon_adjustment_koef_b", Ints), rarity);

    private static float OfRarity(List<int> factors, Rarity rarity)
    {
        var at = (int)rarity - 1;
        return factors[at >= 0 && at < factors.Count ? at : 0];
    }
}
