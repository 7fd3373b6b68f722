using Tactorix.Startup;
using Tactorix.Tools.Fights;

namespace Tactorix.Tests.Battle;

/// <summary>Each player sees the own army on the left, and both must see the fight that the server computes.</summary>
public sealed class SeatTests : GameTest
{
    [Fact]
    public void A_fight_is_the_same_from_both_seats()
    {
        TableReaders.ReadCompiled(BuiltContent.Tables);
        Place<Initializer>();

        Assert.Empty(new SeatTrial().FindDifferences(500));
    }
}
