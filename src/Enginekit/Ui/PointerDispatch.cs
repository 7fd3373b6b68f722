namespace Enginekit;

/// <summary>Gives the pointer to one toolkit at a time: the one with the front-most thing under it.</summary>
internal static class PointerDispatch
{
    private static readonly List<PointerToolkit> Toolkits = [];

    public static void Add(PointerToolkit toolkit) => Toolkits.Add(toolkit);

    public static void Run()
    {
        var at = Input.Now.Pointer;
        PointerToolkit? front = null;
        PointerHit best = default;
        foreach (var toolkit in Toolkits)
        {
            if (toolkit.IsOn && toolkit.Find(at, out var hit) && (front == null || hit.IsBefore(best)))
                (front, best) = (toolkit, hit);
        }
        foreach (var toolkit in Toolkits)
        {
            if (toolkit.IsOn)
                toolkit.Tell(toolkit == front ? best.Item : null);
            else
                toolkit.Forget();
        }
        TextFocus.Type(Input.Now);
    }

    public static void Reset()
    {
        Toolkits.Clear();
        TextFocus.Current = null;
    }
}
