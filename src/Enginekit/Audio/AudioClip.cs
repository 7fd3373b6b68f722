using System.Buffers.Binary;
using Enginekit.Platform;
using Enginekit.Platform.Raylib;

namespace Enginekit;

/// <summary>A recording. Its samples are read when it is first played.</summary>
public sealed class AudioClip : SceneObject
{
    private AudioClip(SoundData data)
    {
        Name = data.Name;
        Data = data;
    }

    /// <summary>Seconds.</summary>
    public float Length => Data.Length;

    internal SoundData Data { get; }

    /// <summary>Reads an Ogg Vorbis file in the background. The result is a clip with the file's name, or null.</summary>
    public static Loading ReadOggAsync(string file)
    {
        var reading = Task.Run(() =>
        {
            try
            {
                return OggFile.Read(Path.GetFileNameWithoutExtension(file), File.ReadAllBytes(file));
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                return null;
            }
        });
        return Loading.Begin(() => reading.Result is { } data ? new AudioClip(data) : null, reading);
    }

    /// <summary>Frees the samples; the next play reads them again.</summary>
    public void UnloadData() => Engine.Host.Audio?.Unload(Data);

    /// <summary>Reads no more than the file's first bytes: how many samples, and how many of them a second.</summary>
    internal static AudioClip? Read(ResourceFile file)
    {
        Span<byte> head = stackalloc byte[12];
        using (var stream = file.Open())
        {
            if (stream.ReadAtLeast(head, head.Length, throwOnEndOfStream: false) < head.Length || !head.StartsWith("qoaf"u8))
            {
                Log.Error($"{file.FileName} is no sound.");
                return null;
            }
        }
        var samples = BinaryPrimitives.ReadUInt32BigEndian(head[4..]);
        var rate = BinaryPrimitives.ReadUInt32BigEndian(head[8..]) & 0xFFFFFF;
        return new(new(file.Name, rate == 0 ? 0 : samples / (float)rate, file.Bytes));
    }

    protected override void Release() => UnloadData();
}
