/*
 * Selects and narrows the units of a skill, and in some filters its elements and cells too. Most
 * of the classes override Choose and edit the lists in place after their inner filter has run;
 * AllUnitsFilter and AffectedFilter have no inner filter and so can only start a chain.
 * IntactFilter stands outside the chain and cleans up lists that are already filled.
 */
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Skills.Validators;
using Tactorix.Battle.Simulation.Units;

namespace Tactorix.Battle.Simulation.Skills.Filters;

/// <summary>Selects every unit on the board, without running an inner filter.</summary>
public sealed class AllUnitsFilter(IFieldController fieldController) : SkillFilterBase(fieldController, null)
{
    protected override void Choose(ISkillParameters parameters)
    {
        var units = parameters.GetFieldUnits();
        units.Clear();
        // Copies the references into the skill's own list, so later filters can remove units from
        // it. Elements and cells passed by the trigger stay.
        units.AddRange(FieldController.GetAllUnits());
    }
}

/// <summary>Keeps what the trigger passed, without running an inner filter.</summary>
public sealed class AffectedFilter(IFieldController fieldController) : SkillFilterBase(fieldController, null)
{
    /// <summary>
    /// Empty because the lists already hold what the trigger passed.
    /// </summary>
    protected override void Choose(ISkillParameters parameters)
    {
    }
}

/// <summary>Inverts the selection of units.</summary>
public sealed class NotAffectedFilter(IFieldController fieldController, ISkillFilter? innerFilter)
    : SkillFilterBase(fieldController, innerFilter)
{
    protected override void Choose(ISkillParameters parameters)
    {
        var units = parameters.GetFieldUnits();
        // The copy is needed because the same list is emptied and refilled. With A, B and C on the
        // board and A selected, B and C remain; an empty selection becomes every unit.
        var affected = units.ToArray();
        units.Clear();
        foreach (var unit in FieldController.GetAllUnits())
            if (Array.IndexOf(affected, unit) < 0)
                units.Add(unit);
    }
}

/// <summary>Selects the owner's current target.</summary>
public sealed class TargetFilter(IFieldUnit thisUnit, IFieldController fieldController, ISkillFilter? innerFilter)
    : SkillFilterBase(fieldController, innerFilter)
{
    protected override void Choose(ISkillParameters parameters)
    {
        Clear(parameters);
        // Without a target the lists stay empty, and the skill does not fall back to the earlier
        // selection.
        if (thisUnit.GetTargetUnit() is { } target)
            parameters.GetFieldUnits().Add(target);
    }
}

/// <summary>Keeps the units that a validator accepts.</summary>
public sealed class UnitValidatorFilter(IUnitValidator validator, IFieldController fieldController, ISkillFilter? innerFilter)
    : SkillFilterBase(fieldController, innerFilter)
{
    protected override void Choose(ISkillParameters parameters)
    {
        var units = parameters.GetFieldUnits();
        // Runs backwards so that a removal shifts only units already checked. The rest keep their
        // order, on which ties and random picks in later filters depend.
        for (var i = units.Count - 1; i >= 0; i--)
            if (!validator.IsUnitValid(units[i]))
                units.RemoveAt(i);
        // Matters when a later filter swaps units for cells: after a side rule, GEO_FIELD:3 leaves
        // only cells, and GetTargetUnits uses the attached validator to sort out the units
        // standing on them. It is attached even if no unit is left.
        if (validator is SideUnitValidator)
            parameters.AttachUnitValidator(validator); // also checked for units found later on the selected cells
    }
}

/// <summary>Keeps the one unit that a preference ranks first.</summary>
public sealed class UnitPreferentialFilter(IUnitPreferential preferential, IFieldController fieldController, ISkillFilter? innerFilter)
    : SkillFilterBase(fieldController, innerFilter)
{
    protected override void Choose(ISkillParameters parameters)
    {
        var units = parameters.GetFieldUnits();
        // A single unit stays whatever its metric is, which is not even computed.
        if (units.Count < 2)
            return;
        var chosen = Best(units);
        units.Clear();
        if (chosen != null)
            units.Add(chosen);
    }

    // The first of equal units wins. A metric of NaN always wins.
    private IFieldUnit? Best(List<IFieldUnit> units)
    {
        // With the minimum wanted and metrics 4, 2 and 2, the 4 beats the starting value, the
        // first 2 beats the 4, and the second 2 is skipped as equal. If no metric beats the
        // starting value, the result is null and the selection ends up empty.
        var byMin = preferential.ChooseByMin();
        var best = byMin ? float.MaxValue : float.MinValue;
        IFieldUnit? chosen = null;
        foreach (var unit in units)
        {
            var metric = preferential.GetValidationMetric(unit);
            if (byMin ? metric >= best : metric <= best)
                continue;
            best = metric;
            chosen = unit;
        }
        return chosen;
    }
}

/// <summary>Keeps a number of random units, elements and cells each.</summary>
public sealed class RandomFilter(
    int randomCount, IRandomProvider randomProvider, IFieldController fieldController, ISkillFilter? innerFilter)
    : SkillFilterBase(fieldController, innerFilter)
{
    protected override void Choose(ISkillParameters parameters)
    {
        // Each list is cut on its own: RANDOM:2 on five units and three cells leaves two of each.
        // The order of these calls fixes the order of the random draws.
        Trim(parameters.GetFieldUnits());
        Trim(parameters.GetFieldElements());
        Trim(parameters.GetBattlePositions());
    }

    private void Trim<T>(List<T> list)
    {
        // Five entries cut to two take three draws, from ranges of 5, 4 and 3. A list that is
        // short enough takes none, and a count of zero or less empties it.
        while (list.Count > Math.Max(randomCount, 0))
            list.RemoveAt(randomProvider.GetRangeInt(0, list.Count, RandomDestination.BattleCore));
    }
}

/// <summary>Keeps what is within a distance of the owner.</summary>
public sealed class AdjacentFilter(int distance, IFieldUnit thisUnit, IFieldController fieldController, ISkillFilter? innerFilter)
    : SkillFilterBase(fieldController, innerFilter)
{
    protected override void Choose(ISkillParameters parameters)
    {
        var (units, elements, cells) = (parameters.GetFieldUnits(), parameters.GetFieldElements(), parameters.GetBattlePositions());
        for (var i = units.Count - 1; i >= 0; i--)
            if (IsFar(units[i].GetPosition()))
                units.RemoveAt(i);
        for (var i = elements.Count - 1; i >= 0; i--)
            if (IsFar(elements[i].GetPosition()))
                elements.RemoveAt(i);
        for (var i = cells.Count - 1; i >= 0; i--)
            if (IsFar(cells[i]))
                cells.RemoveAt(i);
    }

    /// <summary>
    /// The limit is inclusive: with 2, a distance of exactly 2 stays. The owner's position is read
    /// at each check, so the filter follows an owner that moves.
    /// </summary>
    private bool IsFar(BattlePosition position) => BattlePosition.Distance(thisUnit.GetPosition(), position) > distance;
}

/// <summary>Removes invulnerable enemies and their cells.</summary>
public sealed class IntactFilter(IFieldController fieldController, ArmySide side) : ISkillFilter
{
    public void ApplyFilter(ISkillParameters inputParameters)
    {
        var (units, cells) = (inputParameters.GetFieldUnits(), inputParameters.GetBattlePositions());
        for (var i = units.Count - 1; i >= 0; i--)
            if (IsIntact(units[i]))
                units.RemoveAt(i);
        // Cells need their own pass, because GetTargetUnits would bring a removed unit back
        // through the cell it stands on. Empty cells stay.
        for (var i = cells.Count - 1; i >= 0; i--)
            if (fieldController.GetUnitAtPosition(cells[i]) is { } unit && IsIntact(unit))
                cells.RemoveAt(i);
    }

    /// <summary>
    /// Units of the filter's own side stay selectable even when they have the status.
    /// </summary>
    private bool IsIntact(IFieldUnit unit) => unit.GetSide() != side && unit.HasStatus(StatusSkillType.Intact);
}
