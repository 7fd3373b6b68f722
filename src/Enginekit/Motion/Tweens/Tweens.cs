namespace Enginekit;

/// <summary>Steps all tweens, in order of their making.</summary>
internal static class Tweens
{
    private static readonly List<Tween> All = [];

    public static void Add(Tween tween)
    {
        if (tween.IsListed)
            return; // restarted before it was taken out
        tween.IsListed = true;
        All.Add(tween);
    }

    public static void Step()
    {
        var count = All.Count; // what callbacks make now begins in the next frame
        for (var i = 0; i < count; i++)
        {
            if (All[i] is { IsActive: true, IsPart: false } tween)
                tween.Step();
        }
        All.RemoveAll(static t => !(t.IsListed = t is { IsActive: true, IsPart: false }));
    }

    public static void Reset() => All.Clear();
}
