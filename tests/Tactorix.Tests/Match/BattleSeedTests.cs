/*
 * Checks that seeds can be repeated: a text always maps to the same number, and the seed of a
 * campaign fight determines the seed of its first battle.
 */
using Tactorix.Battle.Simulation.Board;
using Tactorix.Match;
using Tactorix.Match.Pool;
using Tactorix.Match.Transport.Local;

namespace Tactorix.Tests.Match;

public sealed class BattleSeedTests : MatchTest
{
    [Theory]
    [InlineData("match", -972625737)]
    [InlineData("0", 372029326)]
    [InlineData("", -1)]
    [InlineData(null, -1)]
    public void A_text_always_gives_the_same_seed(string? text, int seed) => Assert.Equal(seed, BattleSeed.FromText(text));

    [Fact]
    public void The_seed_of_a_campaign_fight_decides_its_battles()
    {
        Assert.Equal(SeedOfFirstBattle(7), SeedOfFirstBattle(7));
        Assert.NotEqual(SeedOfFirstBattle(7), SeedOfFirstBattle(8));
    }

    private string SeedOfFirstBattle(int seed)
    {
        var random = new SeedRandomProvider();
        // The seed is set before the pool and the match receive this provider, as both share it
        // and any earlier draw would shift the later ones.
        random.UpdateRandomSeed(seed);
        var units = new SimpleOpponentUnitDataProvider();
        var data = new LocalMatchData(Mode, random, new LocalShopController(Mode, new LocalMonsterPool(random, Mode)), units, units, Me);
        data.CreateMatch();
        data.CreateParticipant(new LocalParticipantInfo(Me, Me, "", new()));
        data.CreateParticipant(new LocalParticipantInfo(Foe, Foe, "", new()));
        data.UpdateRound(1);
        // Two participants make exactly one battle in the round.
        return Assert.Single(data.currentRound.battles).seed;
    }
}
