/*
 * Reads a QOA file and computes its loudness, clipping and spectrum once, in the constructor. Peak
 * and clipping come from the raw samples of all channels, the other figures from Middle, their
 * average. MeasureSpectrum runs last because it needs both the rate and Middle.
 */
using Enginekit.Platform;

namespace Tactorix.Tools.Previews.Sounds;

/// <summary>Measurements of a sound. Levels are decibels below the loudest that can be stored.</summary>
internal sealed class SoundFigures
{
    private const int Deep = 250, Bright = 4000; // hertz
    private const int Clipped = 32760;

    private readonly int _rate;

    public SoundFigures(string file)
    {
        Name = Path.GetFileNameWithoutExtension(file);
        var reader = new QoaReader(File.ReadAllBytes(file));
        var samples = new short[reader.Samples * reader.Channels];
        reader.Read(samples);
        _rate = reader.Rate;
        // The cast matters: the absolute value of -32768 does not fit a short and would throw.
        ClippedSamples = samples.Count(s => Math.Abs((int)s) >= Clipped);
        Peak = Decibels(samples.Max(s => Math.Abs(s / 32768.0)));
        Middle = [.. samples.Chunk(reader.Channels).Select(s => s.Sum(x => x / 32768f) / s.Length)];
        Mean = Decibels(Math.Sqrt(Middle.Average(s => (double)s * s)));
        // The last part may be shorter but is still divided by a full tenth, so a few loud samples
        // at the end do not count as a loud tenth.
        Loudest = Decibels(Middle.Chunk(_rate / 10).Max(part => Math.Sqrt(part.Sum(s => (double)s * s) / (_rate / 10))));
        Offset = Middle.Average();
        MeasureSpectrum();
    }

    public string Name { get; }

    /// <summary>Both channels in one.</summary>
    public float[] Middle { get; }

    public double Seconds => (double)Middle.Length / _rate;
    public double Peak { get; }
    public double Mean { get; }

    /// <summary>Of the loudest tenth of a second.</summary>
    public double Loudest { get; }

    public int ClippedSamples { get; }
    public double Offset { get; }

    /// <summary>Parts of the power below 250 and above 4000 hertz.</summary>
    public double DeepShare { get; private set; }

    public double BrightShare { get; private set; }

    /// <summary>The frequency that splits the power in two.</summary>
    public double Centre { get; private set; }

    public override string ToString() => FormattableString.Invariant(
        $"{Name,-26}{Seconds,7:0.00} s  peak {Peak,6:0.0}  loudest {Loudest,6:0.0}  mean {Mean,6:0.0} dB  clipped {ClippedSamples,3}  offset {Offset,7:0.0000}  below 250 Hz {DeepShare,4:P0}  above 4 kHz {BrightShare,4:P0}  centre {Centre,5:0} Hz");

    /// <summary>
    /// The lower bound keeps silence at -120 instead of minus infinity; a level of 0.5 gives about
    /// -6.
    /// </summary>
    private static double Decibels(double level) => 20 * Math.Log10(Math.Max(level, 1e-6));

    private void MeasureSpectrum()
    {
        var power = new double[Spectrum.Window / 2];
        // Pieces overlap by half in short sounds; long ones are sampled at about 400 places to
        // limit the work.
        var step = Math.Max(Spectrum.Window / 2, Middle.Length / 400);
        for (var at = 0; at < Middle.Length; at += step)
        {
            var part = Spectrum.At(Middle, at);
            // Starts at 1 to leave out frequency 0, the constant offset, which has its own figure.
            for (var i = 1; i < power.Length; i++)
                power[i] += part[i];
        }
        var (all, width) = (power.Sum(), (double)_rate / Spectrum.Window);
        // At 44100 hertz an entry is 21.5 hertz wide, so the first 11 entries count as deep.
        DeepShare = power.Take((int)(Deep / width)).Sum() / all;
        BrightShare = power.Skip((int)(Bright / width)).Sum() / all;
        var (sum, middle) = (0.0, 0);
        while (sum < all / 2)
            sum += power[middle++];
        Centre = middle * width;
    }
}
