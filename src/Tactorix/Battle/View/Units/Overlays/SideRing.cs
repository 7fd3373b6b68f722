using System.Numerics;
using Tactorix.Battle.Simulation.Board;

namespace Tactorix.Battle.View.Units.Overlays;

/// <summary>The ring on which a fighter stands. It tells his side, and its arrow whom he attacks.</summary>
public sealed class SideRing : SceneNode
{
    // From the blueprint.
    private SceneItem own = null!, other = null!, aim = null!;
    private SpriteWidget arrow = null!;
    private Color ownColor, otherColor;

    /// <param name="side">Nobody's side has no ring.</param>
    public void Show(ArmySide side)
    {
        own.SetActive(side == ArmySide.Left);
        other.SetActive(side == ArmySide.Right);
        arrow.Color = side == ArmySide.Left ? ownColor : otherColor;
        StopAiming();
    }

    public void Aim(Vector3 direction)
    {
        aim.SetActive(true);
        aim.Transform.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.Atan2(direction.Y, direction.X));
    }

    public void StopAiming() => aim.SetActive(false);
}
