/*
 * Supplies integers for synergy rules through GetInt, either a fixed number or a count looked up
 * in the SynergisticMonstersData passed in. The counting operand is built by its factory from
 * three config strings. It stores its side from the owner's point of view and converts it to a
 * board side at each call, so one instance can serve owners on both sides.
 */
using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Simulation.Board;

namespace Tactorix.Battle.Data.Synergies;

/// <summary>A constant, at least 0.</summary>
public sealed class SynergyRuleConstantOperand(int value) : ISynergyRuleOperand
{
    /// <summary>
    /// A negative number is raised to 0, so -3 is returned as 0.
    /// </summary>
    private readonly int _value = Math.Max(value, 0);

    public int GetInt(SynergisticMonstersData synergisticMonstersData, ArmySide side) => _value;
}

/// <summary>A side's count of a race or class. <c>Left</c> means the side that owns the synergy, <c>Right</c> its opponent.</summary>
public sealed class SynergyRuleCriterialOperand(ArmySide armySide, Class classCriteria, Race raceCriteria) : ISynergyRuleOperand
{
    public static SynergyRuleCriterialOperand CreateCriterialOperand(string side, string criteria, string value)
    {
        var armySide = side.ToLowerInvariant() switch
        {
            "friend" => ArmySide.Left,
            "enemy" => ArmySide.Right,
            "all" => ArmySide.NoSide,
            _ => throw new ArgumentException("Invalid army side string (must be friend, enemy or all)."),
        };
        // Class is tested first, so a text that contains both words counts as a class. The other
        // criterion gets its "No" value, which GetInt relies on to choose the count.
        if (criteria.Contains("class", StringComparison.OrdinalIgnoreCase))
            return new(armySide, SynergyData.GetClassByString(value), Race.No);
        if (criteria.Contains("race", StringComparison.OrdinalIgnoreCase))
            return new(armySide, Class.NoClass, SynergyData.GetRaceByString(value));
        throw new ArgumentException($"Wrong criteria string {criteria}. Check configs.");
    }

    /// <summary>
    /// For an owner on the right, "friend" is stored as Left and becomes Right, and "enemy" becomes
    /// Left. NoSide stays the same for both owners.
    /// </summary>
    public ArmySide GetSideForRequester(ArmySide requesterSide) => (requesterSide, armySide) switch
    {
        (ArmySide.Right, ArmySide.Left) => ArmySide.Right,
        (ArmySide.Right, ArmySide.Right) => ArmySide.Left,
        _ => armySide,
    };

    public int GetInt(SynergisticMonstersData counts, ArmySide requesterSide)
    {
        var side = GetSideForRequester(requesterSide);
        return classCriteria != Class.NoClass
            ? counts.GetClassMonstersCount(side, classCriteria)
            : counts.GetRaceMonstersCount(side, raceCriteria);
    }
}
