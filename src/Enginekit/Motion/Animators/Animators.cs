namespace Enginekit;

/// <summary>Steps all animators that run, in order of their making.</summary>
internal static class Animators
{
    private static readonly List<Animator> All = [];
    private static bool _someGone;

    public static void Add(Animator animator) => All.Add(animator);

    /// <summary>It is taken out after the next step.</summary>
    public static void Remove() => _someGone = true;

    public static void Step()
    {
        for (var i = 0; i < All.Count; i++)
        {
            if (!All[i].Running)
                continue;
            try
            {
                All[i].StepFrame();
            }
            catch (Exception e)
            {
                Log.Exception(e, All[i]);
            }
        }
        if (!_someGone)
            return;
        _someGone = false;
        All.RemoveAll(static a => a.IsDestroyed);
    }

    public static void Reset() => All.Clear();
}
