namespace Tactorix.Foundation.Collections;

/// <summary>A pool of lists for short use. Released lists are cleared.</summary>
public static class ListPool<T>
{
    private static readonly ObjectPool<List<T>> Pool = new(null, list => list.Clear());

    public static List<T> Get() => Pool.Get()!;

    public static void Release(List<T> toRelease) => Pool.Release(toRelease);
}
