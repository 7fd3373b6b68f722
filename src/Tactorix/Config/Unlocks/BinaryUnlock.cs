using System.Text;
using Tactorix.Assets;

namespace Tactorix.Config.Unlocks;

/// <summary>
/// Conditions joined by "&amp;" (both), "|" (either) and brackets, with their values in a list of their own:
/// "min_league&amp;(tutorial_completed|min_gems);3,intro,500". Without conditions it always holds.
/// </summary>
public sealed class BinaryUnlock : IAssetBundlesUnlock
{
    private const char Condition = '?';

    private readonly string _form = ""; // the expression with a mark for each condition
    private readonly IUnlockData[] _unlocksArray = [];

    public BinaryUnlock(string? strData, char separator)
        : this(Part(strData, separator, 0), Part(strData, separator, 1)) { }

    /// <summary>Throws for lists of unequal length and for conditions that cannot be read.</summary>
    /// <param name="read">Makes a condition from its type and value, where a feature has some of its own.</param>
    public BinaryUnlock(string? unlockTypes, string? unlockValues, Func<string, string, IUnlockData>? read = null)
    {
        if (string.IsNullOrEmpty(unlockTypes))
            return;
        var expression = unlockTypes.Replace(" ", "");
        var types = expression.Replace("(", "").Replace(")", "").Split(',', '&', '|');
        var values = (unlockValues ?? "").Split(',');
        if (types.Length != values.Length)
            throw new FormatException("unlock_type count != unlock_value count");
        _unlocksArray = [.. types.Select((type, i) => read?.Invoke(type, values[i]) ?? new UnlockData(type, values[i]))];
        _form = FormOf(expression);
    }

    internal IReadOnlyList<IUnlockData> Conditions => _unlocksArray;

    public bool IsUnlocked()
    {
        if (_unlocksArray.Length == 0)
            return true;
        var expression = new StringBuilder(_form);
        for (int at = 0, next = 0; at < _form.Length; at++)
            if (_form[at] == Condition)
                expression[at] = _unlocksArray[next++].IsUnlocked() ? '1' : '0';
        return Math.Abs(RPN.Calculate(expression.ToString()) - 1) < 0.01f;
    }

    /// <summary>The first condition, met or not.</summary>
    public IUnlockData? GetFirst() => _unlocksArray.FirstOrDefault();

    /// <summary>The description of the first condition that is not met.</summary>
    public string GetFirstLockDescription()
    {
        if (UnlockDataUtils.FirstLocked(_unlocksArray) is { } locked)
            return locked.GetDescription(false);
        Log.Error("Have no locked data");
        return "";
    }

    private static string FormOf(string expression)
    {
        var form = new StringBuilder();
        foreach (var sign in expression)
            if (sign is '(' or ')' or '&' or '|' or ',')
                form.Append(sign);
            else if (form.Length == 0 || form[^1] != Condition)
                form.Append(Condition);
        return form.ToString();
    }

    private static string Part(string? text, char separator, int part) => string.IsNullOrEmpty(text) ? "" : text.Split(separator)[part];
}
