using System.Numerics;

namespace Tactorix.Battle.View.Gestures.Dragging;

// Decides whether a move over the collection scrolls the list or drags an element.
public abstract partial class DragBehaviourCore<TElement, TData>
{
    private SceneNode? _scroll;
    private Vector3 _targetTopPoint, _targetBotPoint;

    private protected abstract bool ScrollsHorizontally { get; }
    private protected abstract bool ScrollsVertically { get; }

    public bool IsScroll(Vector3 startPos, Vector3 delta)
    {
        if (!Settings.checkScroll || _scroll == null || !_scroll.Enabled)
            return false;
        if (Settings.useAngleAlignment)
            return IsLeftOf(delta, _targetTopPoint - startPos) == IsLeftOf(delta, _targetBotPoint - startPos);
        return ScrollsHorizontally ? IsAlong(delta.X, delta.Y) : ScrollsVertically && IsAlong(delta.Y, delta.X);
    }

    /// <summary>
    /// Computes the two corners of the selection between which a drag must point. Call it again after the selection has moved.
    /// </summary>
    public void InitDragAngles()
    {
        if (!Settings.useAngleAlignment)
            return;
        var middle = selectionCollider.Transform.Position + selectionCollider.Center;
        var half = new Vector2(selectionCollider.Size.X, selectionCollider.Size.Y) * Settings.dragAngleFactor / 2;
        var toCollection = collectionCollider.Transform.Position.X - selectionCollider.Transform.Position.X;
        _targetTopPoint = middle + new Vector3(toCollection <= 0 ? half.X : -half.X, half.Y, 0);
        _targetBotPoint = middle + new Vector3(toCollection >= 0 ? half.X : -half.X, -half.Y, 0);
    }

    private static bool IsLeftOf(Vector3 move, Vector3 corner) => move.X * corner.Y - move.Y * corner.X >= 0;

    private bool IsAlong(float along, float across) => across == 0 || MathF.Abs(along / across) > Settings.scrollFactor;
}
