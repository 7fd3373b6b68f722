using System.Security.Cryptography;
using System.Text;
using System.Text.Json;

namespace Tactorix.Content.Building;

/// <summary>
/// Names the build as a whole: the server hands the name out and takes a new set when it changes. Comes last: a folder without
/// <see cref="FileName"/> holds no whole build.
/// </summary>
internal sealed class BuildIdStep : IContentStep
{
    public const string FileName = "build.json";

    private const int IdLength = 16;

    public string Version => "1";

    public IEnumerable<ContentJob> Plan(ContentFiles files)
    {
        var made = files.Find(ContentFiles.MadePrefix + "*").ToList();
        var list = string.Join('\n', made.Select(path => $"{path} {files.HashOf(path)}"));
        var id = Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(list)))[..IdLength];
        return [new ContentJob("build id", made, run => run.Write(FileName, JsonSerializer.SerializeToUtf8Bytes(new { id })))];
    }
}
