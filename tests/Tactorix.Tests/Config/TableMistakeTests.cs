/*
 * Spoils one cell or one column of a small stored table and checks how its reader reacts. The
 * theory sends a good cell and then a bad one for the same table through Read, which stores a
 * single row, picks the matching reader and has it parse the stored file. The other two tests
 * leave out a whole column: one reader then gives an empty list, while four others throw. A table
 * has to be stored before its reader parses it.
 */
using Tactorix.Analytics.Logs;
using Tactorix.Config.Activities;
using Tactorix.Config.Tables;
using Tactorix.Economy.Offers;
using Tactorix.Economy.Shop.Tables;
using Tactorix.Events.BattlePass.Catalogue;
using Tactorix.Events.MiniEvents.Tables;
using Tactorix.Journey.GemFund;
using Tactorix.Journey.IdleChest;
using Tactorix.Journey.Story;
using Tactorix.Journey.Trophies;
using Tactorix.Serialization.Tables;
using Tactorix.Startup;
using Tactorix.Tests.Battle;

namespace Tactorix.Tests.Config;

/// <summary>Cells whose mistakes would give something away, hide errors or move the other values of a list.</summary>
public class TableMistakeTests : TableTest
{
    /// <summary>
    /// Formats are not shared between tables: Bundles reads "4,99" while EventShopLots refuses it.
    /// In "100, 8o, 60" and "5, o, 3" a letter o stands where a zero belongs, and one such entry
    /// fails the whole list.
    /// </summary>
    [Theory]
    [InlineData("Bundles", "4,99", "4.99 $")]
    [InlineData("GemFund", "4.99", "")]
    [InlineData("SummonGroups", "100, 80", "100, 8o, 60")]
    [InlineData("SummonEquip", "5, 0, 3", "5, o, 3")]
    [InlineData("BattlePassSteps", "resource, item", "")] // the ids are counted
    [InlineData("EventShopLots", "4.99", "4,99")]
    [InlineData("ClientLogsFilters", " LogLevel ", "level")]
    public void A_bad_cell_makes_its_table_unreadable(string table, string good, string bad)
    {
        // The good cell goes first: if another column of the row were wrong, the exception for the
        // bad cell would prove nothing.
        Read(table, good);
        Assert.Throws<InvalidDataException>(() => Read(table, bad));
    }

    [Fact]
    public void Without_its_first_column_the_table_of_extra_rewards_is_empty()
    {
        Store("ActivityModifications", new Dictionary<string, List<string>> { ["mod_type"] = ["PvpChest"] });
        Assert.Empty(new ActivityModificationDataHelper(readXmlImmediately: true).ActivityModifications);
    }

    [Fact]
    public void A_table_without_the_column_that_counts_its_rows_is_unreadable() =>
        Assert.All<XMLHandler>(
            [
                new TrophiesDataHelper(), new TrophyRewardsStaticDataProvider(),
                new JourneyDialogsStaticDataProvider(), new IdleChestDataHelper(),
            ],
            reader =>
            {
                // The stored table has only the column "step", and the four readers fail in their
                // own ways, so any exception type will do here.
                Store(reader.Config_Name, new Dictionary<string, List<string>> { ["step"] = ["1"] });
                Assert.ThrowsAny<Exception>(reader.ReadObjectsListFromConfig);
            });

    private static void Read(string name, string cell)
    {
        XMLHandler reader;
        switch (name)
        {
            case "Bundles":
                Store(name, Rows.Of<BundleConfigData>(new { id = 1, price = cell }));
                reader = new BundlesDataHelper(read_xml: false);
                break;
            case "GemFund":
                Store(name, Rows.Of<GemFundConfigData>(new { id = 1, available_time = 1, near_end_duration = 1, price = cell }));
                reader = new GemFundStaticDataProvider();
                break;
            case "SummonGroups":
                StoreGroup(cell);
                reader = new SummonGroupsDataHelper(read_xml: false);
                break;
            case "SummonEquip":
                // The lot below names the group "hats", so a valid group of that id is stored and
                // read first. The instance is dropped because only its loading matters.
                StoreGroup("100");
                _ = new SummonGroupsDataHelper(read_xml: true);
                Store(
                    name,
                    Rows.Of<SummonEquipLotConfigData>(new { id = 1, group = "hats", items_grade_weights = cell, summon_bar_value = 1 }));
                reader = new SummonEquipDataHelper(read_xml: false);
                break;
            case "EventShopLots":
                Store(name, Rows.Of<MiniEventShopLotLoadConfigData>(new { id = 1, price = cell }));
                reader = new EventShopLotsDataHelper(read_xml: false);
                break;
            case "BattlePassSteps":
                // A filled cell, even one with two types such as "resource, item", gets one id and
                // one quantity and is readable. An empty cell empties all three columns, and that
                // row must fail.
                var (id, quantity) = cell.Length > 0 ? ("gold", "5") : ("", "");
                Store(name, Rows.Of<BattlePassLotConfigData>(
                    new
                    {
                        id = 1, step_num = 1, battlepoints = 1, use_in_bp = 1, reward_type = cell, reward_id = id, reward_qty = quantity,
                    }));
                reader = new BattlePassLotDataHelper(read_xml: false);
                break;
            // ClientLogsFilters ends up here, and so would an unknown name: a new table in the
            // theory needs its own case.
            default:
                // Spaces around the filter type are accepted, as " LogLevel " shows, but "level"
                // is not taken for it.
                Store(name, Rows.Of<MvlLogFilterConfigData>(
                    new { state = ServerStateUtils.DEFAULT_STATE, order = 1, filter_type = cell, filter_value = "Any" }));
                reader = new ClientLogsFiltersDataHelper(read_xml: false);
                break;
        }
        reader.ReadObjectsListFromConfig();
    }

    /// <summary>
    /// The parameter's name becomes the property name of the anonymous row, so renaming it would
    /// rename the column.
    /// </summary>
    private static void StoreGroup(string prices) =>
        Store("SummonGroups", Rows.Of<SummonGroupConfigData>(
            new { group_type = "hats", group_id = "hats", page = "equip", position = 1, essence_value = 0, prices }));
}
