/*
 * Drains and refills the pool from which shops draw, checking that copies are neither lost nor
 * created.
 */
using Tactorix.Battle.Simulation.Board;
using Tactorix.Match.Pool;

namespace Tactorix.Tests.Match;

/// <summary>The shared pool of a classic match: 32 copies of each common monster.</summary>
public sealed class MonsterPoolTests : MatchTest
{
    private readonly LocalMonsterPool _pool;

    public MonsterPoolTests()
    {
        _pool = new(new DefaultRandomProvider(), Mode);
        _pool.GeneratePool(1);
    }

    [Fact]
    public void What_is_in_a_shop_is_missing_in_the_others()
    {
        // A hundred rows of five ask for 500 monsters, far more than the 64 copies of the two
        // commons, so the pool must run dry.
        var rows = Enumerable.Range(0, 100).Select(_ => _pool.DrawMonstersFromPool(1, new())).ToList();

        var offers = rows.SelectMany(row => row).ToList();
        Assert.Equal([32, 32], new[] { Mage, Guardian }.Select(id => offers.Count(offer => offer == id)));
        Assert.Equal([-1, -1, -1, -1, -1], rows[^1]); // only monsters are left that never come in this round

        // The -1 marks an empty place and must not come back as a monster.
        _pool.ReturnMonstersToPool([Mage, -1, Guardian]);
        Assert.Equal([Mage, Guardian], _pool.DrawMonstersFromPool(1, new()).FindAll(id => id != -1).Order());
    }

    [Fact]
    public void An_offer_can_be_forced_and_a_monster_kept_out()
    {
        // The forced entries fill the first places in order: 77 is taken as it is, 0 is drawn as
        // usual, and -1 leaves the place empty.
        var row = _pool.DrawMonstersFromPool(1, new() { AddMonsters = [77, 0, -1], ExcludeMonsters = [Mage] });

        Assert.Equal([77, Guardian, -1, Guardian, Guardian], row);
    }
}
