namespace Enginekit.Platform;

/// <summary>The sound card. A host without one has none, and the game runs on in silence.</summary>
public interface IAudioOut : IDisposable
{
    /// <summary>
    /// Starts a sound, which ends by itself unless it loops; null if it can't be played. A long one should be read while it plays.
    /// </summary>
    /// <param name="pitch">Factor of all its frequencies, and of its speed.</param>
    IVoice? Play(SoundData sound, float volume, float pitch, bool loop);

    /// <summary>Releases a sound's data, and stops its voices.</summary>
    void Unload(SoundData sound);
}

/// <summary>One sound that plays.</summary>
public interface IVoice
{
    /// <summary>0 is silence, 1 the recording as it is.</summary>
    float Volume { set; }

    void Stop();
}

/// <summary>A recording in the QOA format, as stored in its file.</summary>
public sealed class SoundData(string name, float length, Func<byte[]> read)
{
    public string Name => name;

    /// <summary>Seconds.</summary>
    public float Length => length;

    public byte[] Read() => read();
}
