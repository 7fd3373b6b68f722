/*
 * Tells the server what the player did with the news and fetches a newer table. UpdateNewsData
 * compares the table's hash with the stored one; if they differ, it loads the texts, then Fetch
 * gets the table and has the article helper read it again. Each path ends in the callback, with
 * the old revision if nothing new came. The other methods each open a profile action, fill it and
 * finish it.
 */
using Tactorix.Config.Tables;
using Tactorix.Config.Texts;
using Tactorix.Net;

namespace Tactorix.Events.News;

/// <summary>The news' calls to the server.</summary>
public interface INewsDelivery
{
    /// <summary>Fetches the table and its texts when they have changed.</summary>
    /// <param name="onDataUpdateLoaded">Gets the table's revision, in any case.</param>
    void UpdateNewsData(INewsArticleDataHelper articles, Action<int> onDataUpdateLoaded, int latestNewsRevision);

    void ClaimNewsRewards(NewsArticleData article, int latestNewsRevision);

    void RemoveNews(int newsId, int latestNewsRevision);

    void MakeArticleAsSeen(int newsId);
}

/// <inheritdoc cref="INewsDelivery"/>
public sealed class NewsDelivery(IProfileHandler profile) : INewsDelivery
{
    private static readonly string[] _tables = [NewsArticleDataHelper.TableName];

    public void UpdateNewsData(INewsArticleDataHelper articles, Action<int> onDataUpdateLoaded, int latestNewsRevision) =>
        ConfigRequestHandler.Instance.GetConfigsHashes(_tables, (error, response) =>
        {
            if (!error.noError)
            {
                Log.Error("Exception UpdateNewsData failed: " + error.message);
                // The caller hears of a failure only as an unchanged revision. If it had none yet,
                // it gets the same negative number back.
                onDataUpdateLoaded(latestNewsRevision);
                return;
            }
            var stored = ConfigsStorageManager.GetCustomConfigsList(_tables).GetValueOrDefault(NewsArticleDataHelper.TableName) ?? "";
            // Without a known revision the table is fetched even if the hashes agree. A response
            // that lacks the hash gives null, which never equals the stored text, so that leads to
            // a fetch too.
            if (latestNewsRevision >= 0
                && response?.result?.config_data?.GetValueOrDefault(NewsArticleDataHelper.TableName)?.hash == stored)
                onDataUpdateLoaded(latestNewsRevision);
            else
                Localization.instance.LoadLocalizationFragments(clearSessionInfo: true)
                    .Always(() => Fetch(articles, onDataUpdateLoaded, latestNewsRevision));
        });

    public void ClaimNewsRewards(NewsArticleData article, int latestNewsRevision)
    {
        var action = Open(UpdateActionType.ClaimNewsRewards, article.Id);
        profile.AddData(action, "news_revision", latestNewsRevision);
        // Each reward writes itself into the same action, so the claim and what it gives go out
        // together. This must stay before FinishAction.
        foreach (var reward in article.Rewards)
            reward.ApplyReward(action);
        profile.FinishAction(action);
    }

    public void RemoveNews(int newsId, int latestNewsRevision)
    {
        var action = Open(UpdateActionType.RemoveNews, newsId);
        profile.AddData(action, "news_revision", latestNewsRevision);
        profile.FinishAction(action);
    }

    public void MakeArticleAsSeen(int newsId) => profile.FinishAction(Open(UpdateActionType.SeenNews, newsId));

    /// <summary>
    /// The parameter latestNewsRevision is overwritten in the callback, while force is worked out
    /// from its first value, before the request starts.
    /// </summary>
    private static void Fetch(INewsArticleDataHelper articles, Action<int> onDataUpdateLoaded, int latestNewsRevision) =>
        ConfigRequestHandler.Instance.UpdateRequiredConfigs(_tables, fetched =>
        {
            if (fetched.ContainsKey(NewsArticleDataHelper.TableName))
            {
                // Must come before the callback: NewsDataController then drops the marks of
                // articles missing from the table, and with the old table it would judge by
                // outdated ids.
                articles.ReadObjectsListFromConfig();
                latestNewsRevision = ConfigsStorageManager.GetXmlRevision(NewsArticleDataHelper.TableName) ?? latestNewsRevision;
            }
            onDataUpdateLoaded(latestNewsRevision);
        }, force: latestNewsRevision < 0);

    /// <summary>
    /// The caller must pass the action to FinishAction once its data is complete.
    /// </summary>
    private ProfileUpdateData Open(UpdateActionType type, int newsId)
    {
        var action = profile.InitAction(type);
        profile.AddData(action, "news_id", newsId);
        return action;
    }
}
