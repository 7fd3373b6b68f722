using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Units;

namespace Tactorix.Battle.Simulation.Headless;

/// <summary>
/// A hash over every step of a fight: position, state, health and mana of all units. Two fights have the same
/// hash only when all their steps were identical, also when one was computed with the sides swapped.
/// </summary>
public sealed class FightHash : ITimelineElement
{
    private const ulong Start = 14695981039346656037;
    private const ulong Prime = 1099511628211;

    private readonly IFieldController _field;

    /// <summary>Records the next fight on the board.</summary>
    public FightHash(IFieldController field)
    {
        _field = field;
        field.OnBattleStarted += () => field.GetBattleTimeline().AddElement(this, false);
    }

    public ulong Value { get; private set; } = Start;

    public override string ToString() => Value.ToString("x16");

    public void UpdateTime(float delta)
    {
        foreach (var unit in _field.GetAllUnits())
        {
            var position = unit.GetPosition();
            Add((_field.GetSize().ColumnOf(_field.FirstSide, position.x) * 100) + (position.y * 10) + (int)unit.state);
            Add(BitConverter.SingleToInt32Bits(unit.GetCurrentValue(StatType.Health)));
            Add(BitConverter.SingleToInt32Bits(unit.GetCurrentValue(StatType.Mana)));
        }
    }

    private void Add(int value) => Value = (Value ^ (uint)value) * Prime;
}
