namespace Tactorix.Net;

/// <summary>What every request to the game server says about who asks.</summary>
public sealed class MvlHeaders
{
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
