/*
 * Loads the repository's own content and fails with a list of the English keys for which Russian
 * or German finds no text.
 */
using Tactorix.Content.Reporting;

namespace Tactorix.Content.Tests.Texts;

public class TranslationTests
{
    /// <summary>The content check only warns, since other languages may be unfinished.</summary>
    [Theory]
    [InlineData("ru")]
    [InlineData("de")]
    public void Nothing_stays_English(string code)
    {
        var texts = ContentCompiler.Load(RealContent.Folder, new Report()).Texts;
        // Single also fails the test if the language is absent or there twice.
        var language = texts.Languages.Single(language => language.Code == code);

        var missing = texts.English.Texts.Where(text => language.Find(text.Key) == null).Select(text => text.Key).ToList();
        Assert.True(missing.Count == 0, string.Join('\n', missing));
    }
}
