/*
 * Turns the events of a board and its units into lines stamped with battle time. Create it before
 * the battle starts, because the starting units are followed from OnBattleStarted; units that
 * appear later are followed as they come. A death is held back in _dying until the matching damage
 * line is out, and Write releases it before any other line. Tell writes directly and leaves a held
 * death alone.
 */
using System.Globalization;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Units;

namespace Tactorix.Battle.Simulation.Headless;

/// <summary>Writes the events of a fight as text, one line each.</summary>
public sealed class FightLog
{
    private readonly IFieldController _field;
    private readonly Action<string> _write;
    private readonly Dictionary<IFieldElement, string> _names = [];
    private IFieldUnit? _dying; // the death event comes before the damage event, but is written after it

    /// <summary>Records the next fight on the board.</summary>
    public FightLog(IFieldController field, Action<string> write)
    {
        _field = field;
        _write = write;
        field.OnBattleStarted += () =>
        {
            foreach (var unit in field.GetAllUnits())
                Follow(unit);
        };
        field.OnUnitAppear += unit =>
        {
            Follow(unit);
            Write($"{Name(unit)} appears on {unit.GetPosition()}");
        };
        // GetPosition is read as the old cell, so the event has to come before the unit's position
        // changes.
        field.OnUnitMove += (cell, unit) => Write($"{Name(unit)} goes from {unit.GetPosition()} to {cell}");
        field.OnUnitDie += unit =>
        {
            // There is room for one held death, so an earlier one is written before it is
            // replaced.
            TellDeath();
            _dying = unit;
        };
        // Writes a death that no later event has released, before the fight is over.
        field.WillBattleFinish += TellDeath;
        field.OnSkillActivated += unit => Write($"{Name(unit)} uses its skill");
    }

    /// <summary>The name of a unit in the log: side, monster and, for further units of the same kind, a number.</summary>
    public string Name(IFieldElement? element)
    {
        if (element == null)
            return "something";
        if (_names.TryGetValue(element, out var known))
            return known;
        var name = element is IFieldUnit unit && unit.GetData() is { } data
            ? $"{element.GetSide()} {data.MonsterData.image}"
            : $"{element.GetSide()} side";
        // With "Left wolf" and "Left wolf #2" taken, the count is 2 and the next one becomes "Left
        // wolf #3". The " #" keeps a longer name such as "Left wolfhound" out of the count.
        var number = _names.Values.Count(other => other == name || other.StartsWith(name + " #", StringComparison.Ordinal)) + 1;
        // Stored on first use, so a unit keeps this name even after it turns into another monster.
        return _names[element] = number == 1 ? name : $"{name} #{number}";
    }

    private void Follow(IFieldUnit unit)
    {
        // Called only to store the name, so that numbers follow the order in which units are
        // followed and not the order of their first events.
        Name(unit);
        unit.OnAttack += (target, blow) =>
        {
            var lateness = target.state == UnitState.Death ? ", too late" : "";
            Write($"{Name(unit)} {(blow.hitResult == HitResult.CriticalHit ? "hits hard at" : "hits")} {Name(target)}{lateness}");
        };
        unit.OnDamageReceived += (source, damage) =>
        {
            // The death of another unit came earlier and goes first. This unit's own death waits
            // for the damage line below.
            if (_dying != unit)
                TellDeath();
            // Tell and not Write, which would put the unit's death before the damage that caused
            // it.
            Tell($"{Name(unit)} takes {Round(damage.value)} {damage.type} damage from {Name(source)}, {Health(unit)}");
            TellDeath();
        };
        unit.OnStatusAdded += status => Write($"{Name(unit)} gets {status}");
        unit.OnStatusRemoved += status => Write($"{Name(unit)} is free of {status}");
        unit.OnShieldChanged += shield =>
        {
            if (shield == null)
                Write($"{Name(unit)} has no shield any more");
            else if (shield.currentValue > 0) // a broken one has been written already
                Write($"{Name(unit)} has a shield of {Round(shield.currentValue)}");
        };
        unit.GetStat(StatType.Health).GetEventListener().AddListener(new Healing(this, unit));
        unit.OnUnitTransformed += (_, monster) => Write($"{Name(unit)} turns into {monster.image}");
    }

    private void TellDeath()
    {
        if (_dying is { } unit)
            Tell($"{Name(unit)} dies");
        _dying = null;
    }

    private void Write(string text)
    {
        TellDeath();
        Tell(text);
    }

    /// <summary>
    /// The time is padded to six characters, so 7.5 is written as "  7.50" and the texts line up.
    /// The invariant culture keeps the decimal point the same on each machine.
    /// </summary>
    private void Tell(string text) =>
        _write(string.Create(CultureInfo.InvariantCulture, $"{_field.GetBattleTimeline().battleTime,6:0.00}  {text}"));

    /// <summary>
    /// Halves go to the even number: 2.5 becomes 2 and 3.5 becomes 4. A unit with 0.4 health is
    /// shown with 0 left.
    /// </summary>
    private static string Round(float value) => MathF.Round(value).ToString(CultureInfo.InvariantCulture);

    private static string Health(IFieldUnit unit) =>
        $"{Round(unit.GetCurrentValue(StatType.Health))} of {Round(unit.GetStatValue(StatType.Health))} left";

    /// <summary>Writes gains of health, for which units have no event.</summary>
    private sealed class Healing(FightLog log, IFieldUnit unit) : IStatChangeListener
    {
        private float _health = unit.GetCurrentValue(StatType.Health);

        public void OnStatChanged(IUnitStat stat)
        {
            // Damage gives a negative gain, which only lowers the remembered health. Gains below 1
            // are not written and not added up: two gains of 0.6 leave no line.
            var gain = stat.GetCurrentValue() - _health;
            _health += gain;
            if (gain >= 1)
                log.Write($"{log.Name(unit)} gains {Round(gain)} health, {Health(unit)}");
        }
    }
}
