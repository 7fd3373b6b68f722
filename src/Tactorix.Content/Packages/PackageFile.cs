using System.IO.Compression;
using System.Security.Cryptography;
using System.Text;
using Tactorix.Content.Building;

namespace Tactorix.Content.Packages;

/// <summary>Puts files into one package. The same files give the same bytes, and so the same address.</summary>
internal static class PackageFile
{
    public const string Folder = "packages/";

    private static readonly DateTimeOffset Always = new(1980, 1, 1, 0, 0, 0, TimeSpan.Zero);

    /// <param name="files">By the names under which the game looks for them.</param>
    public static void Write(JobRun run, string package, IEnumerable<(string Name, byte[] Bytes)> files)
    {
        using var bytes = new MemoryStream();
        using (var zip = new ZipArchive(bytes, ZipArchiveMode.Create, leaveOpen: true, Encoding.UTF8))
        {
            foreach (var (name, content) in files)
            {
                var isPacked = name.EndsWith(".png", StringComparison.Ordinal) || name.EndsWith(".qoa", StringComparison.Ordinal);
                var entry = zip.CreateEntry(name.ToLowerInvariant(), isPacked ? CompressionLevel.NoCompression : CompressionLevel.Optimal);
                entry.LastWriteTime = Always;
                using var stream = entry.Open();
                stream.Write(content);
            }
        }
        var packed = bytes.ToArray();
        run.Write($"{Folder}{Convert.ToHexStringLower(SHA256.HashData(packed))}/{package}", packed);
    }
}
