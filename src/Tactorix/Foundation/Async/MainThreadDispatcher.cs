using Tactorix.Ui.Framework;

namespace Tactorix.Foundation.Async;

/// <summary>
/// Runs actions from other threads on the main thread, where all promises, services and scene objects live. A component
/// of a scene; queued actions run once a frame, in their order.
/// </summary>
public class MainThreadDispatcher : SceneNodeExt
{
    private static readonly Queue<Job> Jobs = new();
    private static readonly Lock LockObject = new();

    private static MainThreadDispatcher? _instance;
    private static volatile bool _instanceExists;
    private static volatile int _mainThread;

    public static bool isMainThread => Environment.CurrentManagedThreadId == _mainThread;

    /// <summary>Runs the action on the main thread: at once when called there, else in the next frame.</summary>
    public static void InvokeAsync(Action action)
    {
        if (!Exists())
            return;
        if (isMainThread)
            action();
        else
            Add(new(action, null));
    }

    /// <summary>
    /// Runs the action on the main thread and returns when it is done; its error is raised here. Never call it from a thread
    /// that the main thread waits for.
    /// </summary>
    public static void Invoke(Action action)
    {
        if (!Exists())
            return;
        if (isMainThread)
        {
            action();
            return;
        }
        var done = new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
        Add(new(action, done));
        done.Task.GetAwaiter().GetResult();
    }

    /// <summary>Drops what is still queued, for tests: it belongs to a game that has ended.</summary>
    internal static void Forget()
    {
        lock (LockObject)
            Jobs.Clear();
    }

    protected override void OnCreated()
    {
        if (_instance != null)
        {
            DestroyNow(this);
            return;
        }
        _instance = this;
        _mainThread = Environment.CurrentManagedThreadId;
        _instanceExists = true;
    }

    protected override void OnFrame()
    {
        while (TryTake(out var job)) // the lock is free while a job runs: it may wait for a thread that queues
            job.Run();
    }

    protected override void OnDestroyed()
    {
        if (ReferenceEquals(_instance, this))
        {
            _instanceExists = false;
            _instance = null;
            ReleaseWaiters();
        }
        base.OnDestroyed();
    }

    private static bool Exists()
    {
        if (_instanceExists)
            return true;
        Log.Error("No Dispatcher exists in the scene. Actions will not be invoked!");
        return false;
    }

    private static void Add(Job job)
    {
        lock (LockObject)
            Jobs.Enqueue(job);
        if (!_instanceExists)
            ReleaseWaiters(); // it went between the question and the queue
    }

    private static bool TryTake(out Job job)
    {
        lock (LockObject)
            return Jobs.TryDequeue(out job);
    }

    /// <summary>Releases threads that wait for a destroyed dispatcher. The other jobs stay for the next one.</summary>
    private static void ReleaseWaiters()
    {
        lock (LockObject)
        {
            for (var i = Jobs.Count; i > 0; i--)
            {
                var job = Jobs.Dequeue();
                if (job.Done == null)
                    Jobs.Enqueue(job);
                else
                    job.Done.TrySetException(new InvalidOperationException("The main-thread dispatcher is gone"));
            }
        }
    }

    private readonly record struct Job(Action Action, TaskCompletionSource? Done)
    {
        public void Run()
        {
            try
            {
                Action();
                Done?.TrySetResult();
            }
            catch (Exception error)
            {
                if (Done == null)
                    Log.Exception(error);
                else
                    Done.TrySetException(error);
            }
        }
    }
}
