using System.Collections.Immutable;
using Tactorix.Battle.Simulation.Units;

namespace Tactorix.Battle.Simulation.Board;

/// <summary>
/// The units by cell, and in an order that affects the fight: a new unit takes the list index that was freed
/// last, or is appended, and keeps its index when it moves.
/// </summary>
internal sealed class FieldUnits(FieldSize size)
{
    private readonly IFieldUnit?[] _cells = new IFieldUnit?[size.xSize * size.ySize];
    private readonly bool[] _reserved = new bool[size.xSize * size.ySize];
    private readonly List<IFieldUnit?> _row = [];
    private readonly Stack<int> _freed = new();
    private readonly int[] _counts = new int[(int)ArmySide.Right + 1];
    private ImmutableArray<IFieldUnit> _all = [];

    /// <summary>The units in their order.</summary>
    public ImmutableArray<IFieldUnit> All => _all.IsDefault ? _all = [.. _row.OfType<IFieldUnit>()] : _all;

    public int Count(ArmySide side) => _counts[(int)side];

    public IFieldUnit? At(BattlePosition position) => position.isValid && size.Contains(position) ? _cells[Index(position)] : null;

    /// <summary>Whether a unit is on its way to the cell.</summary>
    public bool IsReserved(BattlePosition position) => position.isValid && size.Contains(position) && _reserved[Index(position)];

    public void SetReserved(BattlePosition position, bool isReserved) => _reserved[Index(position)] = isReserved;

    public void ClearReservations() => Array.Clear(_reserved);

    public void Add(BattlePosition position, IFieldUnit unit)
    {
        _cells[Index(position)] = unit;
        if (_freed.TryPop(out var place))
            _row[place] = unit;
        else
            _row.Add(unit);
        _counts[(int)unit.GetSide()]++;
        _all = default;
    }

    public void Remove(BattlePosition position)
    {
        var unit = At(position)!;
        var place = _row.IndexOf(unit);
        _cells[Index(position)] = null;
        _row[place] = null;
        _freed.Push(place);
        _counts[(int)unit.GetSide()]--;
        _all = default;
    }

    /// <summary>Reorders the units by these cells, as if they had been placed on an empty board in this order.</summary>
    public void Arrange(IEnumerable<BattlePosition> cells)
    {
        _row.Clear();
        _freed.Clear();
        _row.AddRange(cells.Select(At));
        _all = default;
    }

    public void Move(BattlePosition from, BattlePosition to)
    {
        if (At(to) != null)
            throw new ArgumentException($"(Fight) Failed to move a unit from {from} to the occupied cell {to}");
        _cells[Index(to)] = _cells[Index(from)];
        _cells[Index(from)] = null;
    }

    public void Swap(BattlePosition a, BattlePosition b) => (_cells[Index(a)], _cells[Index(b)]) = (_cells[Index(b)], _cells[Index(a)]);

    private int Index(BattlePosition position) => size.Contains(position)
        ? (position.x * size.ySize) + position.y
        : throw new ArgumentException($"(Fight) There is no cell {position}");
}
