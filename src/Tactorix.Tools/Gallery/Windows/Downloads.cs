/*
 * Plays through a background download without loading anything. The scene itself is the loader:
 * it's registered behind a stub of the bundle manager, and the indicator and window read its state
 * and events. The steps change _progress, IsLoading and the events by hand, while clicks on the
 * window come back through LockedState and LoadRequiredAssetsAndStartBackgroundLoading. Each check
 * relies on the amounts and flags left by the steps before.
 */
using Tactorix.Assets.Packages;
using Tactorix.Assets.Progress;

namespace Tactorix.Tools.Gallery.Windows;

/// <summary>What the player sees and does during downloads. The script decides when a package arrives.</summary>
public sealed class Downloads : GalleryScene, IAssetBundlesLoadIterator
{
    /// <summary>
    /// 40 million bytes in all with 32.5 million left, so the window starts at 7.5 of 40 MB.
    /// </summary>
    private readonly AssetBundlesLoadProgress _progress = new(AssetBundleLoadType.Background, 40_000_000, 32_500_000);
    private bool _accepted;

    public event Action<IAssetBundlesLoadProgress>? LoadingProgressChanged;

    public event Action? LoadingFinished;

    public IAssetBundlesLoadProgress GetCurrentLoadProgress => _progress;

    public bool LockedState { get; set; }

    public bool IsLoading { get; private set; } = true;

    private static LoadingResourcesWindow Window => LoadingResourcesWindow.instance;

    protected override void Build()
    {
        Stage.OpenInterface();
        // Comes before the indicator is created, so that it finds this loader from the start.
        Locator.Register(Stub.Of<IBundleManager>(("BundlesLoadIterator", this)));
        var bar = Stage.Use("Blueprints/UIElements/DownloadIndicator", 0, -250).Transform.Child("LoadingProgress")!;
        Step("a tap on the bar", () => Hand.Click(bar), 0.5f);
        Check("says how much", () => Text("Paper/LoadingProgress/Size") == "7.5 of 40 MB");
        // Leaves 22.5 million, hence 17.5 of 40 MB.
        Step("another package", () => Load(10_000_000), 0.2f);
        Check("moves the bar", () => Text("Paper/LoadingProgress/Size") == "17.5 of 40 MB");
        Step("pause", () => Hand.Click(Find("Pause")), 0.2f);
        // Locked while a package is still loading reads "Pausing:". Once IsLoading is false too,
        // it's "Paused:".
        Check("waits for what has begun", () => LockedState && Text("Paper/Loading") == "Pausing:");
        // Raises no event, so the window has to notice the change by itself.
        Step("the last one ends", () => IsLoading = false, 0.2f);
        Check("stands still", () => Text("Paper/Loading") == "Paused:" && Text("Pause/Face/Label") == "Go on");
        Step("go on", () => Hand.Click(Find("Pause")), 0.2f);
        // After the pause, just LoadRequiredAssetsAndStartBackgroundLoading sets IsLoading again,
        // so this shows that the button has called it.
        Check("loads again", () => !LockedState && IsLoading);
        Step("the back key", () => Hand.Press(Key.Escape), 0.4f);
        Check("closes the window", () => !Window.Owner.ActiveSelf && bar.Owner.ActiveSelf);
        Step("open again", () => Hand.Click(bar), 0.5f);
        Check("widgets hear the player when the last canvas has gone", () => Window.isShown);
        Step("everything is there", () =>
        {
            // The state is set before the event, so that listeners already find nothing left to
            // load.
            IsLoading = false;
            _progress.LeftLoadSize = 0;
            LoadingFinished?.Invoke();
        }, 0.4f);
        Check("takes window and bar away", () => !Window.Owner.ActiveSelf && !bar.Owner.ActiveSelf);
        Step("an update before the game", () => PatchUpdateWindow.ShowWindow(() => _accepted = true), 0.5f);
        Step("its button", () => Hand.Click(PatchUpdateWindow.instance.Transform.Child("Frame/Accept")!), 0.2f);
        Check("has been told", () => _accepted);
    }

    /// <summary>
    /// Resolves at once and never calls onLoadedFailed. The packages arrive through Load instead.
    /// </summary>
    public IPromise LoadRequiredAssetsAndStartBackgroundLoading(Action? onLoadedFailed)
    {
        IsLoading = true;
        return new Deferred().Resolve();
    }

    /// <summary>
    /// What blocks the game has a fixed size here, and all other types get what is left of the
    /// background download.
    /// </summary>
    public int GetNotLoadedFileSize(AssetBundleLoadType loadType) =>
        loadType == AssetBundleLoadType.BlockGame ? 12_300_000 : _progress.LeftLoadSize;

    void IAssetBundlesLoadIterator.ReInitData(IAssetBundlesInfoServerDataProvider serverDataProvider) => throw new NotSupportedException();

    private static Transform Find(string path) => Window.Transform.Child("Frame/" + path)!;

    private static string Text(string path) => Find(path).Get<CanvasText>()!.Text;

    private void Load(int bytes)
    {
        // Subtracts first, as listeners get the same object and read the new amount from it.
        _progress.LeftLoadSize -= bytes;
        LoadingProgressChanged?.Invoke(_progress);
    }
}
