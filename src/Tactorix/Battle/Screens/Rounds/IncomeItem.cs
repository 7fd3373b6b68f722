using System.Globalization;
using System.Numerics;

namespace Tactorix.Battle.Screens.Rounds;

/// <summary>Coins of one kind. A row without any hides.</summary>
public sealed class IncomeItem : SceneNode
{
    internal static readonly Func<Vector3> Nowhere = () => Vector3.Zero;

    // From the blueprint.
    public LabelWidget titleLabel = null!;
    public LabelWidget numericLabel = null!;

    /// <summary>Answers where the row is whenever it is asked.</summary>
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

/// <summary>The same in a canvas, as something that is added.</summary>
public sealed class IncomeItemCNVS : SceneNode
{
    // From the blueprint.
    public CanvasText titleLabel = null!;
    public CanvasText numericLabel = null!;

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
