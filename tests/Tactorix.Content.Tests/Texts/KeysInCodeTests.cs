using System.Text.RegularExpressions;
using Tactorix.Content.Blueprints;
using Tactorix.Content.Reporting;

namespace Tactorix.Content.Tests.Texts;

public partial class KeysInCodeTests
{
    /// <summary>
    /// A key that code or a blueprint names must have its English text; of one that is put together there must be some that begin so.
    /// </summary>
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
            where !english.Has(key) && !Colour().IsMatch(key)
                && !source.Contains($" id=\"{key[1..]}\"") // a blueprint refers to its items so, too
            where !(key.EndsWith('_') && beginnings.Exists(begin => begin.StartsWith(key, StringComparison.Ordinal)))
            select $"{Path.GetFileName(file)}: {key}";

        var all = missing.Distinct().ToList();
        Assert.True(all.Count == 0, string.Join('\n', all));
    }

    [Fact]
    public void A_blueprint_that_asks_for_an_unknown_text_is_named_with_the_line()
    {
        using var content = new TempFolder();
        content.Write("resources/Pantry.xml", """
            <item>
              <node type="QuilletLocalize" key="#castle_shop"/>
              <node type="QuilletLocalize"
                    key="#castle_shob"/>
              <node type="CanvasText" Color="#facade"/>
              <node type="WidgetLocalize" Key="castle_shop"/>
            </item>
            """);
        var report = new Report();

        BlueprintTexts.Check(content.Path, ContentCompiler.Load(RealContent.Folder, new Report()).Texts.English, report);

        Assert.Equal(
            ["resources/Pantry.xml:4: no English text #castle_shob", "resources/Pantry.xml:6: no English text castle_shop"],
            report.Errors.Select(error => error.ToString()));
    }

    /// <summary>What the code puts into a text must occur in it, or players can't read it anywhere.</summary>
    [Fact]
    public void Every_text_shows_what_it_is_given()
    {
        var english = ContentCompiler.Load(RealContent.Folder, new Report()).Texts.English;
        var sources = Directory.EnumerateFiles(Path.Combine(RealContent.Folder, "../src/Tactorix"), "*.cs", SearchOption.AllDirectories)
            .Where(file =>
                !file.Contains($"{Path.DirectorySeparatorChar}obj{Path.DirectorySeparatorChar}")).Select(File.ReadAllText).ToList();

        var lacking =
            from source in sources
            from call in FilledText().Matches(source)
            let pattern = new Regex($"^{Gap().Replace(call.Groups[1].Value, ".+")}$", RegexOptions.IgnoreCase)
            from text in english.Texts.Where(text => pattern.IsMatch(text.Key))
            where !text.Key.StartsWith("#journey_sector_", StringComparison.Ordinal) // the window has the numbers beside the name
                && (text.Key == call.Groups[1].Value
                    || !sources.Exists(other => other.Contains($"\"{text.Key}\""))) // another call gives it nothing
            from given in Given().Matches(call.Groups[2].Value)
            where !text.Text.Contains(given.Groups[1].Value)
            select $"{text.Key} lacks {given.Groups[1].Value}";

        var all = lacking.Distinct().ToList();
        Assert.True(all.Count == 0, string.Join('\n', all));
    }

    /// <summary>A look-up by key, and the calls after it that fill the text.</summary>
    [GeneratedRegex("""\(\s*\$?"(#[A-Za-z][^"]*)"(?:\.ToLowerInvariant\(\))?\)((?:\s*\.Replace\(\s*"%\w+%",\s+(?:[^()]|\((?:[^()]|\((?:[^()]|\([^()]*\))*\))*\))*\))+)""")]
    private static partial Regex FilledText();

    [GeneratedRegex(@"\.Replace\(\s*.(%\w+%)")]
    private static partial Regex Given();

    [GeneratedRegex(@"\{[^}]*\}")]
    private static partial Regex Gap();

    /// <summary>A text literal that begins like a key; a gap or a parameter ends the part that can be checked.</summary>
    [GeneratedRegex("\"(#[A-Za-z][A-Za-z0-9_]*)")]
    private static partial Regex Key();

    [GeneratedRegex("^#([0-9A-Fa-f]{6}|[0-9A-Fa-f]{8})$")]
    private static partial Regex Colour();
}
