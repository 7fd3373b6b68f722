/*
 * Holds the player's battle pass progress in a BattlePassBit and reports changes to it as profile
 * actions. A claim or purchase checks first, then opens an action, applies the rewards to it and
 * finishes it; ApplyPremium and ApplyBattlePointReward instead add to an action that the caller
 * owns. StartBattlePass closes one season and resets the progress for the next, so what it needs
 * of the old one has to be read before the reset. New levels arrive already computed and aren't
 * checked against the season's table here.
 */
using Tactorix.Config.Currencies;
using Tactorix.Economy.Rewards;
using Tactorix.Meta.Quests;
using Tactorix.Net;
using Tactorix.Player.SaveBits;
using Tactorix.Player.Wallet;

namespace Tactorix.Events.BattlePass.Progress;

/// <inheritdoc cref="IBattlePassUserData"/>
public sealed class BattlePassServerUserData : IBattlePassUserData
{
    private const string LogPrefix = "[BattlePass] ";

    private readonly BattlePassBit _userDataBit = new();

    public BattlePassServerUserData(IBattlePassConfig config)
    {
        // Load comes first, because InitQueue is given the lists that it reads.
        _userDataBit.Load();
        new BattlePassQueueConverter(this, config)
            .InitQueue(_userDataBit.UncollectedQueue, _userDataBit.CollectedQueue, _userDataBit.ResultQueue);
    }

    /// <summary>
    /// The three queues are working copies; their contents reach the saved lists only in
    /// StartBattlePass, so a change made at another time isn't saved until then.
    /// </summary>
    public Queue<int> UncollectedQueue { get; } = [];
    public Queue<int> CollectedQueue { get; } = [];
    public Queue<int> ResultQueue { get; } = [];

    public int battlePassId => _userDataBit.BattlePassId;
    public int battlePoints => _userDataBit.BattlePassPoints;
    public int battlePassLevel => _userDataBit.CurrentStep;
    public bool isPremium => _userDataBit.IsPremium;
    public DateTime startTime => _userDataBit.StartedAt;
    public int AppliedEndlessRewards => _userDataBit.AppliedFreeEndlessRewards;

    /// <summary>The saved progress can't be read. Nothing may start then, or it would be overwritten.</summary>
    internal bool IsBroken => _userDataBit.IsBroken;

    private static IProfileHandler Profile => Locator.GetService<IProfileHandler>()
        ?? throw new InvalidOperationException("There is no profile for the battle pass");

    /// <summary>
    /// Throws for a type that is neither Free nor Premium, where CanApply only logs.
    /// </summary>
    public bool IsLotApplied(LotType lotType, int stepNumber) =>
        (StepsOf(lotType) ?? throw new NotSupportedException($"LotType {lotType} is not supported!")).Contains(stepNumber);

    public bool IsFinalRewardApplied() => _userDataBit.FinalRewardApplied;

    public IReadOnlyList<int> GetFreeLotsSync() => [.. _userDataBit.AppliedFreeSteps];

    public IReadOnlyList<int> GetPremiumLotsSync() => [.. _userDataBit.AppliedPremiumSteps];

    public void StartBattlePass(
        IBattlePassData? nextBattlePassData, IReadOnlyList<IBattlePassLot> unclaimedLots, IBattlePass? currentBattlePass,
        IBattlePassRotationController battlePassRotationController)
    {
        // Both are worked out while the old season's progress is still in place, since the reset
        // below wipes it.
        var finalReward = OwedRewards.Final(currentBattlePass);
        var endlessRewards = OwedRewards.Endless(currentBattlePass);
        var action = Profile.InitAction(UpdateActionType.ActivateFreeBattlePass);
        // The steps of these lots aren't noted, since the reset below clears the lists anyway.
        foreach (var reward in unclaimedLots.SelectMany(lot => lot.GetRewards()))
            reward.ApplyReward(action);
        finalReward?.ApplyReward(action);
        endlessRewards.ForEach(reward => reward.ApplyReward(action));
        Profile.AddInfo(action, "include_final", finalReward != null);
        // A season counts as collected when its final reward is paid now or was claimed before.
        // battlePassId must still be the old one here.
        if (currentBattlePass != null && (finalReward != null || IsFinalRewardApplied()))
            battlePassRotationController.AddToCollectedQueue(battlePassId);
        // -1 stands for no season; BattlePassQueueConverter tests for it when the queues are next
        // filled.
        var nextId = nextBattlePassData?.ID ?? -1;
        // Moves the new season to the back before the plan is filled from the front of the same
        // queues.
        battlePassRotationController.RefreshUncollectedAndCollectedQueues(nextId);
        battlePassRotationController.AddNewBattlePassToResultQueue(nextId);
        // Sets startTime, which the next step reports, so the reset can't come later.
        ResetBattlePassDataBit(nextId);
        Profile.AddData(action, "started_at", startTime);
        Profile.AddData(action, "battle_pass_id", nextId);
        // The assignment stores the queue in the save and hands the same value to the action.
        Profile.AddData(action, "uncollected_queue", _userDataBit.UncollectedQueue = [.. UncollectedQueue]);
        Profile.AddData(action, "collected_queue", _userDataBit.CollectedQueue = [.. CollectedQueue]);
        Profile.AddData(action, "result_queue", _userDataBit.ResultQueue = [.. ResultQueue]);
        Profile.FinishAction(action);
    }

    /// <summary>
    /// Adds to the caller's action and doesn't finish it. On a pass that is already premium,
    /// nothing is added.
    /// </summary>
    public void ApplyPremium(ProfileUpdateData updateData)
    {
        if (isPremium)
        {
            Log.Error($"{LogPrefix}Cant activate premium on BP {battlePassId}, it's already activated!");
            return;
        }
        _userDataBit.IsPremium = true;
        Profile.AddReward(updateData, new(RewardType.battle_pass, nameof(BattlePassReward.RewardTypes.premium), 1));
    }

    public void ApplyAllRewards(LotType lotType, IReadOnlyList<IReward> rewards, IReadOnlyList<IBattlePassLot> lots)
    {
        // Returns before any step is noted, so the lots stay unclaimed.
        if (rewards.Count == 0)
        {
            Log.Error($"{LogPrefix}Trying to apply 0 rewards!");
            return;
        }
        NoteSteps(lots);
        var action = Profile.InitAction(UpdateActionType.ClaimAllBattlePassRewards);
        if (lotType != LotType.None)
            Profile.AddData(action, "access_type", lotType);
        foreach (var reward in rewards)
            reward.ApplyReward(action);
        SyncSteps(action);
        Profile.FinishAction(action);
    }

    public void ApplyLot(IBattlePassLot lot)
    {
        if (!CanApply(lot))
            return;
        // Noted before the sync below, so that the applied steps already contain this one when
        // it's called.
        NoteSteps([lot]);
        var action = Profile.InitAction(UpdateActionType.ClaimBattlePassReward);
        Profile.AddData(action, "battle_pass_reward_id", lot.ID);
        foreach (var reward in lot.GetRewards())
            reward.ApplyReward(action);
        if (lot.Type == LotType.Free)
            Profile.SyncBattlePassFreeLots(action);
        else
            Profile.SyncBattlePassPremiumLots(action);
        Profile.FinishAction(action);
    }

    public void ApplyBattlePointReward(int delta, int currentLevel, ProfileUpdateData updateData)
    {
        SetPoints(currentLevel, battlePoints + delta);
        Profile.AddReward(updateData, new(RewardType.battle_pass, nameof(BattlePassReward.RewardTypes.points), delta));
        Profile.SyncBattlePassPoints(updateData);
    }

    public void RecalculateBattlePoints(int newLevel, int newPointCount)
    {
        SetPoints(newLevel, newPointCount);
        var action = Profile.InitAction(UpdateActionType.RecalculateBattlePassPoints);
        Profile.SyncBattlePassPoints(action);
        Profile.FinishAction(action);
    }

    public List<IReward>? BuyLevels(int levelCount, int newLevel, int newPointCount, int gemCost, IReadOnlyList<IBattlePassLot> claimedLots)
    {
        // Gems and lots are checked before anything changes, so a refusal here leaves no partial
        // purchase.
        if (!CanPay(levelCount, gemCost) || !claimedLots.All(CanApply))
            return null;
        NoteSteps(claimedLots);
        var rewards = RewardUtils.CombineSameTypeRewards(claimedLots.SelectMany(lot => lot.GetRewards()));
        Buy(UpdateActionType.BuyBattlePassLevels, levelCount, newLevel, newPointCount, gemCost, rewards, SyncSteps);
        return rewards;
    }

    public bool BuyEndlessLevels(int levelCount, int newLevel, int newPointCount, int gemCost, IReadOnlyList<IReward> endlessRewards)
    {
        if (!CanPay(levelCount, gemCost))
            return false;
        // Bought endless levels count as claimed at once, as their rewards are given here. The
        // caller raises the level by the same number, so rewards that were open before stay open.
        _userDataBit.AppliedFreeEndlessRewards += levelCount;
        Buy(UpdateActionType.BuyBattlePassEndlessLevels, levelCount, newLevel, newPointCount, gemCost, endlessRewards, null);
        return true;
    }

    public bool TryApplyFinalReward(IBattlePass battlePass)
    {
        if (OwedRewards.Final(battlePass) is not { } reward)
            return false;
        var action = Profile.InitAction(UpdateActionType.ClaimFinalBattlePassReward);
        Profile.AddData(action, "battle_pass_id", battlePassId);
        reward.ApplyReward(action);
        _userDataBit.FinalRewardApplied = true;
        Profile.FinishAction(action);
        return true;
    }

    public bool TryApplyEndlessReward(IBattlePass battlePass)
    {
        // One reward per call: the first of the list is given and the counter goes up by one,
        // unlike StartBattlePass, which gives the whole list.
        if (OwedRewards.Endless(battlePass) is not [var reward, ..])
            return false;
        var action = Profile.InitAction(UpdateActionType.ClaimBattlePassEndlessReward);
        reward.ApplyReward(action);
        _userDataBit.AppliedFreeEndlessRewards++;
        Profile.FinishAction(action);
        return true;
    }

    private static bool CanPay(int levelCount, int gemCost)
    {
        // Only tests the balance; the gems are spent in Buy.
        if (UserResourceModule.instance.IsEnoughResource(ResourceType.gems, gemCost))
            return true;
        Log.Error($"Not enough gems to buy {levelCount} levels.");
        return false;
    }

    private static void Signal(QuestType type, ProfileUpdateData action, int progress) =>
        Locator.GetService<IQuestSignals>()?.Report(type, action, progress);

    private static void SyncSteps(ProfileUpdateData action)
    {
        Profile.SyncBattlePassFreeLots(action);
        Profile.SyncBattlePassPremiumLots(action);
    }

    /// <summary>
    /// Returns the saved lists themselves, so what NoteSteps adds goes straight into them. Null
    /// marks an unsupported type: IsLotApplied throws on it, CanApply refuses it and NoteSteps
    /// passes over it.
    /// </summary>
    private List<int>? StepsOf(LotType type) => type switch
    {
        LotType.Free => _userDataBit.AppliedFreeSteps,
        LotType.Premium => _userDataBit.AppliedPremiumSteps,
        _ => null,
    };

    private bool CanApply(IBattlePassLot lot)
    {
        if (StepsOf(lot.Type) is not { } steps)
            Log.Error($"{LogPrefix}Failed to apply lot type {lot.Type}");
        else if (steps.Contains(lot.StepNumber))
            Log.Error($"{LogPrefix}Failed to apply {(lot.Type == LotType.Free ? "free" : "premium")} lot  {lot.ID}, step {lot.StepNumber} already applied!");
        else
            return true;
        return false;
    }

    private void NoteSteps(IEnumerable<IBattlePassLot> lots)
    {
        foreach (var lot in lots)
            StepsOf(lot.Type)?.Add(lot.StepNumber);
    }

    /// <summary>
    /// Level and points are set together, for CheckPoints corrects a pair that doesn't fit the
    /// table.
    /// </summary>
    private void SetPoints(int level, int points)
    {
        _userDataBit.CurrentStep = level;
        _userDataBit.BattlePassPoints = points;
    }

    private void Buy(
        UpdateActionType type, int levelCount, int newLevel, int newPointCount,
        int gemCost, IReadOnlyList<IReward> rewards, Action<ProfileUpdateData>? sync)
    {
        // Must be taken before SetPoints, which changes battlePoints: going from 130 to 280 gives
        // 150, but would give 0 afterwards.
        var gained = newPointCount - battlePoints;
        SetPoints(newLevel, newPointCount);
        var action = Profile.InitAction(type);
        UserResourceModule.instance.SpendResource(ResourceType.gems, gemCost, action);
        Profile.AddData(action, "buy_levels", levelCount);
        Profile.AddData(action, "new_step_num", newLevel);
        Profile.AddData(action, "new_battlepoints", newPointCount);
        foreach (var reward in rewards)
            reward.ApplyReward(action);
        Profile.SyncBattlePassPoints(action);
        // Null for endless levels, which have no lots to sync.
        sync?.Invoke(action);
        Profile.FinishAction(action);
        // Quests count the levels paid for; levels reached through kept points show only in
        // newLevel.
        Signal(QuestType.GetBattlePassLevels, action, levelCount);
        Signal(QuestType.BuyBattlePassLevels, action, levelCount);
        Signal(QuestType.GetToBattlePassLevel, action, 1);
        Signal(QuestType.GetBattlePassPoints, action, gained);
    }

    private void ResetBattlePassDataBit(int newBattlePassId)
    {
        _userDataBit.BattlePassId = newBattlePassId;
        _userDataBit.StartedAt = DateTimeModule.ServerNow;
        _userDataBit.AppliedFreeSteps.Clear();
        _userDataBit.AppliedPremiumSteps.Clear();
        _userDataBit.IsPremium = false;
        _userDataBit.FinalRewardApplied = false;
        _userDataBit.AppliedFreeEndlessRewards = 0;
        // Level 1 with 0 points matches the level that TryMake tests for a season not yet begun.
        SetPoints(1, 0);
    }
}
