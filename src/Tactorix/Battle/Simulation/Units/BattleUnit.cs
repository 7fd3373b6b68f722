using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Data.Skills;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Skills;
using Tactorix.Battle.View;
using Tactorix.Match;
using Tactorix.Meta.Equipment;

namespace Tactorix.Battle.Simulation.Units;

/// <summary>
/// A monster that fights. It decides nothing itself: its turn performer chooses targets and cells, and its skills work
/// on it through the operations of <see cref="IFieldUnit"/>.
/// </summary>
public sealed partial class BattleUnit : IFieldUnit
{
    private readonly IHandMonster _data;
    private readonly IFieldController _controller;
    private readonly ArmySide _side;
    private readonly bool _decorative;
    private readonly UnitStatCore?[] _stats = new UnitStatCore?[(int)StatType.ChargeTime + 1];
    private readonly List<IBattleSkill> _skills = [];
    private BattlePosition _position;
    private BehaviourPatternTurnPerformer _turnPerformer;
    private IUnitAnimator? _animator;
    private UnitAnimatorCore _pace = null!;
    private int _killsStreak;

    public BattleUnit(BattlePosition position, ArmySide side, IHandMonster dataProvider, IFieldController controller)
        : this(dataProvider ?? throw new ArgumentNullException(nameof(dataProvider), "NULL dataProvider"), controller, position, side, false)
    {
    }

    /// <summary>A unit for show, as the hand has them: its skills never start.</summary>
    public BattleUnit(IHandMonster dataProvider, IFieldController controller)
        : this(dataProvider, controller, BattlePosition.EmptyPosition, ArmySide.Left, true)
    {
    }

    private BattleUnit(IHandMonster dataProvider, IFieldController controller, BattlePosition position, ArmySide side, bool decorative)
    {
        _data = dataProvider;
        _controller = controller;
        _position = position;
        _side = side;
        _decorative = decorative;
        _turnPerformer = new(this);
        FollowData();
        ParseInputData();
    }

    public UnitState state { get; private set; }

    public int grade => _data.GetGrade();

    /// <summary>What shows the unit on the screen; null when nobody watches.</summary>
    private IUnitAnimator? Picture => ReferenceEquals(_animator, _pace) || FightUtils.IsNull(_animator) ? null : _animator;

    private bool IsDead => state == UnitState.Death;

    public ArmySide GetSide() => _side;

    public BattlePosition GetPosition() => _position;

    public IFieldController GetController() => _controller;

    public IHandMonster GetData() => _data;

    public IUnitAnimator? GetAnimator() => _animator;

    public void AttachAnimator(IUnitAnimator animator) => _animator = animator;

    /// <summary>
    /// Says how long the unit's actions take. Not the picture but this clock ends them, so that the fight on the screen
    /// goes like the computed one, however the frames come.
    /// </summary>
    public void KeepTime(IAnimationInfoProvider animationInfo)
    {
        _pace = _animator as UnitAnimatorCore ?? new UnitAnimatorCore();
        _pace.Init(this, animationInfo, _controller.GetTimeProvider, _controller.GetVisual(), null, 0);
    }

    public void ChangePosition(BattlePosition newPosition)
    {
        _position = newPosition;
        Picture?.AnimateWarpToPlace(newPosition);
    }

    public void StartBattle()
    {
        _killsStreak = 0;
        Picture?.StartBattle();
    }

    /// <summary>Makes the unit what a newly placed one would be, with the same picture.</summary>
    internal void BeginAnew()
    {
        Dispose();
        state = UnitState.Idle;
        LastAttackedUnit = null;
        _turnPerformer = new(this);
        FollowData();
        ParseInputData();
    }

    public int GetKillsStreak() => _killsStreak;

    public void UpKillsStreak() => _killsStreak++;

    public void TurnAction() => _turnPerformer.PerformTurn();

    public bool IsNotTimeFrozen() => !HasStatus(StatusSkillType.Stun);

    public bool CanTakeTurns() => state == UnitState.Idle && !HasStatus(StatusSkillType.Stun);

    public float GetTurnInterval() => _attackSpeed.GetValue() * _turnPerformer.GetTurnIntervalModifier();

    public void UpdateTime(float delta)
    {
        if (_hasTimedModifiers)
            LetModifiersAge(delta);
        if (!HasStatus(StatusSkillType.Respite))
            ChangeMana(_chargeTime.GetValue() * delta);
        if (_isMovePending && _movementBlockers == 0)
            StartMove();
        if (_mana.isFull && _mana.GetValue() > 0 && CanCast)
            TryPerformSkills();
    }

    public void SetPriorityTarget(PriorityTargetEntry entry, IExpireCondition? condition) =>
        _turnPerformer.SetPriorityTarget(entry, condition);

    public void InvalidateDecision() => _turnPerformer.InformTargetChanged();

    public IFieldUnit? GetTargetUnit() => _turnPerformer.GetCurrentTarget();

    public IReadOnlyList<IBattleSkill> GetSkills() => _skills;

    public IBattleSkill? AddSkill(IFieldElement skillParent, SkillStaticData skillData, string value, IReadOnlyDictionary<string, string> variables)
    {
        if (_skills.Count >= SkillBudget.MaxSkillsOfUnit)
            return null;
        var skill = SkillFactory.Shared.CreateSkill(
            skillData, _controller, _controller.GetBattleTimeline(), this, skillParent, _controller.GetRandom(), value, variables);
        if (skill == null)
            return null;
        _skills.Add(skill);
        if (!_decorative)
            skill.StartTriggerListening();
        return skill;
    }

    public void RemoveSkill(IBattleSkill battleSkill)
    {
        battleSkill.StopTriggerListening();
        _skills.Remove(battleSkill);
    }

    public void Dispose()
    {
        OnControlLost();
        StopFollowingData();
        GiveUpDestination();
        DisposeShield();
        RemoveSkills();
        _statuses.Clear();
        _statusMask = 0;
        _movementBlockers = 0;
        SetState(UnitState.Death);
        ReturnToFirstForm();
    }

    /// <summary>Nothing leads out of death.</summary>
    private void SetState(UnitState newState)
    {
        if (!IsDead)
            state = newState;
    }

    /// <summary>The unit is broken off in what it does, or dies.</summary>
    private void OnControlLost()
    {
        _turnPerformer.InformTargetChanged();
        BreakCast();
        BreakAttack();
    }

    private void ParseInputData()
    {
        foreach (var stat in FightUtils.battleUnitStats)
        {
            if (_stats[(int)stat] is { } known)
                known.Restart(_data.GetBaseStatValue(stat)); // the unit's bars listen to it
            else
                _stats[(int)stat] = new(stat, _data.GetBaseStatValue(stat), FightUtils.StatUsesCurrentValue(stat));
        }
        _mana = Stat(StatType.Mana);
        _attackSpeed = Stat(StatType.AttackSpeed);
        _chargeTime = Stat(StatType.ChargeTime);
        CreateSkills();
        _killsStreak = 0;
    }

    /// <summary>A computed fight is over before its monsters can change, and must leave nothing hanging on them.</summary>
    private void FollowData()
    {
        _forms.Clear();
        _forms.Add(new Form(_data.MonsterData));
        if (_controller.FightVisualType == FightVisualType.NoVisual)
            return;
        _data.OnUpdated += UpdateMonster;
        _data.MonsterData.OnEvolve += ReInit;
    }

    private void StopFollowingData()
    {
        _data.OnUpdated -= UpdateMonster;
        _forms[0].Monster.OnEvolve -= ReInit;
    }

    /// <summary>The monster has moved to another grade.</summary>
    private void ReInit()
    {
        if (!_controller.InBattle()) // a fight goes on with the army it began with
            BeginAnew();
    }

    private void UpdateMonster()
    {
        if (_controller.InBattle())
            return;
        Log.Info("updading monster");
        StopFollowingData();
        FollowData(); // it may be another monster now
        foreach (var stat in FightUtils.battleUnitStats)
            Stat(stat).UpdateBaseValue(_data.GetBaseStatValue(stat));
        RemoveSkills();
        CreateSkills();
    }

    /// <summary>Gives the unit the skills of its magic equipment, or else its monster's own.</summary>
    private void CreateSkills()
    {
        if (FindMagicEquip() is { } equip)
            AddSkills(equip.GetSkills(grade), equip.GetSkillValues(grade), equip.GetSkillVariables(grade));
        else
            AddSkills(_data.GetSkills(), _data.GetSkillValues(), _data.GetSkillVariables());
    }

    private IMagicEquipData? FindMagicEquip()
    {
        // What the monster wears decides, not what this device's player owns: the unit may be an opponent's, or fight on the server.
        var monster = _data.MonsterData;
        return monster.HasEquip ? monster.EquippedItems.OfType<IMagicEquipData>().FirstOrDefault() : null;
    }

    private void AddSkills(
        IReadOnlyList<SkillStaticData> skills,
        IReadOnlyList<string> values,
        IReadOnlyList<IReadOnlyDictionary<string, string>> variables)
    {
        for (var i = 0; i < skills.Count && i < values.Count; i++)
            AddSkill(this, skills[i], values[i], variables[i]);
    }

    private void RemoveSkills()
    {
        for (var i = _skills.Count - 1; i >= 0; i--)
        {
            if (i < _skills.Count) // the end of one may take others with it
                _skills[i].StopTriggerListening();
        }
        _skills.Clear();
    }
}
