/*
 * Shows the gifts that ServerRewardModule holds for the player, one row each, and lets them be
 * claimed singly or all at once. CheckServerRewardList is the centre: it runs on opening, after a
 * purchase, on the server's answer, and as the callback of the rows and of the reward window. It
 * refills the rows each time, but lays out the grid and raises RewardsChanged just when the set of
 * gifts differs from LastRewards, or when there are none. Resize moves the sign, widens the row
 * and scrolls back to its beginning.
 */
using Tactorix.Assets.Loaders;
using Tactorix.Economy.Rewards;
using Tactorix.Economy.Rewards.Windows;
using Tactorix.Player.Rewards;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.Lists;
using static Tactorix.Economy.Shop.BankVisualUtils;

namespace Tactorix.Economy.Shop.Screens;

/// <summary>The page of the gifts that the server keeps for the player.</summary>
public sealed class InboxPage : BankWindowPage
{
    // From the blueprint.
    private SceneItem noRewardsContainer = null!, hasRewardsContainer = null!, claimAllButton = null!;
    private SpriteAtlasLoader postman = null!;
    private BankTitleElementVisual topElement = null!;
    private WidgetGrid grid = null!;
    private List<ServerRewardItemVisual> lotItems = [];
    private WidgetScrollView scrollView = null!;
    private float slotsAnimTime = 0.4f;
    private float title4x3Offset;

    /// <summary>
    /// Raised before LastRewards is replaced, so a handler that reads LastRewards still finds the
    /// previous list. A claim of all gifts raises it as well.
    /// </summary>
    public event Action? RewardsChanged;

    /// <summary>Those of the last full rebuild.</summary>
    public IReadOnlyList<ServerReward> LastRewards { get; private set; } = [];

    public override void OnOpen(BankLotVisualHelper bankLotVisualHelper, Page page, Action? updatePageButtonsAction)
    {
        base.OnOpen(bankLotVisualHelper, page, updatePageButtonsAction);
        OnUpdate();
        SlideIn(scrollView, slotsAnimTime);
    }

    public override void OnUpdate()
    {
        // Draws what is known at once; the same method then runs again when the request is
        // answered.
        CheckServerRewardList();
        ServerRewardModule.instance.RequestRewards(CheckServerRewardList);
    }

    public override void Resize(float currentRatio)
    {
        MoveByRatio(topElement.Transform, currentRatio, title4x3Offset);
        Widen(scrollView, currentRatio);
        ShowBeginning();
    }

    protected override void OnCreated()
    {
        grid.CustomOrder = (a, b) => a.SiblingIndex - b.SiblingIndex;
        ButtonEventListener.AddFunctionToButton(claimAllButton, OnClaimAllButton);
    }

    protected override void OnDestroyed() => ButtonEventListener.RemoveFunctionFromButton(claimAllButton);

    private void CheckServerRewardList()
    {
        if (this == null) // the server's response may arrive after the window is destroyed
            return;
        // Compares ids, not order. With ids 1, 2, 3 before and 1, 2 now, the counts differ and the
        // page is laid out anew; with 3, 1, 2 it counts as unchanged. An empty list never does.
        var rewards = ServerRewardModule.instance.GetRewardsForShow();
        var isUnchanged = rewards.Count > 0 && rewards.Count == LastRewards.Count
            && rewards.TrueForAll(reward => LastRewards.Any(last => last.serverRewardId == reward.serverRewardId));
        noRewardsContainer.SetActive(rewards.Count == 0);
        hasRewardsContainer.SetActive(rewards.Count > 0);
        if (rewards.Count == 0)
            postman.LoadAtlas(postman.loadSpriteName); // each time: the rating prompt shows the picture, too, and lets it go
        // Filled before the early return below, so that the rows hold the current reward objects
        // even when their ids are the same.
        lotItems.GrowTo(rewards.Count, grid.Transform)
            .Fill(rewards, (row, reward) => row.Init(reward, new BlueprintNameServerReward(), CheckServerRewardList));
        topElement.Init(Presets, Page, BankModule.GetTopLot(Page));
        if (isUnchanged)
            return;
        grid.Reposition();
        scrollView.RecalculateBounds();
        RewardsChanged?.Invoke();
        ShowBeginning();
        LastRewards = rewards;
    }

    /// <summary>Few parcels lie in the middle, many begin on the left.</summary>
    private void ShowBeginning()
    {
        scrollView.GoToStart();
        if (scrollView.ShouldMove)
            scrollView.ResetPosition();
    }

    private void OnClaimAllButton()
    {
        // ToList makes the lazy query run here, once. Without it, each later pass over the result
        // would claim again.
        var claimed = ServerRewardModule.instance.GetRewardsForShow().SelectMany(reward => ServerRewardModule.Claim(reward)).ToList();
        if (claimed.Count == 0) // a second click
            return;
        RewardUtils.CheckEnableToPromoteMonsters(claimed);
        BankRewardWindow.ShowBankRewardWindowWithMonsterWindow(claimed, CheckServerRewardList);
        RewardsChanged?.Invoke();
    }
}
