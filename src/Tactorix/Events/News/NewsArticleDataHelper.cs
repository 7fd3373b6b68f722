/*
 * Turns the "News" table into articles by id. The table is read at the first use of ArticlesData
 * or by ReadObjectsListFromConfig, and both go through Read, which builds a whole new dictionary
 * before it takes the old one's place. Articles are never changed after they are built, so objects
 * made from an earlier reading keep the earlier texts and dates.
 */
using System.Globalization;
using Tactorix.Config.Tables;
using Tactorix.Serialization.Tables;

namespace Tactorix.Events.News;

public interface INewsArticleDataHelper
{
    /// <summary>By id, in the table's order; reads the table when it hasn't been read yet.</summary>
    IReadOnlyDictionary<int, NewsArticleConfigData> ArticlesData { get; }

    /// <summary>Reloads the table.</summary>
    void ReadObjectsListFromConfig();
}

/// <summary>The table "News".</summary>
public sealed class NewsArticleDataHelper(bool read_xml) : XMLHandler(TableName, read_xml), INewsArticleDataHelper
{
    public const string TableName = "News";

    private OrderedDictionary<int, NewsArticleConfigData>? _articles;

    /// <summary>
    /// A table that couldn't be read leaves an empty dictionary, not null, so it isn't tried again
    /// here; only a reload does that.
    /// </summary>
    public IReadOnlyDictionary<int, NewsArticleConfigData> ArticlesData => _articles ??= Read();

    public override void ReadObjectsListFromConfig()
    {
        base.ReadObjectsListFromConfig();
        _articles = Read();
    }

    private OrderedDictionary<int, NewsArticleConfigData> Read()
    {
        var articles = new OrderedDictionary<int, NewsArticleConfigData>();
        // Without a table the result is empty, and callers need no null check.
        if (ReadXmlObjectFromZipFile<NewsConfigLoadData>() is { } table)
            ReadRows(table.id, TableName, i =>
            {
                var article = new NewsArticleConfigData(table, i);
                // Throws on an id that is already there, so ids must be unique in the table.
                articles.Add(article.Id, article);
            });
        return articles;
    }
}

/// <summary>An article as it was written.</summary>
public sealed class NewsArticleConfigData : MiniEvents.Tables.MiniEventConfigData
{
    public NewsArticleConfigData(NewsConfigLoadData table, int i)
    {
        // A cell that isn't a whole number throws.
        Id = int.Parse(table.id[i], CultureInfo.InvariantCulture);
        Pushable = MiniEventUtils.ParseString01ToBool(table.push[i]);
        // The day comes first: 03.04.2030 is the third of April.
        StartDate = MyUtil.ParseDateTimeFromString(table.start_date[i], "dd.MM.yyyy HH:mm:ss");
        ButtonImage = table.icon[i];
        ButtonText = table.tab_text[i];
        HeaderBackground = table.header_background[i];
        HeaderText = table.header_text[i];
        HeaderDate = table.header_date[i];
        BodyText = table.news_text[i];
        // The three cells are parallel lists: the first type belongs to the first id and the first
        // quantity, and so on. Keep their order and length the same.
        Rewards = MiniEventUtils.CreateRewardsFromData(Split(table.reward_type[i]), Split(table.reward_id[i]), Split(table.reward_qty[i]));
    }

    /// <summary>Whether the hub may open it by itself.</summary>
    public bool Pushable { get; }

    public DateTime StartDate { get; }

    public string ButtonImage { get; }

    public string ButtonText { get; }

    public string HeaderText { get; }

    /// <summary>Empty for an article without a line for the date.</summary>
    public string HeaderDate { get; }

    public string BodyText { get; }

    public string HeaderBackground { get; }

    public override string Background => HeaderBackground;

    public IReadOnlyList<IMiniEventReward> Rewards { get; }

    /// <summary>
    /// Spaces go first, so "a, b" gives "a" and "b". An empty cell gives an array with one empty
    /// string, not an empty array, and CreateRewardsFromData has to cope with that.
    /// </summary>
    private static string[] Split(string cell) => cell.Replace(" ", "", StringComparison.Ordinal).Split(',');
}
