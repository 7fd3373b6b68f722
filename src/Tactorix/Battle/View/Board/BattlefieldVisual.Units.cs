/*
 * Creates and removes the pictures of units and matches the field to a participant's army.
 * UpdateUnits first removes units whose cell is not in the army and then places what is missing or
 * different. UpdateBoard calls it for the local player after changes, TryPlaceUnitsOnField when
 * units are to appear. Monsters in _lockedMonsters are left alone by both steps until their lock
 * is released, and _lockedByAnimation stops UpdateBoard as a whole.
 */
using System.Globalization;
using System.Numerics;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Skills;
using Tactorix.Battle.Simulation.Units;
using Tactorix.Battle.View.Units;
using Tactorix.Match;
using Tactorix.Ui.Framework.Pools;

namespace Tactorix.Battle.View.Board;

// Keeps the board in sync with the armies, except for units locked by animations.
public sealed partial class BattlefieldVisual
{
    private const float TokenHeight = 20;

    private readonly HashSet<string> _lockedMonsters = [];
    private IBattleContainerProvider? _containersProvider;
    private int _monsterIndex = 1;

    private IBattleContainerProvider Containers =>
        _containersProvider ??= Locator.Require<IBattleObjectEssentials>().GetContainerProvider();

    public void PlaceUnit(IFieldUnit unit, IAnimationInfoProvider animationInfo, IUnitAnimator? animator)
    {
        var picture = animator ?? BlueprintCreator.CreateFightMonster(
            Containers.BattleMonstersContainer, (_monsterIndex++).ToString(CultureInfo.InvariantCulture), Vector3.One);
        if (picture is BattleUnitAnimator view)
        {
            // A picture passed in may come from another parent, such as a hand cell. Its scale and
            // position are therefore set anew after the change of parent, and before Init connects
            // it to the unit.
            view.Transform.SetParent(Containers.BattleMonstersContainer, keepWorld: false);
            view.Transform.LocalScale = Vector3.One;
            view.SetPosition(GetCellPosition(unit.GetPosition()));
        }
        picture.Init(unit, animationInfo, _fieldController.GetTimeProvider, this, _modeDataProvider, 0);
        (unit as BattleUnit)?.AttachAnimator(picture);
    }

    public void PlaceToken(IFieldUnit tokenUnit)
    {
        var picture = new SceneItem("SKILL_TOKEN", Containers.BattleMonstersContainer.Owner).Add<SkillTokenAnimator>();
        // Tokens are placed 20 units above the position that a normal unit would have in the cell.
        picture.Transform.Position = GetCellPosition(tokenUnit.GetPosition()) + new Vector3(0, TokenHeight, 0);
        picture.Init(tokenUnit, null!, _fieldController.GetTimeProvider, this, _modeDataProvider, 0);
        (tokenUnit as SkillToken)?.AttachAnimator(picture);
    }

    public void RemoveUnit(IFieldUnit unit) => unit.GetAnimator()?.Dispose();

    public LockMonsterToken LockMonsterAnimation(string monsterUid)
    {
        // The set holds an id once, however often it is locked. The first release ends the lock
        // and updates the board to catch up on skipped changes, and later releases of the same id
        // do nothing.
        _lockedMonsters.Add(monsterUid);
        return new(() =>
        {
            if (_lockedMonsters.Remove(monsterUid))
                UpdateBoard();
        });
    }

    /// <summary>Called when the player's army has changed or may be shown again. An animation may outlast the board.</summary>
    private void UpdateBoard()
    {
        if (_isDestroyed || _fieldController.InBattle() || _lockedByAnimation)
            return;
        // Synergies and the info window are touched only if a unit has changed, while the effects
        // and OnReinit follow in either case, because the shop or phase may have changed instead.
        if (UpdateUnits(ArmySide.Left, _participantController))
        {
            _fieldController.UpdateSynergies();
            _battleFieldBehaviour?.DisableGlowAndHideMonsterInfo();
        }
        UpdateEffects();
        OnReinit?.Invoke();
    }

    private void TryPlaceUnitsOnField(IParticipantController participantController)
    {
        // The lock is lifted in every phase, even if the check below then leaves the units alone.
        _battleFieldBehaviour?.SetLocked(false);
        if (Phase is not { PhaseType: PhaseType.Prepare or PhaseType.BattleEndGap or PhaseType.Empty })
            return;
        UpdateUnits(ArmySide.Left, participantController);
        // The army's keys serve directly as board cells, since the left side is not mirrored.
        // Every unit of the army plays its appearance, including those that were already in place.
        foreach (var cell in participantController.GetParticipant().GetArmy().Keys)
            _fieldController.GetUnitAtPosition(cell)?.GetAnimator()?.AnimateAppear(ArmySide.Left, 0);
        _fieldController.UpdateSynergies();
        UpdateEffects();
    }

    /// <summary>Updates a half of the board to the participant's army. Returns whether something has changed.</summary>
    private bool UpdateUnits(ArmySide side, IParticipantController? participantController)
    {
        if (participantController == null)
            return false;
        var army = participantController.GetParticipant().GetArmy();
        // Removal comes first. If a monster's cell in the army changes from (1, 2) to a free (3,
        // 2), its old unit is removed here and the loop then places it at (3, 2).
        var changed = RemoveStrangers(side, army);
        foreach (var (position, monster) in army)
        {
            if (!_lockedMonsters.Contains(monster.MonsterUid))
                changed |= Show(monster, GetPosition(position, side), side);
        }
        return changed;
    }

    private bool Show(IHandMonster monster, BattlePosition cell, ArmySide side)
    {
        var unit = _fieldController.GetUnitAtPosition(cell);
        // Nothing is done if the same monster object is already there, or if the occupant is
        // locked by an animation. A unit without data passes this check and is replaced.
        if (unit?.GetData() is { } there && (ReferenceEquals(there, monster) || _lockedMonsters.Contains(there.MonsterUid)))
            return false;
        // The old unit is removed while the arguments are evaluated, so the cell is free when
        // PlaceUnit runs. Its picture is kept and reused for the new monster, and null lets a new
        // picture be created.
        _fieldController.PlaceUnit(cell, monster, side, unit == null ? null : _fieldController.RemoveUnit(cell, false), true);
        return true;
    }

    private bool RemoveStrangers(ArmySide side, IReadOnlyDictionary<BattlePosition, IHandMonster> army)
    {
        var changed = false;
        foreach (var unit in _fieldController.GetAllUnits())
        {
            // The unit's cell is converted back to the army's own cells before the lookup, which
            // matters for the mirrored right side. A cell where the army has a different monster
            // is not handled here, because Show replaces that unit. Units without data are
            // skipped.
            if (unit.GetSide() != side || unit.GetData() is not { } monster || _lockedMonsters.Contains(monster.MonsterUid)
                || army.ContainsKey(GetPosition(unit.GetPosition(), side)))
                continue;
            _fieldController.RemoveUnit(unit.GetPosition(), true);
            changed = true;
        }
        return changed;
    }

    private void ClearBattlefield()
    {
        // While this is set, UpdateBoard and UpdateEffects return early, so a lock released during
        // the clearing cannot put units back.
        _lockedByAnimation = true;
        foreach (var unit in _fieldController.GetAllUnits())
        {
            // Skips a unit whose cell has already become empty during this loop.
            if (_fieldController.GetUnitAtPosition(unit.GetPosition()) != null)
                _fieldController.RemoveUnit(unit.GetPosition(), true);
        }
        SilenceWarlords();
        UpdateOpponentWarlordVisual(false);
        _lockedByAnimation = false;
    }
}
