using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Units;

namespace Tactorix.Battle.Simulation.Skills.Filters;

/// <summary>Selects every cell of the board, starting at the back row of the side.</summary>
public sealed class AllFieldFilter(ArmySide side, IFieldController fieldController, ISkillFilter? innerFilter)
    : SkillFilterBase(fieldController, innerFilter)
{
    protected override void Choose(ISkillParameters parameters)
    {
        Clear(parameters);
        var size = FieldController.GetSize();
        parameters.GetBattlePositions().EnsureCapacity(size.xSize * size.ySize);
        for (var x = 0; x < size.xSize; x++)
            for (var y = 0; y < size.ySize; y++)
                parameters.GetBattlePositions().Add(new BattlePosition(size.ColumnOf(side, x), y));
    }
}

/// <summary>Keeps the cells that are neither occupied nor reserved.</summary>
public sealed class EmptyFilter(IFieldController fieldController, ISkillFilter? innerFilter)
    : SkillFilterBase(fieldController, innerFilter)
{
    protected override void Choose(ISkillParameters parameters)
    {
        parameters.GetFieldUnits().Clear();
        parameters.GetFieldElements().Clear();
        var cells = parameters.GetBattlePositions();
        for (var i = cells.Count - 1; i >= 0; i--)
            if (FieldController.IsReserved(cells[i]) || FieldController.GetUnitAtPosition(cells[i]) != null)
                cells.RemoveAt(i);
    }
}

/// <summary>Selects the owner's own cell.</summary>
public sealed class ThisPlaceFilter(IFieldElement fieldElement, IFieldController fieldController, ISkillFilter? innerFilter)
    : SkillFilterBase(fieldController, innerFilter)
{
    protected override void Choose(ISkillParameters parameters)
    {
        Clear(parameters);
        parameters.GetBattlePositions().Add(fieldElement.GetPosition());
    }
}

/// <summary>Keeps one cell, the nearest to the owner or the farthest, of the selected cells and units.</summary>
public sealed class PositionDistanceFilter(
    bool nearest, IFieldElement fieldElement, IFieldController fieldController, ISkillFilter? innerFilter)
    : SkillFilterBase(fieldController, innerFilter)
{
    protected override void Choose(ISkillParameters parameters)
    {
        var candidates = FightUtils.GetPositionsFromUnits(parameters, FieldController);
        parameters.GetFieldUnits().Clear();
        parameters.GetBattlePositions().Clear();
        if (candidates.Count > 0)
            parameters.GetBattlePositions().Add(Best(candidates));
    }

    // The first of equally distant cells wins.
    private BattlePosition Best(List<BattlePosition> candidates)
    {
        var origin = fieldElement.GetPosition();
        if (!origin.isValid) // synergies have no cell and measure from their side's corner
            origin = new(FieldController.GetSize().ColumnOf(fieldElement.GetSide(), 0), 0);
        var (best, chosen) = (float.MaxValue, candidates[0]);
        foreach (var cell in candidates)
        {
            var distance = FightUtils.GetDistanceByPatternRules(origin, cell);
            if (!nearest)
                distance = -distance;
            if (distance < best)
            {
                best = distance;
                chosen = cell;
            }
        }
        return chosen;
    }
}

/// <summary>Adds the cells of the units; the units stay.</summary>
public sealed class GeoPointFilter(IFieldController fieldController, ISkillFilter? innerFilter)
    : SkillFilterBase(fieldController, innerFilter)
{
    protected override void Choose(ISkillParameters parameters)
    {
        var cells = parameters.GetBattlePositions();
        foreach (var unit in parameters.GetFieldUnits())
            if (!cells.Contains(unit.GetPosition()))
                cells.Add(unit.GetPosition());
    }
}
