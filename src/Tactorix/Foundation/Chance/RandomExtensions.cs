namespace Tactorix.Foundation.Chance;

/// <summary>Random picks. Those from lists draw from <see cref="Common"/>, all others from the engine's own source.</summary>
public static class RandomExtensions
{
    public interface IWeightProvider
    {
        float Weight { get; }
    }

    /// <summary>The default value for an empty list.</summary>
    public static T? GetRandom<T>(this IReadOnlyList<T> target) =>
        target.Count == 0 ? default : target[Common.GetRandomInt(0, target.Count)];

    /// <summary>One of the elements that match; the default value when none does.</summary>
    public static T? GetRandom<T>(this IReadOnlyList<T> target, Func<T, bool> predicate) => target.Where(predicate).ToList().GetRandom();

    public static T GetRandom<T>(this IEnumerable<T> target) => target.ElementAt(EngineRandom.Int(0, target.Count()));

    public static T GetRandom<T>(this T[] target) => target[EngineRandom.Int(0, target.Length)];

    /// <summary>A new list of picks; with <paramref name="distinct"/> each element is picked at most once.</summary>
    public static List<T?> GetRandom<T>(this IReadOnlyList<T> target, int count, bool distinct)
    {
        if (distinct && target.Count < count)
            throw new ArgumentOutOfRangeException(nameof(count), "Count must be less or equal than count of target list elements");
        var pool = new List<T>(target);
        var picks = new List<T?>(count);
        for (var i = 0; i < count; i++)
        {
            var pick = pool.GetRandom();
            picks.Add(pick);
            if (distinct)
                pool.Remove(pick!);
        }
        return picks;
    }

    /// <summary>A new list with the same elements in random order.</summary>
    public static List<T> GetRandomized<T>(this IReadOnlyList<T> target) => target.GetRandom(target.Count, distinct: true)!;

    /// <summary>Draws an element by weight. Negative weights count as positive.</summary>
    public static T GetRandomByWeight<T>(this IReadOnlyList<T> target, Func<T, float> weightGetter)
    {
        var total = 0f;
        for (var i = 0; i < target.Count; i++)
            total += Math.Abs(weightGetter(target[i]));
        var draw = EngineRandom.Float(0, total);
        for (var i = 0; i < target.Count - 1; i++)
        {
            var weight = Math.Abs(weightGetter(target[i]));
            if (draw <= weight)
                return target[i];
            draw -= weight;
        }
        return target[^1]; // also when rounding has left a remainder
    }

    /// <summary>Draws an element by its own weight.</summary>
    public static T GetRandomByWeight<T>(this IReadOnlyList<T> target)
        where T : IWeightProvider
    {
        var total = 0f;
        for (var i = 0; i < target.Count; i++)
            total += target[i].Weight;
        var draw = EngineRandom.Float(0, total);
        for (var i = 0; i < target.Count - 1; i++)
        {
            if (draw <= target[i].Weight)
                return target[i];
            draw -= target[i].Weight;
        }
        return target[^1];
    }
}
