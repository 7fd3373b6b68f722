using System.IO.Enumeration;

namespace Tactorix.Content.Building;

/// <summary>
/// The files that a build knows, by path with "/": sources as they lie in the content folder ("art/monsters/radlin.svg"), and
/// what earlier steps have made, with "made:" in front ("made:tables.json").
/// </summary>
public sealed class ContentFiles
{
    public const string MadePrefix = "made:";

    private readonly SortedDictionary<string, string> _hashes = new(StringComparer.Ordinal);
    private readonly string _source;
    private readonly Dictionary<string, string> _made = [];

    internal ContentFiles(string source, IEnumerable<KeyValuePair<string, string>> hashes)
    {
        _source = source;
        foreach (var (path, hash) in hashes)
            _hashes.Add(path, hash);
    }

    /// <summary>Lists the paths that match, in a fixed order. "*" matches any characters, "/" included.</summary>
    public IEnumerable<string> Find(string pattern)
    {
        var start = pattern.Split('*', '?')[0]; // rules most paths out much faster than the pattern
        return [.. _hashes.Keys.Where(path =>
            path.StartsWith(start, StringComparison.Ordinal) && FileSystemName.MatchesSimpleExpression(pattern, path, ignoreCase: false))];
    }

    /// <summary>The lower-case SHA-256 hex of a file's bytes; null when there is no such file.</summary>
    public string? HashOf(string path) => _hashes.GetValueOrDefault(path);

    internal string LocationOf(string path) => _made.GetValueOrDefault(path) ?? Path.Combine(_source, path);

    internal void AddMade(string path, string hash, string location)
    {
        _hashes[MadePrefix + path] = hash;
        _made[MadePrefix + path] = location;
    }
}
