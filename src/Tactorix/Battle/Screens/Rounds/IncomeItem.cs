using System.Globalization;
using System.Numerics;

namespace Tactorix.Battle.Screens.Rounds;

/// <summary>A row with coins of one kind. It is hidden if there are none.</summary>
public sealed class IncomeItem : SceneNode
{
    internal static readonly Func<Vector3> Nowhere = () => Vector3.Zero;

    // From the blueprint.
    public LabelWidget titleLabel = null!;
    public LabelWidget numericLabel = null!;

    /// <summary>Initialises the row and returns a function for its current position.</summary>
    public Func<Vector3> Init(string title, int count, out bool active)
    {
        Owner.SetActive(active = count != 0);
        if (!active)
            return Nowhere;
        titleLabel.Text = title;
        numericLabel.Text = count.ToString(CultureInfo.InvariantCulture);
        return () => Transform.Position;
    }
}

/// <summary>The same for canvases, with the amount as an addition.</summary>
public sealed class IncomeItemCNVS : SceneNode
{
    // From the blueprint.
    public CanvasText numericLabel = null!;
    private CanvasText titleLabel = null!;

    /// <inheritdoc cref="IncomeItem.Init"/>
    public Func<Vector3> Init(string title, int count, out bool active)
    {
        Owner.SetActive(active = count != 0);
        if (!active)
            return IncomeItem.Nowhere;
        titleLabel.Text = title;
        numericLabel.Text = "+" + count.ToString(CultureInfo.InvariantCulture);
        return () => Transform.Position;
    }
}
