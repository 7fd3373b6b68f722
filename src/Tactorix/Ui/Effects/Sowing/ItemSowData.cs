namespace Tactorix.Ui.Effects.Sowing;

/// <summary>One kind of item along a path. Each range is the maximum random addition to the value before it.</summary>
public sealed class ItemSowData
{
    public SceneItem? blueprint;

    /// <summary>Spreads a fixed number of items evenly over the path; the spacing is ignored.</summary>
    public bool counted;

    public float scale = 1, scaleRange;
    public float spacing = 10, spacingRange;

    /// <summary>Distance to the side of the path.</summary>
    public float offset, offsetRange;

    /// <summary>Random rotation instead of following the path.</summary>
    public bool isRandomYaw;
}
