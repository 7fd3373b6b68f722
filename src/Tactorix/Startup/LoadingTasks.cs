using System.Collections;
using Tactorix.Net;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Startup;

/// <summary>Makes sure that a start ends: when a step throws or times out, the error window offers a restart.</summary>
internal static class LoadingTasks
{
    /// <summary>Seconds; longer than a request takes with all its retries.</summary>
    public const float ServerPatience = 90;

    /// <summary>Waits for something without which the game can't start.</summary>
    public static IEnumerator Await(Func<bool> isDone, string what)
    {
        yield return AwaitAtMost(ServerPatience, isDone, what);
        if (!isDone())
            MvlClient.instance.HandleError(new(ErrorType.NoResponseFromServer, "NetworkError", $"Waited in vain for {what}"));
    }

    /// <summary>Waits for something that the game can do without. Time spent in a question to the player doesn't count.</summary>
    public static IEnumerator AwaitAtMost(float seconds, Func<bool> isDone, string what)
    {
        while (!isDone())
        {
            if (seconds <= 0)
            {
                Log.Warning($"LoadLog: waited in vain for {what}");
                yield break;
            }
            yield return null;
            if (WindowManager.instance.openedWindow == null)
                seconds -= Time.RealDelta;
        }
    }

    public static Action Guard(Action step) => () => Try(step);

    public static Action<T> Guard<T>(Action<T> step) => value => Try(() => step(value));

    public static IEnumerator Guard(IEnumerator task)
    {
        var goesOn = false;
        var step = () => { goesOn = task.MoveNext(); };
        using var ending = task as IDisposable;
        while (Try(step) && goesOn)
            yield return task.Current is IEnumerator nested ? Guard(nested) : task.Current;
    }

    private static bool Try(Action step)
    {
        try
        {
            step();
            return true;
        }
        catch (Exception error)
        {
            Log.Exception(error);
            MvlClient.instance.HandleError(new(ErrorType.ExceptionCatched, "LoadingError", error.Message));
            return false;
        }
    }
}
