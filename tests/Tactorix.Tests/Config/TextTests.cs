/*
 * Checks the text helpers that work on plain strings: endings that follow a number, the splitting
 * of built-in texts into keys and texts, and the writing of Cyrillic in Latin letters.
 */
using Tactorix.Config.Texts;

namespace Tactorix.Tests.Config;

public class TextTests : GameTest
{
    /// <summary>
    /// With two endings the first is for one and the second for the rest. With three, the last
    /// digits decide: 21 takes x, 22 and 104 take y, but 11 and 111 take z.
    /// </summary>
    [Theory]
    [InlineData("1 coin|,s and 2 coin|,s!", "1 coin and 2 coins!")]
    [InlineData("21 a|x,y,z 22 a|x,y,z 11 a|x,y,z 104 a|x,y,z 111 a|x,y,z", "21 ax 22 ay 11 az 104 ay 111 az")]
    [InlineData("[ff0001]5[-] coin|,s", "[ff0001]5[-] coins")] // the tag's digits don't count
    [InlineData("some coin|,s", "some coin|,s")]
    [InlineData("get 3 old coin|,s and 1 gem|,s", "get 3 old coins and 1 gem")]
    [InlineData("0 day|,s", "0 days")]
    [InlineData("no group at all: 12, 13", "no group at all: 12, 13")]
    [InlineData("2 |год,года,лет", "2 года")] // no common stem
    public void Endings_follow_the_number_before_them(string text, string shown) =>
        Assert.Equal(shown, LocalizationUtils.ApplyEndings(text));

    [Fact]
    public void A_default_stands_in_for_a_missing_number() =>
        Assert.Equal("many coins.", LocalizationUtils.ApplyEndings("many coin|,s.", 5));

    [Fact]
    public void A_word_with_one_ending_only_is_reported()
    {
        Assert.Equal("3 coin", LocalizationUtils.ApplyEndings("3 coin|x"));
        ExpectLogged("ERROR IN LOCALIZATION ENDINGS. Only one part after |");
    }

    [Fact]
    public void Built_in_texts_are_records_of_key_and_text()
    {
        // A text may hold colons, since only the first one splits the record. The written \n
        // becomes a line break, while the real break before [NL] is dropped. The second "#a" is
        // reported and does not replace the first.
        var texts = LocalizationHelper.Split("#a:one: two\\nthree\n[NL]#b :\r\n[NL]broken\n[NL]#a:again");

        Assert.Equal("one: two\nthree", texts["#a"]);
        Assert.Equal("", texts["#b"]);
        ExpectLogged("Cant split string: broken");
        ExpectLogged("localizationDict.ContainsKey #a");
    }

    [Theory]
    [InlineData("Щука ест", TransliterationType.Gost, "Shhuka est")]
    [InlineData("Хорошо, Юля", TransliterationType.ISO, "Xorosho, Yulya")]
    public void Cyrillic_is_written_in_latin(string text, TransliterationType type, string latin) =>
        Assert.Equal(latin, Transliteration.Front(text, type));
}
