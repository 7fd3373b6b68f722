using Tactorix.Net;

namespace Tactorix.Assets.Packages;

/// <summary>
/// Offers the packages of a compiled content folder on this machine, for tools and tests that have no server. They are listed,
/// downloaded, checked and cached like those of a server.
/// </summary>
public static class LocalPackages
{
    /// <summary>Also registers the package manager if there is none.</summary>
    public static void Offer(string contentFolder)
    {
        var list = MyUtil.JsonStringToObject<PackageList>(File.ReadAllText(Path.Combine(contentFolder, "packages.json")))!;
        StaticContentHandler.instance.OnGetStaticContentInfo(MvlError.Success, new()
        {
            result = new()
            {
                assets = list.groups.ToDictionary(
                    group => group.Key, group => group.Value.ConvertAll(package => package.At(contentFolder))),
                als_config = list.als_config,
            },
        });
        if (!Locator.HasService<IBundleManager>())
            Locator.Register<IBundleManager>(() => NewManager(new AssetBundlesConstants()));
    }

    /// <summary>Whether frames bring a requested package nearer. A retry needs time, too.</summary>
    public static bool IsBusy =>
        Locator.GetService<IBundleManager>() is AssetBundlesManager { IsBusy: true } && AssetBundleRequestToServer.Pausing == 0;

    /// <summary>Runs frames without advancing time until all requests have ended or a retry has to wait.</summary>
    public static void Await()
    {
        while (IsBusy)
            Engine.Step(0);
    }

    internal static AssetBundlesManager NewManager(IAssetsBundleManagerConstants constants) => new(
        new DateTimeModule(), new AssetBundlesPrefStoreController(),
        StaticContentHandler.instance, StaticContentHandler.instance, constants);

    private sealed record PackageList
    {
        public Dictionary<string, List<Package>> groups { get; init; } = [];
        public Dictionary<string, StaticContentHandler.AssetBundlesGroupUnlockData> als_config { get; init; } = [];
    }

    private sealed record Package(string name, string hash, int size)
    {
        public StaticContentHandler.StaticContentInfo At(string folder) =>
            new() { name = name, size = size, url = new Uri(Path.GetFullPath(Path.Combine(folder, "packages", hash, name))).AbsoluteUri };
    }
}
