using Tactorix.Battle.Simulation.Skills.Actions;
using Tactorix.Battle.Simulation.Skills.Performers;
using Tactorix.Battle.Simulation.Skills.Triggers;

namespace Tactorix.Battle.Simulation.Skills;

/// <summary>
/// Waits for its trigger, then casts, selects its targets, activates and acts. The effects of each activation last until its own stop
/// trigger fires or the skill ends.
/// </summary>
internal sealed class BattleSkill(
    string name,
    SkillBudget budget,
    ISkillTrigger startTrigger,
    Func<ISkillTrigger?> stopTriggerCreator,
    ISkillFilter filter,
    ISkillFilter? intactFilter,
    ActionStack actionStack,
    SkillPerformerCore performer) : IBattleSkill
{
    private readonly List<StopTrigger> _stopTriggers = []; // one for each activation with active effects
    private bool _isListening;

    public string GetName() => name;

    public void StartTriggerListening()
    {
        if (_isListening)
            return;
        _isListening = true;
        startTrigger.OnTrigger += Use;
        startTrigger.Start();
    }

    public void StopTriggerListening()
    {
        if (_isListening)
        {
            _isListening = false;
            startTrigger.OnTrigger -= Use;
            startTrigger.Stop();
        }
        while (_stopTriggers.Count > 0)
        {
            var newest = _stopTriggers[^1];
            _stopTriggers.RemoveAt(_stopTriggers.Count - 1);
            newest.StopListening();
            newest.ReleaseCancelationStack();
        }
        performer.Dispose();
    }

    private void Use(ISkillParameters parameters) => Run(Cast, parameters);

    /// <summary>Catches errors, which disable the skill but must not stop the fight.</summary>
    private void Run(Action<ISkillParameters> stage, ISkillParameters parameters)
    {
        if (!budget.TryEnter(name))
            return;
        try
        {
            stage(parameters);
        }
        catch (Exception e)
        {
            budget.Report(name, e);
        }
        budget.Leave();
    }

    private void Cast(ISkillParameters parameters) => performer.Cast(parameters)?.Done(() => Run(Aim, parameters));

    private void Aim(ISkillParameters parameters)
    {
        filter.ApplyFilter(parameters);
        performer.Activate(parameters).Done(() => Run(Activate, parameters));
    }

    private void Activate(ISkillParameters parameters) =>
        performer.HandleModifiers(parameters, targets => Run(Perform, targets), stopTriggerCreator);

    private void Perform(ISkillParameters parameters)
    {
        var ended = new Deferred();
        performer.Perform(ended, parameters);
        intactFilter?.ApplyFilter(parameters);
        var isOver = !_isListening; // the skill was stopped during its cast
        var undo = actionStack.PerformAction(parameters, new(performer.GetPossibleDebuffNames()));
        undo += () => ended.Resolve();
        // A unit that transforms itself loses this skill, but not its effects. They end with the unit.
        if (isOver || (!_isListening && !performer.IsOwnerAlive))
            undo();
        else if (stopTriggerCreator() is { } trigger)
            EndWith(trigger, undo);
    }

    private void EndWith(ISkillTrigger trigger, Action undo)
    {
        var stopTrigger = new StopTrigger(trigger);
        stopTrigger.AddCancelationToken(() =>
        {
            stopTrigger.StopListening();
            _stopTriggers.Remove(stopTrigger);
        });
        stopTrigger.AddCancelationToken(undo);
        _stopTriggers.Add(stopTrigger);
        stopTrigger.StartListening();
    }
}
