using System.Diagnostics.CodeAnalysis;
using System.Text.Json.Nodes;
using Tactorix.Net;
using Tactorix.Player.SaveBits;
using Tactorix.Server.Profiles;
using Tactorix.Server.Storage;

namespace Tactorix.Tools.Harness;

internal sealed partial class ServedGame
{
    private readonly Dictionary<string, UserDataSaveBit> _bits = [];
    private readonly Dictionary<string, (string Client, string Server)> _agreed = [];
    private readonly Queue<string> _lastLines = [];
    private readonly List<string> _allowed = [];
    private int _serverLinesRead;

    /// <summary>The errors and exceptions that the game has logged, but for those that are allowed.</summary>
    public List<string> Errors { get; } = [];

    /// <summary>While on, only exceptions count: for a time without a server.</summary>
    public bool AllowsErrors { get; set; }

    /// <summary>Errors of the game and complaints of the server that contain this text are expected from now on.</summary>
    public void Allow(string text) => _allowed.Add(text.Length > 0 ? text : throw new ArgumentException("That would allow every error"));

    /// <exception cref="InvalidOperationException">The condition is false. The message has the end of the log.</exception>
    public void Check([DoesNotReturnIf(false)] bool holds, string otherwise)
    {
        if (!holds)
            throw new InvalidOperationException(
                $"{otherwise}\n{string.Join('\n', Errors.Distinct().Take(3))}\nThe log ends with:\n{string.Join('\n', _lastLines)}");
    }

    /// <summary>
    /// Fails unless every save bit of the client equals the server's, the server has noted no breach, and neither side has logged an error.
    /// </summary>
    public void CheckAgreement()
    {
        Settle();
        var stored = WithProfile(save: false, profile => profile.Bits);
        var faults = _bits.Values.ToList().SelectMany(bit => Differences(bit, stored[bit.name])).Concat(ServerComplaints()).ToList();
        Check(faults.Count == 0, $"Client and server disagree:\n{string.Join('\n', faults.Take(10))}");
        Check(Errors.Count == 0, "The game has logged errors:");
    }

    /// <summary>The player's profile on the server.</summary>
    public Profile StoredProfile() => WithProfile(save: false, profile => profile);

    /// <summary>Changes the player in the server's store and starts the game again: the short way to a later state.</summary>
    public void EditProfile(Action<Profile> change)
    {
        Settle();
        WithProfile(save: true, profile =>
        {
            change(profile);
            return profile;
        });
        Start();
    }

    private T WithProfile<T>(bool save, Func<Profile, T> use)
    {
        using var db = new Db(Path.Combine(ServerFolder, "server.db"));
        var profile = Profile.Get(db, MvlClient.instance.ProfileId);
        var result = use(profile);
        if (save)
            profile.Save(db);
        return result;
    }

    private void Watch()
    {
        _bits.Clear();
        UserDataSaveBit.Loaded = bit => _bits[bit.name] = bit;
        Log.Received += (text, trace, type) =>
        {
            _lastLines.Enqueue(text.Length > 200 ? text[..200] : text);
            if (_lastLines.Count > 12)
                _lastLines.Dequeue();
            if (type is not (LogType.Log or LogType.Warning)
                && (!AllowsErrors || type == LogType.Exception) && !_allowed.Exists(text.Contains))
                Errors.Add($"{text}\n{string.Join('\n', trace.Split('\n').Where(line => line.Contains(" Tactorix.")).Take(4))}");
        };
    }

    private List<string> ServerComplaints()
    {
        using var log =
            new StreamReader(new FileStream(Path.Combine(ServerFolder, "server.log"), FileMode.Open, FileAccess.Read, FileShare.ReadWrite));
        var lines = log.ReadToEnd().Split('\n', StringSplitOptions.RemoveEmptyEntries);
        var fresh = lines.Skip(_serverLinesRead);
        _serverLinesRead = lines.Length;
        return [.. fresh.Where(line =>
            (line.Contains("[Warning]") || line.Contains("[Error]") || line.Contains("[Exception]")) && !_allowed.Exists(line.Contains))];
    }

    /// <summary>The stored record is read as the next start would read it, so that defaults count as stored.</summary>
    private IEnumerable<string> Differences(UserDataSaveBit bit, JsonNode? stored)
    {
        var texts = (Client: MyUtil.ObjectToJsonString(bit), Server: stored?.ToJsonString() ?? "");
        if (_agreed.GetValueOrDefault(bit.name) == texts)
            return [];
        var loaded = (UserDataSaveBit)Activator.CreateInstance(bit.GetType(), nonPublic: true)!;
        loaded.LoadFromString(texts.Server);
        _bits[bit.name] = bit; // the copy has taken its place
        var (client, server) = (JsonNode.Parse(texts.Client), JsonNode.Parse(MyUtil.ObjectToJsonString(loaded)));
        if (stored == null && server is JsonObject defaults)
        {
            // A date whose default is the moment of reading cannot agree before it is stored.
            var now = JsonNode.Parse(MyUtil.ObjectToJsonString(DateTimeModule.ServerNow));
            foreach (var (key, _) in defaults.Where(member => AreNearTimes(member.Value, now)).ToList())
                defaults[key] = client![key]?.DeepClone();
        }
        var differences = Differences(bit.name, client, server).ToList();
        if (differences.Count == 0)
            _agreed[bit.name] = texts;
        return differences;
    }

    private static IEnumerable<string> Differences(string path, JsonNode? client, JsonNode? server) =>
        JsonNode.DeepEquals(client, server) || AreNearTimes(client, server) ? []
        : (client, server) switch
        {
            (JsonObject ours, JsonObject theirs) =>
                ours.Concat(theirs)
                    .Select(member => member.Key).Distinct()
                    .SelectMany(key => Differences($"{path}.{key}", ours[key], theirs[key])),
            (JsonArray ours, JsonArray theirs) when path.EndsWith("Collection", StringComparison.Ordinal) // whose order means nothing
                && ours.Select(item => $"{item}").Order().SequenceEqual(theirs.Select(item => $"{item}").Order()) => [],
            (JsonArray ours, JsonArray theirs) when ours.Count == theirs.Count =>
                ours.SelectMany((item, i) => Differences($"{path}[{i}]", item, theirs[i])),
            _ => [$"{path}: the client has {client?.ToJsonString() ?? "nothing"}, the server {server?.ToJsonString() ?? "nothing"}"],
        };

    /// <summary>Each side notes the time of a change by its own reading of the clock.</summary>
    private static bool AreNearTimes(JsonNode? one, JsonNode? other) =>
        one is JsonValue first && other is JsonValue second && first.TryGetValue<DateTime>(out var ours)
        && second.TryGetValue<DateTime>(out var theirs) && (ours - theirs).Duration() < TimeSpan.FromSeconds(3);
}
