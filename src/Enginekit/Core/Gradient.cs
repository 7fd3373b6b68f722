/*
 * Evaluates a colour ramp at a time. The constructor sorts both key lists, and At searches each
 * separately for the first key at or after that time, then joins colour and opacity.
 */
namespace Enginekit;

public readonly record struct ColorKey(float Time, Color Color);

public readonly record struct AlphaKey(float Time, float Alpha);

/// <summary>Colours along 0..1. Colour and opacity have keys of their own.</summary>
public sealed class Gradient
{
    private readonly ColorKey[] _colors;
    private readonly AlphaKey[] _alphas;

    public Gradient(IEnumerable<ColorKey> colors, IEnumerable<AlphaKey>? alphas = null)
    {
        // The sort is stable, so two keys at one time keep their given order and form a hard jump.
        _colors = [.. colors.OrderBy(k => k.Time)];
        _alphas = [.. (alphas ?? []).OrderBy(k => k.Time)];
    }

    public IReadOnlyList<ColorKey> ColorKeys => _colors;
    public IReadOnlyList<AlphaKey> AlphaKeys => _alphas;

    /// <summary>Mixes between the keys (the default), or keeps each key's colour up to the next one.</summary>
    public bool Stepped { get; init; }

    public Color At(float time)
    {
        // White remains only without keys; past the last key the loop runs out and leaves that
        // key's colour.
        var color = Color.White;
        for (var i = 0; i < _colors.Length; i++)
        {
            color = _colors[i].Color;
            if (time <= _colors[i].Time)
            {
                // Keys at 0.2 and 0.6 with time 0.3 give a share of 0.25.
                if (i > 0 && !Stepped)
                    color = Color.Lerp(_colors[i - 1].Color, color, Share(_colors[i - 1].Time, _colors[i].Time, time));
                break;
            }
        }
        var alpha = 1f;
        for (var i = 0; i < _alphas.Length; i++)
        {
            alpha = _alphas[i].Alpha;
            if (time <= _alphas[i].Time)
            {
                if (i > 0 && !Stepped)
                    alpha = _alphas[i - 1].Alpha + (alpha - _alphas[i - 1].Alpha) * Share(_alphas[i - 1].Time, _alphas[i].Time, time);
                break;
            }
        }
        return color.WithAlpha(alpha);
    }

    /// <summary>
    /// The guard avoids dividing by zero for equal times.
    /// </summary>
    private static float Share(float from, float to, float time) => to <= from ? 1 : (time - from) / (to - from);
}
