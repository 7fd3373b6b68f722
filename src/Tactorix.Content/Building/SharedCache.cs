using System.IO.Compression;

namespace Tactorix.Content.Building;

/// <summary>Keeps the outputs of slow jobs by key in the user's cache folder, for every clone on the machine.</summary>
internal sealed class SharedCache(string folder)
{
    private const int DaysKept = 60;

    public static string DefaultFolder => Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify),
        "Tactorix", "content");

    public SortedDictionary<string, byte[]>? Find(string key)
    {
        var file = FileOf(key);
        try
        {
            using var zip = ZipFile.OpenRead(file);
            var outputs = new SortedDictionary<string, byte[]>(StringComparer.Ordinal);
            foreach (var entry in zip.Entries)
            {
                var bytes = new byte[entry.Length];
                using var stream = entry.Open();
                stream.ReadExactly(bytes);
                outputs.Add(entry.FullName, bytes);
            }
            return outputs;
        }
        catch (Exception e) when (e is IOException or InvalidDataException or UnauthorizedAccessException)
        {
            return null; // not there, or damaged: the job runs
        }
    }

    public void Keep(string key, IReadOnlyDictionary<string, byte[]> outputs)
    {
        try
        {
            Directory.CreateDirectory(folder);
            var draft = Path.Combine(folder, Path.GetRandomFileName());
            using (var zip = ZipFile.Open(draft, ZipArchiveMode.Create))
            {
                foreach (var (path, bytes) in outputs)
                {
                    using var stream = zip.CreateEntry(path, CompressionLevel.Fastest).Open();
                    stream.Write(bytes);
                }
            }
            File.Move(draft, FileOf(key), overwrite: true); // another build never sees half a file
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // The user has no home that can be written, as in some containers: the next clone does the work again.
        }
    }

    /// <summary>Deletes what was made long ago.</summary>
    public void Prune(DateTimeOffset now)
    {
        try
        {
            foreach (var file in new DirectoryInfo(folder).EnumerateFiles()
                .Where(file => file.LastWriteTimeUtc < now.UtcDateTime.AddDays(-DaysKept)))
                file.Delete();
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // not there, or not this user's
        }
    }

    private string FileOf(string key) => Path.Combine(folder, key + ".zip");
}
