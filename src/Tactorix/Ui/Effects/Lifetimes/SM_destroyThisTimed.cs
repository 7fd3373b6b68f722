namespace Tactorix.Ui.Effects.Lifetimes;

/// <summary>Returns an effect to its pool after a time, or earlier if it is disabled.</summary>
/// <remarks>Not used yet. For battle effects without particles that their user doesn't return.</remarks>
public sealed class SM_destroyThisTimed : SelfReturningEffect
{
    private float _timer;

    /// <summary>Seconds.</summary>
    [field: Data] public float destroyTime { get; set; } = 5;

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
