namespace Tactorix.Foundation.Comparers;

/// <summary>Descending order.</summary>
/// <remarks>Not used yet. For lists that stay sorted, as the next class.</remarks>
public sealed class RevertIntComparer : IComparer<int>
{
    public int Compare(int a, int b) => b.CompareTo(a);
}

/// <inheritdoc cref="RevertIntComparer"/>
public sealed class RevertFloatComparer : IComparer<float>
{
    public int Compare(float a, float b) => b.CompareTo(a);
}
