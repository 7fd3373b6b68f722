/*
 * Checks that a TableEdition can bring back the tables that were in use when it was made. It must
 * be created after the first read and before the second. Objects are compared by identity, because
 * both reads use the same content and equal values would prove nothing.
 */
using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Data.Synergies;
using Tactorix.Config.GameConstants;
using Tactorix.Config.Pve;
using Tactorix.Startup;

namespace Tactorix.Tests.Startup;

public sealed class TableEditionTests : GameTest
{
    [Fact]
    public void Tables_can_be_used_again_after_newer_ones_were_read()
    {
        TableReaders.ReadCompiled(BuiltContent.Tables);
        var before = InUse();
        var edition = new TableEdition();
        TableReaders.ReadCompiled(BuiltContent.Tables);
        // Guards the test itself: had the second read kept an object, finding it again after
        // Restore would show nothing. Zip pairs by position, so InUse must keep its order.
        Assert.All(before.Zip(InUse()), pair => Assert.NotSame(pair.First, pair.Second));

        edition.Restore();

        Assert.All(before.Zip(InUse()), pair => Assert.Same(pair.First, pair.Second));
    }

    /// <summary>Of each way in which tables are kept, one.</summary>
    private static object[] InUse() =>
    [
        MonsterDataHelper.MonstersList, MonsterDataHelper.MonstersCanCollect,
        MonsterDataHelper.GetCollectableMonstersOfRace(MonsterDataHelper.MonstersCanCollect[0].race),
        SynergyDataHelper.instance!, BattleWarlordsDataHelper.BattleWarlordDict, Locator.Require<IConstants>(),
    ];
}
