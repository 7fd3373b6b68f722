using System.Runtime.CompilerServices;
using Tactorix.Net;
using static Tactorix.Config.GameConstants.ConstantRules;

namespace Tactorix.Config.GameConstants;

/// <summary>
/// The client's technical settings, from the table "InfraConstants". Requests and input need some of them before the tables are
/// loaded: those have defaults.
/// </summary>
public sealed partial class InfraConstants : ConstantsTable
{
    public const int DEFAULT_TIME_BETWEEN_TOUCHES = 3;

    /// <summary>Values that are cached for the life of the process: a restart of the game with a new table does not change them.</summary>
    internal static readonly ParsedValues OfProcess = new();

    public InfraConstants(bool read_xml)
    {
        _initPaths("InfraConstants");
        instance = this;
        if (read_xml)
            ReadObjectsListFromConfig();
    }

    public static InfraConstants? instance { get; private set; }

    public static IReadOnlyDictionary<string, string> ConstValues => Current.Values;

    /// <summary>Whether the table has been read. Never reads it.</summary>
    public static bool Inited => instance is { HasValues: true };

    private static InfraConstants Current => instance
        ?? throw new InvalidOperationException("The infrastructure constants are not there yet");

    /// <summary>Seconds between two requests of one ranking; -1 when the table gives none.</summary>
    public static float GetRankingRequestInterval(RankingType type) => Current.Made(ReadIntervals).GetValueOrDefault(type, -1);

    private static Dictionary<RankingType, float> ReadIntervals()
    {
        var intervals = new Dictionary<RankingType, float>();
        foreach (var type in System.Enum.GetValues<RankingType>())
            if (ConstValues.TryGetValue("ratings_request_interval_" + type.ToString().ToLowerInvariant(), out var text))
                intervals.Add(type, Float(text));
        return intervals;
    }

    private static T ForGood<T>(
        string key, Func<string, T> rule, Func<T, bool>? asUnread = null, [CallerMemberName] string accessor = "") =>
        OfProcess.TryGet(accessor, out T known) ? known : Current.Get(OfProcess, key, rule, asUnread, accessor);
}
