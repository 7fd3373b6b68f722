namespace Tactorix.Ui.Effects.Lifetimes;

/// <summary>Gives an effect back after a time, or when it is switched off before.</summary>
public sealed class SM_destroyThisTimed : SelfReturningEffect
{
    private float _timer;

    /// <summary>Seconds.</summary>
    [field: Data]
    public float destroyTime { get; set; } = 5;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        _timer = destroyTime;
    }

    protected override void OnFrame()
    {
        _timer -= Time.Delta;
        if (_timer <= 0)
            RemoveObject();
    }
}
