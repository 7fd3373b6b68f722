/*
 * Writes loading progress to two canvas labels and a bar, leaving out any element whose field is
 * null, so a layout may omit some; both labels go through Localization in Set.
 */
using Tactorix.Config.Texts;

namespace Tactorix.Assets.Progress;

/// <inheritdoc/>
public sealed class LoadingAssetsProgressCNVS : LoadingAssetsProgress
{
    [Data] private CanvasText? _percentLabel, _progressLabel;
    [Data] private CanvasImage? _progressbar;

    protected override void SetPercentLabel(string text) => Set(_percentLabel, text);

    protected override void SetProgressLabel(string text) => Set(_progressLabel, text);

    protected override void SetProgressbar(float progress)
    {
        if (_progressbar != null)
            _progressbar.FillAmount = progress;
    }

    private static void Set(CanvasText? label, string text)
    {
        if (label != null)
            Localization.Localize(label, text);
    }
}
