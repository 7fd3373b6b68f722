using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Units;

namespace Tactorix.Battle.Simulation.Skills.Triggers;

internal sealed class UnitDieTrigger(IFieldController field, IReadOnlyList<IUnitValidator> validators) : SkillTriggerBase
{
    protected override void StartListening() => field.OnUnitDie += OnUnitDie;

    protected override void StopListening() => field.OnUnitDie -= OnUnitDie;

    private void OnUnitDie(IFieldUnit unit)
    {
        if (validators.AllAccept(unit))
            InvokeOnTrigger(Bag(unit));
    }
}

/// <summary>A unit joins the running fight.</summary>
internal sealed class UnitAppearTrigger(IFieldController field, IReadOnlyList<IUnitValidator> validators) : SkillTriggerBase
{
    protected override void StartListening() => field.OnUnitAppear += OnUnitAppear;

    protected override void StopListening() => field.OnUnitAppear -= OnUnitAppear;

    private void OnUnitAppear(IFieldUnit unit)
    {
        if (validators.AllAccept(unit))
            InvokeOnTrigger(Bag(unit));
    }
}

/// <summary>Fires on the first step of the fight, or on the next step for a skill added during it.</summary>
internal sealed class InstantTrigger(IFieldController field) : SkillTriggerBase
{
    private ITimer? _delay;

    protected override void StartListening()
    {
        if (field.InBattle())
            Wait();
        else
            field.OnBattleStarted += Wait;
    }

    protected override void StopListening()
    {
        field.OnBattleStarted -= Wait;
        _delay?.Dispose();
    }

    private void Wait()
    {
        _delay ??= field.GetTimeProvider.CreateTimer(TimerType.Battle, "");
        _delay.SetTime(float.Epsilon);
        _delay.StartTimer().Done(() => InvokeOnTrigger(Bag()));
    }
}

/// <summary>
/// Fires some seconds, but at least one step, after a unit that passes the validators has used its skill. The delay
/// is battle time: with frame time, the fight on screen would differ from the computed one.
/// </summary>
internal sealed class SkillActivatedTrigger(IFieldController field, IReadOnlyList<IUnitValidator> validators, float timeInterval)
    : SkillTriggerBase
{
    protected override void StartListening() => field.OnSkillActivated += OnSkillActivated;

    protected override void StopListening() => field.OnSkillActivated -= OnSkillActivated;

    private void OnSkillActivated(IFieldUnit unit)
    {
        if (!validators.AllAccept(unit))
            return;
        var delay = field.GetTimeProvider.CreateTimer(TimerType.Battle, "");
        delay.SetTime(MathF.Max(timeInterval, float.Epsilon));
        delay.StartTimer().Done(() =>
        {
            if (IsListening && field.InBattle())
                InvokeOnTrigger(Bag(unit));
        });
    }
}

/// <summary>The synergy preview starts.</summary>
internal sealed class PreviewStartTrigger(SynergyPreview preview) : SkillTriggerBase
{
    protected override void StartListening() => preview.Started += OnStarted;

    protected override void StopListening() => preview.Started -= OnStarted;

    private void OnStarted() => InvokeOnTrigger(Bag());
}

/// <summary>The synergy preview stops.</summary>
internal sealed class PreviewStopTrigger(SynergyPreview preview) : SkillTriggerBase
{
    protected override void StartListening() => preview.Stopped += OnStopped;

    protected override void StopListening() => preview.Stopped -= OnStopped;

    private void OnStopped() => InvokeOnTrigger(Bag());
}

/// <summary>Never fires.</summary>
internal sealed class DummyTrigger : SkillTriggerBase
{
    protected override void StartListening()
    {
    }

    protected override void StopListening()
    {
    }
}
