namespace Tactorix.Assets.Packages;

/// <summary>Download addresses of a package. Both are empty for an unknown package.</summary>
/// <param name="url">Also the package's version: it changes with the content.</param>
/// <param name="backupURL">May be empty.</param>
/// <param name="size">In bytes; 0 if unknown.</param>
public sealed record AssetBundleUrlData(string url, string backupURL, int size = 0);
