/*
 * Computes the samples of one tone. Play sums the voices with Add, then runs Filter and Shape over
 * the sum; their order matters, since Drive in Shape distorts what the filters left. Plucked
 * strings leave Add early for Pluck, which has its own loop. Nothing is kept between calls and
 * noise starts from fixed seeds, so Instrument can store the results.
 */
namespace Tactorix.Content.Sounds;

/// <summary>Turns tones into samples. The same tone and note always give the same.</summary>
internal static class Synthesizer
{
    private const int Rate = Mix.Rate, Step = 16; // filters and pitch change once in so many samples
    private const double Silence = 6.9; // e to this power is 60 decibels

    /// <param name="note">Hertz, for tones without a pitch of their own.</param>
    /// <param name="held">Seconds that the note is played.</param>
    public static float[] Play(Tone tone, double note, double held)
    {
        var sound = new float[(int)(tone.LengthOf(held) * Rate) + 1];
        for (var voice = 0; voice < tone.Voices; voice++)
        {
            // Runs from -1 to 1: with three voices and a Spread of 12 they lie 12 cents below, on
            // and 12 cents above the note. A single voice would divide by zero.
            var apart = tone.Voices == 1 ? 0 : voice * 2.0 / (tone.Voices - 1) - 1;
            Add(sound, tone, note * Math.Pow(2, apart * tone.Spread / 1200), held, voice);
        }
        Filter(sound, tone);
        Shape(sound, tone, held);
        return sound;
    }

    private static void Add(float[] sound, Tone tone, double note, double held, int voice)
    {
        var noise = new Noise(voice * 7919 + 1);
        if (tone.Wave == WaveForm.Pluck)
        {
            Pluck(sound, (tone.Pitch.Length > 0 ? tone.Pitch[0] : note) * tone.Times, tone.Length, noise);
            return;
        }
        var (phase, modulator) = (voice * 0.37 % 1, 0.0);
        var (step, ring) = (0.0, 0.0);
        for (var i = 0; i < sound.Length; i++)
        {
            if (i % Step == 0)
            {
                var time = (double)i / Rate;
                var pitch = (tone.Pitch.Length > 0 ? Glide(tone.Pitch, (double)i / sound.Length) : note) * tone.Times;
                // Wobble holds swings per second and their depth in half tones; the depth grows
                // over the first 0.2 seconds.
                if (tone.Wobble.Length == 2)
                    pitch *= Math.Pow(2, tone.Wobble[1] / 12 * Math.Sin(time * tone.Wobble[0] * Math.Tau) * Math.Min(time * 5, 1));
                step = pitch / Rate;
                // Bell holds the modulator's pitch as a multiple of the tone's, and its strength,
                // which falls to about a thousandth by the end.
                ring = tone.Bell.Length == 2 ? tone.Bell[1] * Math.Exp(-Silence * time / tone.LengthOf(held)) : 0;
            }
            phase += step;
            phase -= Math.Floor(phase);
            if (ring > 0)
                modulator = (modulator + step * tone.Bell[0]) % 1;
            sound[i] += (float)(tone.Wave switch
            {
                WaveForm.Sine => Math.Sin(Math.Tau * phase + ring * Math.Sin(Math.Tau * modulator)),
                WaveForm.Triangle => 1 - 4 * Math.Abs(phase - 0.5),
                WaveForm.Saw => 2 * phase - 1 - Corner(phase, step),
                WaveForm.Square => (phase < 0.5 ? 1 : -1) + Corner(phase, step) - Corner((phase + 0.5) % 1, step),
                _ => noise.Next(),
            });
        }
    }

    /// <summary>Rounds the jump of a wave, which would ring falsely.</summary>
    private static double Corner(double phase, double step)
    {
        // After the jump the result rises from -1 to 0, before it from 0 to 1. A saw, at -1 after
        // and 1 before, so meets at 0 from both sides. The phase must lie between 0 and 1, hence
        // the Floor in Add.
        if (phase < step)
            return phase / step * (2 - phase / step) - 1;
        if (phase <= 1 - step)
            return 0;
        var before = (phase - 1) / step;
        return before * (2 + before) + 1;
    }

    /// <summary>A short noise that runs round and round, a little duller each time.</summary>
    private static void Pluck(float[] sound, double pitch, double length, Noise noise)
    {
        // At 440 hertz this is 99.73 samples: 99 lie in the ring, and the all-pass filter adds
        // 0.73 with a part of 0.16.
        var period = Rate / pitch - 0.5; // averaging two neighbours takes half a sample
        var whole = (int)period;
        var part = (float)((1 - (period - whole)) / (1 + (period - whole))); // an all-pass filter holds it back by the rest
        var round = new float[whole];
        var (smooth, mean) = (0f, 0f);
        var soft = 1 - (float)Math.Exp(-Math.Tau * Math.Min(pitch * 9, 9000) / Rate); // a finger is no hammer: deep strings sound duller
        // The first lap only settles smooth, which starts at 0; the second overwrites each place.
        for (var i = -whole; i < whole; i++)
            round[(i + whole) % whole] = smooth += ((float)noise.Next() - smooth) * soft;
        // A mean other than zero would pass the averaging unhindered and fade only by loss.
        foreach (var sample in round)
            mean += sample / whole;
        var power = 0f;
        for (var i = 0; i < whole; i++)
            power += (round[i] -= mean) * round[i];
        var gain = 0.6f / MathF.Sqrt(power / whole);
        // The factor for one round: 440 hertz for 2 seconds are 880 rounds, each times 0.992,
        // which leaves about a thousandth.
        var loss = (float)Math.Exp(-Silence / (pitch * length));
        var (last, lastIn, lastOut) = (0f, 0f, 0f);
        for (var i = 0; i < sound.Length; i++)
        {
            var now = round[i % whole];
            sound[i] += now * gain;
            var dull = (now + last) / 2 * loss;
            last = now;
            lastOut = part * (dull - lastOut) + lastIn;
            lastIn = dull;
            round[i % whole] = lastOut;
        }
    }

    private static void Filter(float[] sound, Tone tone)
    {
        Run(tone.Low, static f => f.Low);
        Run(tone.High, static f => f.High);
        Run(tone.Band, static f => f.Band);

        // Each run works on what the one before left and needs a new filter, as StateFilter
        // carries state from sample to sample. Sample 0 tunes it before the first Take.
        void Run(double[] frequencies, Func<StateFilter, double> which)
        {
            if (frequencies.Length == 0)
                return;
            var filter = new StateFilter(tone.Ring);
            for (var i = 0; i < sound.Length; i++)
            {
                if (i % Step == 0)
                    filter.Tune(Glide(frequencies, (double)i / sound.Length) / Rate);
                filter.Take(sound[i]);
                sound[i] = (float)which(filter);
            }
        }
    }

    private static void Shape(float[] sound, Tone tone, double held)
    {
        // The fall begins at full, Length seconds before the end; fall is its factor for one
        // sample.
        var (attack, full) = (tone.Attack * Rate, (tone.LengthOf(held) - tone.Length) * Rate);
        var fall = Math.Exp(-Silence / (tone.Length * Rate));
        var (level, volume) = (1.0, tone.Volume / Math.Sqrt(tone.Voices));
        for (var i = 0; i < sound.Length; i++)
        {
            if (i > full)
                level *= fall;
            var shaped = sound[i] * level * (i < attack ? i / attack : 1);
            if (tone.Drive > 0)
                shaped = Math.Tanh(shaped * (1 + tone.Drive * 4)) / Math.Tanh(1 + tone.Drive * 4);
            // The last 200 samples, about 4.5 milliseconds, fade out so that the end does not
            // click.
            sound[i] = (float)(shaped * volume * Math.Min((sound.Length - i) / 200.0, 1));
        }
    }

    /// <summary>Between several frequencies, as the ear hears them: each step is a factor.</summary>
    private static double Glide(double[] through, double share)
    {
        // Halfway from 200 to 800 lies 400, not 500. The limit on i keeps i + 1 inside the array
        // when share reaches 1.
        var place = share * (through.Length - 1);
        var i = Math.Min((int)place, through.Length - 2);
        return through.Length == 1 ? through[0] : through[i] * Math.Pow(through[i + 1] / through[i], place - i);
    }

    private struct Noise(int seed)
    {
        /// <summary>
        /// The lowest bit is set because a state of 0 would stay 0 through all the shifts below.
        /// </summary>
        private uint _state = (uint)seed * 2654435761 | 1;

        public double Next()
        {
            _state ^= _state << 13;
            _state ^= _state >> 17;
            _state ^= _state << 5;
            return _state / (double)uint.MaxValue * 2 - 1;
        }
    }
}
