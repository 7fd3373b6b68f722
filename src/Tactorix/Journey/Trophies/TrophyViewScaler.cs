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

    protected override void OnEnabled()
    {
        var ratio = ResizeUtils.GetScaleScreenRatioPart();
        foreach (var scaled in _objectsToScale)
            scaled.LocalScale = new Vector3(float.Lerp(1, _maxScale, ratio));
        _rewardScrollRect.OffsetMin = _rewardScrollRect.OffsetMin with { X = float.Lerp(_minLeftOffset, _maxLeftOffset, ratio) };
    }
}
