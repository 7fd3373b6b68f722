using MessagePack;

namespace Tactorix.Serialization;

/// <summary>The reply to a table download.</summary>
[MessagePackObject(keyAsPropertyName: true)]
public sealed class ConfigData : MvlResponseError
{
    public new MvlRequestError? error { get => base.error; set => base.error = value; }
    public string? name { get; set; }
    public string? hash { get; set; }
    public int revision { get; set; }

    /// <summary>The table as it is stored: gzip of the MessagePack map of its columns.</summary>
    public byte[]? data { get; set; }
}
