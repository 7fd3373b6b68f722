using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Units;

namespace Tactorix.Battle.Simulation.Skills.Filters;

/// <summary>Replaces the units by a square of cells around the last of them that fit into it together.</summary>
public sealed class GeoFieldFilter(int size, ArmySide side, IFieldController fieldController, ISkillFilter? innerFilter)
    : SkillFilterBase(fieldController, innerFilter)
{
    protected override void Choose(ISkillParameters parameters)
    {
        var (units, cells) = (parameters.GetFieldUnits(), parameters.GetBattlePositions());
        cells.Clear();
        if (units.Count > 0 && size > 0)
            AddSquare(cells, Fit(units));
        units.Clear();
    }

    // Leaves out units from the start of the list until the others fit.
    private Box Fit(List<IFieldUnit> units)
    {
        for (var first = 0; ; first++)
        {
            var box = Box.Around(units, first);
            if (box.MaxX - box.MinX < size && box.MaxY - box.MinY < size)
                return box;
        }
    }

    private void AddSquare(List<BattlePosition> cells, Box box)
    {
        var minY = Grow(box.MinY, box.MaxY); // rows first, because the order of random draws affects the fight
        var field = FieldController.GetSize();
        var (from, to) = (field.ColumnOf(side, box.MinX), field.ColumnOf(side, box.MaxX));
        var minX = Grow(Math.Min(from, to), Math.Max(from, to));
        for (var x = Math.Max(minX, 0); x < Math.Min(minX + size, field.xSize); x++)
            for (var y = Math.Max(minY, 0); y < Math.Min(minY + size, field.ySize); y++)
                cells.Add(new BattlePosition(field.ColumnOf(side, x), y));
    }

    /// <summary>Returns the start of an axis extended to the full size. A random part of the extension is added before it.</summary>
    private int Grow(int min, int max)
    {
        var missing = size - (max - min + 1);
        return missing == 0 ? min : min - FieldController.GetRandom().GetRangeInt(0, missing + 1, RandomDestination.BattleCore);
    }

    private readonly record struct Box(int MinX, int MaxX, int MinY, int MaxY)
    {
        public static Box Around(List<IFieldUnit> units, int first)
        {
            var box = new Box(int.MaxValue, int.MinValue, int.MaxValue, int.MinValue);
            for (var i = first; i < units.Count; i++)
            {
                var cell = units[i].GetPosition();
                box = new Box(
                    Math.Min(box.MinX, cell.x), Math.Max(box.MaxX, cell.x), Math.Min(box.MinY, cell.y), Math.Max(box.MaxY, cell.y));
            }
            return box;
        }
    }
}
