using Card = Raylib_cs.Raylib;

namespace Enginekit.Platform.Raylib;

/// <summary>Reads Ogg Vorbis. It needs neither window nor sound card, and may run on any thread.</summary>
internal static class OggFile
{
    /// <summary>The recording in the engine's own format; null if the file is none.</summary>
    public static unsafe SoundData? Read(string name, byte[] file)
    {
        Card.SetTraceLogLevel(Raylib_cs.TraceLogLevel.Error);
        var wave = Card.LoadWaveFromMemory(".ogg", file);
        if (!Card.IsWaveValid(wave))
            return null;
        var (samples, channels, rate) = ((int)wave.SampleCount, (int)wave.Channels, (int)wave.SampleRate);
        var converted = QoaWriter.Write(new(wave.Data, samples * channels), channels, rate);
        Card.UnloadWave(wave);
        return new(name, samples / (float)rate, () => converted);
    }
}
