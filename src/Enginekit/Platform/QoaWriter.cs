/*
 * Encodes 16-bit samples by trying out what the reader will hear. Write puts down the file header
 * and cuts the sound into frames; WriteFrame stores each channel's predictor and then the slices,
 * for which FindSlice tests all loudness steps. The predictors live through the whole sound and
 * change with each slice, so slices must be encoded in the order in which they are decoded.
 * Predictor has to calculate exactly as QoaReader.ReadChannel does, or the errors add up while
 * playing.
 */
using System.Buffers.Binary;

namespace Enginekit.Platform;

/// <summary>Writes what <see cref="QoaReader"/> reads, for tools that make sounds.</summary>
public static class QoaWriter
{
    private const int SliceSamples = 20, FrameSlices = 256, Steps = 16;

    /// <param name="samples">The channels side by side.</param>
    public static byte[] Write(ReadOnlySpan<short> samples, int channels, int rate)
    {
        // A count for one channel, which is also what the header holds. The reader accepts 1 to 8
        // channels.
        var length = samples.Length / channels;
        // Twenty samples become 8 bytes, which is 2/5 of a byte for each; the 64 leave some room
        // for headers.
        var file = new List<byte>(samples.Length * 2 / 5 + 64);
        file.AddRange("qoaf"u8);
        Add(file, length, 4);
        var predictors = new Predictor[channels];
        // With 8192 as one, these weights are -1 and 2, which continue a straight line: after 100
        // and 110 comes 2 * 110 - 100 = 120.
        Array.Fill(predictors, new() { W2 = -(1 << 13), W3 = 1 << 14 });
        for (var start = 0; start < length; start += FrameSlices * SliceSamples)
            WriteFrame(
                file, samples[(start * channels)..], Math.Min(length - start, FrameSlices * SliceSamples), channels, rate, predictors);
        return [.. file];
    }

    private static void WriteFrame(List<byte> file, ReadOnlySpan<short> samples, int length, int channels, int rate, Predictor[] predictors)
    {
        var slices = (length + SliceSamples - 1) / SliceSamples;
        Add(file, channels, 1);
        Add(file, rate, 3);
        Add(file, length, 2);
        // The size of the whole frame: two channels with 256 slices make 8 + 32 + 4096 = 4136
        // bytes.
        Add(file, 8 + 16 * channels + 8 * slices * channels, 2);
        // The state must be written before FindSlice changes it, because the reader starts the
        // frame from it.
        for (var channel = 0; channel < channels; channel++)
            predictors[channel].Write(file);
        Span<byte> bytes = stackalloc byte[8];
        for (var slice = 0; slice < slices; slice++)
        {
            for (var channel = 0; channel < channels; channel++)
            {
                var first = slice * SliceSamples;
                BinaryPrimitives.WriteUInt64BigEndian(bytes, FindSlice(
                    samples[(first * channels + channel)..], Math.Min(SliceSamples, length - first), channels, ref predictors[channel]));
                file.AddRange(bytes);
            }
        }
    }

    /// <summary>Tries all loudness steps and returns the slice with the smallest error.</summary>
    private static ulong FindSlice(ReadOnlySpan<short> samples, int count, int stride, ref Predictor predictor)
    {
        // Predictor is a struct, so each step tries its own copy and only the best one is kept for
        // the next slice.
        var (best, least, after) = (0UL, long.MaxValue, predictor);
        for (var step = 0; step < Steps; step++)
        {
            var (trial, error, bits) = (predictor, 0L, (ulong)step);
            // The error can only grow, so a step is given up once it is no better than the best so
            // far. Its unfinished bits are then dropped below.
            for (var i = 0; i < count && error < least; i++)
            {
                var (sample, predicted) = (samples[i * stride], trial.Predict());
                var choice = QoaReader.Nearest(step, sample - predicted, out var difference);
                var heard = Math.Clamp(predicted + difference, short.MinValue, short.MaxValue);
                error += (long)(sample - heard) * (sample - heard);
                bits = bits << 3 | (uint)choice;
                trial.Learn(difference, heard);
            }
            error += trial.Strain;
            if (error >= least)
                continue;
            // Moves a short last slice up to where the reader looks for the step: 7 samples fill 4
            // + 21 bits and are shifted by 13 * 3 = 39.
            best = bits << (SliceSamples - count) * 3;
            least = error;
            after = trial;
        }
        predictor = after;
        return best;
    }

    private static void Add(List<byte> file, int number, int bytes)
    {
        // The highest byte goes first, so 44100 in three bytes is 00 AC 44. Of a negative number
        // the low bytes remain, which the reader takes as signed.
        while (--bytes >= 0)
            file.Add((byte)(number >> bytes * 8));
    }

    private struct Predictor
    {
        /// <summary>
        /// H3 is the newest sample. Write stores the fields in this order, and the reader expects
        /// it.
        /// </summary>
        public int H0, H1, H2, H3, W0, W1, W2, W3;

        /// <summary>Keeps the weights small enough for the two bytes that a frame has for each.</summary>
        public readonly long Strain
        {
            get
            {
                // Above 0 once the weights as a vector reach a length of 24576, three times one.
                // The first weights give 1280 - 2303 and cost nothing; a single weight of 32768
                // gives 4096 - 2303 = 1793, whose square is added to the error.
                var size = ((long)W0 * W0 + (long)W1 * W1 + (long)W2 * W2 + (long)W3 * W3 >> 18) - 0x8ff;
                return size <= 0 ? 0 : size * size;
            }
        }

        public readonly int Predict() => (W0 * H0 + W1 * H1 + W2 * H2 + W3 * H3) >> 13;

        public void Learn(int difference, int heard)
        {
            // The signs are those of the samples that Predict used, so the history moves on only
            // afterwards.
            var change = difference >> 4;
            W0 += H0 < 0 ? -change : change;
            W1 += H1 < 0 ? -change : change;
            W2 += H2 < 0 ? -change : change;
            W3 += H3 < 0 ? -change : change;
            H0 = H1;
            H1 = H2;
            H2 = H3;
            H3 = heard;
        }

        public void Write(List<byte> file)
        {
            foreach (var value in (ReadOnlySpan<int>)[H0, H1, H2, H3, W0, W1, W2, W3])
                Add(file, value, 2);
        }
    }
}
