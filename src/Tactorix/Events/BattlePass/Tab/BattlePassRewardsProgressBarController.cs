/*
 * Turns the state of one battle pass into what the reward track shows, and turns clicks on the
 * track into claims. Init has to come first, since it stores the pass and the view that the other
 * methods read. UpadteAllRewards then creates one block per level and fills it, and later calls
 * reuse those blocks. After a claim, block and large reward states are worked out again from the
 * pass. OnVisualsDestroyed drops the blocks and the view, after which HasTrack is false until the
 * next Init.
 */
using System.Globalization;
using Tactorix.Economy.Rewards;
using Tactorix.Economy.Rewards.Windows;
using Tactorix.Economy.Shop;
using Tactorix.Meta.Quests;
using Tactorix.Ui.Framework.Windows;
using static Tactorix.Events.BattlePass.Tab.BattlePassRewardBlock;

namespace Tactorix.Events.BattlePass.Tab;

/// <summary>Decides what the track shows, where it begins, and claims what is clicked.</summary>
public sealed partial class BattlePassRewardsProgressBarController : IProgressBarEventReceiver
{
    /// <summary>
    /// Blocks by level, from 1 up. OnUpdate pairs the block at index i with the free lot at index
    /// i, so blocks must be added in the order of the free lots.
    /// </summary>
    private readonly OrderedDictionary<int, BattlePassRewardBlock> _rewards = [];

    private BattlePassPresenter _bpPresenter = null!;
    private IBattlePass _battlePass = null!;
    /// <summary>
    /// Null before Init and again after OnVisualsDestroyed.
    /// </summary>
    private BattlePassRewardsProgressBar? _progressBar;
    private BattlePassFeaturedReward _featuredReward = null!;
    private BattlePassFinalReward _finalReward = null!;
    private BattlePassFinalReward _scrollableFinalReward = null!;
    private BattlePassEndlessReward _endlessReward = null!;
    private BattlePassEndlessReward _scrollableEndlessReward = null!;
    /// <summary>
    /// Good for one opening: OnBpOpened and BigRevealAnimation both reset it.
    /// </summary>
    private bool _scrollToEndOnNextShow;

    /// <summary>True during an animation: the large rewards ignore clicks.</summary>
    public bool WindowNotInteractable { get; set; }

    public bool HasTrack => _progressBar != null;

    /// <summary>
    /// The level can pass MaxLevel while the blocks end there: level 32 of 30 gives 30.
    /// </summary>
    private int ReachedLevel => Math.Min(_battlePass.Level, _battlePass.MaxLevel);

    private bool IsFinalRewardClaimed => _battlePass.GetUserData().IsFinalRewardApplied();

    /// <summary>
    /// Only for use while HasTrack is true. The operator silences the compiler but checks nothing,
    /// so callbacks that may come late must test HasTrack first.
    /// </summary>
    private BattlePassRewardsProgressBar Track => _progressBar!;

    public void Init(IBattlePass battlePass, BattlePassRewardsProgressBar progressBar, BattlePassPresenter bpPresenter)
    {
        _bpPresenter = bpPresenter;
        _battlePass = battlePass;
        _progressBar = progressBar;
        progressBar.SetOnUpdateAction(OnUpdate);
        _featuredReward = progressBar.FeaturedRewardVisual;
        _finalReward = progressBar.FinalRewardVisual;
        _scrollableFinalReward = progressBar.ScrollableFinalRewardVisual;
        _endlessReward = progressBar.EndlessRewardVisual;
        _scrollableEndlessReward = progressBar.ScrollableEndlessRewardVisual;
        progressBar.SetScrollRect(GetCurrentBPConfiguration());
        UpdateFinalReward();
        UpdateEndlessReward(playAnimation: false);
        // Stays hidden until OnUpdate, through FinalLotsShenanigans, decides which large reward
        // belongs on the right.
        _finalReward.Owner.SetActive(false);
    }

    public BattlePassConfiguration GetCurrentBPConfiguration() => (_battlePass.HasEndlessReward, _battlePass.HasFinalReward) switch
    {
        (true, true) => BattlePassConfiguration.HasBothRewards,
        (true, false) => BattlePassConfiguration.HasEndlessReward,
        (false, true) => BattlePassConfiguration.HasFinalReward,
        _ => BattlePassConfiguration.NoEndlessNoFinal,
    };

    public RewardBlockState GetLotState(IBattlePassLot lot)
    {
        // Tested before the level, so a bought lot is Claimed whatever the level is.
        if (_battlePass.IsLotBought(lot))
            return RewardBlockState.Claimed;
        var isPremium = lot.Type == LotType.Premium;
        if (_battlePass.Level >= lot.StepNumber)
            return isPremium && _battlePass.IsPremium ? RewardBlockState.Claimable : RewardBlockState.OpenNonClaimable;
        // The level is not reached here. A premium lot shows as Locked only while the premium
        // track is not bought; after that it waits as UnOpened, like a free one.
        return isPremium && !_battlePass.IsPremium ? RewardBlockState.Locked : RewardBlockState.UnOpened;
    }

    /// <summary>Fills all blocks. The highest one with something to collect has the button for all.</summary>
    public void UpadteAllRewards()
    {
        // Goes upwards from 1 because GetRewardVisual appends missing blocks, and their order in
        // the dictionary matters to OnUpdate.
        for (var level = 1; level <= _battlePass.MaxLevel; level++)
            SetVisualsForReward(GetRewardVisual(level), level);
        // With unclaimed lots at levels 2, 4 and 7, only block 7 gets the button. This has to
        // follow the loop, or block 7 could be created ahead of the lower ones.
        if (_battlePass.GetUnclaimedLots() is { Count: > 0 } lots)
            GetRewardVisual(lots.Max(lot => lot.StepNumber)).OfferToCollect();
        Track.ReorderFinalScrollable();
        // Applies visibility and the featured reward at once instead of a frame later.
        OnUpdate();
    }

    /// <summary>
    /// Creates the block on the first request for a level and returns the same one afterwards,
    /// until OnVisualsDestroyed clears them.
    /// </summary>
    public BattlePassRewardBlock GetRewardVisual(int level)
    {
        if (!_rewards.TryGetValue(level, out var block))
            _rewards.Add(level, block = Track.CreateRewardBlock());
        return block;
    }

    public void SetVisualsForReward(BattlePassRewardBlock block, int level) => SetVisualsForReward(block, level, FreeLotOf(level));

    public void SetVisualsForReward(BattlePassRewardBlock block, int level, IBattlePassLot freeLot)
    {
        // Only the first reward of each lot is shown, so both lots of a level need at least one.
        var premiumLot = PremiumLotOf(level);
        block.Init(
            freeLot.GetRewards()[0], GetLotState(freeLot), premiumLot.GetRewards()[0], GetLotState(premiumLot),
            _battlePass.Level >= level, freeLot.IsEyeCatching, level.ToString(CultureInfo.InvariantCulture), this);
    }

    public void UpdateProgressBar() => UpdateProgressBar(_battlePass.Level, _battlePass.BattlePoints);

    /// <summary>
    /// Draws the fill for the level and points given, which need not be those of the pass; the flag
    /// sent along with the fill still reads the pass itself.
    /// </summary>
    public void UpdateProgressBar(int currLevel, int points)
    {
        var fill = 1f;
        if (currLevel < _battlePass.MaxLevel)
        {
            var from = _battlePass.GetRequiredBattlePoints(currLevel);
            // Level 1 maps to 0 and MaxLevel to 1, with equal steps between levels. With MaxLevel
            // 11, level 3 starting at 200 points, the next at 300 and 250 points held, this is
            // (0.5 + 3 - 1) / 10 = 0.25. Without the cast the inner division would be between
            // integers and lose the fraction.
            fill = ((points - from) / (float)(_battlePass.GetNextLevelThreshold(currLevel) - from) + currLevel - 1) / (_battlePass.MaxLevel
                - 1);
        }
        Track.UpdateProgressBar(
            fill, _battlePass.Level >= _battlePass.MaxLevel || GetCurrentBPConfiguration() == BattlePassConfiguration.NoEndlessNoFinal);
    }

    public void UpdateFinalReward()
    {
        if (!_battlePass.HasFinalReward)
        {
            _finalReward.Owner.SetActive(false);
            _scrollableFinalReward.Owner.SetActive(false);
            return;
        }
        // The claim is tested first, so a claimed reward stays Claimed and is not offered again at
        // the top level.
        var state = IsFinalRewardClaimed ? RewardBlockState.Claimed
            : _battlePass.Level < _battlePass.MaxLevel ? RewardBlockState.Locked
            : RewardBlockState.Claimable;
        _finalReward.Init(_battlePass.GetFinalReward(), state, this);
        // The scrolling copy is used only where a season has both large rewards, so only then is
        // it filled.
        if (_battlePass.HasEndlessReward)
            _scrollableFinalReward.Init(_battlePass.GetFinalReward(), state, this);
    }

    public void UpdateEndlessReward(bool playAnimation)
    {
        if (!_battlePass.HasEndlessReward)
        {
            _endlessReward.Owner.SetActive(false);
            _scrollableEndlessReward.Owner.SetActive(false);
            return;
        }
        Update(_endlessReward);
        if (_battlePass.HasFinalReward)
            Update(_scrollableEndlessReward);

        void Update(BattlePassEndlessReward view)
        {
            var isOpen = _battlePass.EndlessRewardOpened();
            view.Init(
                _battlePass.GetEndlessReward(), isOpen ? RewardBlockState.OpenNonClaimable : RewardBlockState.Locked, this, playAnimation);
            // Points count from the last endless reward claimed. With MaxLevel 30 and two claimed,
            // the points required for level 32 are subtracted: 5300 held and 5000 required show as
            // 300.
            if (isOpen)
                view.UpdatePoints(
                    _battlePass.BattlePoints
                        - _battlePass.GetRequiredBattlePoints(_battlePass.MaxLevel + _battlePass.ClaimedEndlessRewards),
                    _battlePass.GetEndlessRewardCost());
        }
    }

    /// <summary>Claims by one action all that is reached.</summary>
    public List<IReward> ClaimAllUnclaimed()
    {
        // Read before the claim, because the loop below needs to know which lots were still open.
        var lots = _battlePass.GetUnclaimedLots();
        if (lots.Count == 0)
            return [];
        var rewards = _battlePass.ApplyUnclaimedRewards(LotType.None);
        foreach (var lot in lots)
        {
            // A lot without a block is claimed all the same; only its animation is left out.
            if (!_rewards.TryGetValue(lot.StepNumber, out var block))
                continue;
            if (lot.Type == LotType.Free)
                block.PlayFreeClaimAnimation();
            else
                block.PlayPremiumClaimAnimation();
        }
        return rewards;
    }

    /// <summary>
    /// Whichever block is clicked, all that is reached is claimed.
    /// </summary>
    public void OnRewardsClaimClick(BattlePassRewardBlock rewardClicked)
    {
        if (ClaimAllUnclaimed() is { Count: > 0 } rewards)
            BankRewardWindow.ShowBankRewardWindowWithMonsterWindow(rewards, PushPremiumIfBoughtFreeLot);
        // Runs even if nothing was claimed, so the blocks and the scroll position follow the pass
        // in either case.
        OnLevelsBought();
    }

    /// <summary>Shows the premium rewards to a player who has just collected the free ones.</summary>
    public void PushPremiumIfBoughtFreeLot()
    {
        // A missing service, controller or handler ends the chain in null, and then nothing is
        // offered.
        if (!_battlePass.IsPremium
            && Locator.GetService<IBattlePassController>()?.GetPremiumController()?.GetPremiumPushHandler() is { } push
            && push.CanPushPremium())
            push.PushPremiumWindow();
    }

    public void ClaimFinalReward()
    {
        // The order matters: the second call makes the claim, so it must not be reached while
        // clicks are ignored.
        if (WindowNotInteractable || !_battlePass.TryClaimFinalReward())
            return;
        BankRewardWindow.ShowBankRewardWindowWithMonsterWindow([_battlePass.GetFinalReward()!], () =>
        {
            // The callback comes later, and the view may have been destroyed by then.
            if (!HasTrack)
                return;
            // In a season with both large rewards, FinalLotsShenanigans hides the fixed one once
            // it is claimed, so the scrolling copy plays the animation instead.
            UpdateFinalReward();
            (_finalReward.Owner.ActiveSelf ? _finalReward : _scrollableFinalReward).PlayClaimAnimation();
        });
    }

    public void OnFinalRewardClicked()
    {
        // Only avatars and arenas open a preview; a click on another type does nothing.
        if (!WindowNotInteractable && _battlePass.GetFinalReward() is { RewardType: RewardType.avatar or RewardType.arena } reward)
            RewardUtils.ShowCustomization(reward, [reward.GetID()]);
    }

    public void OnEndlessRewardButtonClicked(bool claimClick)
    {
        if (WindowNotInteractable)
            return;
        if (!claimClick)
        {
            BankModule.Deliberately(() => WindowSwitcher.GoToQuests(QuestMetatype.None))(); // the same button claims
        }
        else if (_battlePass.TryClaimEndlessReward())
        {
            BankRewardWindow.ShowBankRewardWindowWithMonsterWindow([_battlePass.GetEndlessReward()!.Clone()]);
            // The points shown depend on the number of endless rewards claimed, so they are worked
            // out again.
            UpdateEndlessReward(playAnimation: false);
        }
    }

    /// <summary>
    /// True tells the caller that the click was used up by opening the purchase window.
    /// </summary>
    public bool TryOpenPremiumOnRewardClicked()
    {
        if (_battlePass.IsPremium)
            return false;
        _bpPresenter.OpenBuyPremiumWindow();
        return true;
    }

    /// <summary>Gives back what the track has borrowed.</summary>
    public void OnClose()
    {
        foreach (var block in _rewards.Values)
            block.Clear();
        // After OnVisualsDestroyed the loop above has no blocks to visit, but the featured reward
        // would still be touched without this check.
        if (HasTrack)
            RenewFeatured();
    }

    /// <summary>The blocks went with the view.</summary>
    public void OnVisualsDestroyed()
    {
        // Both go together: blocks kept from a destroyed view would be reused by GetRewardVisual
        // after the next Init.
        _rewards.Clear();
        _progressBar = null;
    }

    public void ScrollToEndOnNextShow() => _scrollToEndOnNextShow = true;

    public void SetScrollEnabled(bool enabled) => _progressBar.Live()?.DisableScroll(enabled);

    /// <summary>
    /// Searches by step number, not by index, and throws when no lot has that level.
    /// </summary>
    private IBattlePassLot FreeLotOf(int level) => LotOf(_battlePass.GetData().GetFreeLots(), level);

    private IBattlePassLot PremiumLotOf(int level) => LotOf(_battlePass.GetData().GetPremiumLots(), level);

    /// <summary>The content check sees to it that each level has both.</summary>
    private static IBattlePassLot LotOf(IReadOnlyList<IBattlePassLot> lots, int level) => lots.First(lot => lot.StepNumber == level);
}
