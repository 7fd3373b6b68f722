namespace Tactorix.Battle.Simulation.Units;

/// <summary>Fires when somebody says so.</summary>
public class CustomExpireCondition : IExpireCondition
{
    private Action? _onExpired;

    public virtual void UpdateTime(float deltaTime)
    {
    }

    public void SetCallback(Action onExpired) => _onExpired += onExpired;

    public void Trigger() => _onExpired?.Invoke();
}

/// <summary>Fires when its time is over, or earlier when somebody says so.</summary>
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
