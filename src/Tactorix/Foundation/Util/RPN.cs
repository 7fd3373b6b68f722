/*
 * Calculates a formula in two passes: GetExpression reorders it with a stack of operators, then
 * Counting evaluates the result with a stack of numbers. Calculate joins the two and remembers the
 * value. Both passes find numbers through NumberAt, and the blank that the first writes after each
 * token keeps neighbouring numbers apart for the second. The cache is a plain static Dictionary
 * that grows with each new text, so calls must not overlap on several threads.
 */
using System.Globalization;
using System.Text;

namespace Tactorix.Foundation.Util;

/// <summary>
/// Evaluates texts like "(1&amp;0)|1", with which tables combine conditions: "&amp;" is a product, "|" the larger value. Results
/// are cached, because the same texts occur again and again.
/// </summary>
public static class RPN
{
    private const string Operators = "+-/*^()&|";

    private static readonly Dictionary<string, double> CachedResults = [];

    /// <summary>
    /// The exact text is the key, so "1+2" and "1 + 2" are stored separately. A minus needs a left
    /// operand: "-1" throws, "0-1" works.
    /// </summary>
    public static double Calculate(string input)
    {
        if (CachedResults.TryGetValue(input, out var result))
            return result;
        try
        {
            // The value is stored only after Counting succeeds, so a faulty text is evaluated
            // again, and throws again, on each call.
            return CachedResults[input] = Counting(GetExpression(input));
        }
        catch (Exception error) when (error is InvalidOperationException or FormatException)
        {
            // A missing operand or bracket shows up as a pop from an empty stack, an unreadable
            // number as a FormatException; callers see one exception type that names the text.
            throw new FormatException($"Cannot calculate '{input}'", error);
        }
    }

    /// <summary>The text in reverse Polish order: "2+3*4" gives "2 3 4 * + ".</summary>
    public static string GetExpression(string input)
    {
        var output = new StringBuilder();
        var waiting = new Stack<char>();
        for (var i = 0; i < input.Length; i++)
        {
            var c = input[i];
            if (char.IsAsciiDigit(c))
            {
                var number = NumberAt(input, i);
                output.Append(number).Append(' ');
                // Stops on the number's last character, because the loop's own step moves past it.
                i += number.Length - 1;
            }
            else if (c == '(')
            {
                waiting.Push(c);
            }
            else if (c == ')')
            {
                // Writes out the operators back to the matching "(", which is dropped. Without a
                // partner the stack runs empty and Pop throws.
                for (var popped = waiting.Pop(); popped != '('; popped = waiting.Pop())
                    output.Append(popped).Append(' ');
            }
            else if (IsOperator(c))
            {
                // Equal priority also pops, which groups from the left: "8-2-1" becomes "8 2 - 1 -
                // ", which is 5. An open bracket has the lowest priority and therefore stays.
                while (waiting.TryPeek(out var top) && GetPriority(c) <= GetPriority(top))
                    output.Append(waiting.Pop()).Append(' ');
                waiting.Push(c);
            }
        }
        // An unclosed "(" is written out too and makes Counting fail later.
        while (waiting.TryPop(out var rest))
            output.Append(rest).Append(' ');
        return output.ToString();
    }

    /// <summary>The value of a text in reverse Polish order.</summary>
    public static double Counting(string input)
    {
        // For "(1&0)|1" the input is "1 0 & 1 | ": 1 * 0 gives 0, then the larger of 0 and 1 gives
        // 1.
        var values = new Stack<double>();
        for (var i = 0; i < input.Length; i++)
        {
            if (char.IsAsciiDigit(input[i]))
            {
                var number = NumberAt(input, i);
                values.Push(double.Parse(number, NumberStyles.AllowDecimalPoint, CultureInfo.InvariantCulture));
                i += number.Length - 1;
            }
            else if (IsOperator(input[i]))
            {
                // The right operand was pushed last, so it comes off first; "5 2 - " must give 3,
                // not -3.
                var right = values.Pop();
                values.Push(Apply(input[i], values.Pop(), right));
            }
        }
        return values.Peek();
    }

    public static bool IsDelimeter(char c) => c is ' ' or '=';

    public static bool IsOperator(char c) => Operators.Contains(c);

    /// <summary>
    /// Minus binds tighter than plus, so "8+2-1" is worked out as 8+(2-1), still 9. "|" and "&amp;"
    /// bind tighter than both: "1+0|1" is 1+(0|1), which is 2.
    /// </summary>
    public static byte GetPriority(char c) => c switch
    {
        '(' => 0,
        ')' => 1,
        '+' => 2,
        '-' => 3,
        '|' => 4,
        '&' => 5,
        '*' => 6,
        '/' => 7,
        '^' => 8,
        _ => 9,
    };

    /// <summary>
    /// Dividing by zero does not throw; doubles give infinity or NaN.
    /// </summary>
    private static double Apply(char c, double left, double right) => c switch
    {
        '+' => left + right,
        '-' => left - right,
        '*' or '&' => left * right,
        '/' => left / right,
        '^' => Round(Math.Pow(Round(left), Round(right))),
        '|' => Math.Max(left, right),
        _ => throw new FormatException("A bracket has no partner"),
    };

    // 15 digits: powers of whole numbers come out whole.
    private static double Round(double value) =>
        double.Parse(value.ToString("G15", CultureInfo.InvariantCulture), CultureInfo.InvariantCulture);

    // A number goes on to the next operator or delimiter: what else it holds makes it unreadable.
    private static string NumberAt(string input, int start)
    {
        var end = start;
        while (end < input.Length && !IsDelimeter(input[end]) && !IsOperator(input[end]))
            end++;
        return input[start..end];
    }
}
