/*
 * Parses a condition's type and value into an immutable object, which the other parts of the class
 * evaluate and describe. The type is read first, since it decides whether the value is kept as
 * text, split into two numbers or read as one. Unreadable types and numbers throw on construction,
 * while dates and booleans stay text and are parsed at evaluation. Named conditions are looked up
 * in UniqueUnlocks whenever they are needed.
 */
using System.Globalization;

namespace Tactorix.Config.Unlocks;

/// <summary>A condition as tables write it: a type and a value.</summary>
public sealed partial class UnlockData : IUnlockData, IEquatable<UnlockData>
{
    /// <summary>
    /// Types whose value stays in unlockValueStr, which evaluation reads without a null check. A
    /// new type with a text value must be added here, or its value is parsed as a number and
    /// throws. coming_soon is not listed, so even its value must be a number.
    /// </summary>
    private static readonly HashSet<UnlockType> TypesWithText =
    [
        UnlockType.start_date, UnlockType.min_install_date, UnlockType.max_install_date, UnlockType.unique_unlock,
        UnlockType.tutorial_completed, UnlockType.tutorial_not_started, UnlockType.tutorial_not_completed,
        UnlockType.has_premium_battlepass, UnlockType.has_no_wl, UnlockType.has_no_arena, UnlockType.is_qa_account,
        UnlockType.feature_is_opened, UnlockType.newbieflow_complete, UnlockType.full_tutorial_completed, UnlockType.has_magic_equip,
    ];

    public UnlockData() { }

    /// <summary>
    /// Leaves unlockValueStr null, so it suits numeric types only.
    /// </summary>
    public UnlockData(UnlockType type, float value) => (unlockType, unlockValue) = (type, value);

    /// <summary>Reads "type:value".</summary>
    public UnlockData(string unlock_str)
    {
        // Exactly one colon is accepted. A date with a time contains more, so date conditions need
        // a constructor that takes type and value separately.
        if (unlock_str.Split(':') is not [var type, var value])
            throw new ArgumentOutOfRangeException(nameof(unlock_str), "Unlock params count not equal to 2! Input: " + unlock_str);
        unlockType = ParseUnlockType(type);
        (unlockValue, additionalUnlockValue, unlockValueStr) = ReadValue(unlockType, value);
    }

    public UnlockData(string unlock_type, string unlock_value)
        : this(ParseUnlockType(unlock_type), unlock_value) { }

    public UnlockData(UnlockType unlock_type, string unlock_value)
    {
        unlockType = unlock_type;
        (unlockValue, additionalUnlockValue, unlockValueStr) = ReadValue(unlock_type, unlock_value);
    }

    public UnlockType unlockType { get; }

    public float unlockValue { get; }

    /// <summary>A second number, as the mode in "10_2": ten matches in mode 2.</summary>
    public float additionalUnlockValue { get; }

    /// <summary>The value of a type that has no number.</summary>
    public string? unlockValueStr { get; }

    public UnlockType Type => unlockType;

    public float Value => unlockValue;

    public UnlockType UniqueType => FirstOfUnique?.Type ?? unlockType;

    /// <summary>
    /// Takes the first part whether it is met or not. Null for other types and for unknown names,
    /// and UniqueType then falls back to the condition's own type.
    /// </summary>
    private IUnlockData? FirstOfUnique => unlockType == UnlockType.unique_unlock ? UniqueUnlocks.FirstLocked(unlockValueStr!) : null;

    public override string ToString() => $"unlockType {unlockType}, unlockValue {unlockValue.ToString(CultureInfo.InvariantCulture)}";

    /// <summary>Compares type and number only, not the text.</summary>
    public bool Equals(UnlockData? other) => other != null && other.unlockType == unlockType && other.unlockValue == unlockValue;

    public override bool Equals(object? obj) => Equals(obj as UnlockData);

    /// <summary>
    /// Must use the same fields as Equals, or equal conditions would get lost in hash sets.
    /// </summary>
    public override int GetHashCode() => HashCode.Combine(unlockType, unlockValue);

    /// <summary>Reads a type's name, or that of a named condition.</summary>
    private static UnlockType ParseUnlockType(string unlock_type)
    {
        // Names from the table come first, so a named condition hides an enum type of the same
        // name.
        if (UniqueUnlocks.HaveUniqueUnlock(unlock_type))
            return UnlockType.unique_unlock;
        try
        {
            var type = MyUtil.ParseEnum<UnlockType>(unlock_type, ignoreCase: false);
            // These two were never built: a table that uses them would fail in the middle of the game.
            return type is UnlockType.min_monster_grade or UnlockType.max_monster_grade
                ? throw new NotSupportedException($"{type} is not supported")
                : type;
        }
        catch (Exception e)
        {
            // Also wraps the NotSupportedException from above, so callers get a FormatException
            // that quotes the text either way.
            throw new FormatException($"UnlockData. cant parse unlock_type = {unlock_type} to UnlockType\n{e}", e);
        }
    }

    private static (float, float, string?) ReadValue(UnlockType type, string text)
    {
        // The value is ignored here, so it may be empty or unreadable.
        if (type == UnlockType.None)
            return default;
        if (TypesWithText.Contains(type))
            return (0, 0, text);
        // "10_2" gives 10 and 2, and "7" gives 7 and 0. Parts after the second are ignored.
        return text.Split('_') is [var first, var second, ..] ? (Number(first), Number(second), null) : (Number(text), 0, null);
    }

    /// <summary>
    /// The invariant culture makes "0.5" read the same under every device language. Empty text
    /// throws.
    /// </summary>
    private static float Number(string text) => float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number)
        ? number
        : throw new FormatException("UnlockData. cant parse unlock_value = " + text + " to float");
}
