namespace Tactorix.Net;

/// <summary>The headers of every request to the game server, which identify the client.</summary>
public sealed class MvlHeaders
{
    public const string Env = "MVL-Env";
    public const string DeviceId = "MVL-Device-ID";
    public const string LoginId = "MVL-Login-ID";
    public const string Version = "MVL-Version";
    public const string Area = "MVL-Area";
    public const string PlayerId = "MVL-Player-ID";
    public const string GameSessionId = "MVL-Game-Session-ID";
    public const string AbTestGroup = "MVL-ABTest-Group";
    public const string ConfigContext = "MVL-Config-Ctx";

    private readonly Dictionary<string, string> _headers = [];

    public static MvlHeaders instance { get; } = new();

    public IReadOnlyDictionary<string, string> headers => _headers;

    /// <summary>A header's value; empty when it isn't set.</summary>
    public string this[string key] => _headers.GetValueOrDefault(key, "");

    /// <summary>Drops all headers.</summary>
    public void Init() => _headers.Clear();

    /// <summary>Leaves a header alone that is set already.</summary>
    public void AddHeader(string key, string value) => _headers.TryAdd(key, value);

    public void SetHeader(string key, string value) => _headers[key] = value;

    public void RemoveHeader(string key) => _headers.Remove(key);
}
