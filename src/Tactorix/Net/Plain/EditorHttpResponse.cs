using Tactorix.Serialization;

namespace Tactorix.Net.Plain;

/// <param name="ResponseCode">The HTTP status; 0 for a request that has failed.</param>
public sealed record EditorHttpResponse(int ResponseCode, string BodyData, IReadOnlyDictionary<string, string> Headers)
{
    public bool IsNetworkError => ResponseCode == 0;

    public bool IsHttpError => ResponseCode is < 200 or (>= 300 and < 599);

    public static EditorHttpResponse CreateNetworkError() => new(0, "", new Dictionary<string, string>());
}

/// <summary>A response in the game server's envelope.</summary>
/// <remarks>Not used yet. For developers' tools that ask the game server.</remarks>
public sealed class EditorMvlRequestResponse<T> : MvlResponseError
{
    public T? result { get; set; }
}
