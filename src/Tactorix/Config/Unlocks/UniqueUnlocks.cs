using Tactorix.Config.Tables;
using Tactorix.Serialization.Tables;

namespace Tactorix.Config.Unlocks;

/// <summary>The table "UniqueUnlocks": named expressions that every condition can refer to.</summary>
public sealed class UniqueUnlocks : XMLHandler
{
    /// <summary>Parsed expressions. They are not parsed again when the table is reloaded.</summary>
    private static readonly Dictionary<string, BinaryUnlock> UniqueUnlocksValuesParsed = [];

    private static readonly List<string> Building = [];

    private Dictionary<string, string>? _uniqueUnlocksValues;

    public UniqueUnlocks(bool read_xml)
    {
        _initPaths("UniqueUnlocks");
        instance = this;
        if (read_xml)
            ReadObjectsListFromConfig();
    }

    public static UniqueUnlocks? instance { get; private set; }

    /// <summary>Each expression with its values, by name; reads the table if there are none yet.</summary>
    public static IReadOnlyDictionary<string, string> UniqueUnlocksValues
    {
        get
        {
            if (instance == null)
                return new Dictionary<string, string>();
            if (instance._uniqueUnlocksValues is not { Count: > 0 })
                instance.ReadFromXML();
            return instance._uniqueUnlocksValues!;
        }
    }

    public override void ReadObjectsListFromConfig()
    {
        base.ReadObjectsListFromConfig();
        ReadFromXML();
    }

    /// <summary>Null for an unknown name. Throws for an expression that cannot be read or refers to itself.</summary>
    public static BinaryUnlock? GetLocks(string uniqueUnlockId)
    {
        if (UniqueUnlocksValuesParsed.TryGetValue(uniqueUnlockId, out var known))
            return known;
        return UniqueUnlocksValues.TryGetValue(uniqueUnlockId, out var text) ? Build(uniqueUnlockId, text) : null;
    }

    public static bool HaveUniqueUnlock(string id) => UniqueUnlocksValues.ContainsKey(id);

    /// <summary>False for an unknown name.</summary>
    public static bool Unlocked(string uniqueUnlockId) => GetLocks(uniqueUnlockId)?.IsUnlocked() ?? false;

    /// <summary>The first condition, met or not; null for an unknown name.</summary>
    public static IUnlockData? FirstLocked(string uniqueUnlockId) => GetLocks(uniqueUnlockId)?.GetFirst();

    public static string FirstLockDescr(string uniqueUnlockId) => GetLocks(uniqueUnlockId)?.GetFirstLockDescription() ?? "";

    private void ReadFromXML()
    {
        var values = new Dictionary<string, string>();
        if (ReadXmlObjectFromZipFile<UniqueUnlocksConfigData>() is { } table)
            ReadRows(table.id, "unique unlock", i => values.Add(table.id[i], table.unlock_type[i] + ";" + table.unlock_value[i]));
        _uniqueUnlocksValues = values;
    }

    /// <summary>
    /// Also parses the names that an expression refers to, so that a circular reference is found here and not
    /// by an endless recursion later.
    /// </summary>
    private static BinaryUnlock Build(string id, string text)
    {
        if (Building.Contains(id))
            throw new InvalidDataException($"The unique unlock '{id}' refers to itself: {string.Join(" > ", Building)} > {id}");
        Building.Add(id);
        try
        {
            var unlock = new BinaryUnlock(text, ';');
            foreach (var condition in unlock.Conditions.OfType<UnlockData>().Where(c => c.unlockType == UnlockType.unique_unlock))
                GetLocks(condition.unlockValueStr!);
            return UniqueUnlocksValuesParsed[id] = unlock;
        }
        finally
        {
            Building.Remove(id);
        }
    }
}
