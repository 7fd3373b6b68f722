using Tactorix.Battle.Data.Monsters;

namespace Tactorix.Battle.Simulation.Units;

public sealed partial class BattleUnit
{
    // The unit's original monster and its transformations; the last entry is the current form.
    private readonly List<Form> _forms = [];

    public event Action<MonsterData, MonsterData>? OnUnitTransformed;

    public void Transform(MonsterData newMonster, IReadOnlyList<StatType> ignoreStats, IExpireCondition? expireCondition)
    {
        if (IsDead)
            return;
        OnUnitTransformed?.Invoke(_data.MonsterData, newMonster);
        _forms[^1].ManaPercent = _mana.GetValue() > 0 ? _mana.GetCurrentValue() / _mana.GetValue() : 0;
        Take(newMonster, _forms[^1].Monster, ignoreStats, 0);
        var form = new Form(newMonster);
        _forms.Add(form);
        expireCondition?.SetCallback(() => Leave(form));
    }

    private void Leave(Form form)
    {
        if (IsDead)
            return; // its disposal returns it to the first form
        var wasShown = ReferenceEquals(form, _forms[^1]);
        if (_forms.Remove(form) && wasShown)
            Take(_forms[^1].Monster, form.Monster, [], _forms[^1].ManaPercent);
    }

    private void Take(MonsterData monster, MonsterData old, IReadOnlyList<StatType> ignoreStats, float manaPercent)
    {
        ReplaceSkills(monster, old);
        foreach (var type in FightUtils.battleUnitStats)
        {
            if (ignoreStats.Contains(type))
                continue;
            var stat = Stat(type);
            var share = type == StatType.Health ? stat.GetCurrentValue() / stat.GetValue() : manaPercent;
            stat.UpdateBaseValue(monster.GetBaseStatValue(type));
            stat.ChangeCurrentValue((share * stat.GetValue()) - stat.GetCurrentValue());
        }
        Show(monster, old);
        Picture?.UpdateVisualData(null, monster);
        _pace.UpdateVisualData(null, new ScaledAnimationInfoProvider(monster, _controller.GetBattleTimeline().GetTimescaleProvider()));
        _turnPerformer = new(this);
        ForgetAttackers();
    }

    /// <summary>Replaces the skills of the old monster. Skills from other sources are kept.</summary>
    private void ReplaceSkills(MonsterData monster, MonsterData old)
    {
        var oldSkills = FindMagicEquip(old)?.GetSkills(grade) ?? old.GetSkills();
        for (var i = _skills.Count - 1; i >= 0; i--)
        {
            if (i < _skills.Count && oldSkills.Any(skill => skill.NameId == _skills[i].GetName()))
                RemoveSkill(_skills[i]);
        }
        AddSkills(monster);
    }

    private void ForgetAttackers()
    {
        foreach (var unit in _controller.GetAllUnits())
        {
            if (unit is BattleUnit attacker && ReferenceEquals(attacker.LastAttackedUnit, this))
                attacker.LastAttackedUnit = null;
        }
    }

    /// <summary>Undoes transformations, because the monster data belongs to the player and outlives the fight.</summary>
    internal void ReturnToFirstForm()
    {
        if (_forms.Count == 1)
            return;
        Show(_forms[0].Monster, _forms[^1].Monster);
        _forms.RemoveRange(1, _forms.Count - 1);
    }

    /// <summary>Does nothing when the monster was merged during the fight and is a different one now.</summary>
    private void Show(MonsterData monster, MonsterData old)
    {
        if (ReferenceEquals(_data.MonsterData, old))
            _data.UpdateMonster(monster);
    }

    private sealed class Form(MonsterData monster)
    {
        public MonsterData Monster { get; } = monster;

        /// <summary>The share of mana that the unit had when it left this form.</summary>
        public float ManaPercent { get; set; }
    }
}
