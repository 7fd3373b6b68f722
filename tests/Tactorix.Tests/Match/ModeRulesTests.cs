/*
 * Checks how the mode provider picks a row of the modes table, prices shop refreshes, follows a
 * change of mode and treats locked modes. The constructor replaces the table of the base class
 * with three modes and initialises Mode again.
 */
using Tactorix.Battle.Data.Modes;
using Tactorix.Match.Modes;
using Tactorix.Serialization.Tables;
using Tactorix.Tests.Battle;

namespace Tactorix.Tests.Match;

public sealed class ModeRulesTests : MatchTest
{
    public ModeRulesTests()
    {
        Store("ModesConfiguration", Rows.Of<ModeConfigData>(
            new { id = 1, mode_type = "Classic", refresh_shop_cost = 2, refresh_shop_increase = 1 },
            new { id = 2, mode_type = "Classic", refresh_shop_cost = 5 },
            new { id = 3, mode_type = "Rush", mode_unlock_type = "coming_soon", mode_unlock_value = "0" }));
        // The helper registered by the base constructor was built from the earlier table, so a new
        // one is needed before Init.
        Locator.Register<IModeDataHelper>(new ModeDataHelper(read_xml: true));
        Mode.Init(1);
    }

    /// <summary>
    /// Cost is 2 plus 1 for each refresh already made: 0 gives 2, 1 gives 3 and 3 gives 5.
    /// </summary>
    [Fact]
    public void Each_refresh_of_a_round_may_cost_more() => Assert.Equal([2, 3, 5], new[] { 0, 1, 3 }.Select(Mode.GetRefreshShopCost));

    [Fact]
    public void A_match_that_moves_to_another_mode_is_followed()
    {
        Mode.CheckModeChanged(1);
        Mode.CheckModeChanged(2);

        ExpectLogged("Mode changed to 2");
        Assert.Equal(5, Mode.GetRefreshShopCost(0));
        Assert.Equal("No mode with id 9", Assert.Throws<KeyNotFoundException>(() => Mode.CheckModeChanged(9)).Message);
        // The change is logged even though the lookup of 9 throws.
        ExpectLogged("Mode changed to 9");
    }

    [Fact]
    public void A_locked_mode_is_taken_only_where_that_is_allowed()
    {
        var rush = new ConfigModeDataProvider();

        Assert.Equal("No mode with typeRush", Assert.Throws<KeyNotFoundException>(() => rush.Init(ModeType.Rush, false)).Message);
        rush.Init(ModeType.Rush, true);

        Assert.Equal(3, rush.GetId());
    }
}
