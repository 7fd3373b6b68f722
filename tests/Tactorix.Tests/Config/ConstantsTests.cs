/*
 * Checks how game settings are looked up, converted and kept. Load stores a table of names and
 * values and builds Constants from it, which makes the new table the current one; InfraConstants
 * is filled in the same way from a table of its own. Values are converted when they are read, so a
 * bad one throws at its use and not while loading.
 */
using Tactorix.Config.Currencies;
using Tactorix.Config.GameConstants;
using Tactorix.Economy.Shop;
using Tactorix.Serialization.Tables;

namespace Tactorix.Tests.Config;

public class ConstantsTests : TableTest
{
    /// <summary>
    /// Members of the instance come from the newest table. The static summon_bar_value keeps what
    /// its first read found, so it stays 10 after the table says 20.
    /// </summary>
    [Fact]
    public void Values_follow_a_new_table_unless_they_are_kept_for_good()
    {
        Load(("stack_cost", "3"), ("summon_bar_value", "10"));
        Assert.Equal(3, Constants.instance!.stack_cost);
        Assert.Equal(10, Constants.summon_bar_value);

        Load(("stack_cost", "4"), ("summon_bar_value", "20"));
        Assert.Equal(4, Constants.instance!.stack_cost);
        Assert.Equal(10, Constants.summon_bar_value);
    }

    /// <summary>
    /// The messages name the key in the table, which can differ from the name of the member in
    /// code.
    /// </summary>
    [Fact]
    public void A_missing_or_bad_value_names_its_place()
    {
        Load(("fight_refresh_cooldown", "soon"));

        Assert.Equal(
            "Constants has no 'visit_game_time'", Assert.Throws<KeyNotFoundException>(() => Constants.visit_game_refresh_time).Message);
        Assert.StartsWith(
            "Constants, fight_refresh_cooldown: 'soon' cannot be read",
            Assert.Throws<FormatException>(() => Constants.refreshButtonCooldown).Message);
    }

    [Fact]
    public void A_bad_entry_never_leaves_half_a_list()
    {
        Load(("bank_window_pages_seq", "Gems,Golf"));
        // The first entry is good and the second is not. Reading twice shows that the failed
        // attempt left no list behind with only the good entry in it, which a second read would
        // return as if complete.
        Assert.Throws<FormatException>(() => Constants.bank_window_pages_seq);
        Assert.Throws<FormatException>(() => Constants.bank_window_pages_seq);

        Store("InfraConstants", new ConstantsConfigData { name = ["platforms_for_gdpr"], value = ["Android,Toaster"] });
        _ = new InfraConstants(read_xml: true);
        Assert.Throws<FormatException>(() => InfraConstants.platforms_for_gdpr);
        Assert.Throws<FormatException>(() => InfraConstants.platforms_for_gdpr); // an empty list would disable the consent
    }

    /// <summary>
    /// These are needed before any table is loaded, so a missing table gives defaults here and not
    /// an exception. The list of codes is lenient too: spaces, an empty piece and the x are passed
    /// over.
    /// </summary>
    [Fact]
    public void Technical_settings_have_defaults_before_the_tables_are_there()
    {
        Assert.Equal(3, InfraConstants.RetryAttemptCount);
        Assert.Equal(0.5f, InfraConstants.RetryDelay);
        Assert.Equal(100, InfraConstants.update_action_count_limit);
        Assert.Null(InfraConstants.RetryRequestCodes);
        Assert.False(InfraConstants.ws_ping_to_server_is_enabled);

        Store("InfraConstants", new ConstantsConfigData { name = ["retry_request_codes"], value = ["500, 502,, x,503"] });
        _ = new InfraConstants(read_xml: true);
        Assert.Equal([500, 502, 503], InfraConstants.RetryRequestCodes);
    }

    /// <summary>
    /// A missing key has a meaning in these families: a page without an entry is open, and a
    /// resource without a start amount begins at 0. A maximum of -1 means there is none.
    /// </summary>
    [Fact]
    public void Families_of_keys_may_have_gaps()
    {
        Load(
            ("bank_window_page_unlock_gems", "coming_soon;0"), ("start_resource_gold", "50"),
            ("max_resource_gold", "-1"), ("gold_for_one_gem", "2.5"), ("influence_for_one_gem", "0.7"));

        Assert.False(Constants.BankWindowPagesUnlocked(BankVisualUtils.Page.Gems));
        Assert.True(Constants.BankWindowPagesUnlocked(BankVisualUtils.Page.Gold));
        Assert.Equal(50, Constants.GetResourceStartCount(ResourceType.gold));
        Assert.Equal(0, Constants.GetResourceStartCount(ResourceType.elixir));
        Assert.False(Constants.ResourceHasMax(ResourceType.gold));
        // Three gems at 2.5 give 7.5 gold, which becomes 8. The other way 6 / 2.5 = 2.4 is raised
        // to 3 gems. 7 / 0.7 must stay 10: 0.7 has no exact binary form, and rounding up a result
        // slightly above 10 would charge 11.
        Assert.Equal(8, UserResourcesUtil.GetResourcesForGemsCount(ResourceType.gold, 3));
        Assert.Equal(3, UserResourcesUtil.GetGemsForResourceCount(ResourceType.gold, 6));
        Assert.Equal(10, UserResourcesUtil.GetGemsForResourceCount(ResourceType.influence, 7));
        // Not one gem for any amount.
        Assert.Throws<InvalidOperationException>(() => UserResourcesUtil.GetGemsForResourceCount(ResourceType.elixir, 1000));
    }

    /// <summary>
    /// Times come out sorted and without the empty pieces. Three health values against two block
    /// values cannot be paired, so the list is emptied and reported. A reward claimed at 19:00 is
    /// past 18:30, so the next one is due the following day.
    /// </summary>
    [Fact]
    public void Times_and_paired_lists_are_checked()
    {
        Load(("missions_refresh_time", "12:00,00:00,,"), ("unit_bar_health_values", "1,2,3"), ("unit_bar_block_values", "1,2"),
            ("pvp_daily_rewards_time", "18:30"), ("weekly_quest_update", "0,4:30"));

        Assert.Equal([TimeSpan.Zero, TimeSpan.FromHours(12)], Constants.missionUpdateTime);
        Assert.Empty(Constants.unitBarHealthValues);
        ExpectLogged("Invalid element counts for unit bar!");
        var claim = new DateTime(2026, 5, 1, 19, 0, 0);
        Assert.Equal(new DateTime(2026, 5, 2, 18, 30, 0), PvpConstantsDataHelper.NextDailyReward(claim));
        Assert.Equal(new(0, 4, 30), Constants.instance!.WeeklyQuestsUpdateTime);
    }

    /// <summary>
    /// The exception comes from Load itself, while the table is being read, and names the repeated
    /// key.
    /// </summary>
    [Fact]
    public void A_name_that_occurs_twice_stops_the_table() =>
        Assert.StartsWith("Cant parse constant a!", Assert.Throws<InvalidDataException>(() => Load(("a", "1"), ("a", "2"))).Message);

    private static void Load(params (string Name, string Value)[] constants)
    {
        Store(
            "Constants",
            new ConstantsConfigData { name = [.. constants.Select(c => c.Name)], value = [.. constants.Select(c => c.Value)] });
        _ = new Constants(read_xml: true);
    }
}
