using System.Text.RegularExpressions;
using Tactorix.Content.Reporting;

namespace Tactorix.Content.Tests.Texts;

public partial class KeysInCodeTests
{
    /// <summary>A key that code or a blueprint names must have its English text; of one that is put together there must be some that begin so.</summary>
    [Theory]
    [InlineData("../src/Tactorix", "*.cs")]
    [InlineData(".", "*.xml")]
    public void Every_text_that_the_game_asks_for_exists(string folder, string files)
    {
        var content = ContentCompiler.Load(RealContent.Folder, new Report());
        var english = content.Texts.English;
        var beginnings = content.TextFamilies.Beginnings.Concat(english.Texts.Select(text => text.Key)).ToList();

        var missing =
            from file in Directory.EnumerateFiles(Path.Combine(RealContent.Folder, folder), files, SearchOption.AllDirectories)
            where !file.Contains($"{Path.DirectorySeparatorChar}obj{Path.DirectorySeparatorChar}")
            let source = File.ReadAllText(file)
            from key in Key().Matches(source).Select(match => match.Groups[1].Value)
            where !english.Has(key) && !Colour().IsMatch(key) && !source.Contains($" id=\"{key[1..]}\"") // a blueprint refers to its items so, too
            where !(key.EndsWith('_') && beginnings.Exists(begin => begin.StartsWith(key, StringComparison.Ordinal)))
            select $"{Path.GetFileName(file)}: {key}";

        Assert.Empty(missing.Distinct());
    }

    /// <summary>A text literal that begins like a key; a gap or a parameter ends the part that can be checked.</summary>
    [GeneratedRegex("\"(#[A-Za-z][A-Za-z0-9_]*)")]
    private static partial Regex Key();

    [GeneratedRegex("^#([0-9A-Fa-f]{6}|[0-9A-Fa-f]{8})$")]
    private static partial Regex Colour();
}
