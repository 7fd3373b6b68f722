/*
 * Sizes and colours a bubble around a skill icon and decides whether it may carry the skill's
 * name. Show sets the name before it asks HasRoom, because the test needs the widened rim, and
 * takes the name away again if it fails. The static list of named callouts is shared, so a callout
 * leaves it when disabled or destroyed.
 */
using System.Numerics;
using Tactorix.Battle.Simulation.Board;

namespace Tactorix.Battle.View.Units.Overlays;

/// <summary>The bubble around a skill's icon: in the colour of the unit's side, and with the skill's name where there is room for it.</summary>
public sealed class SkillCallout : SceneNode
{
    private const int MostNames = 3, Margin = 8, RimWidth = 2;

    private static readonly List<SkillCallout> _named = [];

    // From the blueprint.
    private SpriteWidget icon = null!, plate = null!, rim = null!, tail = null!;
    private LabelWidget label = null!;
    private Color ownColor, otherColor;

    /// <param name="skillName">Empty for the icon alone.</param>
    public void Show(string skillName, ArmySide side)
    {
        // Leaves the list first, so that HasRoom does not compare the callout with itself.
        _named.Remove(this);
        plate.Color = tail.Color = side == ArmySide.Left ? ownColor : otherColor;
        SetName(skillName);
        if (skillName.Length == 0)
            return;
        if (HasRoom())
            _named.Add(this);
        else
            SetName("");
    }

    protected override void OnDisabled() => _named.Remove(this);

    protected override void OnDestroyed() => _named.Remove(this);

    private void SetName(string skillName)
    {
        label.Text = skillName;
        // With an icon 30 wide and a label 40 wide, beside is 48, the plate 78 and the rim 82; the
        // icon moves to -24 and the label to 13.
        var beside = skillName.Length > 0 ? label.Width + Margin : 0;
        plate.Width = icon.Width + beside;
        rim.Width = plate.Width + 2 * RimWidth;
        icon.Transform.LocalPosition = icon.Transform.LocalPosition with { X = -beside / 2f };
        label.Transform.LocalPosition = label.Transform.LocalPosition with { X = (icon.Width - Margin / 2f) / 2 };
    }

    private bool HasRoom()
    {
        foreach (var other in _named)
        {
            var apart = Vector3.Abs((other.Transform.Position - Transform.Position) / Transform.LossyScale);
            if (apart.X < (rim.Width + other.rim.Width) / 2f && apart.Y < icon.Height)
                return false;
        }
        return _named.Count < MostNames;
    }
}
