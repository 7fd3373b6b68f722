using System.Text.RegularExpressions;
using Tactorix.Tools.Harness;

namespace Tactorix.Content.Tests;

public sealed partial class UnusedClassTests
{
    /// <summary>Else it looks alive, and is cared for in vain. Use it, note "Not used yet" with what it is for, or remove it.</summary>
    [Fact]
    public void A_class_that_neither_code_nor_content_uses_says_what_it_is_for()
    {
        var used = Find("content", "*.xml").Concat(Find("content", "*.yaml")).SelectMany(file => Words(File.ReadAllText(file))).ToHashSet();
        var classes = new List<(string Name, string File)>();
        foreach (var file in Find("src", "*.cs"))
        {
            var code = Comment().Replace(File.ReadAllText(file), "");
            used.UnionWith(Words(Declaration().Replace(code, "")));
            foreach (var declaration in Declaration().Matches(code).AsEnumerable())
            {
                var name = declaration.Groups["name"].Value;
                used.UnionWith(Words(declaration.Value).Where(word => word != name));
                classes.Add((name, file));
            }
        }

        var game = Path.Combine(BuiltContent.Repository, "src", "Tactorix") + Path.DirectorySeparatorChar; // tools are found by their kind
        var unused = classes.Where(type => type.File.StartsWith(game, StringComparison.Ordinal) && !used.Contains(type.Name))
            .Where(type => !type.Name.EndsWith("Formatter", StringComparison.Ordinal)) // the serializer finds them
            .Where(type => !IsNoted(type.File))
            .Select(type => $"{type.File[game.Length..]}: {type.Name}").ToList();
        Assert.True(unused.Count == 0, string.Join('\n', unused));
    }

    private static IEnumerable<string> Find(string folder, string files) =>
        Directory.EnumerateFiles(Path.Combine(BuiltContent.Repository, folder), files, SearchOption.AllDirectories)
            .Where(file => !file.Contains($"{Path.DirectorySeparatorChar}obj{Path.DirectorySeparatorChar}"));

    private static IEnumerable<string> Words(string text) => Word().Matches(text).Select(word => word.Value);

    /// <summary>A note stands beside one class for its file, or for "the rest of this folder".</summary>
    private static bool IsNoted(string file) =>
        File.ReadAllText(file).Contains("Not used yet")
        || Directory.EnumerateFiles(Path.GetDirectoryName(file)!).Any(other => File.ReadAllText(other).Contains("the rest of this folder"));

    [GeneratedRegex(@"(?<=^|\s)//.*")]
    private static partial Regex Comment();

    /// <summary>A whole class; a static one may be there for its extensions only.</summary>
    [GeneratedRegex(@"(?m)^(public|internal)( (?!static)\w+)* (class|record|struct|interface) (?<name>\w+)(.|\n)*?(^\}|;$)")]
    private static partial Regex Declaration();

    [GeneratedRegex(@"\w+")]
    private static partial Regex Word();
}
