using System.Numerics;

namespace Tactorix.Ui.Framework.Layout;

/// <summary>Base of components that mean a box around their item. Nothing of it is drawn in the game.</summary>
public class BoxEditorDrawer : SceneNodeExt
{
    /// <summary>From the item to the box's middle.</summary>
    public Vector3 shift { get; set; }

    public Vector3 size { get; set; }
}
