using MessagePack;

namespace Tactorix.Serialization;

/// <summary>One fragment of localised texts.</summary>
[MessagePackObject]
public sealed class FragmentData
{
    public FragmentData()
    {
    }

    [SerializationConstructor]
    public FragmentData(string? version, Dictionary<string, string>? localization)
    {
        Version = version;
        Localization = localization;
    }

    [Key("version")] public string? Version { get; set; }

    /// <summary>Text by key.</summary>
    [Key("localization")] public Dictionary<string, string>? Localization { get; set; }
}

[MessagePackObject(keyAsPropertyName: true)]
public sealed class LocalizationLanguagesResponse : MvlResponseError
{
    public new MvlRequestError? error { get => base.error; set => base.error = value; }
    public LocalizationLanguagesResponseInner? result;
}

[MessagePackObject(keyAsPropertyName: true)]
public sealed class LocalizationLanguagesResponseInner
{
    /// <summary>The keys are the languages to choose from, in this order.</summary>
    public Dictionary<string, string>? languages { get; set; }
}

/// <summary>The fragments of a language and their current versions.</summary>
[MessagePackObject(keyAsPropertyName: true)]
public sealed class VersionsResponse : MvlResponseError
{
    public new MvlRequestError? error { get => base.error; set => base.error = value; }
    public Dictionary<string, string>? result;
}

/// <summary>Fragments by name.</summary>
[MessagePackObject(keyAsPropertyName: true)]
public sealed class LocalizationResponse : MvlResponseError
{
    public new MvlRequestError? error { get => base.error; set => base.error = value; }
    public Dictionary<string, FragmentData>? result;
}

/// <summary>Reports which text keys the client has looked up.</summary>
[MessagePackObject(keyAsPropertyName: true)]
public sealed class SendStatisticsRequest
{
    public IReadOnlyCollection<string>? stats_keys { get; set; }
    public string? state { get; set; }
    public string? client_version { get; set; }
}

[MessagePackObject(keyAsPropertyName: true)]
public sealed class SendStatisticsResponse : MvlResponseError
{
    public new MvlRequestError? error { get => base.error; set => base.error = value; }
    public SendStatisticsResponseInner? result;
}

[MessagePackObject(keyAsPropertyName: true)]
public sealed class SendStatisticsResponseInner
{
    /// <summary>Whether the server has stored the report; a reply that doesn't say so counts as no.</summary>
    public bool saving_stats { get; set; }
}
