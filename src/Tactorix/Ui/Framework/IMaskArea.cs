using System.Numerics;

namespace Tactorix.Ui.Framework;

/// <summary>A part of the screen in which touches count while others don't.</summary>
public interface IMaskArea
{
    /// <param name="point">In pixels.</param>
    bool Contains(Vector2 point);

    /// <summary>Shows the area to whoever builds screens.</summary>
    void DrawGizmo();
}
