/*
 * Turns battle events into activations of a skill. Start clears the count and lets the subclass
 * subscribe in StartListening, and Stop undoes this through StopListening. In between, the
 * subclass hands qualifying events to InvokeOnTrigger, which checks the condition first, then the
 * count or chance, and raises OnTrigger only when both allow it.
 */
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Units;

namespace Tactorix.Battle.Simulation.Skills.Triggers;

/// <summary>Base of single triggers: counting, chances and conditions. Chances need a random source.</summary>
internal abstract class SkillTriggerBase(IRandomProvider? random = null) : ISkillTrigger
{
    private int _requiredCount = 1;
    private int _currentCount;
    private bool _isPercentBased;
    private ITriggerCondition? _condition;

    public event Action<ISkillParameters>? OnTrigger;

    protected bool IsListening { get; private set; }

    public void Start()
    {
        if (IsListening)
            return;
        _currentCount = 0;
        IsListening = true;
        StartListening();
    }

    public void Stop()
    {
        if (!IsListening)
            return;
        IsListening = false;
        StopListening();
    }

    public void SetRequiredCount(int count, bool isPercentBased)
    {
        if (isPercentBased && random == null)
        {
            MyUtil.ThrowExceptionOnDevOrLogError(
                "Skill trigger is set up as a percent based trigger, but it hasn't been provided with a RabdomProvider.");
        }
        _requiredCount = count;
        // If execution gets here without a random source, the percent flag is dropped and the
        // number counts events, so 25 means every 25th event. This also guarantees that random
        // isn't null when IsDue rolls.
        _isPercentBased = isPercentBased && random != null;
    }

    public void SetCondition(ITriggerCondition? condition) => _condition = condition;

    protected abstract void StartListening();

    protected abstract void StopListening();

    /// <summary>Called for each qualifying event. True when the trigger fired.</summary>
    protected bool InvokeOnTrigger(ISkillParameters parameters)
    {
        // An event refused by the condition is not counted and uses up no random roll.
        if (_condition != null && !_condition.CanTriggerNow(parameters))
            return false;
        _currentCount++;
        if (!IsDue())
            return false;
        // Reset before the handlers run, so that an event they cause counts towards the next
        // round. With a required count of 3, the first two events return false and the third
        // fires.
        _currentCount = 0;
        OnTrigger?.Invoke(parameters);
        return true;
    }

    protected static SkillParameters Bag(IFieldUnit? unit = null)
    {
        var bag = new SkillParameters();
        if (unit != null)
            bag.Add(unit);
        return bag;
    }

    /// <summary>The parameters of an activation that spends all mana.</summary>
    protected static SkillParameters ActiveBag()
    {
        var bag = new SkillParameters();
        bag.SetExtraParameters(SpendManaParameters.All);
        bag.SetExtraParameters(ActiveSkillParameters.Instance);
        return bag;
    }

    /// <summary>
    /// A chance is rolled anew for each event, whatever _currentCount is: 25 passes on rolls from 1
    /// to 25.
    /// </summary>
    private bool IsDue() => _isPercentBased
        ? random!.GetRangeInt(1, 101, RandomDestination.BattleCore) <= _requiredCount
        : _currentCount >= _requiredCount;
}
