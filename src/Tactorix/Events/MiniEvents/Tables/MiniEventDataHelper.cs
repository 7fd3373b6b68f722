/*
 * Splits the rows of one table into a dictionary per kind of event, so that callers get the
 * configuration type that fits. ReadObjectsListFromConfig loads the table and passes it to Read,
 * which fills new dictionaries and then puts them in place of the old ones. Until a table has been
 * read, the properties are empty rather than null.
 */
using Tactorix.Config.Tables;

namespace Tactorix.Events.MiniEvents.Tables;

public interface IMiniEventDataHelper
{
    IReadOnlyDictionary<int, MiniEventShopConfigData> ShopsData { get; }

    /// <summary>Events of quests and of quest chains.</summary>
    IReadOnlyDictionary<int, MiniEventQuestConfigData> QuestsData { get; }

    IReadOnlyDictionary<int, MiniEventChainConfigData> ChainData { get; }
    IReadOnlyDictionary<int, MiniEventRouletteConfigData> RouletteData { get; }
}

/// <summary>
/// Separate from IMiniEventDataHelper, so code that needs only the login bonuses doesn't depend on
/// the other kinds.
/// </summary>
public interface IMiniEventLoginBonusDataHelper
{
    IReadOnlyDictionary<int, MiniEventLoginBonusConfigData> LoginBonusData { get; }
}

/// <summary>The table "MiniEvents", sorted by kinds. Each keeps the order of its rows.</summary>
public sealed class MiniEventDataHelper(bool read_xml)
    : XMLHandler("MiniEvents", read_xml), IMiniEventDataHelper, IMiniEventLoginBonusDataHelper
{
    /// <summary>
    /// Declared read-only and replaced as a whole by Read, so a caller that keeps the dictionary
    /// still holds the old rows after another read.
    /// </summary>
    public IReadOnlyDictionary<int, MiniEventShopConfigData> ShopsData { get; private set; } =
        new OrderedDictionary<int, MiniEventShopConfigData>();

    public IReadOnlyDictionary<int, MiniEventQuestConfigData> QuestsData { get; private set; } =
        new OrderedDictionary<int, MiniEventQuestConfigData>();

    public IReadOnlyDictionary<int, MiniEventChainConfigData> ChainData { get; private set; } =
        new OrderedDictionary<int, MiniEventChainConfigData>();

    public IReadOnlyDictionary<int, MiniEventRouletteConfigData> RouletteData { get; private set; } =
        new OrderedDictionary<int, MiniEventRouletteConfigData>();

    public IReadOnlyDictionary<int, MiniEventLoginBonusConfigData> LoginBonusData { get; private set; } =
        new OrderedDictionary<int, MiniEventLoginBonusConfigData>();

    public override void ReadObjectsListFromConfig()
    {
        base.ReadObjectsListFromConfig();
        // If no table comes back, the dictionaries stay as they were.
        if (ReadXmlObjectFromZipFile<Serialization.Tables.MiniEventConfigData>() is { } table)
            Read(table);
    }

    internal void Read(Serialization.Tables.MiniEventConfigData table)
    {
        // Filled as locals and published only after the last row, so nobody sees a half-read table
        // through the properties.
        var shops = new OrderedDictionary<int, MiniEventShopConfigData>();
        var quests = new OrderedDictionary<int, MiniEventQuestConfigData>();
        var chains = new OrderedDictionary<int, MiniEventChainConfigData>();
        var roulettes = new OrderedDictionary<int, MiniEventRouletteConfigData>();
        var bonuses = new OrderedDictionary<int, MiniEventLoginBonusConfigData>();
        ReadRows(table.id, "MiniEvent", i =>
        {
            // A kind without a case, such as BundleMiniEvent or Unidentified, is left out of all
            // the dictionaries.
            switch (MiniEventUtils.StringToMiniEventType(table.event_type[i]))
            {
                case MiniEventType.ShopMiniEvent:
                    Add(shops, new(table, i));
                    break;
                // Both kinds share a dictionary; the EventType of the row still tells them apart.
                case MiniEventType.QuestMiniEvent or MiniEventType.QuestChainMiniEvent:
                    Add(quests, new(table, i));
                    break;
                case MiniEventType.ChainMiniEvent:
                    Add(chains, new(table, i));
                    break;
                case MiniEventType.RouletteMiniEvent:
                    Add(roulettes, new(table, i));
                    break;
                case MiniEventType.LoginBonus:
                    Add(bonuses, new(table, i));
                    break;
            }
        });
        ShopsData = shops;
        QuestsData = quests;
        ChainData = chains;
        RouletteData = roulettes;
        LoginBonusData = bonuses;
    }

    /// <summary>
    /// OrderedDictionary.Add throws on an id that is already there, so ids must be unique within a
    /// dictionary. Insertion order is what keeps the rows in table order.
    /// </summary>
    private static void Add<T>(OrderedDictionary<int, T> rows, T row)
        where T : MiniEventConfigData => rows.Add(row.Id, row);
}
