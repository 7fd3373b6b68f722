namespace Tactorix.Battle.Simulation.Units;

/// <summary>Fires when <see cref="Trigger"/> is called.</summary>
public class CustomExpireCondition : IExpireCondition
{
    private Action? _onExpired;

    public virtual void UpdateTime(float deltaTime)
    {
    }

    public void SetCallback(Action onExpired) => _onExpired += onExpired;

    public void Trigger() => _onExpired?.Invoke();
}

/// <summary>Fires when its time is over, or when <see cref="CustomExpireCondition.Trigger"/> is called before that.</summary>
/// <remarks>Not used yet. For skills whose effect on a stat ends by itself.</remarks>
public sealed class TimedExpireCondition(float time) : CustomExpireCondition
{
    private float _time = time;

    public override void UpdateTime(float deltaTime)
    {
        _time -= deltaTime;
        if (_time <= 0)
            Trigger();
    }
}
