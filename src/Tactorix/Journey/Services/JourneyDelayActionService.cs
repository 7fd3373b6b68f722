namespace Tactorix.Journey.Services;

/// <summary>Waits on the frame host. Their promises are never rejected; a restart of the game drops them.</summary>
public interface IDelayedActionService
{
    IPromise WaitSeconds(float time, string procName = "");

    IPromise WaitForFramesCount(int framesCount);

    IPromise WaitForOneFrame();

    /// <summary>The same as <see cref="WaitForOneFrame"/>.</summary>
    IPromise WaitForEndOfFrame();

    IPromise WaitForCondition(Func<bool> condition);

    /// <summary>Pauses those of the whole game.</summary>
    void StopAllDelayedProcedures();

    void ResumeAllDelayedProcedures();

    /// <summary>Returns when the action has run.</summary>
    void RunInMainThread(Action runAction);
}

/// <inheritdoc/>
public sealed class JourneyDelayActionService : IDelayedActionService
{
    public IPromise WaitSeconds(float time, string procName = "") => When(done => Initializer.WaitForProcedure(time, done, procName));

    public IPromise WaitForFramesCount(int framesCount) => When(done => Initializer.WaitForFramesCount(framesCount, done));

    public IPromise WaitForOneFrame() => When(done => Initializer.WaitForOneFrame(done));

    public IPromise WaitForEndOfFrame() => WaitForOneFrame();

    public IPromise WaitForCondition(Func<bool> condition) => When(done => Initializer.WaitForCondition(condition, done));

    public void StopAllDelayedProcedures() => Initializer.StopAllDelayedProcedures();

    public void ResumeAllDelayedProcedures() => Initializer.ResumeAllDelayedProcedures();

    public void RunInMainThread(Action runAction) => MainThreadDispatcher.Invoke(runAction);

    private static IPromise When(Action<Action> start) => Steps.When(start);
}
