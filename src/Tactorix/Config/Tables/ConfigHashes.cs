using Tactorix.Serialization;

namespace Tactorix.Config.Tables;

/// <summary>Requests the hashes of these tables, or of all.</summary>
internal sealed class GetConfigStatesRequest
{
    public IReadOnlyList<string>? config_names { get; set; }
    public bool use_current_context { get; set; }
}

public sealed class GetConfigStatesResponse : MvlResponseError
{
    public GetConfigStatesData? result { get; set; }
}

public sealed class GetConfigStatesData
{
    /// <summary>By table name.</summary>
    public Dictionary<string, ConfigHashData>? config_data { get; set; }

    /// <summary>Sent back to the server with all later requests.</summary>
    public string? config_context { get; set; }
}

public sealed class ConfigHashData
{
    public string hash { get; set; } = "";

    /// <summary>The download's path, from the server's address on.</summary>
    public string url { get; set; } = "";
}
