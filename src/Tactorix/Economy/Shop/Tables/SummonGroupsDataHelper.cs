/*
 * Loads the groups that give summon lots their page, prices and free summons, and finds them by
 * id. The constructor registers the instance that the static lookups read, so a lookup made before
 * it, or before the rows are read, searches an empty list and throws. The groups parse their row
 * once, in their initializers, and don't change afterwards.
 */
using System.Globalization;
using Tactorix.Config.Currencies;
using Tactorix.Config.Parsing;
using Tactorix.Config.Tables;
using Tactorix.Serialization.Tables;

namespace Tactorix.Economy.Shop.Tables;

/// <summary>The table "SummonGroups". It is read before the tables of the summons, which look their groups up.</summary>
public sealed class SummonGroupsDataHelper : XMLHandler
{
    private static SummonGroupsDataHelper? _instance;

    private List<SummonGroupData> _groups = [];

    public SummonGroupsDataHelper(bool read_xml)
    {
        _initPaths("SummonGroups");
        _instance = this;
        if (read_xml)
            ReadObjectsListFromConfig();
    }

    public static IReadOnlyList<SummonGroupData> GetAllSummonGroups() => _instance?._groups ?? [];

    /// <summary>
    /// For ids that may occur on several pages: both the page and the id must match, and the first
    /// such row wins.
    /// </summary>
    public static SummonGroupData GetSummonGroup(SummonPageType groupPageType, string groupId) =>
        GetAllSummonGroups().FirstOrDefault(group => group.PageType == groupPageType && group.GroupId == groupId)
        ?? throw new KeyNotFoundException($"No summon group \"{groupId}\" on the page {groupPageType}");

    /// <summary>
    /// Ignores the page, so if two pages use the same id, this gives the group whose row comes
    /// first.
    /// </summary>
    public static SummonGroupData GetSummonGroup(string groupId) =>
        GetAllSummonGroups().FirstOrDefault(group => group.GroupId == groupId)
        ?? throw new KeyNotFoundException($"No summon group \"{groupId}\"");

    /// <summary>
    /// Replaces the list after the last row has been parsed. A row that throws therefore leaves the
    /// former groups in use, while a missing table leaves none.
    /// </summary>
    public override void ReadObjectsListFromConfig()
    {
        base.ReadObjectsListFromConfig();
        var groups = new List<SummonGroupData>();
        if (ReadXmlObjectFromZipFile<SummonGroupConfigData>() is { } table)
            ReadRows(table.group_type, "SummonGroupData", i => groups.Add(new(table, i)));
        _groups = groups;
    }
}

/// <summary>The prices and free summons that the lots of one group share.</summary>
public sealed class SummonGroupData(SummonGroupConfigData table, int i)
{
    /// <summary>
    /// Case matters here: a page must be written exactly like its enum member.
    /// </summary>
    public SummonPageType PageType { get; } = MyUtil.ParseEnum<SummonPageType>(table.page[i], ignoreCase: false);

    public string GroupId { get; } = table.group_id[i];

    /// <summary>
    /// Parsed strictly: an empty or malformed cell throws and stops the reading of the table. The
    /// same goes for EssenseValue, whereas the columns read by TryParseInt and TryParseFloat have a
    /// fallback.
    /// </summary>
    public int Position { get; } = int.Parse(table.position[i], CultureInfo.InvariantCulture);

    public ResourceType PriceResource { get; } = UserResourcesUtil.GetResourceTypeByString(table.resource_type[i]);

    /// <summary>Each paid summon in a row moves on to the next price; the last one stays.</summary>
    public IReadOnlyList<float> Prices { get; } = MyUtil.StringToFloatList(table.prices[i]);

    /// <summary>-1 for none.</summary>
    public float PrevBasePrice { get; } = ParseUtility.TryParseFloat(table.prev_base_price[i], -1);

    public string EssenseType { get; } = table.essence_type[i];

    public int EssenseValue { get; } = int.Parse(table.essence_value[i], CultureInfo.InvariantCulture);

    /// <summary>
    /// Falls back to 0 when the cell holds no number.
    /// </summary>
    public int Multiplier { get; } = ParseUtility.TryParseInt(table.multiplier[i], 0);

    public IReadOnlyList<float> MultPrices { get; } = MyUtil.StringToFloatList(table.multiplier_prices[i]);

    /// <summary>
    /// Falls back to -1, as PrevBasePrice does, so that a missing price differs from a price of 0.
    /// </summary>
    public float PrevMultPrice { get; } = ParseUtility.TryParseFloat(table.prev_base_multiplier_price[i], -1);

    public int FreeBuyTimes { get; } = ParseUtility.TryParseInt(table.free_buy_times[i], 0);

    /// <summary>Seconds until the free summons come back.</summary>
    public int CanBuyPeriod { get; } = ParseUtility.TryParseInt(table.free_buy_times_refresh[i], 0);

    public string BackgroundName { get; } = table.background[i];
}
