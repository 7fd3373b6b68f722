using System.Globalization;
using System.Text;
using Tactorix.Config.Texts;

namespace Tactorix.Foundation.Util;

public static partial class MyUtil
{
    private static readonly (int Value, string Letters)[] RomanNumbers =
    [
        (1000, "M"), (900, "CM"), (500, "D"), (400, "CD"), (100, "C"), (90, "XC"), (50, "L"), (40, "XL"), (10, "X"), (9, "IX"),
        (5, "V"), (4, "IV"), (1, "I"),
    ];

    /// <summary>9999 as it is, then "10K" and from ten million on "10M".</summary>
    public static string GetShortNumberString(int _number) =>
        _number < 10_000 ? _number.ToString(CultureInfo.InvariantCulture) : Shorten(_number);

    /// <inheritdoc cref="GetShortNumberString(int)"/>
    public static string GetShortNumberString(float _number) =>
        _number < 10_000 ? _number.ToString("G7", CultureInfo.InvariantCulture) : GetShortNumberString((int)_number);

    /// <summary>As <see cref="GetShortNumberString(int)"/>, but only shortens from 100000 on.</summary>
    public static string GetVeryShortNumberString(int _number) => _number < 100_000 ? _number.ToString() : Shorten(_number);

    /// <summary>The number as it is up to <paramref name="round_val"/>; from there on divided and with a suffix.</summary>
    public static string GetShortNumberFormat(int num, int round_val, int divider) =>
        num / round_val < 1 ? num.ToString() : num / divider + Localization.Localize("#reduction_k");

    public static string ToPlusMinusString(int amount) => amount > 0 ? $"+{amount}" : amount.ToString();

    /// <summary>Numbers above 1 as they are, all others as percents.</summary>
    public static string FloatToStr(float float_val) => float_val > 1 ? float_val.ToString("G7") : FloatToPercent(float_val);

    public static string FloatToPercent(float float_val) => $"{MathF.Round(float_val * 100):0}%";

    /// <summary>How many characters the number takes, its sign included.</summary>
    public static int DigitsCount(int n) => n.ToString(CultureInfo.InvariantCulture).Length;

    /// <param name="data_">0 gives "0".</param>
    /// <param name="comicFont">False for fonts whose capital I looks like other letters: a small l is used instead.</param>
    public static string Int2Roman(int data_, bool comicFont)
    {
        if (data_ == 0)
            return "0";
        var roman = new StringBuilder();
        foreach (var (value, letters) in RomanNumbers)
        {
            for (; data_ >= value; data_ -= value)
                roman.Append(letters);
        }
        return comicFont ? roman.ToString() : roman.Replace('I', 'l').ToString();
    }

    /// <summary>The elements' texts with the separator between them.</summary>
    public static string ListToString<T>(IEnumerable<T> obj_list, string separator) => string.Join(separator, obj_list);

    public static string StringListToString(IEnumerable<string> string_list, string separator = ",") =>
        ListToString(string_list, separator);

    private static string Shorten(int number)
    {
        var (divider, suffix) = number < 10_000_000 ? (1000, "#price_thousand") : (1_000_000, "#price_million");
        return (number / divider).ToString(CultureInfo.InvariantCulture) + Localization.Localize(suffix);
    }
}
