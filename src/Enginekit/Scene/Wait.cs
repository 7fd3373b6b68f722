namespace Enginekit;

/// <summary>What a routine may yield besides null (one frame), another routine, a load or a web request.</summary>
public static class Wait
{
    /// <summary>Scaled seconds; ends in a later frame also for 0.</summary>
    public static object Seconds(float seconds) => new Delay(seconds, Real: false);

    public static object RealSeconds(float seconds) => new Delay(seconds, Real: true);

    /// <summary>Asks once a frame, never inside <see cref="SceneNode.RunRoutine"/>.</summary>
    public static object Until(Func<bool> condition) => new Condition(condition);

    internal sealed record Delay(float Seconds, bool Real);

    internal sealed record Condition(Func<bool> Holds) : IAwaited
    {
        public bool IsDone => Holds();
    }
}

/// <summary>Something a routine can yield and wait for.</summary>
public interface IAwaited
{
    bool IsDone { get; }
}
