using System.Runtime.CompilerServices;

namespace Tactorix.Config.GameConstants;

/// <summary>
/// The game's tunable values, from the table "Constants". Other features reach the object as <see cref="IConstants"/> or one of
/// its narrower interfaces, or use the static accessors, which read the newest object.
/// </summary>
public sealed partial class Constants : ConstantsTable
{
    public const int DEFAULT_TIME_BETWEEN_TOUCHES = 3;

    /// <summary>Values that are cached for the life of the process: a restart of the game with a new table does not change them.</summary>
    private static readonly ParsedValues OfProcess = new();

    public Constants(bool read_xml)
    {
        _mana_attacked_min = new(ConstantRules.Percent, () => ConstValues, "fight_charge_attacked_min_percent");
        _initPaths("Constants");
        instance = this;
        if (read_xml)
            ReadObjectsListFromConfig();
    }

    /// <summary>The newest object.</summary>
    public static Constants? instance { get; private set; }

    public static IReadOnlyDictionary<string, string> ConstValues => Current.Values;

    /// <summary>Whether the table has been read. Never reads it.</summary>
    public static bool Inited => instance is { HasValues: true };

    private static Constants Current => instance ?? throw new InvalidOperationException("The game's constants are not there yet");

    private static T ForGood<T>(
        string key, Func<string, T> rule, Func<T, bool>? asUnread = null, [CallerMemberName] string accessor = "") =>
        OfProcess.TryGet(accessor, out T known) ? known : Current.Get(OfProcess, key, rule, asUnread, accessor);

    private static T MadeForGood<T>(Func<T> make, [CallerMemberName] string accessor = "")
    {
        if (OfProcess.TryGet(accessor, out T known))
            return known;
        var value = make();
        OfProcess.Keep(accessor, value);
        return value;
    }

    /// <summary>The values of a family of keys: one key for each name, and names without a key are left out.</summary>
    private static Dictionary<TName, TValue> Family<TName, TValue>(Func<TName, string> key, Func<string, TValue> rule)
        where TName : struct, Enum
    {
        var family = new Dictionary<TName, TValue>();
        foreach (var name in Enum.GetValues<TName>())
            if (ConstValues.TryGetValue(key(name), out var text))
                family.Add(name, rule(text));
        return family;
    }
}
