using System.Numerics;

namespace Tactorix.Tools.Previews.Sounds;

/// <summary>How strong each frequency is in a short piece of sound.</summary>
internal static class Spectrum
{
    public const int Window = 2048;

    private static readonly float[] Fade = [.. Enumerable.Range(0, Window).Select(i => 0.5f - 0.5f * MathF.Cos(MathF.Tau * i / Window))];

    /// <summary>Powers of the frequencies from 0 to half the rate, evenly spaced.</summary>
    /// <param name="middle">The sample around which the piece lies; beyond the ends it is silent.</param>
    public static float[] At(ReadOnlySpan<float> sound, int middle)
    {
        var values = new Complex[Window];
        for (var i = 0; i < Window; i++)
        {
            var place = middle - Window / 2 + i;
            values[i] = place < 0 || place >= sound.Length ? 0 : sound[place] * Fade[i];
        }
        Transform(values);
        return [.. values.Take(Window / 2).Select(v => (float)(v.Real * v.Real + v.Imaginary * v.Imaginary))];
    }

    private static void Transform(Span<Complex> values)
    {
        if (values.Length == 1)
            return;
        var half = values.Length / 2;
        var (even, odd) = (new Complex[half], new Complex[half]);
        for (var i = 0; i < half; i++)
        {
            even[i] = values[i * 2];
            odd[i] = values[i * 2 + 1];
        }
        Transform(even);
        Transform(odd);
        for (var i = 0; i < half; i++)
        {
            var turned = odd[i] * Complex.FromPolarCoordinates(1, -Math.Tau * i / values.Length);
            (values[i], values[i + half]) = (even[i] + turned, even[i] - turned);
        }
    }
}
