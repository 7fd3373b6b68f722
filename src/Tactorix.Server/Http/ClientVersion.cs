namespace Tactorix.Server.Http;

/// <summary>Reads the versions of clients.</summary>
internal static class ClientVersion
{
    /// <summary>"2", "2.0" and "2.0.0" are the same version. Null for anything that is none.</summary>
    public static Version? Read(string text) => Version.TryParse(text.Contains('.') ? text : text + ".0", out var version)
        ? new(version.Major, version.Minor, Math.Max(0, version.Build), Math.Max(0, version.Revision))
        : null;
}
