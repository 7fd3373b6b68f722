/*
 * Runs the timed stages of a skill: Cast waits and spends the mana, Activate waits again, and
 * HandleModifiers lets the perform modifier choose the parameters that the action runs with.
 * SkillFactory uses this class when the fight isn't shown and AnimatedSkillPerformer when it is,
 * so the waits here rest on battle timers and not on animations.
 */
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Skills.Triggers;
using Tactorix.Battle.Simulation.Units;

namespace Tactorix.Battle.Simulation.Skills.Performers;

/// <summary>Times the cast of a skill, which spends the mana, and its activation.</summary>
internal class SkillPerformerCore(
    IFieldController fieldController,
    IFieldElement thisFieldElement,
    IPerformModifier performModifier,
    ISkillPerformerData performData)
{
    /// <summary>
    /// Already resolved and shared by all performers, so a stage without a duration starts no
    /// timer.
    /// </summary>
    private static readonly IPromise AtOnce = new Deferred().Resolve();

    private readonly IFieldUnit? _fieldUnit = thisFieldElement as IFieldUnit;

    /// <summary>
    /// Also false when the owner isn't a BattleUnit, whatever its state.
    /// </summary>
    public bool IsOwnerAlive => _fieldUnit is BattleUnit { state: not UnitState.Death };

    /// <summary>Null when the owner cannot cast now; the activation is then dropped.</summary>
    public virtual IPromise? Cast(ISkillParameters parameters)
    {
        var time = performData.castTime;
        var cast = time <= 0 ? AtOnce : _fieldUnit != null ? _fieldUnit.Cast(time) : Wait(time);
        // Mana goes when the cast begins, not when it ends, and a refused cast costs nothing. The
        // amount is a share of the current mana: with 80 mana and a spendAmount of 0.5, the change
        // is -40.
        if (cast != null && parameters.GetExtraParameters<SpendManaParameters>() is { } mana)
            _fieldUnit?.ChangeMana(-(_fieldUnit.GetCurrentValue(StatType.Mana) * mana.spendAmount));
        return cast;
    }

    public virtual IPromise Activate(ISkillParameters parameters)
    {
        var time = performData.activationTime;
        return time <= 0 ? AtOnce : Wait(time);
    }

    /// <summary>Shows the skill's effects until the promise settles.</summary>
    public virtual void Perform(IPromise skillEndedPromise, ISkillParameters parameters)
    {
    }

    public void HandleModifiers(
        ISkillParameters parameters, Action<ISkillParameters> performAction, Func<ISkillTrigger?> stopTriggerCreator) =>
        performModifier.HandleSkillPerformed(parameters, performAction, stopTriggerCreator);

    public virtual IReadOnlyList<string> GetPossibleDebuffNames() => [];

    public void Dispose() => performModifier.Dispose();

    private IPromise Wait(float time)
    {
        var timer = fieldController.GetTimeProvider.CreateTimer(TimerType.Battle, "");
        timer.SetTime(time);
        return timer.StartTimer();
    }
}
