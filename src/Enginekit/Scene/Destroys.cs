namespace Enginekit;

/// <summary>What waits for its end: for the end of the frame, or for its second.</summary>
internal static class Destroys
{
    private static readonly List<(SceneObject Object, double At)> Waiting = [];
    private static List<SceneObject> _now = [], _running = [];

    public static void Add(SceneObject o, float afterSeconds)
    {
        if (afterSeconds > 0)
            Waiting.Add((o, Time.Exact + afterSeconds));
        else
            _now.Add(o);
    }

    /// <summary>Destroys all that is due, including objects that the callbacks destroy.</summary>
    public static void Run()
    {
        for (var i = Waiting.Count - 1; i >= 0; i--)
        {
            if (Waiting[i].At > Time.Exact)
                continue;
            _now.Add(Waiting[i].Object);
            Waiting.RemoveAt(i);
        }
        while (_now.Count > 0)
        {
            (_now, _running) = (_running, _now);
            foreach (var o in _running)
                Destroy(o);
            _running.Clear();
        }
    }

    private static void Destroy(SceneObject o)
    {
        try
        {
            SceneObject.DestroyNow(o);
        }
        catch (Exception e)
        {
            Log.Exception(e, o); // what the object held outside could not be freed
        }
    }

    public static void Reset()
    {
        Waiting.Clear();
        _now.Clear();
        _running.Clear();
    }
}
