using System.Numerics;
using Tactorix.Ui.Framework.CanvasButtons;
using Tactorix.Ui.Framework.Pools;

namespace Tactorix.Meta.Tutorial.Elements;

/// <summary>A rectangle by its upper left corner. Its edges belong to it.</summary>
/// <remarks>Not used yet. For lessons that leave a part of the screen free.</remarks>
public sealed class RectangleArea(float x, float y, float w, float h) : IMaskArea
{
    private float _x = x, _y = y;

    public bool Contains(Vector2 coords) => _x <= coords.X && coords.X <= _x + w && _y - h <= coords.Y && coords.Y <= _y;

    public void ShiftByVector(float dx, float dy) => (_x, _y) = (_x + dx, _y + dy);

    public override string ToString() => FormattableString.Invariant($"x:{_x}, y:{_y}, h:{h}, w:{w}");
}

/// <summary>An area of the world that follows an item.</summary>
public sealed class DynamicRectArea(Func<Bounds> boundsGetter) : IMaskArea
{
    public bool Contains(Vector2 coords) => boundsGetter().Contains(new(coords, 0));
}

/// <summary>An area of the screen that follows an item.</summary>
public sealed class ScreenBoundsCollider(Func<Bounds> bounds) : IMaskArea
{
    public bool Contains(Vector2 coords) => bounds().Contains(new(coords, 0));
}

/// <summary>For developers: draws where presses count.</summary>
[DefaultBlueprint("Blueprints_A/Elements_A/TutorMask"), PoolSize(1)]
public sealed class RaycastMaskGizmosDrawer : SceneNode
{
    public void DrawGizmos() => RaycastMask.DrawGizmos();
}
