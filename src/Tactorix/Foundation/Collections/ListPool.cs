namespace Tactorix.Foundation.Collections;

/// <summary>Lists for short use: get one, release it when done. Released lists are cleared.</summary>
public static class ListPool<T>
{
    private static readonly ObjectPool<List<T>> Pool = new(null, list => list.Clear());

    public static List<T> Get() => Pool.Get()!;

    public static void Release(List<T> toRelease) => Pool.Release(toRelease);
}
