using Tactorix.Battle.Simulation.Board;

namespace Tactorix.Battle.View.Units.Overlays;

/// <summary>The ring on which a fighter stands. It tells his side.</summary>
public sealed class SideRing : SceneNode
{
    // From the blueprint.
    private SceneItem own = null!, other = null!;

    /// <param name="side">Nobody's side has no ring.</param>
    public void Show(ArmySide side)
    {
        own.SetActive(side == ArmySide.Left);
        other.SetActive(side == ArmySide.Right);
    }
}
