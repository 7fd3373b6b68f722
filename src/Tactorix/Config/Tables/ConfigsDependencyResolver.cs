namespace Tactorix.Config.Tables;

/// <summary>Tables whose names follow rules of their own.</summary>
public static class ConfigsDependencyResolver
{
    /// <summary>The server splits these tables into several: one is wanted when its name contains one of these.</summary>
    public static readonly IReadOnlyList<string> ConfigsWithNotSameNames = ["Monsters"];

    /// <summary>Tables whose revision is kept beside the hash.</summary>
    public static readonly IReadOnlySet<string> RequestRevision = new HashSet<string> { "News" };

    /// <summary>Marks tables that are never downloaded.</summary>
    public static string LocalNamePart => "_Local_";
}
