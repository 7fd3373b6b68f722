using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Data.Skills;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Skills;
using Tactorix.Battle.View;
using Tactorix.Match;
using Tactorix.Meta.Equipment;

namespace Tactorix.Battle.Simulation.Units;

/// <summary>
/// A monster that fights. Its turn performer chooses targets and cells, and skills change it
/// through the operations of <see cref="IFieldUnit"/>.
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
        : this(
            dataProvider ?? throw new ArgumentNullException(nameof(dataProvider), "NULL dataProvider"), controller, position, side, false)
    {
    }

    /// <summary>A decorative unit, as shown in the hand; its skills never start.</summary>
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

    /// <summary>The animator on screen; null in a computed fight.</summary>
    private IUnitAnimator? Picture => ReferenceEquals(_animator, _pace) || FightUtils.IsNull(_animator) ? null : _animator;

    private bool IsDead => state == UnitState.Death;

    public ArmySide GetSide() => _side;

    public BattlePosition GetPosition() => _position;

    public IFieldController GetController() => _controller;

    public IHandMonster GetData() => _data;

    public IUnitAnimator? GetAnimator() => _animator;

    public void AttachAnimator(IUnitAnimator animator) => _animator = animator;

    /// <summary>
    /// Sets the durations of the unit's actions. A battle timer ends them and not the animation, so that the fight on screen
    /// equals the computed one at any frame rate.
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

    /// <summary>Resets the unit to the state of a newly placed one. It keeps its animator.</summary>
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

    public IBattleSkill? AddSkill(
        IFieldElement skillParent, SkillStaticData skillData, string value, IReadOnlyDictionary<string, string> variables)
    {
        if (IsDead || _skills.Count >= SkillBudget.MaxSkillsOfUnit)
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
        SetState(UnitState.Death); // first, so that ending effects don't give the unit new skills or actions
        OnControlLost();
        ReleaseTarget();
        StopFollowingData();
        GiveUpDestination();
        DisposeShield();
        RemoveSkills();
        _statuses.Clear();
        _statusMask = 0;
        _movementBlockers = 0;
        ReturnToFirstForm();
    }

    /// <summary>Ignored for a dead unit.</summary>
    private void SetState(UnitState newState)
    {
        if (!IsDead)
            state = newState;
    }

    /// <summary>Interrupts the unit's cast or attack and drops its decision.</summary>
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
                known.Restart(_data.GetBaseStatValue(stat)); // the health and mana bars are subscribed to it
            else
                _stats[(int)stat] = new(stat, _data.GetBaseStatValue(stat), FightUtils.StatUsesCurrentValue(stat));
        }
        _mana = Stat(StatType.Mana);
        _attackSpeed = Stat(StatType.AttackSpeed);
        _chargeTime = Stat(StatType.ChargeTime);
        AddSkills(_data.MonsterData);
        _killsStreak = 0;
    }

    /// <summary>
    /// Only for boards on screen: a computed fight ends before its monsters can change, and must leave no subscriptions behind.
    /// </summary>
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

    /// <summary>The monster has evolved.</summary>
    private void ReInit()
    {
        if (!_controller.InBattle()) // a running fight keeps its armies
            BeginAnew();
    }

    private void UpdateMonster()
    {
        if (_controller.InBattle())
            return;
        Log.Info("updading monster");
        StopFollowingData();
        FollowData(); // the monster may have been replaced
        foreach (var stat in FightUtils.battleUnitStats)
            Stat(stat).UpdateBaseValue(_data.GetBaseStatValue(stat));
        RemoveSkills();
        AddSkills(_data.MonsterData);
    }

    /// <summary>Adds the skills of the monster's magic equipment, or the monster's own when it has none.</summary>
    private void AddSkills(MonsterData monster)
    {
        if (FindMagicEquip(monster) is { } equip)
            AddSkills(equip.GetSkills(grade), equip.GetSkillValues(grade), equip.GetSkillVariables(grade));
        else
            AddSkills(monster.GetSkills(), monster.GetSkillValues(), monster.GetSkillVariables());
    }

    // Searches the monster's own items and not the local player's inventory: the unit may be an opponent's, or be on the server.
    private static IMagicEquipData? FindMagicEquip(MonsterData monster) =>
        monster.HasEquip ? monster.EquippedItems.OfType<IMagicEquipData>().FirstOrDefault() : null;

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
            if (i < _skills.Count) // stopping one may remove others
                _skills[i].StopTriggerListening();
        }
        _skills.Clear();
    }
}
