using System.Globalization;
using Tactorix.Battle.Simulation.Units;

namespace Tactorix.Battle.Data.Monsters;

/// <summary>Stat values: their display and growth.</summary>
public static partial class MonsterDataUtils
{
    private static readonly StatType[] AllStats = Enum.GetValues<StatType>();

    public static IReadOnlyList<StatType> AllStatsList => AllStats;

    /// <summary>The statuses that cleansing removes, and to which a unit can be immune.</summary>
    public static IReadOnlyList<StatusSkillType> CleansableStatuses { get; } =
        [StatusSkillType.Stun, StatusSkillType.Root, StatusSkillType.Silence, StatusSkillType.Disarm];

    public static bool StatusCouldBeCleansed(StatusSkillType status) =>
        status is StatusSkillType.Stun or StatusSkillType.Root or StatusSkillType.Silence or StatusSkillType.Disarm;

    /// <summary>Formats a stat for the player, with its unit.</summary>
    public static string GetLocalizedValue(float statValue, StatType stat)
    {
        var number = stat switch
        {
            StatType.Health => MyUtil.GetShortNumberString(MathF.Ceiling(statValue)),
            StatType.CriticalChance => MyUtil.GetShortNumberString(statValue),
            StatType.CriticalMultiplier => statValue.ToString("#0.##", CultureInfo.InvariantCulture),
            StatType.AttackSpeed => statValue.ToString("0.0", CultureInfo.InvariantCulture),
            _ => MyUtil.GetShortNumberString(MathF.Floor(statValue)),
        };
        return number + GetValuePostfix(stat);
    }

    /// <summary>Rounds a stat as it is shown, keeping the sign.</summary>
    public static float GetForVisualFloatValue(float statValue, StatType stat) => stat switch
    {
        StatType.CriticalMultiplier or StatType.AttackSpeed => statValue,
        StatType.Health => MathF.CopySign(MathF.Ceiling(MathF.Abs(statValue)), statValue),
        _ => MathF.Truncate(statValue),
    };

    public static string GetValuePostfix(StatType stat) => stat switch
    {
        StatType.CriticalChance => "%",
        StatType.CriticalMultiplier => "x",
        _ => "",
    };

    /// <summary>
    /// A value that grows from step 1 to step <paramref name="valuesCount"/>, where it is
    /// <paramref name="finalInflation"/> times as large, along a parabola with the given initial slope.
    /// </summary>
    public static double ApplyQuadraticEquation(
        double baseValue, int valuesCount, int finalInflation, double startIncrease, int currentValue)
    {
        var step = currentValue - 1;
        if (valuesCount < 3) // too few steps for a parabola, so the growth is linear
            return valuesCount < 2 ? baseValue : baseValue + step * baseValue * (finalInflation - 1);
        var a = GetCoeff_A(baseValue, valuesCount, finalInflation, startIncrease);
        return a * step * step + GetCoeff_B(baseValue, startIncrease, a) * step + baseValue;
    }

    public static double GetCoeff_A(double baseValue, int valuesCount, int finalInflation, double startIncrease) =>
        (finalInflation - 1 - (valuesCount - 1) * startIncrease) * baseValue / ((valuesCount - 1) * (valuesCount - 2));

    public static double GetCoeff_B(double baseValue, double startIncrease, double a) => baseValue * startIncrease - a;
}
