namespace Tactorix.Content.Sounds;

/// <summary>Two channels that sounds are added to.</summary>
internal sealed class Mix(int length)
{
    public const int Rate = 44100;

    public float[] Left { get; } = new float[length];
    public float[] Right { get; } = new float[length];
    public int Length => length;

    /// <summary>Adds one channel of sound. The sum of both sides is as loud for every panning.</summary>
    /// <param name="around">What goes beyond the end continues at the beginning, for sounds that loop.</param>
    public void Add(ReadOnlySpan<float> sound, int at, double volume, double pan, bool around = false)
    {
        var (left, right) = ((float)(volume * Math.Cos((pan + 1) * Math.PI / 4)), (float)(volume * Math.Sin((pan + 1) * Math.PI / 4)));
        for (var i = 0; i < sound.Length; i++)
        {
            var place = at + i;
            if (place >= length && (!around || (place %= length) < 0))
                return;
            Left[place] += sound[i] * left;
            Right[place] += sound[i] * right;
        }
    }

    public void Add(Mix other, double volume)
    {
        for (var i = 0; i < length; i++)
        {
            Left[i] += other.Left[i] * (float)volume;
            Right[i] += other.Right[i] * (float)volume;
        }
    }

    /// <summary>
    /// Brings the loudest tenth of a second to a level, in decibels below the loudest that can be stored. Peaks above are rounded off.
    /// </summary>
    public void Level(double decibels)
    {
        const double Knee = 0.7, Ceiling = 0.93;
        var gain = Math.Pow(10, decibels / 20) / Math.Max(Loudest(), 1e-6);
        foreach (var side in (ReadOnlySpan<float[]>)[Left, Right])
        {
            for (var i = 0; i < length; i++)
            {
                var (sample, size) = (side[i] * gain, Math.Abs(side[i] * gain));
                if (size > Knee)
                    sample = Math.Sign(sample) * (Knee + (Ceiling - Knee) * Math.Tanh((size - Knee) / (Ceiling - Knee)));
                side[i] = (float)sample;
            }
        }
    }

    /// <summary>The sound without its end below a level, in decibels: a silent end would keep a speaker busy.</summary>
    public Mix UntilSilent(double decibels)
    {
        const int Moment = Rate / 100;
        var end = length;
        while (end >= Moment && Power(end - Moment, end) < Math.Pow(10, decibels / 10))
            end -= Moment;
        var heard = new Mix(end);
        for (var i = 0; i < end; i++)
        {
            var volume = Math.Min((end - i) / (float)Moment, 1);
            heard.Left[i] = Left[i] * volume;
            heard.Right[i] = Right[i] * volume;
        }
        return heard;
    }

    /// <summary>Both channels side by side, or their middle alone.</summary>
    public short[] ToSamples(bool stereo)
    {
        var samples = new short[stereo ? length * 2 : length];
        for (var i = 0; i < length; i++)
        {
            if (stereo)
                (samples[i * 2], samples[i * 2 + 1]) = (Round(Left[i]), Round(Right[i]));
            else
                samples[i] = Round((Left[i] + Right[i]) / 2);
        }
        return samples;
    }

    private static short Round(float sample) => (short)Math.Clamp(MathF.Round(sample * 32767), -32767, 32767);

    private double Loudest()
    {
        const int Window = Rate / 10;
        var (most, sum) = (0.0, 0.0);
        for (var i = 0; i < length; i++)
        {
            sum += Power(i) - (i >= Window ? Power(i - Window) : 0);
            most = Math.Max(most, sum);
        }
        return Math.Sqrt(most / Window);
    }

    private double Power(int from, int to)
    {
        var sum = 0.0;
        for (var i = from; i < to; i++)
            sum += Power(i);
        return sum / (to - from);
    }

    private double Power(int i) => (Left[i] * Left[i] + Right[i] * Right[i]) / 2;
}
