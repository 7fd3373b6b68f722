/*
 * Decodes a sound file held in memory into 16-bit samples, one frame at a time. Read copies from a
 * buffer and calls ReadFrame when that is used up; ReadFrame checks that the next frame lies
 * within the file and has ReadChannel decode each channel into its places in the buffer. The
 * positions in file and buffer last from call to call, so a reader serves one listener, and Rewind
 * starts over. Nearest shares the table of differences with QoaWriter.
 */
using System.Buffers.Binary;

namespace Enginekit.Platform;

/// <summary>
/// Reads a sound in the QOA format bit by bit: frames of up to 256 slices for each channel, a slice being a loudness step and
/// 20 differences from an adaptive prediction.
/// </summary>
public sealed class QoaReader
{
    /// <summary>
    /// A slice has 64 bits: 4 for the loudness step and 20 times 3 for the differences.
    /// </summary>
    private const int SliceSamples = 20;
    private static readonly int[] Steps = [1, 7, 21, 45, 84, 138, 211, 304, 421, 562, 731, 928, 1157, 1419, 1715, 2048];
    private static readonly float[] Differences = [0.75f, -0.75f, 2.5f, -2.5f, 4.5f, -4.5f, 7, -7];
    /// <summary>
    /// Eight values for each step in turn, so step 2 with choice 3 is at 2 * 8 + 3: 21 * -2.5 =
    /// -52.5, rounded away from zero to -53.
    /// </summary>
    private static readonly int[] Values = [.. Steps.SelectMany(step =>
        Differences.Select(d => (int)MathF.Round(step * d, MidpointRounding.AwayFromZero)))];

    private readonly byte[] _file;
    private readonly short[] _frame;
    /// <summary>
    /// The next frame starts at _at, at first behind the 8 bytes of the file header. The other two
    /// count values in _frame over all channels.
    /// </summary>
    private int _at = 8, _read, _filled;

    /// <exception cref="InvalidDataException">It is no such file.</exception>
    public QoaReader(byte[] file)
    {
        if (file.Length < 16 || !file.AsSpan().StartsWith("qoaf"u8) || file[8] is 0 or > 8)
            throw new InvalidDataException("That is no QOA sound.");
        _file = file;
        Samples = (int)BinaryPrimitives.ReadUInt32BigEndian(file.AsSpan(4));
        Channels = file[8];
        // The first frame's header begins with the channels in one byte and the rate in three; the
        // mask removes the channels.
        Rate = (int)(BinaryPrimitives.ReadUInt32BigEndian(file.AsSpan(8)) & 0xFFFFFF);
        _frame = new short[256 * SliceSamples * Channels];
    }

    public int Channels { get; }

    /// <summary>Samples a second.</summary>
    public int Rate { get; }

    /// <summary>Samples of one channel in the whole sound.</summary>
    public int Samples { get; }

    /// <summary>Finds the nearest of the eight differences of a loudness step.</summary>
    internal static int Nearest(int step, int wanted, out int difference)
    {
        // The limits lie midway between neighbouring sizes, such as 1.625 between 0.75 and 2.5,
        // and odd choices are negative. For step 2 and -50, 50 / 21 = 2.38 leads to choice 3.
        var size = Math.Abs(wanted) / (float)Steps[step];
        var choice = (size < 1.625f ? 0 : size < 3.5f ? 2 : size < 5.75f ? 4 : 6) + (wanted < 0 ? 1 : 0);
        difference = Values[step * 8 + choice];
        return choice;
    }

    public void Rewind() => (_at, _read, _filled) = (8, 0, 0);

    /// <summary>Gives the next samples, the channels side by side; fewer than there is room for only at the end.</summary>
    public int Read(Span<short> into)
    {
        var done = 0;
        while (done < into.Length && (_read < _filled || ReadFrame()))
        {
            var count = Math.Min(into.Length - done, _filled - _read);
            _frame.AsSpan(_read, count).CopyTo(into[done..]);
            _read += count;
            done += count;
        }
        return done;
    }

    private bool ReadFrame()
    {
        var header = 8 + 16 * Channels;
        if (_at + header > _file.Length || _file[_at] != Channels)
            return false;
        var samples = BinaryPrimitives.ReadUInt16BigEndian(_file.AsSpan(_at + 4));
        var slices = (samples + SliceSamples - 1) / SliceSamples;
        // More than 256 slices would overrun _frame. A frame that is cut short ends the sound, and
        // since _at stays where it is, later calls end there too.
        if (samples == 0 || slices > 256 || _at + header + slices * 8 * Channels > _file.Length)
            return false;
        for (var channel = 0; channel < Channels; channel++)
            ReadChannel(channel, _at + 8 + channel * 16, _at + header, slices);
        _at += header + slices * 8 * Channels;
        _read = 0;
        // The padding of a slice that is not full is decoded but not counted: 21 samples take 2
        // slices, whose last 19 places are left out.
        _filled = samples * Channels;
        return true;
    }

    private void ReadChannel(int channel, int state, int slices, int count)
    {
        Span<int> history = stackalloc int[4], weights = stackalloc int[4];
        for (var i = 0; i < 4; i++)
        {
            history[i] = BinaryPrimitives.ReadInt16BigEndian(_file.AsSpan(state + i * 2));
            weights[i] = BinaryPrimitives.ReadInt16BigEndian(_file.AsSpan(state + 8 + i * 2));
        }
        for (var slice = 0; slice < count; slice++)
        {
            // The channels take turns slice by slice.
            var bits = BinaryPrimitives.ReadUInt64BigEndian(_file.AsSpan(slices + (slice * Channels + channel) * 8));
            var step = (int)(bits >> 60) * 8;
            for (var i = 0; i < SliceSamples; i++)
            {
                var difference = Values[step + (int)(bits >> (57 - i * 3) & 7)];
                // The weights have 13 binary places, so 8192 stands for one.
                var predicted =
                    (weights[0] * history[0] + weights[1] * history[1] + weights[2] * history[2] + weights[3] * history[3]) >> 13;
                var sample = Math.Clamp(predicted + difference, short.MinValue, short.MaxValue);
                _frame[(slice * SliceSamples + i) * Channels + channel] = (short)sample;
                // The weights must change before the history moves on, because each follows the
                // sign of the sample it was just multiplied with. Predictor.Learn in QoaWriter
                // does the same sums, and the two must stay equal.
                var change = difference >> 4;
                for (var k = 0; k < 4; k++)
                    weights[k] += history[k] < 0 ? -change : change;
                (history[0], history[1], history[2], history[3]) = (history[1], history[2], history[3], sample);
            }
        }
    }
}
