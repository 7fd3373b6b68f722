using Tactorix.Battle.Simulation.Units;
using Tactorix.Battle.View;
using Tactorix.Battle.View.Settings;
using Tactorix.Match;

namespace Tactorix.Battle.Simulation.Board;

public sealed partial class FieldController
{
    private Deferred<IBattleResult>? _fightPromise;
    private ITimer? _phaseTimer;
    private bool _inBattle;
    private float _leftBoost;
    private float _rightBoost;

    public event Action? WillBattleFinish;
    public event Action? PreBattleFinished;
    public event Action? OnWillBattleStart;
    public event Action? OnBattleStarted;

    public ArmySide FirstSide { get; private set; } = ArmySide.Left;

    public bool InBattle() => _inBattle;

    public IPromise<IBattleResult> StartBattle(IFightDataProvider fightDataProvider)
    {
        if (fightDataProvider == null)
            throw new ArgumentNullException(nameof(fightDataProvider), "NULL fightDataProvider!");
        var visual = GetVisual();
        OnWillBattleStart?.Invoke();
        var fight = _fightPromise = new Deferred<IBattleResult>();
        _phaseTimer = fightDataProvider.GetBattleTimer();
        var appearances = SetUpArmies(fightDataProvider);
        visual.UpdateOpponentWarlordVisual(true).Done(visual.AnimatePlayerWarlordBattleStart);
        SkillBudget.Reset();
        _inBattle = true;
        Deferred.All([.. appearances]).Always(() =>
        {
            if (_fightPromise == fight) // false when the board was cleared in the meantime
                BeginFight();
        });
        return fight;
    }

    public bool ShouldEnd() => _phaseTimer!.IsFinished() || _units.Count(ArmySide.Left) == 0 || _units.Count(ArmySide.Right) == 0;

    public float GetBoostByMight(ArmySide side) => side switch
    {
        ArmySide.Left => _leftBoost,
        ArmySide.Right => _rightBoost,
        _ => 0,
    };

    /// <summary>Raises the start events before starting the timeline, because a computed fight runs completely inside that call.</summary>
    private void BeginFight()
    {
        _synergyController.UpdateSynergies();
        CompareMights();
        _synergyController.StartBattle();
        foreach (var unit in _units.All)
            unit.StartBattle();
        OnBattleStarted?.Invoke();
        _timeline.Start(this, _timeProvider, EndFight);
    }

    /// <summary>Makes the board hold exactly the two armies. Returns the appear animations of the right one.</summary>
    private List<IPromise> SetUpArmies(IFightDataProvider fight)
    {
        RemoveTokens();
        var left = fight.GetUnitsBySide(ArmySide.Left);
        var right = fight.GetUnitsBySide(ArmySide.Right);
        foreach (var unit in _units.All)
        {
            if (!left.ContainsKey(unit.GetPosition()) && !right.ContainsKey(unit.GetPosition()))
                Remove(unit);
        }
        var lead = ArmyIds.Of(left.Values).CompareTo(ArmyIds.Of(right.Values));
        FirstSide = lead == 0 ? fight.FirstSeat : lead > 0 ? ArmySide.Left : ArmySide.Right;
        var appearances = new List<IPromise>();
        var cells = new List<BattlePosition>();
        foreach (var side in (ReadOnlySpan<ArmySide>)[FirstSide, FightUtils.OtherSide(FirstSide)])
        {
            // Front to back. The order in which a player placed the monsters is known only on that player's device.
            foreach (var (cell, monster) in (side == ArmySide.Left ? left : right).OrderBy(unit =>
                (-_fieldSize.ColumnOf(side, unit.Key.x), unit.Key.y)))
            {
                cells.Add(cell);
                if (PlaceUnlessThere(cell, monster, side) is { } animator && side == ArmySide.Right)
                    appearances.Add(animator.AnimateAppear(side, EngineRandom.Float(0, TimeDebugController.instance.unitAppearDelayUpper)));
            }
        }
        ArrangeUnits(cells);
        return appearances;
    }

    /// <summary>The unit order affects the fight, and must equal that of the fresh board on which the result is computed.</summary>
    private void ArrangeUnits(List<BattlePosition> cells)
    {
        _units.Arrange(cells);
        foreach (var unit in _units.All)
        {
            _timeline.RemoveElement(unit);
            _timeline.AddElement(unit, true);
        }
    }

    /// <summary>
    /// Returns null when the monster is already on its cell. Its unit is reset all the same; otherwise the order of skills within a step
    /// would depend on how the player arranged the board. The animator of a replaced unit is reused.
    /// </summary>
    private IUnitAnimator? PlaceUnlessThere(BattlePosition cell, IHandMonster monster, ArmySide side)
    {
        var unit = _units.At(cell);
        if (unit is BattleUnit known && ReferenceEquals(known.GetData(), monster))
        {
            known.BeginAnew();
            return null;
        }
        PlaceUnit(cell, monster, side, unit == null ? null : RemoveUnit(cell, false), true);
        return _units.At(cell)!.GetAnimator();
    }

    private void CompareMights()
    {
        var left = GetMight(ArmySide.Left);
        var right = GetMight(ArmySide.Right);
        var handler = _fieldDataProvider.GetBoostHandler();
        _leftBoost = handler != null && left > right ? handler.GetBoost(left, right) : 0;
        _rightBoost = handler != null && right > left ? handler.GetBoost(right, left) : 0;
    }

    private int GetMight(ArmySide side) => _units.All.Where(unit => unit.GetSide() == side).Sum(unit => unit.GetData()!.GetBattleMight());

    private void EndFight()
    {
        WillBattleFinish?.Invoke();
        foreach (var unit in _units.All)
            (unit as BattleUnit)?.ReturnToFirstForm();
        _inBattle = false;
        _synergyController.StopBattle();
        _timeline.Clear(); // drops pending hits, which would otherwise land in the next fight
        var hasLeft = _units.Count(ArmySide.Left) > 0;
        var hasRight = _units.Count(ArmySide.Right) > 0;
        var winner = hasLeft == hasRight ? ArmySide.NoSide : hasLeft ? ArmySide.Left : ArmySide.Right;
        var result = new BattleResult(winner, [.. _units.All]);
        foreach (var unit in result.RemainingMobs)
        {
            if (unit.GetAnimator() is { } animator && !FightUtils.IsNull(animator))
                animator.AnimateResetPosition();
        }
        if (Visual is { } visual)
        {
            visual.SetLockedByAnimation(true);
            visual.GetHandController()?.SetLockedByAnimation(true);
        }
        else
            MyUtil.ThrowExceptionOnDevOrLogError("[Fight] BattleEnded, GetVisual() == null");
        PreBattleFinished?.Invoke();
        var fight = _fightPromise;
        _fightPromise = null;
        fight?.Resolve(result);
    }

    /// <summary>Ends a running fight without a result.</summary>
    private void AbandonBattle()
    {
        if (!_inBattle)
            return;
        _inBattle = false;
        _synergyController.StopBattle();
        var fight = _fightPromise;
        _fightPromise = null;
        fight?.Reject();
    }
}
