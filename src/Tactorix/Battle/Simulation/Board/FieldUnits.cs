using Tactorix.Battle.Simulation.Units;

namespace Tactorix.Battle.Simulation.Board;

/// <summary>
/// The units by cell, and in an order that is part of the fight: a new unit takes the place in the row that was freed
/// last, or else a new one at the end, and keeps it when it moves.
/// </summary>
internal sealed class FieldUnits(FieldSize size)
{
    private readonly IFieldUnit?[] _cells = new IFieldUnit?[size.xSize * size.ySize];
    private readonly List<IFieldUnit?> _row = [];
    private readonly Stack<int> _freed = new();
    private IFieldUnit[]? _all;

    /// <summary>The units in their order. A later change makes a new list.</summary>
    public IReadOnlyList<IFieldUnit> All => _all ??= [.. _row.OfType<IFieldUnit>()];

    public IFieldUnit? At(BattlePosition position) => position.isValid && size.Contains(position) ? _cells[Index(position)] : null;

    public void Add(BattlePosition position, IFieldUnit unit)
    {
        _cells[Index(position)] = unit;
        if (_freed.TryPop(out var place))
            _row[place] = unit;
        else
            _row.Add(unit);
        _all = null;
    }

    public void Remove(BattlePosition position)
    {
        var place = _row.IndexOf(At(position));
        _cells[Index(position)] = null;
        _row[place] = null;
        _freed.Push(place);
        _all = null;
    }

    public void Move(BattlePosition from, BattlePosition to)
    {
        _cells[Index(to)] = _cells[Index(from)];
        _cells[Index(from)] = null;
    }

    public void Swap(BattlePosition a, BattlePosition b) => (_cells[Index(a)], _cells[Index(b)]) = (_cells[Index(b)], _cells[Index(a)]);

    private int Index(BattlePosition position) => size.Contains(position)
        ? (position.x * size.ySize) + position.y
        : throw new ArgumentException($"(Fight) There is no cell {position}");
}
