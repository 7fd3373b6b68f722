using System.Globalization;
using Tactorix.Assets.Packages;
using Tactorix.Config.Texts;
using Tactorix.Ui.Framework;

namespace Tactorix.Assets.Progress;

/// <summary>Shows the download progress of the packages while it is enabled.</summary>
public abstract class LoadingAssetsProgress : SceneNodeExt
{
    private const float BytesInMegabyte = 1_000_000;

    // Keys of texts; a label without one stays as it is.
    [Data] private string _progressLabelLocalizationKey = "", _percentLabelLocalizationKey = "";

    private IAssetBundlesLoadIterator? _iterator;

    public bool IsShown { get; private set; }

    public void Show()
    {
        IsShown = true;
        Owner.SetActive(true);
        if (_iterator != null)
            Draw(_iterator.GetCurrentLoadProgress);
    }

    public void Hide()
    {
        IsShown = false;
        Owner.SetActive(false);
    }

    /// <summary>"2.5" for 2,500,000 bytes.</summary>
    internal static string Megabytes(int bytes) => MathF.Round(bytes / BytesInMegabyte, 1).ToString(CultureInfo.InvariantCulture);

    protected abstract void SetPercentLabel(string text);

    protected abstract void SetProgressLabel(string text);

    /// <param name="progress">0 to 1.</param>
    protected abstract void SetProgressbar(float progress);

    protected override void OnEnabled()
    {
        _iterator = Locator.GetService<IBundleManager>()?.BundlesLoadIterator;
        if (_iterator == null)
        {
            Log.Error("Object BundleManager not yet initialization!", this);
            return;
        }
        _iterator.LoadingProgressChanged += Draw;
        Draw(_iterator.GetCurrentLoadProgress);
    }

    protected override void OnDisabled()
    {
        if (_iterator != null)
            _iterator.LoadingProgressChanged -= Draw;
        _iterator = null;
    }

    private void Draw(IAssetBundlesLoadProgress progress)
    {
        if (progress.LoadType == AssetBundleLoadType.No)
            return;
        var (all, loaded) = (progress.StartLoadSize, progress.StartLoadSize - progress.LeftLoadSize);
        var share = all == 0 ? 1 : (float)loaded / all;
        SetProgressbar(share);
        if (_percentLabelLocalizationKey.Length > 0)
            SetPercentLabel(Localization.Localize(_percentLabelLocalizationKey).Replace("%val%", $"{(int)(share * 100)}"));
        if (_progressLabelLocalizationKey.Length > 0)
            SetProgressLabel(Localization.Localize(_progressLabelLocalizationKey)
                .Replace("%cur%", Megabytes(loaded))
                .Replace("%start%", Megabytes(all)));
    }
}
