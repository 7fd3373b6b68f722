/*
 * Holds one immutable stat bonus and turns it into an amount for the stat calculation or into
 * texts for the player. The percentage flag set on construction decides both how GetPromoteValue
 * computes and whether a "%" is shown.
 */
using System.Globalization;
using Tactorix.Battle.Simulation.Units;
using Tactorix.Config.Texts;

namespace Tactorix.Battle.Data.Monsters;

/// <summary>A bonus to one stat: a number, or a percentage of the monster's own value.</summary>
public sealed class PromoteEntity : IPromoteEntity<float>
{
    /// <summary>"15" or "10%". An invalid number counts as 0.</summary>
    public PromoteEntity(StatType promoteStat, string promoteValue)
    {
        StatType = promoteStat;
        // The sign is tested here and stripped before parsing, so "10%" is stored as 10 with the
        // flag set.
        IsPercentileBased = promoteValue.Contains('%');
        PromoteValue = MyUtil.SafeParseFloat(promoteValue.Replace("%", ""), 0);
    }

    /// <summary>
    /// Leaves IsPercentileBased false, so the number counts as a flat bonus.
    /// </summary>
    public PromoteEntity(StatType promoteStat, float promoteValue)
    {
        StatType = promoteStat;
        PromoteValue = promoteValue;
    }

    public bool IsPercentileBased { get; }

    /// <summary>For a percentage, 10 means 10 %.</summary>
    public float PromoteValue { get; }

    public StatType StatType { get; }

    public string ValuePostfix => IsPercentileBased ? "%" : "";

    /// <summary>
    /// Has no separators: MagicAttack becomes "magicattack", and the localization keys and the
    /// bracketed stat markup must use that form.
    /// </summary>
    private string StatName => StatType.ToString().ToLowerInvariant();

    /// <summary>
    /// 10 % of a base of 200 gives 20; a flat 10 gives 10 whatever the base.
    /// </summary>
    public float GetPromoteValue(float baseValue) => IsPercentileBased ? PromoteValue / 100 * baseValue : PromoteValue;

    public StatType GetPromoteStat() => StatType;

    public float MainValue() => PromoteValue;

    public string SecondValue() => "";

    public string ValuePrefix() => PromoteValue > 0 ? "+" : PromoteValue < 0 ? "-" : "";

    /// <summary>
    /// The prefix already carries the sign, so the absolute value follows it: -5 % becomes "-5%"
    /// and not "--5%". Without the prefix, a positive value has no sign.
    /// </summary>
    public string DescriptionValue(bool usePrefix) =>
        (usePrefix ? ValuePrefix() + Text(Math.Abs(PromoteValue)) : Text(PromoteValue)) + ValuePostfix;

    public string Description(bool shorter) => Localization.Localize(shorter ? "#promote_stat_plus_short" : "#promote_stat_plus")
        .Replace("%val%", DescriptionValue(false))
        .Replace("%stat%", $"[{StatName}]");

    public string FullDescription() =>
        Localization.Localize("#promote_stat_full_" + StatName).Replace("%val%", DescriptionValue(false));

    public string GetName() => MonsterDataUtils.GetStatLocalization(StatType);

    public string GetIcon(bool isMelee) => MonsterDataUtils.GetIcon(StatType, isMelee);

    private static string Text(float value) => value.ToString(CultureInfo.InvariantCulture);
}
