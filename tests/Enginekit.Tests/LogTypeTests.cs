/*
 * Fails when LogType.Exception no longer has the number 4.
 */
namespace Enginekit.Tests;

public class LogTypeTests
{
    [Fact]
    public void Kinds_keep_their_numbers() => Assert.Equal(4, (int)LogType.Exception);
}
