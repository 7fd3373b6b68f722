using Tactorix.Analytics;
using Tactorix.Assets.Packages;

namespace Tactorix.Assets.Loaders;

/// <summary>
/// Loads assets of one kind by short names. Simultaneous requests for an asset share one load, and every callback runs, even if it fails.
/// </summary>
public abstract class LoaderCore<T>
    where T : SceneObject
{
    private readonly Dictionary<string, List<OnLoadedDelegate>> _waitingForLoad = [];
    private IReadOnlyList<string> _allAssets = [];

    /// <param name="isRightBundle">False when the element is only a substitute, or null.</param>
    public delegate void OnLoadedDelegate(T? element, bool isRightBundle);

    /// <summary>Loaded assets by the names that callers use.</summary>
    protected Dictionary<string, T> ElementsCache { get; } = [];

    /// <summary>The package's name. %name% is replaced by the asset's name in lower case.</summary>
    protected virtual string assetName => "%name%";

    /// <summary>The object's name in the package, with the same placeholder.</summary>
    protected virtual string innerName => "%name%";

    /// <summary>Runs the callback immediately if the asset is loaded, otherwise when loading ends.</summary>
    /// <param name="name">In lower case.</param>
    /// <param name="async">Reads the package without blocking the frames.</param>
    public void GetElement(string name, OnLoadedDelegate? onLoaded, bool async = false)
    {
        if (Cached(name).Live() is { } element)
            onLoaded?.Invoke(element, true);
        else
            LoadElement(name, onLoaded, async);
    }

    /// <summary>Cancels a callback that is still waiting.</summary>
    public void RemoveWaitingDelegate(string name, OnLoadedDelegate onLoaded) => _waitingForLoad.GetValueOrDefault(name)?.Remove(onLoaded);

    public bool ElementLoaded(string name) => Cached(name) != null;

    public List<string> GetLoadedAssetNames() => [.. ElementsCache.Keys];

    public List<string> GetLoadedAssetBundleNames() => [.. ElementsCache.Keys.Select(PackageOf)];

    /// <summary>Preloads the loader's default assets, one after another.</summary>
    public void LoadAllElements()
    {
        _allAssets = GetAssetsToPreload();
        LoadAtPos(0);
    }

    /// <summary>Runs the action when all assets are loaded or have failed.</summary>
    public void LoadElements(List<string> animationNames, Action? OnComplete)
    {
        MyUtil.RemoveEquals(animationNames);
        var missing = animationNames.FindAll(name => !ElementLoaded(name));
        if (missing.Count == 0)
        {
            OnComplete?.Invoke();
            return;
        }
        var arrived = 0;
        foreach (var name in missing)
        {
            LoadElement(name, (_, _) =>
            {
                if (++arrived == missing.Count)
                    OnComplete?.Invoke();
            }, async: false);
        }
    }

    public virtual void UnloadAllElements(ICollection<string>? exceptAssets = null)
    {
    }

    protected virtual T? GetDefaultAsset() => null;

    /// <summary>Returns a substitute for an asset that cannot be loaded.</summary>
    public virtual T? GetSubstituteAsset(string animationName)
    {
        var other = ElementsCache.Values.FirstOrDefault(element => element != null && IsValid(element));
        return other != null ? other : GetDefaultAsset();
    }

    protected virtual IReadOnlyList<string> GetAssetsToPreload() => [];

    protected virtual bool IsValid(T asset) => true;

    /// <summary>Runs once for each loaded asset.</summary>
    protected virtual void PrepareElement(T element)
    {
    }

    protected string PackageOf(string name) => assetName.Replace("%name%", name.ToLowerInvariant());

    /// <summary>Unloads the asset's package. Does nothing while a request for it is waiting.</summary>
    protected void UnloadPackage(string name)
    {
        if (!_waitingForLoad.ContainsKey(name))
            Locator.GetService<IBundleManager>()?.UnloadBundle(PackageOf(name));
    }

    /// <summary>
    /// Returns a promise for the asset itself. If only a substitute is available, it rejects, and the failure is logged and reported.
    /// </summary>
    protected IPromise<T> Promise(string name, bool async, string report)
    {
        var answer = new Deferred<T>();
        GetElement(name, (element, isRightBundle) =>
        {
            if (isRightBundle)
            {
                answer.Resolve(element!);
                return;
            }
            var message = $"Cannot load asset bundle {name}";
            Log.Error(message);
            Locator.GetService<IErrorReports>()?.SendReportLogs(report, report, message, sendToBugsnag: true, checkTime: true);
            answer.Reject();
        }, async);
        return answer;
    }

    private void LoadElement(string name, OnLoadedDelegate? onLoaded, bool async)
    {
        if (name != name.ToLowerInvariant())
            Log.Warning($"LoadElement {name}. name must be in LOWER CASE!");
        if (_waitingForLoad.TryGetValue(name, out var waiting))
        {
            if (onLoaded != null)
                waiting.Add(onLoaded);
            return;
        }
        _waitingForLoad[name] = onLoaded == null ? [] : [onLoaded];
        if (Locator.GetService<IBundleManager>() is not { } packages)
        {
            OnElementLoaded(name, null);
            return;
        }
        var objectName = innerName.Replace("%name%", name);
        (async ? packages.LoadObjectAsync<T>(PackageOf(name), objectName) : packages.LoadObject<T>(PackageOf(name), objectName))
            .Done(element => OnElementLoaded(name, element))
            .Fail(() => OnElementLoaded(name, null));
    }

    private void OnElementLoaded(string name, T? element)
    {
        var isRightBundle = element != null;
        if (isRightBundle)
        {
            ElementsCache[name] = element!;
            element!.Name = name; // many have the same name in their packages
            MyUtil.SuppressExceptions(() => PrepareElement(element!)); // the callbacks must run in any case
        }
        else
        {
            Log.Warning($"OnElementLoaded {name} element == null. Will get default element");
            element = GetSubstituteAsset(name);
        }
        _waitingForLoad.Remove(name, out var waiting);
        foreach (var callback in waiting!.ToArray()) // a callback may cancel another one
            MyUtil.SuppressExceptions(() => callback(element, isRightBundle)); // one failing feature must not affect the others
    }

    private void LoadAtPos(int position)
    {
        if (position < _allAssets.Count)
            LoadElements([_allAssets[position]], () => LoadAtPos(position + 1));
    }

    /// <summary>Returns null for an asset that was destroyed with its package.</summary>
    private T? Cached(string name) => ElementsCache.TryGetValue(name, out var element) && element != null ? element : null;
}
