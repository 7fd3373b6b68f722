using System.Globalization;

namespace Tactorix.Tests.Foundation;

// The same cases on a machine whose language writes "0,5" and "31.12.2021": tables and records must read alike everywhere.

public sealed class ParsingTestsWithDecimalComma : ParsingTests
{
    public ParsingTestsWithDecimalComma() => German.Use();
}

public sealed class JsonTestsWithDecimalComma : JsonTests
{
    public JsonTestsWithDecimalComma() => German.Use();
}

public sealed class TextTestsWithDecimalComma : TextTests
{
    public TextTestsWithDecimalComma() => German.Use();
}

public sealed class CalendarTestsWithDecimalComma : CalendarTests
{
    public CalendarTestsWithDecimalComma() => German.Use();
}

internal static class German
{
    public static void Use() => CultureInfo.CurrentCulture = CultureInfo.GetCultureInfo("de-DE");
}
