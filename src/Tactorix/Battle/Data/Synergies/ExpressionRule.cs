/*
 * Turns a comparison text into a rule and evaluates it against the monster counts. Callers test
 * the text with IsExpression first, because ParseExpressionRule relies on one operator standing
 * between two operands. Parsing settles the operator as a delegate and each side as an operand
 * object, so a check only fetches two integers and compares them.
 */
using System.Globalization;
using Tactorix.Battle.Simulation.Board;

namespace Tactorix.Battle.Data.Synergies;

/// <summary>Compares two numbers, as in "enemy:race:undead>=1": a side's count of a race or class, or a plain number.</summary>
public sealed class ExpressionRule : ISynergyRule
{
    private static readonly char[] Signs = ['=', '!', '>', '<'];

    private readonly ISynergyRuleOperand _leftOperand;
    private readonly ISynergyRuleOperand _rightOperand;
    private readonly Func<int, int, bool> _compare;

    private ExpressionRule(ISynergyRuleOperand left, string operation, ISynergyRuleOperand right)
    {
        _leftOperand = left;
        _rightOperand = right;
        _compare = operation switch
        {
            "==" => (a, b) => a == b,
            "!=" => (a, b) => a != b,
            ">" => (a, b) => a > b,
            ">=" => (a, b) => a >= b,
            "<" => (a, b) => a < b,
            "<=" => (a, b) => a <= b,
            _ => throw new ArgumentException($"Invalid operator{operation}. Check configs."),
        };
    }

    /// <summary>Whether a text contains a comparison: an operator directly between two words.</summary>
    public static bool IsExpression(string text)
    {
        // Each pass takes the longest run of sign characters and resumes the search after it.
        // "a>=1" matches, while "a=>1" fails because "=>" is no operator, and "a >= 1" fails
        // because blanks surround the run.
        for (int start, end = 0; (start = text.IndexOfAny(Signs, end)) >= 0;)
        {
            for (end = start; end < text.Length && Signs.Contains(text[end]);)
                end++;
            if (start > 0 && end < text.Length && IsWordPart(text[start - 1]) && IsWordPart(text[end])
                && text[start..end] is ("==" or "!=" or ">" or ">=" or "<" or "<="))
                return true;
        }
        return false;
    }

    /// <summary>Throws with the invalid word when the text cannot be parsed.</summary>
    public static ExpressionRule ParseExpressionRule(string expression)
    {
        // Joins all sign characters of the text, then splits at them: "enemy:race:undead>=1" gives
        // ">=", "enemy:race:undead" and "1".
        var operation = string.Concat(expression.Where(c => Signs.Contains(c)));
        var operands = expression.Split(operation);
        return new ExpressionRule(ParseOperand(operands[0]), operation, ParseOperand(operands[1]));
    }

    public bool IsSatisfiedBy(SynergisticMonstersData counts, ArmySide side) =>
        _compare(_leftOperand.GetInt(counts, side), _rightOperand.GetInt(counts, side));

    /// <summary>
    /// One count cannot supply both operands, so this overload never reports a match.
    /// </summary>
    public bool IsSatisfiedBy(int potentialCountNewMonsters, ArmySide side) => false;

    private static bool IsWordPart(char c) => char.IsLetterOrDigit(c) || c == '_';

    /// <summary>
    /// Three or more parts separated by colons make a count operand. Otherwise the first part must
    /// be an integer: "1" becomes a constant, "undead" throws.
    /// </summary>
    private static ISynergyRuleOperand ParseOperand(string text) => text.Split(':') switch
    {
        [var side, var criteria, var value, ..] => SynergyRuleCriterialOperand.CreateCriterialOperand(side, criteria, value),
        var parts => int.TryParse(parts[0], NumberStyles.Integer, CultureInfo.InvariantCulture, out var value)
            ? new SynergyRuleConstantOperand(value)
            : throw new ArgumentException($"Wrong value string {parts[0]}. Check configs."),
    };
}
