using Tactorix.Config.GameConstants;
using Tactorix.Config.Tables;
using Tactorix.Player.SaveBits;

namespace Tactorix.Events.News;

/// <summary>The news: which articles have come out, and what the player has read and taken of them.</summary>
public sealed class NewsDataController : INewsDataController
{
    private readonly NewsBit _newsBit = new();
    private readonly INewsArticleDataHelper _articlesDataHelper;
    private readonly IMiniEventConstants _constants;
    private readonly INewsDelivery _delivery;

    // One object for each article, until the game is restarted.
    private readonly Dictionary<int, NewsArticleData> _activeNewsArticlesHash = [];
    private readonly HashSet<int> _newsToExcludeFromPush = [];
    private DateTime _nextXmlUpdate;
    private int _currentNewsRevision;

    public NewsDataController(INewsArticleDataHelper articlesDataHelper, IMiniEventConstants constants, INewsDelivery delivery)
    {
        _articlesDataHelper = articlesDataHelper;
        _constants = constants;
        _delivery = delivery;
        _newsBit.Load();
        _currentNewsRevision = ConfigsStorageManager.GetXmlRevision(NewsArticleDataHelper.TableName) ?? -1;
        PlanUpdate();
    }

    /// <summary>What has come out: a new list with each call. When there is too much, only the latest, newest first.</summary>
    public List<NewsArticleData> ActiveNewsArticles
    {
        get
        {
            var articles = _articlesDataHelper.ArticlesData.Values.Where(article => article.StartDate <= DateTimeModule.ServerNow).ToList();
            if (articles.Count > _constants.MaxNewsCount)
                articles = [.. articles.OrderByDescending(article => article.StartDate).Take(_constants.MaxNewsCount)];
            return articles.ConvertAll(article => _activeNewsArticlesHash.TryGetValue(article.Id, out var known)
                ? known : _activeNewsArticlesHash[article.Id] = CreateNewsArticleData(article));
        }
    }

    public IReadOnlyList<int> SeenNews => _newsBit.SeenNews;

    public IReadOnlyList<int> ClaimedNews => _newsBit.ClaimedRewardNews;

    public bool HasNewsToPush => ActiveNewsArticles.Exists(ArticleCanBePushed);

    public NewsArticleData CreateNewsArticleData(NewsArticleConfigData article) =>
        new(article, new() { HasBeenShown = NewsHasBeenShown(article.Id), RewardsHasBeenClaimed = RewardsHasBeenClaimed(article.Id) });

    public bool NewsHasBeenShown(int id) => _newsBit.SeenNews.Contains(id);

    public bool RewardsHasBeenClaimed(int id) => _newsBit.ClaimedRewardNews.Contains(id);

    public bool AreArticleRewardsClaimed(NewsArticleData article) => RewardsHasBeenClaimed(article.Id);

    public bool HasAnyPimps() => ActiveNewsArticles.Exists(article => article.ShowPimp);

    public bool ArticleCanBePushed(NewsArticleData article) =>
        article.NewsArticleConfigData.Pushable && !article.SaveData.HasBeenShown && !_newsToExcludeFromPush.Contains(article.Id);

    /// <summary>The id of the latest article that may open by itself.</summary>
    public int GetNewestPushable()
    {
        var articles = ActiveNewsArticles;
        if (articles.Where(ArticleCanBePushed).MaxBy(article => article.NewsArticleConfigData.StartDate) is { } newest)
            return newest.Id;
        Log.Error("All news have already been shown.");
        return articles.FirstOrDefault()?.Id ?? 0;
    }

    /// <summary>Call it when the player has visited the news: articles left unopened are not pushed again until a restart.</summary>
    public void UpdatePushExclusion() =>
        _newsToExcludeFromPush.UnionWith(ActiveNewsArticles.FindAll(ArticleCanBePushed).Select(article => article.Id));

    public void MarkArticleAsSeen(int id)
    {
        if (NewsHasBeenShown(id))
            return;
        _newsBit.SeenNews.Add(id);
        ActiveNewsArticles.Find(article => article.Id == id)?.SaveData.HasBeenShown = true;
        _delivery.MakeArticleAsSeen(id);
    }

    /// <summary>Gives the player an article's rewards, once.</summary>
    public void ClaimNewsRewards(NewsArticleData article)
    {
        if (AreArticleRewardsClaimed(article))
            return;
        _newsBit.ClaimedRewardNews.Add(article.Id);
        article.SaveData.RewardsHasBeenClaimed = true;
        _delivery.ClaimNewsRewards(article, _currentNewsRevision);
    }

    /// <summary>Asks the server for newer articles, if it was not asked a moment ago.</summary>
    public void TryToUpdateData()
    {
        if (DateTimeModule.ServerNow <= _nextXmlUpdate)
            return;
        PlanUpdate();
        _delivery.UpdateNewsData(_articlesDataHelper, OnDataUpdateLoaded, _currentNewsRevision);
    }

    private void PlanUpdate() => _nextXmlUpdate = DateTimeModule.ServerNow.AddSeconds(_constants.NewsRefreshRate);

    private void OnDataUpdateLoaded(int newRevision)
    {
        if (newRevision < 0)
        {
            Log.Error($"newRevision < 0 {newRevision}");
            return;
        }
        _currentNewsRevision = newRevision;
        CheckToRemoveNews();
    }

    private void CheckToRemoveNews()
    {
        foreach (var id in _newsBit.SeenNews.Union(_newsBit.ClaimedRewardNews)
            .Where(id => !_articlesDataHelper.ArticlesData.ContainsKey(id)).ToList())
        {
            _newsBit.RemoveNewsArticle(id);
            _delivery.RemoveNews(id, _currentNewsRevision);
        }
    }
}
