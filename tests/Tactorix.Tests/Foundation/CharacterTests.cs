/*
 * Checks the text helpers that sort characters by script, validate typed input, and remove or
 * replace parts of a text. Most cases come in pairs, one just inside a rule and one just outside
 * it, so a change to the accepted characters shows up here.
 */
namespace Tactorix.Tests.Foundation;

public class CharacterTests
{
    [Theory]
    [InlineData("あ", true)]
    [InlineData("한", true)]
    [InlineData("漢", true)]
    [InlineData("Я", false)]
    [InlineData("a", false)]
    public void Asian_symbols_are_known(string text, bool asian)
    {
        // One Asian character after a Latin letter is enough for the first method; the second gets
        // the character alone, since it looks at the whole text.
        Assert.Equal(asian, MyUtil.HasAsianSymbols("x" + text));
        Assert.Equal(asian, MyUtil.StringHasAsianOnlySymbols(text));
    }

    /// <summary>
    /// The last case ends with a line break after the bracket. A regular expression that ends in $
    /// would accept it.
    /// </summary>
    [Theory]
    [InlineData("[12:30:00]", true)]
    [InlineData("12:30:00", false)]
    [InlineData("[1:2]", false)]
    [InlineData("[1:2:3]\n", false)]
    public void Clock_labels_are_known(string text, bool timer) => Assert.Equal(timer, MyUtil.StringIsTimer(text));

    [Fact]
    public void Inputs_are_checked_by_their_characters()
    {
        Assert.True(MyUtil.StringContainsOnly_Letters_Digits_ExrtaChars("Ёлка-漢 7a", "- "));
        Assert.False(MyUtil.StringContainsOnly_Letters_Digits_ExrtaChars("é", "- "));
        Assert.True(MyUtil.StringIsLatinOrDigitsWithExrtaChars("me@x.y1", "@."));
        // The first letter is the Cyrillic one that looks like a Latin m.
        Assert.False(MyUtil.StringIsLatinOrDigitsWithExrtaChars("мe", "@."));
        Assert.True(MyUtil.StringHasLatinOrCirillicOnlyLetters("Ok, да!"));
        Assert.False(MyUtil.StringHasLatinOrCirillicOnlyLetters("ß"));
        Assert.Equal('5', Filter("1", '5'));
        // The validator answers with the character to insert, and '\0' means that it is refused.
        Assert.Equal('\0', Filter("-", '5'));
        Assert.Equal('-', Filter("", '-')); // no number yet

        static char Filter(string current, char next) => MyUtil.PositiveNumberOrZeroInputValidator(current, next);
    }

    [Fact]
    public void Only_the_first_match_is_replaced() => Assert.Equal("baa", "aaa".ReplaceFirst("a", "b"));

    [Fact]
    public void Control_characters_are_removed() => Assert.Equal("ab", MyUtil.RemoveControlChars("a\tb\n"));

    [Fact]
    public void Known_colours_of_a_text_can_be_removed_or_replaced()
    {
        // [b] is no colour code, so it stays. The two colours below are a pair that the lighter
        // and darker methods exchange.
        Assert.Equal("gold and [b]", MyUtil.DelAllColorsFromString("[77ff00]gold[-] and [b]"));
        Assert.Equal("[77ff00]x", MyUtil.ReplaceColorsToLighter("[224400]x"));
        Assert.Equal("[224400]x", MyUtil.ReplaceColorsToDarker("[77ff00]x"));
    }
}
