/*
 * Compares the values of short formulas with RPN.Calculate, which fixes precedence and order:
 * 1-2*3+4 is 1-6+4 = -1, while grouping from the right would give 1-(6+4) = -9. Texts it cannot
 * evaluate must raise a FormatException that quotes them.
 */
namespace Tactorix.Tests.Foundation;

public class CalculatorTests
{
    [Theory]
    [InlineData("2+3*4", 14)]
    [InlineData("1-2*3+4", -1)]
    [InlineData("1+2*3-4", 3)]
    [InlineData("(1&0)|1", 1)]
    [InlineData("(1|0)&(0|1)", 1)]
    [InlineData("1|0&0", 1)] // "and" binds closer
    [InlineData("0|0", 0)]
    [InlineData("2^10", 1024)]
    [InlineData("7/2", 3.5)]
    [InlineData("1/0", double.PositiveInfinity)]
    [InlineData("10 =", 10)]
    [InlineData("a1", 1)]
    public void Texts_have_values(string text, double value) => Assert.Equal(value, RPN.Calculate(text));

    [Theory]
    [InlineData("")]
    [InlineData("-1")]
    [InlineData("(1")]
    [InlineData("1)")]
    [InlineData("1x")]
    public void Broken_texts_are_named(string text) =>
        Assert.Contains($"'{text}'", Assert.Throws<FormatException>(() => RPN.Calculate(text)).Message);
}
