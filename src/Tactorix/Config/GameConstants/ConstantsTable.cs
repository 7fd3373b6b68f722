using System.Runtime.CompilerServices;
using Tactorix.Config.Tables;
using Tactorix.Serialization.Tables;

namespace Tactorix.Config.GameConstants;

/// <summary>
/// A table of names and values. A value is converted when its accessor is first read, and then cached.
/// A missing name or an invalid text throws in the caller, naming table and constant, and nothing is cached.
/// </summary>
public abstract class ConstantsTable : XMLHandler
{
    private readonly ParsedValues _parsed = new();
    private Dictionary<string, string>? _values;

    /// <summary>The names and values; reads the stored table if there are none yet.</summary>
    internal Dictionary<string, string> Values => _values is { Count: > 0 } ? _values : _values = ReadFromXML();

    internal bool HasValues => _values is { Count: > 0 };

    public override void ReadObjectsListFromConfig()
    {
        base.ReadObjectsListFromConfig();
        _values = ReadFromXML();
    }

    /// <summary>Reads the stored table. Throws for a name that occurs twice.</summary>
    protected virtual Dictionary<string, string> ReadFromXML() =>
        ReadXmlObjectFromZipFile<ConstantsConfigData>() is { } table ? Pair(table.name, table.value) : [];

    protected Dictionary<string, string> Pair(List<string> names, List<string> values)
    {
        var pairs = new Dictionary<string, string>(names.Count);
        ReadRows(names, "constant", i => pairs.Add(names[i], values[i]));
        return pairs;
    }

    /// <summary>A value that is cached in this object, that is until the tables are loaded again.</summary>
    /// <param name="asUnread">Results for which this holds are looked up again at every call.</param>
    internal T Kept<T>(string key, Func<string, T> rule, Func<T, bool>? asUnread = null, [CallerMemberName] string accessor = "") =>
        Get(_parsed, key, rule, asUnread, accessor);

    /// <summary>The same with another cache, for values that survive a restart of the game.</summary>
    internal T Get<T>(ParsedValues kept, string key, Func<string, T> rule, Func<T, bool>? asUnread, string accessor)
    {
        if (kept.TryGet(accessor, out T known))
            return known;
        var value = Convert(key, rule);
        if (asUnread?.Invoke(value) != true)
            kept.Keep(accessor, value);
        return value;
    }

    /// <summary>A value made of several constants, cached in this object.</summary>
    internal T Made<T>(Func<T> make, [CallerMemberName] string accessor = "")
    {
        if (_parsed.TryGet(accessor, out T known))
            return known;
        var value = make();
        _parsed.Keep(accessor, value);
        return value;
    }

    private T Convert<T>(string key, Func<string, T> rule)
    {
        if (!Values.TryGetValue(key, out var text))
            throw new KeyNotFoundException($"{Config_Name} has no '{key}'");
        try
        {
            return rule(text);
        }
        catch (Exception e)
        {
            throw new FormatException($"{Config_Name}, {key}: '{text}' cannot be read: {e.Message}", e);
        }
    }
}
