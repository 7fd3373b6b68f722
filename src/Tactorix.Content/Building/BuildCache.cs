using System.Security.Cryptography;
using System.Text.Json;
using Tactorix.Content.Reporting;

namespace Tactorix.Content.Building;

/// <summary>The inputs and outputs of the last good build. Stored beside the outputs as "cache.json".</summary>
internal sealed class BuildCache
{
    public const string FileName = "cache.json";

    public SortedDictionary<string, SeenFile> Sources { get; init; } = new(StringComparer.Ordinal);

    public SortedDictionary<string, DoneJob> Jobs { get; init; } = new(StringComparer.Ordinal);

    /// <summary>Packages that no job makes any more, and since when.</summary>
    public SortedDictionary<string, DateTimeOffset> OldPackages { get; init; } = new(StringComparer.Ordinal);

    public static BuildCache Load(string output)
    {
        try
        {
            return JsonSerializer.Deserialize<BuildCache>(File.ReadAllBytes(Path.Combine(output, FileName))) ?? new BuildCache();
        }
        catch (Exception e) when (e is IOException or JsonException or UnauthorizedAccessException)
        {
            return new BuildCache(); // everything is built again
        }
    }

    public void Save(string output)
    {
        var file = Path.Combine(output, FileName);
        File.WriteAllBytes(file + ".new", JsonSerializer.SerializeToUtf8Bytes(this));
        File.Move(file + ".new", file, overwrite: true);
    }

    /// <summary>Hashes a source, without opening it when its time and size are those of the last build.</summary>
    public SeenFile Look(string path, FileInfo file)
    {
        var (time, size) = (file.LastWriteTimeUtc.Ticks, file.Length);
        if (Sources.TryGetValue(path, out var seen) && seen.Time == time && seen.Size == size)
            return seen;
        using var stream = file.OpenRead();
        return new SeenFile(time, size, Convert.ToHexStringLower(SHA256.HashData(stream)));
    }
}

internal sealed record SeenFile(long Time, long Size, string Hash);

/// <summary>A finished job: the key of everything it depended on, its outputs with their hashes, and its warnings.</summary>
internal sealed record DoneJob(string Key, SortedDictionary<string, string> Outputs, List<Mistake> Warnings);
