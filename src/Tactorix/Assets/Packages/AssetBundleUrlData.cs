namespace Tactorix.Assets.Packages;

/// <summary>Where a package is downloaded from. Both addresses are empty for a package that nobody knows.</summary>
/// <param name="url">Also the package's version: it changes with the content.</param>
/// <param name="backupURL">May be empty.</param>
/// <param name="size">Bytes; 0 when it isn't known.</param>
public sealed record AssetBundleUrlData(string url, string backupURL, int size = 0);
