/*
 * Checks QoaReader against a small handmade file with known samples, against damaged data, and
 * against what QoaWriter makes of a computed sound. Samples are counted per channel, whereas Read
 * counts single values, so 40 stereo samples are 80 values.
 */
using Enginekit.Platform;

namespace Enginekit.Tests.Audio;

public class QoaReaderTests
{
    [Fact]
    public void Samples_follow_the_prediction_in_both_channels()
    {
        var reader = new QoaReader(NewFile());
        AssertStereo(reader, samples: 40);

        var samples = new short[100];
        var count = 0;
        // Seven is odd, so the pieces cut through stereo pairs and slices, and the last one gives
        // only 3 values (77 + 3 = 80). The buffer is larger than the sound because the final,
        // empty read still asks for room for 7.
        while (reader.Read(samples.AsSpan(count, 7)) is > 0 and var more) // in pieces, as music is read
            count += more;
        Assert.Equal(80, count);
        Assert.Equal([422, 422, 423, 423, 1410, -3929, -2491, -2456, -422, -1262], samples[..10]);
        Assert.Equal([-434, 843, -2967, -1987, -1225], samples[75..80]);

        reader.Rewind();
        Assert.Equal(1, reader.Read(samples.AsSpan(0, 1)));
        Assert.Equal(422, samples[0]);
    }

    [Fact]
    public void Damaged_files_are_refused_or_end_early()
    {
        Assert.Throws<InvalidDataException>(() => new QoaReader([1, 2, 3]));
        // The header is whole, so the reader opens, but the frame is cut off after 60 of its
        // file's 80 bytes and yields nothing.
        Assert.Equal(0, new QoaReader(NewFile()[..60]).Read(new short[80]));
    }

    [Fact]
    public void Encoded_audio_is_decoded_nearly_unchanged()
    {
        // 12,345 is no multiple of the 20 samples in a slice, so the last slice is only partly
        // filled. The sum on the right stays below 18,500 and fits a short.
        var sound = new short[2 * 12_345]; // a glide on the left, a chord with noise on the right
        for (var i = 0; i < sound.Length / 2; i++)
        {
            sound[i * 2] = (short)(20_000 * Math.Sin(i * i * 1e-5));
            sound[i * 2 + 1] = (short)(9_000 * Math.Sin(i * 0.03) + 9_000 * Math.Sin(i * 0.11) + i * 7919 % 500);
        }
        var reader = new QoaReader(QoaWriter.Write(sound, 2, 44100));
        AssertStereo(reader, samples: 12_345);
        var heard = new short[sound.Length];
        Assert.Equal(sound.Length, reader.Read(heard));
        // The root of the mean squared difference. The cast comes before the multiplication, as
        // the square of a large difference would overflow an int.
        var noise = Math.Sqrt(sound.Zip(heard, (a, b) => (double)(a - b) * (a - b)).Average());
        Assert.InRange(noise, 0, 250); // some 36 dB below the sound
    }

    private static void AssertStereo(QoaReader reader, int samples)
    {
        Assert.Equal(2, reader.Channels);
        Assert.Equal(44100, reader.Rate);
        Assert.Equal(samples, reader.Samples);
    }

    /// <summary>One frame of two slices for each of two channels.</summary>
    private static byte[] NewFile()
    {
        // 8 bytes of file header, 8 of frame header, 32 of prediction state left at zero, and four
        // slices of 8 bytes make 80. The frame's size of 72 is the file without its first 8 bytes.
        var file = new byte[80];
        "qoaf"u8.CopyTo(file);
        (file[7], file[8], file[10], file[11], file[13], file[15]) = (40, 2, 0xAC, 0x44, 40, 72);
        // Fills the slices with fixed but arbitrary bytes. The sample values expected above follow
        // from them and change with them.
        for (var i = 48; i < file.Length; i++)
            file[i] = (byte)(i % 8 == 0 ? 0x90 : i * 37);
        return file;
    }
}
