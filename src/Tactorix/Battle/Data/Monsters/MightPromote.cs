/*
 * Wraps a fixed amount of might as a promote entity, so that it can be added to and removed from a
 * monster's might data. MonsterData keeps one for all its equipment and replaces it whenever the
 * equipment's might is recalculated.
 */
using System.Globalization;
using Tactorix.Battle.Simulation.Units;

namespace Tactorix.Battle.Data.Monsters;

/// <summary>A bonus to a monster's might, or the factor that a complete item set gives it.</summary>
public sealed class MightPromote(double promoteValue) : IPromoteEntity<double>
{
    public MightPromote(string promoteValue)
        : this(Parse(promoteValue))
    {
    }

    public double PromoteValue { get; } = promoteValue;

    public bool IsPercentileBased => false;

    /// <summary>
    /// The monster's own might is ignored, because the amount is absolute.
    /// </summary>
    public double GetPromoteValue(double baseValue) => PromoteValue;

    public StatType GetPromoteStat() => StatType.No;

    public double MainValue() => PromoteValue;

    public string ValuePrefix() => PromoteValue > 0 ? "+" : PromoteValue < 0 ? "-" : "";

    /// <summary>
    /// The sign comes from the prefix, so the number must lose its own: -3 gives "-" and "3", not
    /// "--3".
    /// </summary>
    public string DescriptionValue(bool usePrefix) => usePrefix ? ValuePrefix() + Text(Math.Abs(PromoteValue)) : Text(PromoteValue);

    public string SecondValue() => "";

    public string GetName() => "";

    public string GetIcon(bool isMelee) => "";

    public string Description(bool shorter) => throw new NotImplementedException();

    public string FullDescription() => throw new NotImplementedException();

    private static string Text(double value) => value.ToString(CultureInfo.InvariantCulture);

    /// <summary>
    /// The invariant culture makes "1.5" parse alike under every system language.
    /// </summary>
    private static double Parse(string text) =>
        double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var value)
            ? value
            : throw new FormatException($"PromoteStatHp. cant parse promote_value = {text} to float");
}
