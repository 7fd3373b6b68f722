using MessagePack;

namespace Tactorix.Serialization;

/// <summary>Base of every reply of the game server. A reply whose error has a code other than 0 is a failed request.</summary>
public abstract class MvlResponseError
{
    /// <remarks>
    /// The replies in MessagePack declare it again, as their first member: their keys are written in that order, inherited ones last.
    /// </remarks>
    [IgnoreMember] public MvlRequestError? error { get; set; }
}

/// <summary>The server's account of a failed request.</summary>
[MessagePackObject(keyAsPropertyName: true)]
public sealed class MvlRequestError
{
    /// <summary>0 means no error.</summary>
    public int code { get; set; }
    public string? message { get; set; }
    public string? title { get; set; }
}
