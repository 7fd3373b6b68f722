namespace Tactorix.Foundation.Comparers;

/// <summary>Equality by a function. Hash codes are still the objects' own, so don't use it in hash-based collections.</summary>
public sealed class FuncComparer<T> : IEqualityComparer<T>
{
    private readonly Func<T?, T?, bool> _equals;

    internal FuncComparer(Func<T?, T?, bool> equals) => _equals = equals;

    public bool Equals(T? x, T? y) => _equals(x, y);

    public int GetHashCode(T obj) => obj!.GetHashCode();
}

public static class FuncComparerFabric
{
    /// <summary>Two elements are equal when the selector gives the same number for both.</summary>
    public static FuncComparer<T> CreateComparer<T>(Func<T, int> factorSelector) => new((x, y) => factorSelector(x!) == factorSelector(y!));

    public static FuncComparer<T> CreateComparer<T>(Func<T?, T?, bool> equalityCompareFunction) => new(equalityCompareFunction);
}
