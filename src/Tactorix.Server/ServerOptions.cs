using System.Globalization;

namespace Tactorix.Server;

/// <summary>Settings of a game server. The defaults fit a server that a game starts for itself.</summary>
public sealed record ServerOptions
{
    /// <summary>The data folder. Only one server at a time uses it.</summary>
    public string DataFolder { get; init; } = Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify),
        "Tactorix", "server");

    /// <summary>The folder of the compiled content.</summary>
    public string ContentFolder { get; init; } = Path.Combine("build", "content");

    /// <summary>The address to listen at. Empty: on this machine only, at the port of its last start if that is free.</summary>
    public string Urls { get; init; } = "";

    /// <summary>The file with the certificate and its key, for addresses with "https://".</summary>
    public string Certificate { get; init; } = "";

    public string CertificatePassword { get; init; } = Environment.GetEnvironmentVariable("TACTORIX_CERTIFICATE_PASSWORD") ?? "";

    /// <summary>The country of new players, two letters.</summary>
    public string Country { get; init; } = RegionInfo.CurrentRegion.TwoLetterISORegionName is { Length: 2 } region and not "IV"
        ? region
        : "US";

    /// <summary>New players are testers, who may change what they have.</summary>
    public bool TestAccounts { get; init; }

    /// <summary>Refuses changes that an honest client can't make, instead of only noting them down.</summary>
    public bool RefuseBreaches { get; init; }

    /// <summary>How long the first player of a match waits for others before computer players take the free seats.</summary>
    public TimeSpan LobbyWait { get; init; } = TimeSpan.Zero;

    /// <summary>Speeds up the matches' clocks by this factor: for players who don't watch.</summary>
    public float MatchSpeed { get; init; } = 1;

    /// <summary>Clients of earlier versions are refused. Null: none are.</summary>
    public Version? MinVersion { get; init; }

    public TimeProvider Time { get; init; } = TimeProvider.System;

    /// <summary>The seed of all random numbers except secrets. Null: by the clock.</summary>
    public int? Seed { get; init; }
}
