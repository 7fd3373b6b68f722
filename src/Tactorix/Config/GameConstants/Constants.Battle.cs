using static Tactorix.Config.GameConstants.ConstantRules;

namespace Tactorix.Config.GameConstants;

/// <summary>The battle screens.</summary>
public sealed partial class Constants
{
    private readonly ConstantProperty<float> _mana_attacked_min;

    public static float mana_attacked_min => Current._mana_attacked_min.Value;

    public static float fightCustomTimescale => Current.Kept("fight_custom_timescale", text => MyUtil.SafeParseFloat(text, 1));

    /// <summary>Seconds before the shop's refresh button works again.</summary>
    public static float refreshButtonCooldown => Current.Kept("fight_refresh_cooldown", Float);

    public bool useParticipantDelayLogic => Kept("use_participant_delay", Bool);

    public static int SecondsToAutoShowSynergyHint => Current.Kept("seconds_to_auto_show_synergy_hint", Int);

    /// <summary>Health thresholds of a unit's bar; as many as <see cref="unitBarBlockValues"/>.</summary>
    public static List<int> unitBarHealthValues => UnitBar.Health;

    /// <summary>How much health one block of the bar represents, from each threshold on.</summary>
    public static List<int> unitBarBlockValues => UnitBar.Blocks;

    private static (List<int> Health, List<int> Blocks) UnitBar => Current.Made(ParseUnitBarConstants);

    private static (List<int>, List<int>) ParseUnitBarConstants()
    {
        var (health, blocks) = (Ints(ConstValues["unit_bar_health_values"]), Ints(ConstValues["unit_bar_block_values"]));
        if (health.Count == blocks.Count)
            return (health, blocks);
        MyUtil.ThrowExceptionOnDevOrLogError("Invalid element counts for unit bar!");
        return ([], []);
    }
}
