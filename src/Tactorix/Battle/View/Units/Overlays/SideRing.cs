using Tactorix.Battle.Simulation.Board;

namespace Tactorix.Battle.View.Units.Overlays;

/// <summary>The ring below a fighting unit, in the colour of its side.</summary>
public sealed class SideRing : SceneNode
{
    // From the blueprint.
    private SceneItem own = null!, other = null!;

    /// <param name="side">NoSide hides the ring.</param>
    public void Show(ArmySide side)
    {
        own.SetActive(side == ArmySide.Left);
        other.SetActive(side == ArmySide.Right);
    }
}
