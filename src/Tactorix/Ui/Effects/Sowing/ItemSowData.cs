namespace Tactorix.Ui.Effects.Sowing;

/// <summary>One kind of thing along a path. A range is what chance may add to the value before it.</summary>
public sealed class ItemSowData
{
    public SceneItem? blueprint;

    /// <summary>As many as the sower is told, from end to end, whatever the spacing.</summary>
    public bool counted;

    public float scale = 1, scaleRange;
    public float spacing = 10, spacingRange;

    /// <summary>To the side of the path.</summary>
    public float offset, offsetRange;

    /// <summary>Turned by chance, not along the path.</summary>
    public bool isRandomYaw;
}
