using Tactorix.Analytics;
using Tactorix.Assets.Packages;

namespace Tactorix.Assets.Loaders;

/// <summary>
/// Serves assets of one kind by short names. Each is asked for once, however many wait for it, and everybody who waits is always
/// answered.
/// </summary>
public abstract class LoaderCore<T>
    where T : SceneObject
{
    private readonly Dictionary<string, List<OnLoadedDelegate>> _waitingForLoad = [];
    private IReadOnlyList<string> _allAssets = [];

    /// <param name="isRightBundle">False when the element is only a substitute, or null.</param>
    public delegate void OnLoadedDelegate(T? element, bool isRightBundle);

    /// <summary>By the names that callers use.</summary>
    protected Dictionary<string, T> ElementsCache { get; } = [];

    /// <summary>The package's name; %name% stands for the asset's in lower case.</summary>
    protected virtual string assetName => "%name%";

    /// <summary>The object's name in the package, in the same form.</summary>
    protected virtual string innerName => "%name%";

    /// <summary>Calls back at once, or when the asset has come.</summary>
    /// <param name="name">In lower case.</param>
    /// <param name="async">Reads the package beside the running frames.</param>
    public void GetElement(string name, OnLoadedDelegate? onLoaded, bool async = false)
    {
        if (Cached(name).Live() is { } element)
            onLoaded?.Invoke(element, true);
        else
            LoadElement(name, onLoaded, async);
    }

    /// <summary>For whoever no longer waits: a late answer won't reach it.</summary>
    public void RemoveWaitingDelegate(string name, OnLoadedDelegate onLoaded) => _waitingForLoad.GetValueOrDefault(name)?.Remove(onLoaded);

    public bool ElementLoaded(string name) => Cached(name) != null;

    public List<string> GetLoadedAssetNames() => [.. ElementsCache.Keys];

    public List<string> GetLoadedAssetBundleNames() => [.. ElementsCache.Keys.Select(PackageOf)];

    /// <summary>Loads what the loader wants to have before it is asked for, one after another.</summary>
    public void LoadAllElements()
    {
        _allAssets = GetAssetsToPreload();
        LoadAtPos(0);
    }

    /// <summary>Runs the action when all of them are there, or can't be had.</summary>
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

    /// <summary>What to show in place of an asset that can't be had.</summary>
    public virtual T? GetSubstituteAsset(string animationName)
    {
        var other = ElementsCache.Values.FirstOrDefault(element => element != null && IsValid(element));
        return other != null ? other : GetDefaultAsset();
    }

    protected virtual IReadOnlyList<string> GetAssetsToPreload() => [];

    protected virtual bool IsValid(T asset) => true;

    /// <summary>Runs once on each asset that has come.</summary>
    protected virtual void PrepareElement(T element)
    {
    }

    protected string PackageOf(string name) => assetName.Replace("%name%", name.ToLowerInvariant());

    /// <summary>Destroys what was read from the asset's package. One that somebody waits for stays until the next time.</summary>
    protected void UnloadPackage(string name)
    {
        if (!_waitingForLoad.ContainsKey(name))
            Locator.GetService<IBundleManager>()?.UnloadBundle(PackageOf(name));
    }

    /// <summary>A promise of the asset itself: rejected, logged and reported when only a substitute could be had.</summary>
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
            element!.Name = name; // in their packages many have the same
            MyUtil.SuppressExceptions(() => PrepareElement(element!)); // whoever waits must be answered all the same
        }
        else
        {
            Log.Warning($"OnElementLoaded {name} element == null. Will get default element");
            element = GetSubstituteAsset(name);
        }
        _waitingForLoad.Remove(name, out var waiting);
        foreach (var callback in waiting!.ToArray()) // one of them may take another back
            MyUtil.SuppressExceptions(() => callback(element, isRightBundle)); // they belong to different features
    }

    private void LoadAtPos(int position)
    {
        if (position < _allAssets.Count)
            LoadElements([_allAssets[position]], () => LoadAtPos(position + 1));
    }

    /// <summary>An asset that was destroyed with its package counts as not there.</summary>
    private T? Cached(string name) => ElementsCache.TryGetValue(name, out var element) && element != null ? element : null;
}
