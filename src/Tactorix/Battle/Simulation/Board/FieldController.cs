/*
 * Keeps a board's cells, its timeline and its visual in step as units and tokens come, move and
 * go. A unit is entered in both the unit store and the timeline, and each way of taking it off
 * clears both. Tokens live in a separate list, so they neither occupy cells nor keep a fight
 * going. The battle half of the class sets the in-battle flag, which decides here whether a placed
 * unit starts fighting at once and whether synergies may be recounted.
 */
using System.Collections.Immutable;
using Tactorix.Battle.Simulation.Skills;
using Tactorix.Battle.Simulation.Skills.Triggers;
using Tactorix.Battle.Simulation.Synergies;
using Tactorix.Battle.Simulation.Units;
using Tactorix.Battle.View;
using Tactorix.Match;

namespace Tactorix.Battle.Simulation.Board;

/// <summary>The board of a match, or of one fight that is only computed.</summary>
public sealed partial class FieldController : IFieldController
{
    private readonly IFieldDataProvider _fieldDataProvider;
    private readonly IBattleTimeline _timeline;
    private readonly ITimeProvider _timeProvider;
    private readonly FieldSize _fieldSize;
    private readonly IRandomProvider _random;
    private readonly ISynergyController _synergyController;
    private readonly FieldUnits _units;
    /// <summary>
    /// Oldest first, because new tokens are appended; the limit on tokens relies on this order.
    /// </summary>
    private readonly List<SkillToken> _activeTokens = [];

    public FieldController(
        IFieldDataProvider fieldDataProvider,
        ISynergyControllerFabric synergyControllerFabric,
        IBattleTimeline battleTimeline,
        FightVisualType fightVisualType)
    {
        _fieldDataProvider = fieldDataProvider;
        _timeline = battleTimeline;
        _timeProvider = fieldDataProvider.GetTimeProvider();
        _fieldSize = fieldDataProvider.GetSize();
        _random = fieldDataProvider.GetRandom();
        _units = new(_fieldSize);
        FightVisualType = fightVisualType;
        // Comes last because the factory receives this board, whose other fields must be set by
        // then.
        _synergyController = synergyControllerFabric.CreateSynergyController(this);
    }

    public event Action<IFieldUnit>? OnUnitDie;
    public event Action<IFieldUnit>? OnUnitAppear;
    public event Action<BattlePosition, IFieldUnit>? OnUnitMove;
    public event Action<IFieldUnit>? OnSkillActivated;

    public ITimeProvider GetTimeProvider => _timeProvider;

    public FightVisualType FightVisualType { get; }

    public SynergyPreview SynergyPreview { get; } = new();

    public SkillBudget SkillBudget { get; } = new();

    /// <summary>Null once the battle scene is destroyed; the board may still be cleared after that.</summary>
    private IBattlefieldVisual? Visual => _fieldDataProvider.GetVisual() is { } visual && !SceneObject.Gone(visual) ? visual : null;

    public FieldSize GetSize() => _fieldSize;

    public IRandomProvider GetRandom() => _random;

    /// <summary>
    /// For callers that can't go on without a scene, such as placing a unit; removal uses the
    /// nullable property instead.
    /// </summary>
    public IBattlefieldVisual GetVisual() => Visual ?? throw new InvalidOperationException("NULL _fieldDataProvider.GetVisual()!");

    public IBattleTimeline GetBattleTimeline() => _timeline;

    public ISynergyController GetSynergyController() => _synergyController;

    public ImmutableArray<IFieldUnit> GetAllUnits() => _units.All;

    /// <summary>
    /// Null for a free cell and also for an invalid position or one off the board.
    /// </summary>
    public IFieldUnit? GetUnitAtPosition(BattlePosition position) => _units.At(position);

    /// <summary>
    /// Evaluated lazily: each cell is read when the caller reaches it, so changes made during the
    /// loop are seen. With 8 columns, the unmirrored order in each row is x = 7 down to 0.
    /// </summary>
    public IEnumerable<IFieldUnit> GetUnitsByPosition(bool mirror)
    {
        for (var y = 0; y < _fieldSize.ySize; y++)
        {
            for (var i = 0; i < _fieldSize.xSize; i++)
            {
                if (_units.At(new(mirror ? i : _fieldSize.xSize - 1 - i, y)) is { } unit)
                    yield return unit;
            }
        }
    }

    public void PlaceUnit(BattlePosition position, IHandMonster unitData, ArmySide side, IUnitAnimator? animator, bool actInstantly)
    {
        // Checked before anything is created, so an occupied cell throws with the board unchanged.
        if (_units.At(position) != null)
            throw new ArgumentException($"(Fight) Failed to place unit {unitData} on cell {position}");
        var unit = new BattleUnit(position, side, unitData, this);
        var animationInfo = new ScaledAnimationInfoProvider(unitData.GetAnimationInfo(), _timeline.GetTimescaleProvider());
        GetVisual().PlaceUnit(unit, animationInfo, animator);
        unit.KeepTime(animationInfo);
        _units.Add(position, unit);
        _timeline.AddElement(unit, actInstantly);
        // Before a fight the unit only waits, since the start of the fight starts all units
        // together; one placed during a fight has missed that and is started here.
        if (!_inBattle)
            return;
        unit.StartBattle();
        OnUnitAppear?.Invoke(unit);
    }

    public IUnitAnimator? RemoveUnit(BattlePosition position, bool removeVisual)
    {
        if (_units.At(position) is not { } unit)
        {
            Log.Error($"(Fight) Failed to remove unit on cell {position}");
            return null;
        }
        // The unit leaves the cells and the timeline before it is disposed, so removals triggered
        // by the disposal already find the board without it.
        _units.Remove(position);
        _timeline.RemoveElement(unit);
        unit.Dispose();
        if (!removeVisual)
            return unit.GetAnimator();
        if (Visual is { } visual)
            visual.RemoveUnit(unit);
        else
            MyUtil.ThrowExceptionOnDevOrLogError("(Fight) RemoveUnit | filedVisual is null");
        return null;
    }

    public IFieldUnit PlaceToken(BattlePosition position, IFieldElement parentElement, StopTrigger stopTrigger)
    {
        // At the limit the oldest token makes room for the new one.
        if (_activeTokens.Count >= SkillBudget.MaxTokens)
            RemoveToken(_activeTokens[0]);
        var token = new SkillToken(this, parentElement.GetSide(), position, parentElement, stopTrigger);
        _activeTokens.Add(token);
        Visual?.PlaceToken(token);
        return token;
    }

    public void RemoveToken(BattlePosition position)
    {
        // Runs backwards so that a removal doesn't shift tokens still to be checked. The bound is
        // tested again in case disposing one token removes others: if 3 shrink to 1 at i = 2, then
        // i = 1 is skipped.
        for (var i = _activeTokens.Count - 1; i >= 0; i--)
        {
            if (i < _activeTokens.Count && _activeTokens[i].GetPosition() == position)
                RemoveToken(_activeTokens[i]);
        }
    }

    public void RemoveTokens()
    {
        while (_activeTokens.Count > 0)
            RemoveToken(_activeTokens[^1]);
    }

    public void SwapPlaces(BattlePosition place1, BattlePosition place2)
    {
        // Both units are read before the swap, which would exchange the results. Either may be
        // null, and then the swap simply moves the other unit.
        var first = _units.At(place1);
        var second = _units.At(place2);
        _units.Swap(place1, place2);
        second?.ChangePosition(place1);
        first?.ChangePosition(place2);
    }

    public bool IsReserved(BattlePosition position) => _units.IsReserved(position);

    public void ReservePosition(BattlePosition position)
    {
        if (_units.IsReserved(position))
            throw new ArgumentException($"(Fight) Cant reserve position {position}. Its already reserved!");
        _units.SetReserved(position, true);
    }

    public void ReleasePosition(BattlePosition position) => _units.SetReserved(position, false);

    public void MoveUnit(IFieldUnit unit, BattlePosition destination)
    {
        var position = unit.GetPosition();
        if (_units.At(position) == null)
        {
            Log.Warning($"(Fight) MoveUnit: no unit on position {position}");
            return;
        }
        // Throws when the destination is occupied, so the reservation is dropped only once the
        // unit holds the cell.
        _units.Move(position, destination);
        _units.SetReserved(destination, false);
        // The destination is passed along because the unit still reports its old position at this
        // point.
        OnUnitMove?.Invoke(destination, unit);
    }

    public void OnUnitDead(IFieldUnit unit)
    {
        var position = unit.GetPosition();
        // Compares the unit itself, not just whether the cell is taken, so a repeated report can't
        // remove another unit that now stands there.
        if (!ReferenceEquals(_units.At(position), unit))
        {
            Log.Warning($"(Fight) OnUnitDead: no unit at position {position}");
            return;
        }
        _units.Remove(position);
        _timeline.RemoveElement(unit);
        // Raised last, so handlers see the board and the army counts without the dead unit.
        OnUnitDie?.Invoke(unit);
    }

    public void InformSkillUsed(IFieldUnit unit) => OnSkillActivated?.Invoke(unit);

    public void UpdateSynergies()
    {
        // The start of a fight sets the flag first and therefore recounts through the synergy
        // controller directly, not through this method.
        if (!_inBattle)
            _synergyController.UpdateSynergies();
    }

    public void ClearBattlefield()
    {
        Log.Info("ClearBattlefield");
        AbandonBattle();
        // Loops over an immutable snapshot, so removing units doesn't disturb it.
        foreach (var unit in _units.All)
            Remove(unit);
        Locator.GetService<IBattleObjectEssentials>()?.GetContainerProvider().ClearMonsterContainer();
        RemoveTokens();
        _timeline.Clear();
        // A unit removed on its way never arrives to free its cell, and a leftover reservation
        // would make the next attempt to reserve it throw.
        _units.ClearReservations();
    }

    /// <summary>Removing a unit also removes those it has summoned, so later units of a list may be gone already.</summary>
    private void Remove(IFieldUnit unit)
    {
        if (ReferenceEquals(_units.At(unit.GetPosition()), unit))
            RemoveUnit(unit.GetPosition(), true);
    }

    private void RemoveToken(SkillToken token)
    {
        // Leaves the list before being disposed, so a nested removal can't pick the same token
        // again and the loop that removes all tokens makes progress.
        _activeTokens.Remove(token);
        token.Dispose();
    }
}
