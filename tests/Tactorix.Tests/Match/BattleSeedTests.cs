using Tactorix.Match;

namespace Tactorix.Tests.Match;

public sealed class BattleSeedTests
{
    [Theory]
    [InlineData("match", -972625737)]
    [InlineData("0", 372029326)]
    [InlineData("", -1)]
    [InlineData(null, -1)]
    public void A_text_always_gives_the_same_seed(string? text, int seed) => Assert.Equal(seed, BattleSeed.FromText(text));
}
