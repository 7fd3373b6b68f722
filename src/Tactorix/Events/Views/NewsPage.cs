/*
 * Shows one article at a time in a page that is reused for the next, so Initialize replaces the
 * data, texts, buttons and scroll position of the article before. If the article has rewards to
 * offer, InitRewards binds the collect button to Collect, which claims them through the data
 * controller, shows them in a reward window and then switches the plate to its collected state.
 */
using Tactorix.Config.Texts;
using Tactorix.Economy.Offers.Views;
using Tactorix.Economy.Rewards.Cards;
using Tactorix.Events.News;
using Tactorix.Ui.Framework.CanvasButtons;
using Tactorix.Ui.Framework.EventLooks;
using Tactorix.Ui.Framework.Lists;
using static Tactorix.Economy.Rewards.RewardUtils;

namespace Tactorix.Events.Views;

/// <summary>An article, perhaps with rewards.</summary>
public sealed class NewsPage : MiniEventPage
{
    // From the blueprint.
    private MiniEventHeader header = null!;
    private CanvasText articleBodyText = null!;
    private ScrollRect textScroll = null!;
    private SceneItem rewardsPlate = null!;
    private CNVSButtonListener collectButton = null!;
    private CNVSButtonListener faceBookButton = null!;
    private CNVSButtonListener discordButton = null!;
    private SceneItem collectedContainer = null!;
    private List<RewardVisualContainer> rewardsVisuals = []; // the first is the template of the others

    private NewsArticleData _newsArticleData = null!;
    private NewsDataController _dataController = null!;
    private Action? _onRewardsCollected;
    private IRewardVisualization _rewardVisualization = null!;

    /// <param name="onRewardsCollected">Runs when the rewards have been shown.</param>
    public void Initialize(
        NewsArticleData articleData, NewsDataController dataController, IMiniEventColorsPreset visualHelper,
        IExchangeRewardsController exchangeRewardsRoot, Action? onRewardsCollected,
        IRewardVisualization rewardVisualization, Action<SuperBundleInfo>? enableSuperBundle)
    {
        _newsArticleData = articleData;
        _dataController = dataController;
        _onRewardsCollected = onRewardsCollected;
        _rewardVisualization = rewardVisualization;
        SocialButtons.Bind(faceBookButton, discordButton, exchangeRewardsRoot);
        // Reads the article and the data controller from the fields, so it must follow their
        // assignment.
        InitRewards();
        var key = articleData.NewsArticleConfigData.BodyText.Replace("https://", "", StringComparison.Ordinal)
            .Replace("http://", "", StringComparison.Ordinal);
        Localization.Localize(articleBodyText, key);
        header.Init(visualHelper, articleData);
        // Y = 1 is the top; without this a new article would open where the last one was left.
        textScroll.NormalizedPosition = textScroll.NormalizedPosition with { Y = 1 };
        // An article comes with no bundle, so the one of the page before is cleared.
        enableSuperBundle?.Invoke(SuperBundleInfo.Empty);
    }

    public override void Dispose() => header.Dispose();

    private void InitRewards()
    {
        var rewards = _newsArticleData.Rewards;
        // Rewards of an article older than the account are not offered: the plate is hidden and
        // the collect button is left unbound.
        var hasRewards = rewards.Count > 0 && !_newsArticleData.OlderThanAccount;
        rewardsPlate.SetActive(hasRewards);
        if (!hasRewards)
            return;
        ShowCollected(_dataController.AreArticleRewardsClaimed(_newsArticleData));
        ButtonEventListener.SetFunctionToButton(collectButton, Collect);
        rewardsVisuals.GrowTo(rewards.Count).Fill(rewards, (cell, reward) =>
            cell.Init(reward, VisualOptions.HideMonsterPromote | VisualOptions.UseRandomView
                | VisualOptions.GetMonsterFromCollection | VisualOptions.ShowInfo));
    }

    private void Collect()
    {
        // Claimed before the window opens, so the check in the callback already finds the rewards
        // claimed.
        _dataController.ClaimNewsRewards(_newsArticleData);
        // Kept in a local, because Initialize may replace the field while the reward window is
        // open, and the callback belongs to the article that was collected.
        var onCollected = _onRewardsCollected;
        _rewardVisualization.ShowBankRewardWindow(_newsArticleData.Rewards, () =>
        {
            ShowCollected(_dataController.AreArticleRewardsClaimed(_newsArticleData)); // another article may be shown by now
            onCollected?.Invoke();
        });
    }

    private void ShowCollected(bool isCollected)
    {
        collectedContainer.SetActive(isCollected);
        collectButton.Owner.SetActive(!isCollected);
    }
}
