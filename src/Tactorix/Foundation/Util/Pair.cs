/*
 * Holds two values in public fields that can be changed; these are classes without an equality of
 * their own, so two pairs with the same contents compare as different.
 */
namespace Tactorix.Foundation.Util;

/// <summary>Two whole numbers.</summary>
public class Pair
{
    public int a;
    public int b;

    public Pair()
    {
    }

    public Pair(int _a, int _b)
    {
        a = _a;
        b = _b;
    }
}

/// <summary>Two values.</summary>
public class Pair<T, U>(T _a, U _b)
{
    public T a = _a;
    public U b = _b;
}
