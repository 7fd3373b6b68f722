/*
 * Presents the levels of a synergy, one row for each. Views call Show, which fits the rows to the
 * number of levels and initialises them, and afterwards read Bounds to work out their own size.
 * Bounds follows the description's text, so it is meaningful only after Init.
 */
using System.Numerics;
using Tactorix.Battle.Data.Synergies;
using Tactorix.Battle.Simulation.Skills.Descriptions;
using Tactorix.Config.Texts;

namespace Tactorix.Ui.Tooltips.Widgets.Views;

/// <summary>One level of a synergy: how many members it takes and what it does.</summary>
public sealed class SynergyEntryElement : SceneNode
{
    // From the blueprint.
    private LabelWidget requiredCount = null!, skillDescription = null!;
    private Panel mainWidget = null!; // a panel, since only its alpha reaches the widgets below
    private float inactiveAlpha = 0.35f;
    private Vector3 oneLineDescriptionPosition, twoOrMoreLinesDescriptionPosition;

    private readonly SkillDescriptionCreator _descriptionCreator = new(new ConfigLocalizationService());

    public Vector2 Bounds => BoundsOf(skillDescription);

    /// <param name="level">From 1.</param>
    public void Init(SynergyExportData synergyData, int requiredUnits, int level, bool active)
    {
        requiredCount.Text = HintContents.Text(requiredUnits);
        skillDescription.Text = _descriptionCreator.Localize(synergyData, level);
        mainWidget.Alpha = active ? 1 : inactiveAlpha;
        // The line count depends on the text, so this has to follow the assignment of
        // skillDescription.Text.
        skillDescription.Transform.LocalPosition = skillDescription.LineCount > 1
            ? twoOrMoreLinesDescriptionPosition
            : oneLineDescriptionPosition;
    }

    /// <summary>
    /// Adds 20 to the width and keeps a least height of 30: a description 18 high counts as 30, one
    /// of 44 stays 44.
    /// </summary>
    internal static Vector2 BoundsOf(LabelWidget description) => new(description.Width + 20, Math.Max(30, description.Height));

    /// <summary>
    /// Levels count from 1 while the list counts from 0, so the entry at index 0 is asked for and
    /// described as level 1.
    /// </summary>
    internal static void Show(List<SynergyEntryElement> rows, SynergyExportData data, Predicate<int> isActive)
    {
        var levels = data.synergy.GetSynergyLevels();
        rows.Fill(levels.Count, (row, i) => row.Init(data, levels[i].minRequiredUnits, i + 1, isActive(i + 1)));
    }
}
