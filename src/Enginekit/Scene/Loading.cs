namespace Enginekit;

/// <summary>
/// An asynchronous load: poll it, yield it from a routine, or subscribe to it. It completes in <see cref="Phase.Loads"/> of a later frame.
/// </summary>
public sealed class Loading : IAwaited
{
    private static readonly List<Loading> Running = [];
    private readonly Func<object?>? _finish;
    private readonly Task? _work;
    private readonly int _begun = Time.Frame;

    private Loading(Task? work, Func<object?>? finish)
    {
        _work = work;
        _finish = finish;
        Running.Add(this);
    }

    public bool IsDone { get; private set; }
    public float Progress => IsDone ? 1 : 0;

    /// <summary>What was loaded; null when there was nothing or it failed.</summary>
    public object? Result { get; private set; }

    /// <summary>Raised on the main thread when the load ends; at once if it has ended.</summary>
    public event Action<Loading>? Completed
    {
        add
        {
            if (IsDone)
                value?.Invoke(this);
            else
                _completed += value;
        }
        remove => _completed -= value;
    }

    private Action<Loading>? _completed;

    /// <summary>Runs slow work on another thread. Its result comes in a later frame.</summary>
    public static Loading Run(Func<object?> work)
    {
        var running = Task.Run(work);
        return Begin(() => running.Result, running);
    }

    /// <summary>Blocks until the work of all loads is done, or the time is over: for tools whose frames take no time.</summary>
    internal static void AwaitAll(TimeSpan patience)
    {
        if (Running.Exists(static loading => loading._work is { IsCompleted: false }))
            Task.WhenAny(Task.WhenAll(Running.Select(loading => loading._work ?? Task.CompletedTask)), Task.Delay(patience)).Wait();
    }

    /// <summary>
    /// Begins a load: <paramref name="work"/> may run on another thread, <paramref name="finish"/> runs on the main one afterwards.
    /// </summary>
    internal static Loading Begin(Func<object?> finish, Task? work = null) => new(work, finish);

    internal static void FinishReady()
    {
        for (var i = 0; i < Running.Count; i++)
        {
            var loading = Running[i];
            if (loading._begun >= Time.Frame || loading._work is { IsCompleted: false })
                continue;
            Running.RemoveAt(i--);
            loading.Finish();
        }
    }

    internal static void Reset() => Running.Clear();

    private void Finish()
    {
        try
        {
            _work?.GetAwaiter().GetResult();
            Result = _finish?.Invoke();
        }
        catch (Exception e)
        {
            Log.Exception(e);
        }
        IsDone = true;
        foreach (var listener in (_completed?.GetInvocationList() ?? []).Cast<Action<Loading>>())
        {
            try
            {
                listener(this);
            }
            catch (Exception e)
            {
                Log.Exception(e);
            }
        }
        _completed = null;
    }
}
