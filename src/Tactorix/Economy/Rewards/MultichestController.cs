/*
 * Runs the opening of a multichest, one chest after another. StartChest must come first: it
 * settles the chest before, reports the free cards and their cost to the server, and opens a sync
 * action. ApplyNext then turns cards over, free ones into that action and later ones for gems,
 * each in an action of its own. The last free card finishes the sync action and lifts its lock.
 */
using Tactorix.Config.Currencies;
using Tactorix.Config.GameConstants;
using Tactorix.Meta.Quests;
using Tactorix.Net;
using Tactorix.Player.Wallet;

namespace Tactorix.Economy.Rewards;

/// <summary>
/// The cards after a match. The free ones are sent to the server as soon as a chest is started; the player gets each when it is revealed.
/// </summary>
internal sealed class MultichestController : IMatchRewardController
{
    private readonly string _chestId;
    private readonly IReadOnlyList<IReadOnlyList<IReward>> _rewards;
    private readonly IMultichestCounter _counter = Locator.Require<IMultichestCounter>();

    /// <summary>
    /// Before the first StartChest no chest is current, so GetCurrentRewards must not be called
    /// yet.
    /// </summary>
    private int _chestIndex = -1;
    private int _rewardIndex;
    private ProfileUpdateData? _freeCards; // brings the state when all free cards have been turned over

    public MultichestController(ChestReward chest, int freeCount)
    {
        _chestId = chest.GetID();
        _rewards = chest.chestRewards;
        // Some amounts follow the league, which may change before a card is turned over.
        foreach (var card in _rewards.SelectMany(cards => cards))
            card.SetQuantity(new FixedQuantity(card.Quantity));
        FreeCount = Math.Min(freeCount, _counter.GetCurrentCounter());
    }

    public int FreeCount { get; private set; }

    public bool HasNextChest => _chestIndex < _rewards.Count - 1;

    public int FreeRewardsRemaining => Math.Max(0, FreeCount - _rewardIndex);

    private static IProfileHandler Profile => Locator.Require<IProfileHandler>();

    public List<IReward> GetCurrentRewards() => [.. _rewards[_chestIndex]];

    public int StartChest()
    {
        // Free cards left from the chest before are given now, while the indices and _freeCards
        // still belong to it.
        ApplyAll();
        if (!HasNextChest)
            return -1;
        var cards = _rewards[++_chestIndex];
        _rewardIndex = 0;
        // The count can only shrink from chest to chest. With 3 free cards, 5 in the chest and 1
        // in stock it becomes 1; ApplyFreeRewards would throw for more than the stock.
        FreeCount = Math.Min(Math.Min(FreeCount, cards.Count), _counter.GetCurrentCounter());
        var action = Open(FreeCount);
        foreach (var card in cards.Take(FreeCount))
            Profile.AddReward(action, card.GetSaveData());
        _counter.ApplyFreeRewards(FreeCount, action);
        Profile.FinishAction(action);
        if (FreeCount > 0)
        {
            Profile.SetSyncLockedState(true);
            _freeCards = Profile.InitAction(UpdateActionType.Sync);
        }
        return cards.Count;
    }

    public IReward? ApplyNext(out bool spentGems)
    {
        var cost = MultichestConstantsDataHelper.multichestCost;
        // Gems are spent only when no free card is left, the chest still has a card and the player
        // can pay; without a free card, failing any of these returns null.
        spentGems = FreeRewardsRemaining == 0 && _rewardIndex < _rewards[_chestIndex].Count
            && UserResourceModule.instance.IsEnoughResource(ResourceType.gems, cost);
        if (FreeRewardsRemaining > 0)
            return ApplyFree();
        if (!spentGems)
            return null;
        var action = Open(1);
        UserResourceModule.instance.SpendResource(ResourceType.gems, cost, action);
        var card = _rewards[_chestIndex][_rewardIndex++];
        card.ApplyReward(action);
        Profile.FinishAction(action);
        return card;
    }

    public void ApplyAll()
    {
        if (ProfileHandler.IsStopped)
            return; // the server has them
        // FreeCount can be above zero before any chest is started, hence the check of the index.
        while (FreeRewardsRemaining > 0 && _chestIndex >= 0)
            ApplyFree();
    }

    private IReward ApplyFree()
    {
        var card = _rewards[_chestIndex][_rewardIndex++];
        // StartChest has set _freeCards whenever there is a free card to reach this point.
        card.ApplyReward(_freeCards!);
        if (FreeRewardsRemaining > 0)
            return card;
        Profile.SetSyncLockedState(false);
        Profile.FinishAction(_freeCards!);
        return card;
    }

    private ProfileUpdateData Open(int cards)
    {
        var action = Profile.InitAction(UpdateActionType.MultichestOpened);
        Profile.AddInfo(action, "chest_id", _chestId);
        Locator.GetService<IQuestSignals>()?.Report(QuestType.SpendMultiChestCards, action, cards);
        return action;
    }
}
