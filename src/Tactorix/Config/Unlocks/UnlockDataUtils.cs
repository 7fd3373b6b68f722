using Tactorix.Config.Texts;
using Tactorix.Meta.Heroes;

namespace Tactorix.Config.Unlocks;

/// <summary>Reads and evaluates lists of unlock conditions.</summary>
public static class UnlockDataUtils
{
    /// <summary>Reads "type:value"; what follows is ignored.</summary>
    public static UnlockData ParseUnlock(string str) => str.Split(':') is [var type, var value, ..]
        ? new UnlockData(type, value)
        : throw new ArgumentOutOfRangeException(nameof(str), $"'{str}' is no unlock condition");

    /// <summary>Reads "type:value" pairs separated by ",".</summary>
    public static List<IUnlockData> ParseUnlockList(string? unlocks) =>
        string.IsNullOrEmpty(unlocks) ? [] : [.. unlocks.Replace(" ", "").Split(',').Select(ParsePair)];

    /// <summary>Reads a cell of types and a cell of as many values.</summary>
    public static List<IUnlockData> ParseUnlockList(string unlockType, string unlockVal)
    {
        var (types, values) = (MyUtil.StringToStringList(unlockType, ','), MyUtil.StringToStringList(unlockVal, ','));
        if (types.Count != values.Count)
            throw new FormatException("unlockTypeList.Count != unlockValList.Count");
        return Pair(types, values);
    }

    public static List<IUnlockData> ParseUnlockList(string[] unlockTypeArray, string[] unlockValArray)
    {
        if (unlockTypeArray.Length != unlockValArray.Length)
            throw new FormatException(
                "unlockTypeArray.Count != unlockValArray.Count" + string.Concat(unlockTypeArray.Select(type => " | " + type)));
        return Pair(unlockTypeArray, unlockValArray);
    }

    /// <summary>
    /// Reads the cells of items and equipment, where a type without a value is no condition, nor is a value without a type.
    /// </summary>
    public static List<IUnlockData> ParseItemUnlocks(string unlockType, string unlockVal)
    {
        var (types, values) = (unlockType.Split(','), unlockVal.Split(','));
        return types.Length == values.Length
            ? [.. types.Zip(values)
                .Where(pair => pair is ({ Length: > 0 }, { Length: > 0 }))
                .Select(pair => new UnlockData(pair.First, pair.Second))]
            : throw new FormatException("Unlock types and values arrays have different sizes!");
    }

    /// <summary>Whether any condition is not met; false for null.</summary>
    public static bool IsLocked(IReadOnlyList<IUnlockData>? unlocks) => FirstLocked(unlocks) != null;

    public static bool Unlocked(IReadOnlyList<IUnlockData>? unlocks) => !IsLocked(unlocks);

    public static bool LockedByType(IReadOnlyList<IUnlockData> unlocks, UnlockType unlockType, float curValue) =>
        unlocks.Any(unlock => unlock.Type == unlockType && !unlock.IsUnlocked(curValue));

    /// <summary>The value of the first condition of a type; -1 when there is none.</summary>
    public static float GetUnlockValue(IReadOnlyList<IUnlockData> unlocks, UnlockType unlockType) =>
        unlocks.FirstOrDefault(unlock => unlock.Type == unlockType)?.Value ?? -1;

    /// <summary>The description of the first condition that is not met; empty when all are.</summary>
    public static string FirstLockDescr(IReadOnlyList<IUnlockData>? unlocks) => FirstLocked(unlocks)?.GetDescription(false) ?? "";

    public static IUnlockData? GetLockedLeagueUnlockData(ICustomizationItem item) =>
        item.UnlockDataList.Find(unlock => unlock.Type == UnlockType.min_league && !unlock.IsUnlocked());

    public static string GetLocalizationKeyName(UnlockType unlockType) => "#lock_type_" + unlockType switch
    {
        UnlockType.min_league or UnlockType.max_league or UnlockType.min_best_league or UnlockType.max_best_league => "league",
        UnlockType.min_gems or UnlockType.max_gems => "gems",
        UnlockType.have_quest => "quest",
        _ => unlockType.ToString().ToLowerInvariant(),
    };

    public static string GetName(UnlockType unlockType) => Localization.Localize(GetLocalizationKeyName(unlockType));

    public static string GetLocalizedValue(IUnlockData unlock) => unlock.GetLocalizedValue();

    public static string GetShortDescr(IUnlockData unlock) => unlock.GetDescription(true);

    public static string GetDescr(IUnlockData unlock) => unlock.GetDescription(false);

    internal static IUnlockData? FirstLocked(IReadOnlyList<IUnlockData>? unlocks)
    {
        for (var i = 0; i < (unlocks?.Count ?? 0); i++)
            if (!unlocks![i].IsUnlocked())
                return unlocks[i];
        return null;
    }

    private static List<IUnlockData> Pair(IReadOnlyList<string> types, IReadOnlyList<string> values) =>
        [.. types.Select((type, i) => new UnlockData(type, values[i]))];

    private static IUnlockData ParsePair(string pair) => pair.Length == 0
        ? throw new FormatException("val in ParseUnlockList is null or empty")
        : ParseUnlock(pair);
}
