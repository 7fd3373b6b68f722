using System.Collections;

namespace Tactorix.Foundation.Async;

/// <summary>
/// Waits that end and locks that open, whatever happens. Use it wherever the game waits for an animation, an asset, a sound or an
/// answer, and wherever something is closed meanwhile (buttons, input, a queue):
/// <code>
/// portrait.Load(name).Surely(this).Done(ShowCard);                        // also without the portrait
/// Waits.Locked(ButtonLocks, () => chest.Open(), this).Done(ShowRewards);   // also if the chest fails or is gone
///
/// static void ButtonLocks(bool on) => ButtonListener.SetAllButtonsInteractive(!on);
/// </code>
/// </summary>
public static class Waits
{
    /// <summary>Real seconds after which a wait gives up.</summary>
    public const float Patience = 10;

    /// <summary>
    /// Follows a promise that may fail or never be settled. Resolves when the promise is settled, either way, or when time is up;
    /// rejects, at the latest in the next frame, when <paramref name="owner"/> is destroyed.
    /// </summary>
    public static IPromise Surely(this IPromise wait, SceneObject? owner, float patience = Patience)
    {
        if (!BaseDeferred.IsPending(wait))
            return new Deferred().Resolve();
        var end = new Deferred();
        var watch = Initializer.instance.RunRoutine(Watch(end, owner, patience));
        wait.Always(() =>
        {
            if (BaseDeferred.IsPending(end))
                Settle(end, goOn: !IsGone(owner));
            watch.Stop();
        });
        return end;
    }

    /// <summary>Locks something while work runs, and unlocks it once, before any callback. Ends like <see cref="Surely"/>.</summary>
    /// <param name="hold">Gets true to lock, false to unlock.</param>
    /// <param name="work">Work that throws ends at once, with the error in the log.</param>
    public static IPromise Locked(Action<bool> hold, Func<IPromise> work, SceneObject? owner, float patience = Patience)
    {
        hold(true);
        IPromise running;
        try
        {
            running = work();
        }
        catch (Exception error)
        {
            Log.Exception(error, owner);
            running = new Deferred().Reject();
        }
        return running.Surely(owner, patience).Always(() => hold(false));
    }

    private static IEnumerator Watch(Deferred end, SceneObject? owner, float patience)
    {
        var (giveUp, isOver) = (Time.RealNow + patience, false);
        try
        {
            while (!IsGone(owner) && !(isOver = Time.RealNow >= giveUp))
                yield return null;
            if (isOver)
                Log.Warning($"Gave up waiting after {patience} s.", owner);
        }
        finally // also when a restart of the game ends all routines
        {
            if (BaseDeferred.IsPending(end))
                Settle(end, isOver);
        }
    }

    private static void Settle(Deferred end, bool goOn)
    {
        if (goOn)
            end.Resolve();
        else
            end.Reject();
    }

    private static bool IsGone(SceneObject? owner) => owner == null && !ReferenceEquals(owner, null);
}
