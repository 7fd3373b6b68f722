using System.Runtime.InteropServices;

namespace Tactorix.Startup.Portals;

/// <summary>Files in memory, for builds that have no disk to write to. They are gone at the end of the program.</summary>
public static class WebPlayerFile
{
    private static readonly OrderedDictionary<string, byte[]> m_FilesInRam = [];

    public static void WriteAllBytes(string full_path, byte[] data) => m_FilesInRam[full_path] = data;

    /// <summary>Makes the file if it isn't there.</summary>
    public static void AppendAllText(string path, string what) =>
        m_FilesInRam[path] = MemoryMarshal.AsBytes((GetText(path) + what).AsSpan()).ToArray();

    /// <summary>The bytes themselves, no copy; null without such a file.</summary>
    public static byte[]? ReadAllBytes(string file_path) => m_FilesInRam.GetValueOrDefault(file_path);

    /// <inheritdoc cref="ReadAllBytes"/>
    public static byte[]? GetBytes(string file_path) => ReadAllBytes(file_path);

    /// <summary>Null without such a file.</summary>
    public static string? ReadAllText(string file_path) =>
        ReadAllBytes(file_path) is { } bytes ? new(MemoryMarshal.Cast<byte, char>(bytes)) : null;

    /// <summary>Empty without such a file.</summary>
    public static string GetText(string path) => ReadAllText(path) ?? "";

    public static bool FileExist(string file_path) => m_FilesInRam.ContainsKey(file_path);

    public static void Delete(string file_path) => m_FilesInRam.Remove(file_path);

    /// <summary>The names, without folders, of all files whose path holds the text anywhere.</summary>
    public static List<string> GetFiles(string pth) =>
        [.. m_FilesInRam.Keys
            .Where(path => path.Contains(pth, StringComparison.Ordinal))
            .Select(path => path[(path.LastIndexOfAny(['/', '\\']) + 1)..])];
}
