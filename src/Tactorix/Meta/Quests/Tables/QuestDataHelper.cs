/*
 * Holds the rows of the quest tables in three collections: a list in reading order, an index by
 * id, and groups by metatype and category. ReadObjectsListFromConfig empties them and passes each
 * row to Add, which puts the same object into all three. Only the Quests property starts a read by
 * itself. The id lookup and both caches just show what has been read so far, so they are empty
 * before the first read.
 */
using Tactorix.Config.Tables;
using Tactorix.Serialization.Tables;

namespace Tactorix.Meta.Quests.Tables;

public interface IQuestDataHelper
{
    /// <summary>All rows in reading order; reads the tables when they haven't been read yet.</summary>
    IReadOnlyList<QuestStaticData> Quests { get; }

    /// <summary>The rows by metatype and category.</summary>
    IReadOnlyDictionary<QuestMetatype, OrderedDictionary<string, List<QuestStaticData>>> QuestMetatypedCache { get; }

    QuestStaticData? GetQuestStaticDataById(int id);

    IReadOnlyDictionary<int, QuestStaticData> GetQuestsIdCache();
}

/// <summary>Reads the four quest tables.</summary>
public sealed class QuestDataHelper(bool read_xml) : XMLHandler("Quests", read_xml), IQuestDataHelper
{
    private readonly OrderedDictionary<int, QuestStaticData> _byId = [];
    private Dictionary<QuestMetatype, OrderedDictionary<string, List<QuestStaticData>>> _byMetatype = [];
    private List<QuestStaticData>? _quests;

    public static IReadOnlyDictionary<QuestMetatype, string> QuestConfigFiles { get; } = new OrderedDictionary<QuestMetatype, string>
    {
        [QuestMetatype.Daily] = "DailyQuests",
        [QuestMetatype.Epic] = "EpicQuests",
        [QuestMetatype.Weekly] = "WeeklyQuests",
        [QuestMetatype.MiniEvents] = "MiniEventsQuests",
    };

    public IReadOnlyList<QuestStaticData> Quests
    {
        get
        {
            if (_quests == null)
                ReadObjectsListFromConfig();
            return _quests!;
        }
    }

    public IReadOnlyDictionary<QuestMetatype, OrderedDictionary<string, List<QuestStaticData>>> QuestMetatypedCache => _byMetatype;

    public QuestStaticData? GetQuestStaticDataById(int id) => _byId.GetValueOrDefault(id);

    public IReadOnlyDictionary<int, QuestStaticData> GetQuestsIdCache() => _byId;

    public override void ReadObjectsListFromConfig()
    {
        base.ReadObjectsListFromConfig();
        _byId.Clear();
        // A new dictionary, whereas _byId is emptied in place. Whoever kept QuestMetatypedCache
        // from before a reload still has the old rows, but a kept id cache shows the new ones.
        _byMetatype = [];
        _quests = [];
        foreach (var (metatype, name) in QuestConfigFiles)
            if (ReadXmlObjectFromZipFile<QuestConfigData>(name) is { } table)
                ReadRows(table.id, "quest", i => Add(new QuestStaticData(table, i, metatype)));
    }

    /// <summary>
    /// Needs the list that ReadObjectsListFromConfig creates, so a read must have begun.
    /// </summary>
    internal void Add(QuestStaticData quest)
    {
        // Comes first because it throws on a duplicate id, which keeps such a row out of the other
        // two collections.
        _byId.Add(quest.Id, quest);
        _quests!.Add(quest);
        _byMetatype.TryAdd(quest.QuestMetaType, []);
        var categories = _byMetatype[quest.QuestMetaType];
        categories.TryAdd(quest.Category, []);
        categories[quest.Category].Add(quest);
    }
}
