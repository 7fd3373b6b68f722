using System.Globalization;

namespace Tactorix.Battle.Simulation.Skills.Descriptions;

/// <summary>
/// Computes the formulas between angle brackets in a skill text, products such as "120*50%". A list in braces, "{100,20}*50%",
/// gives one number per entry: "50(+10)".
/// </summary>
internal static class DescriptionFormulas
{
    public static string ReplaceFormulas(string text)
    {
        while (true)
        {
            var open = text.IndexOf('<');
            var close = open < 0 ? -1 : text.IndexOf('>', open);
            if (close < 0) // also for a bracket that is not closed
                return text;
            var formula = text[(open + 1)..close];
            text = text.Replace($"<{formula}>", Evaluate(formula));
        }
    }

    private static string Evaluate(string formula)
    {
        var open = formula.IndexOf('{');
        var close = formula.IndexOf('}', Math.Max(open, 0));
        if (open < 0 || close < 0)
            return Whole(Math.Ceiling(Product(formula)));
        var list = formula[open..(close + 1)];
        var parts = list.Trim('{', '}').Split(',').Select(part => Whole(Math.Floor(Product(formula.Replace(list, part)))));
        return string.Concat(parts.Select((part, i) => i == 0 ? part : $"(+{part})"));
    }

    /// <summary>Uses decimals, because 100*30% as floats is slightly more than 30 and would be rounded up.</summary>
    private static decimal Product(string formula)
    {
        var product = 1m;
        foreach (var factor in formula.Split('*'))
            product *= MyUtil.StrValueToDecimal(factor);
        return product;
    }

    private static string Whole(decimal value) => ((long)value).ToString(CultureInfo.InvariantCulture);
}
