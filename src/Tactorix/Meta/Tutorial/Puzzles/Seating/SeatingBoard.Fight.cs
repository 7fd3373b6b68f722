/*
 * Runs the fight on the board and turns its events into movements of the figures. StartFight
 * clears the seating's figures, creates a SeatingFight and subscribes through Follow before
 * starting it. OnFrame then advances the simulation and, once there is a result, leaves time for
 * the cheering before it calls _onEnd. _fighters links each unit that is followed and has not died
 * to its figure.
 */
using Tactorix.Assets.Sounds.Library;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Units;

namespace Tactorix.Meta.Tutorial.Puzzles.Seating;

// The fight is computed without pictures; the figures follow its events.
public sealed partial class SeatingBoard
{
    private const float Pace = 1.5f, StepSeconds = 0.35f, CheerSeconds = 1.2f;

    private readonly Dictionary<IFieldUnit, SeatingFigure> _fighters = [];
    private SeatingFight? _fight;
    private float _cheered;

    protected override void OnFrame()
    {
        if (_fight == null || _onEnd is not { } onEnd)
            return;
        if (_fight.IsWon is not { } isWon)
        {
            _fight.Advance(Time.Delta * Pace);
            foreach (var (unit, figure) in _fighters)
                figure.ShowHealth(unit.GetCurrentValue(StatType.Health) / unit.GetStatValue(StatType.Health));
        }
        else if ((_cheered += Time.Delta) > CheerSeconds)
        {
            // Cleared before the call, so that it runs once and a Play made inside the callback
            // isn't wiped out.
            _onEnd = null;
            onEnd(isWon);
        }
    }

    private void StartFight()
    {
        if (!IsSeating || _carried != null)
            return;
        AudioLibrary.BattleSounds.BattleStart();
        _fightButton.Owner.SetActive(false);
        _fighters.Clear();
        _cheered = 0;
        ClearFigures();
        // Seats come first and lose their plates; after them comes the hand. With 4 seats, a
        // friend on place 4 or later gets a figure that only looks on, as it never enters
        // _fighters.
        for (var place = 0; place < _plates.Count; place++)
        {
            if (place < _plan.Level.Seats.Count)
                _plates[place].SetActive(false);
            else if (_plan.Places[place] is { } onlooker)
                AddFigure(DataOf(onlooker), PointOf(place), ArmySide.Left);
        }
        _fight = new(_plan);
        // Subscribed before Start, or the units announced by OnBattleStarted could be missed.
        Follow(_fight.Field);
        _fight.Start();
    }

    private void Follow(FieldController field)
    {
        field.OnBattleStarted += () =>
        {
            foreach (var unit in field.GetAllUnits())
                Follow(unit);
        };
        field.OnUnitAppear += Follow;
        field.OnUnitMove += (cell, unit) => FigureOf(unit).Live()?.GoTo(PointOf(cell.x, cell.y), StepSeconds);
        field.OnSkillActivated += unit => FigureOf(unit).Live()?.Sparkle();
        field.OnUnitDie += unit =>
        {
            // Once removed, the unit has no figure for FigureOf, so later moves, skills and
            // strikes at it pass without one.
            if (!_fighters.Remove(unit, out var figure))
                return;
            figure.Leave();
            AudioLibrary.FightSounds.PlayFightSound("pff");
        };
        field.WillBattleFinish += () =>
        {
            foreach (var figure in _fighters.Values)
                figure.Cheer();
        };
    }

    private void Follow(IFieldUnit unit)
    {
        // A unit that comes through both OnBattleStarted and OnUnitAppear gets one figure and one
        // set of handlers.
        if (_fighters.ContainsKey(unit) || unit.GetData() is not { } data)
            return;
        var cell = unit.GetPosition();
        var figure = _fighters[unit] = AddFigure(data.MonsterData, PointOf(cell.x, cell.y), unit.GetSide());
        unit.OnAttackPrepare += target => figure.Strike(FigureOf(target));
        unit.OnDamageReceived += (_, _) => figure.Flinch();
        unit.OnAttack += (_, _) => AudioLibrary.FightSounds.PlayFightSound(data.MonsterData.IsMelee ? "hit_soft" : "hit_shot");
        unit.OnUnitTransformed += (_, monster) => figure.Show(monster);
    }

    private SeatingFigure? FigureOf(IFieldUnit unit) => _fighters.GetValueOrDefault(unit);
}
