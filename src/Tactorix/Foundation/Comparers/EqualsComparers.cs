namespace Tactorix.Foundation.Comparers;

/// <summary>
/// Orders the keys of sorted lists that keep several entries with one key: no two keys are ever equal, so entries are read
/// and removed by position. In ascending order, equal keys keep their order of insertion; in descending order they reverse it.
/// </summary>
/// <remarks>Not used yet. For sorted lists in which keys repeat, as the next class.</remarks>
public sealed class EqualsIntComparer(bool isRevert) : IComparer<int>
{
    public int Compare(int a, int b) => a <= b != isRevert ? -1 : 1;
}

/// <inheritdoc cref="EqualsIntComparer"/>
public sealed class EqualsLongComparer(bool isRevert) : IComparer<long>
{
    public int Compare(long a, long b) => a <= b != isRevert ? -1 : 1;
}
