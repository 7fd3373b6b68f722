/*
 * Scales a list of objects and moves the left edge of the reward scroll area with the screen's
 * ratio part, once on enabling and again in any frame where the ratio has changed.
 */
using System.Numerics;
using Tactorix.Ui.Framework.Layout;

namespace Tactorix.Journey.Trophies;

/// <summary>Makes use of the room that a squarer screen has.</summary>
public sealed class TrophyViewScaler : SceneNode
{
    // From the blueprint.
    private float _maxScale = 1;
    private readonly List<Transform> _objectsToScale = [];
    private RectTransform _rewardScrollRect = null!;
    private float _minLeftOffset, _maxLeftOffset;

    private float _shownRatio;

    protected override void OnEnabled() => Fit(ResizeUtils.GetScaleScreenRatioPart());

    protected override void OnFrame()
    {
        if (ResizeUtils.GetScaleScreenRatioPart() is var ratio && ratio != _shownRatio)
            Fit(ratio);
    }

    private void Fit(float ratio)
    {
        _shownRatio = ratio;
        // With a _maxScale of 1.2, a ratio of 0.5 gives a scale of 1.1. Lerp doesn't clamp, so a
        // ratio outside 0 to 1 would overshoot.
        foreach (var scaled in _objectsToScale)
            scaled.LocalScale = new Vector3(float.Lerp(1, _maxScale, ratio));
        _rewardScrollRect.OffsetMin = _rewardScrollRect.OffsetMin with { X = float.Lerp(_minLeftOffset, _maxLeftOffset, ratio) };
    }
}
