/*
 * Does for label and sprite widgets what LoadingAssetsProgressCNVS does for canvas elements: each
 * override fills one element and does nothing when its field is null.
 */
using Tactorix.Config.Texts;

namespace Tactorix.Assets.Progress;

/// <inheritdoc/>
public sealed class LoadingAssetsProgressWDGT : LoadingAssetsProgress
{
    [Data] private LabelWidget? _percentLabel, _progressLabel;
    [Data] private SpriteWidget? _progressbar;

    protected override void SetPercentLabel(string text) => Set(_percentLabel, text);

    protected override void SetProgressLabel(string text) => Set(_progressLabel, text);

    protected override void SetProgressbar(float progress)
    {
        if (_progressbar != null)
            _progressbar.FillAmount = progress;
    }

    private static void Set(LabelWidget? label, string text)
    {
        if (label != null)
            Localization.Localize(label, text);
    }
}
