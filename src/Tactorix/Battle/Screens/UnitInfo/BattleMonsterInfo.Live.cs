/*
 * Keeps the filled window in step with the match and the fight. Follow subscribes to phase,
 * battle, status, transformation and stat events; Reset removes the same subscriptions and then
 * clears the unit and both controllers. Both find their sources through these fields, so Reset
 * must run before the fields are replaced, as it does in Init. Stat changes are ignored while the
 * lock is set or a gap phase runs.
 */
using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Simulation.Units;
using Tactorix.Match;

namespace Tactorix.Battle.Screens.UnitInfo;

// Updates of the window during the fight and the match.
public sealed partial class BattleMonsterInfo
{
    /// <summary>
    /// Follow and Reset walk this same list, so listeners are removed exactly where they were
    /// added. A stat that is not listed does not refresh the window when it changes.
    /// </summary>
    private static readonly StatType[] FollowedStats =
    [
        StatType.Health, StatType.Mana, StatType.Attack, StatType.MagicAttack, StatType.AttackSpeed, StatType.Defence,
    ];

    /// <summary>
    /// The delegates are kept in fields because a lambda written again at the -= would be a
    /// different instance and would remove nothing.
    /// </summary>
    private readonly Action _lockUpdateStats, _battleStarted;
    private readonly Action<ITurnPhase> _onPhaseChanged;
    private readonly Action<StatusSkillType> _onStatusAdded, _onStatusRemoved;
    private readonly Action<MonsterData, MonsterData> _onTransformed;
    private bool _updateStatsLocked;

    public BattleMonsterInfo()
    {
        _lockUpdateStats = LockUpdateStats;
        _battleStarted = BattleStarted;
        _onPhaseChanged = _ => UpdateSellButtonState();
        _onStatusAdded = status => OnSilence(status, true);
        _onStatusRemoved = status => OnSilence(status, false);
        _onTransformed = ResetVisualsOnTransform;
    }

    /// <summary>
    /// Without a controller or a current phase this is false, and only the lock holds updates back.
    /// </summary>
    private bool InGapPhase => _turnController?.GetCurrentPhase()?.PhaseType is PhaseType.BattleStartGap or PhaseType.BattleEndGap;

    public void ChangeLockedUpdateStatsState(bool locked) => _updateStatsLocked = locked;

    /// <summary>Keeps the numbers unchanged while a battle is set up or cleaned up.</summary>
    public void LockUpdateStats() => ChangeLockedUpdateStatsState(true);

    public void BattleStarted() => ChangeLockedUpdateStatsState(false);

    public void OnStatChanged(IUnitStat stat)
    {
        // A change that arrives now is dropped, not stored. The numbers catch up at the next
        // accepted change, because the update methods read the unit's current values.
        if (_updateStatsLocked || InGapPhase)
            return;
        if (stat.statType is StatType.Health or StatType.Mana)
            UpdateBars();
        else
            UpdateStats();
    }

    /// <summary>
    /// Each call needs a Reset before the next one; otherwise the handlers would be added twice and
    /// run twice for each event.
    /// </summary>
    private void Follow()
    {
        _turnController!.OnPhaseStarted += _onPhaseChanged;
        if (_fieldController != null)
        {
            _fieldController.WillBattleFinish += _lockUpdateStats;
            _fieldController.OnWillBattleStart += _lockUpdateStats;
            _fieldController.PreBattleFinished += _battleStarted;
            _fieldController.OnBattleStarted += _battleStarted;
        }
        if (_fieldUnit == null)
            return;
        _fieldUnit.OnStatusAdded += _onStatusAdded;
        _fieldUnit.OnStatusRemoved += _onStatusRemoved;
        _fieldUnit.OnUnitTransformed += _onTransformed;
        foreach (var stat in FollowedStats)
            _fieldUnit.GetStat(stat).GetEventListener().AddListener(this);
    }

    private void Reset()
    {
        // A lock left over from the previous unit would freeze the numbers of the next one.
        _updateStatsLocked = false;
        if (_fieldUnit != null)
        {
            foreach (var stat in FollowedStats)
                _fieldUnit.GetStat(stat).GetEventListener().RemoveListener(this);
            _fieldUnit.OnStatusAdded -= _onStatusAdded;
            _fieldUnit.OnStatusRemoved -= _onStatusRemoved;
            _fieldUnit.OnUnitTransformed -= _onTransformed;
        }
        if (_turnController != null)
            _turnController.OnPhaseStarted -= _onPhaseChanged;
        if (_fieldController != null)
        {
            _fieldController.WillBattleFinish -= _lockUpdateStats;
            _fieldController.OnWillBattleStart -= _lockUpdateStats;
            _fieldController.PreBattleFinished -= _battleStarted;
            _fieldController.OnBattleStarted -= _battleStarted;
        }
        // Cleared only after the unsubscribing above, which reaches the events through these
        // fields. A repeated Reset, for example on hide and then on destroy, then finds nulls and
        // removes nothing.
        _fieldUnit = null;
        _fieldController = null;
        _turnController = null;
    }

    private void OnSilence(StatusSkillType status, bool isSilenced)
    {
        if (status == StatusSkillType.Silence)
            ShowManaColor(isSilenced);
    }

    /// <summary>Shows the unit after a transformation. It cannot be sold then.</summary>
    private void ResetVisualsOnTransform(MonsterData oldMonsterData, MonsterData newMonsterData)
    {
        // The identity check ignores a transformation of a monster that is not the one displayed.
        // This Init overload sets no unit, so the window then shows the new monster's base values
        // and follows only the turn phases.
        if (isShown && ReferenceEquals(oldMonsterData, _monsterData) && _turnController is { } turns)
            Init(newMonsterData, null, turns, unitInHand: false);
    }
}
