/*
 * Opens a window, then has InitWindow show the size of the BlockGame bundles not yet loaded and
 * attach the callback, which is all that the accept button runs.
 */
using Tactorix.Assets.Packages;
using Tactorix.Config.Texts;
using Tactorix.Ui.Framework.CanvasButtons;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Assets.Progress;

/// <summary>Shows how much the game has to download before it can continue.</summary>
public sealed class PatchUpdateWindow : WindowScriptCore<PatchUpdateWindow>
{
    [Data] private CNVSButtonListener _acceptButton = null!;
    [Data] private CanvasText _sizeLabel = null!;

    public override WindowType UIType => WindowType.CNVS;

    public static void ShowWindow(Action? onAccept)
    {
        WindowManager.ShowWindow(NAME, hide_other_windows: false, showFade: false);
        instance.InitWindow(onAccept);
    }

    public void InitWindow(Action? onAccept)
    {
        // Without a bundle manager the whole chain yields null and the size becomes 0, so the
        // label is still filled.
        var size = Locator.GetService<IBundleManager>()?.BundlesLoadIterator.GetNotLoadedFileSize(AssetBundleLoadType.BlockGame) ?? 0;
        Localization.Localize(
            _sizeLabel, Localization.Localize("#patch_update_size").Replace("%val%", LoadingAssetsProgress.Megabytes(size)));
        _acceptButton.onClick = onAccept;
    }
}
