/*
 * Places an arrow below a target and keeps it bouncing until the next call of PointTo replaces the
 * movement.
 */
using System.Numerics;

namespace Tactorix.Journey.Map.Cells;

/// <summary>An arrow that bounces at a cell.</summary>
public sealed class SectorCellPointer : SceneNode
{
    // From the blueprint.
    private RectTransform _pointerRectTransform = null!;
    private float _moveDistance, _moveTime;
    private Ease _movEase;

    private Tween? _moveTween;

    public void PointTo(SectorCell cell) => PointTo(cell.Position);

    public void PointTo(Vector3 position)
    {
        var arrow = _pointerRectTransform;
        // Lowers the arrow by its height in world units: a height of 100 at scale 0.5 makes 50.
        Transform.Position = position - new Vector3(0, arrow.SizeDelta.Y * Transform.LossyScale.Y, 0);
        // The old endless tween must stop before the reset, or both would write the position.
        _moveTween?.Kill();
        arrow.AnchoredPosition = Vector2.Zero;
        _moveTween = Tween.Vector2(() => arrow.AnchoredPosition, at => arrow.AnchoredPosition = at, new(0, -_moveDistance), _moveTime)
            .SetEase(_movEase).SetLoops(-1, backAndForth: true).SetTarget(this);
    }

    public void Show() => Owner.SetActive(true);

    public void Hide() => Owner.SetActive(false);
}
