/*
 * Turns a text of conditions into objects that a trigger's values are checked against. The text is
 * cut at its commas, and each part at the first operator of a fixed list that occurs in it, which
 * gives a key, a value and a comparison. The condition keeps these three and looks up its key only
 * when it is checked. So a missing operator shows while the text is read, but a limit that is no
 * number only at a check.
 */
using System.Globalization;

namespace Tactorix.Meta.Tutorial.Engine;

/// <summary>
/// Reads what the column "conditions" asks of a start trigger's values, such as "mode_id=7,round...2-5". A blank beside an operator
/// belongs to the text that is compared.
/// </summary>
public sealed class TriggerConditionFactory : ITriggerConditionFactory
{
    /// <summary>
    /// Tried in this order, so "!=" must stand before "=": "mode_id!=7" cut at "=" would give the
    /// key "mode_id!".
    /// </summary>
    private static readonly (string Operator, Func<string, string, bool> Compare)[] _operators =
    [
        ("!=", CompareFunctionNotEqual), ("=", CompareFunctionEqual), ("<", CompareFunctionLessThen),
        (">", CompareFunctionMoreThan), ("...", CompareFunctionRange),
    ];

    /// <summary>
    /// An empty part, such as the one after a trailing comma, has no operator, so CreateCondition
    /// throws and no list is returned.
    /// </summary>
    public List<ITutorialCondition> CreateListOfConditions(string fullCondition) => string.IsNullOrEmpty(fullCondition)
        ? []
        : [.. fullCondition.Replace(", ", ",").Replace(" ,", ",").Split(',').Select(CreateCondition)];

    public static TutorialCondition CreateCondition(string condition)
    {
        condition = condition.ReplaceLineEndings("");
        foreach (var (sign, compare) in _operators)
        {
            if (condition.Split(sign) is [var key, var value, ..])
                return new(key, value, compare);
        }
        throw new NotSupportedException($"Condition {condition} is not supported");
    }

    /// <summary>
    /// Compares text, not numbers: "07" doesn't equal "7".
    /// </summary>
    public static bool CompareFunctionEqual(string parameter, string value) => parameter == value;

    public static bool CompareFunctionNotEqual(string parameter, string value) => parameter != value;

    public static bool CompareFunctionLessThen(string parameter, string value) =>
        AreNumbers(parameter, value, [value], out var number, out var limits) && number < limits[0];

    public static bool CompareFunctionMoreThan(string parameter, string value) =>
        AreNumbers(parameter, value, [value], out var number, out var limits) && number > limits[0];

    /// <summary>Both ends belong to the range.</summary>
    public static bool CompareFunctionRange(string parameter, string value)
    {
        // "2-5" gives the limits 2 and 5. A lone "2" gets an empty second end, which is no number,
        // so AreNumbers reports it.
        var ends = value.Split('-');
        return AreNumbers(parameter, value, [ends[0], ends.ElementAtOrDefault(1) ?? ""], out var number, out var limits)
            && limits[0] <= number && number <= limits[1];
    }

    private static bool AreNumbers(string parameter, string value, string[] limitTexts, out int number, out int[] limits)
    {
        limits = new int[limitTexts.Length];
        var areNumbers = TryParse(parameter, out number);
        for (var i = 0; i < limits.Length; i++)
            areNumbers &= TryParse(limitTexts[i], out limits[i]);
        // Where this only logs, the false result makes the caller's comparison false, whatever the
        // limits hold.
        if (!areNumbers)
            MyUtil.ThrowExceptionOnDevOrLogError($"Tutorial: cannot cast {parameter} or {value} to int");
        return areNumbers;
    }

    private static bool TryParse(string text, out int number) =>
        int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out number);
}

/// <summary>A condition on one value. A trigger that comes without the value doesn't meet it, whichever the comparison.</summary>
public sealed class TutorialCondition(string key, string value, Func<string, string, bool> compare) : ITutorialCondition
{
    /// <summary>The value's name.</summary>
    public string Key => key;

    public bool CheckParameters(IReadOnlyDictionary<string, string> parameters) =>
        parameters.TryGetValue(key, out var given) && compare(given, value);
}
