using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Units;

namespace Tactorix.Battle.Simulation.Skills.Triggers;

/// <summary>The unit's mana is full and it can cast.</summary>
internal sealed class ActiveSkillTrigger(IFieldUnit unit) : SkillTriggerBase
{
    protected override void StartListening() => unit.OnSkillReady += OnSkillReady;

    protected override void StopListening() => unit.OnSkillReady -= OnSkillReady;

    private void OnSkillReady() => InvokeOnTrigger(ActiveBag());
}

/// <summary>Fires with its inner trigger while the unit can use an active skill, and spends the mana.</summary>
internal sealed class ActiveSkillWrapperTrigger(IFieldUnit unit, ISkillTrigger inner) : SkillTriggerBase
{
    protected override void StartListening()
    {
        inner.OnTrigger += OnInnerTrigger;
        inner.Start();
    }

    protected override void StopListening()
    {
        inner.Stop();
        inner.OnTrigger -= OnInnerTrigger;
    }

    private void OnInnerTrigger(ISkillParameters parameters)
    {
        if (unit.CanUseActiveSkill() && InvokeOnTrigger(ActiveBag()))
            unit.GetController().InformSkillUsed(unit);
    }
}

/// <summary>A status is applied to the unit.</summary>
internal sealed class StatusAddedTrigger(IFieldUnit unit, IRandomProvider random, StatusSkillType status) : SkillTriggerBase(random)
{
    protected override void StartListening() => unit.OnStatusAdded += OnStatusAdded;

    protected override void StopListening() => unit.OnStatusAdded -= OnStatusAdded;

    private void OnStatusAdded(StatusSkillType added)
    {
        if (added == status)
            InvokeOnTrigger(Bag(unit));
    }
}
