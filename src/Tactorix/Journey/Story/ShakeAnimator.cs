/*
 * Runs an endless tween between the item's position at creation and a point _deltaDistance below
 * it, from OnEnabled until OnDisabled.
 */
using System.Numerics;

namespace Tactorix.Journey.Story;

/// <summary>Moves its item down and up again for as long as it is enabled.</summary>
public sealed class ShakeAnimator : SceneNode
{
    [Data] private float _deltaDistance = 8;
    [Data] private float _time = 0.4f;
    [Data] private Ease _ease = Ease.OutCubic;

    private Vector3 _startPosition;
    private Tween? _shake;

    protected override void OnCreated() => _startPosition = Transform.LocalPosition;

    protected override void OnEnabled()
    {
        Stop();
        _shake = Tween.LocalMove(Transform, _startPosition - new Vector3(0, _deltaDistance, 0), _time)
            .SetEase(_ease)
            .SetLoops(-1, backAndForth: true);
    }

    protected override void OnDisabled() => Stop();

    private void Stop()
    {
        _shake?.Kill();
        _shake = null;
        // Puts the item back, as the tween may have been stopped halfway; the next run then starts
        // from the same height.
        Transform.LocalPosition = _startPosition;
    }
}
