/*
 * Runs one season of the battle pass for the player: levels, lots, purchases and the final and
 * endless rewards. Progress lives in the user data and is read through on each access, so Level
 * and BattlePoints change as soon as a call has altered it. The methods here check the rules and
 * compute the new level and points, leave paying, saving and rewarding to the user data, and then
 * raise OnPointsUpdated or OnLotBought. Instances come from TryMake, which tests the level table
 * and corrects saved progress first.
 */
using Tactorix.Economy.Rewards;
using Tactorix.Economy.Shop;
using Tactorix.Economy.Shop.Lots;
using Tactorix.Economy.Shop.Tables;
using Tactorix.Meta.Quests;
using Tactorix.Net;

namespace Tactorix.Events.BattlePass.Progress;

/// <inheritdoc cref="IBattlePass"/>
public sealed partial class BattlePassHandler : IBattlePass
{
    private const string LogPrefix = "[BattlePass] ";

    private readonly IBattlePassData _battlePassData;
    private readonly IBattlePassUserData _userData;

    private int _mockCurrentMode;
    private bool _mockHasEndlessReward = true;
    private bool _mockHasFinalReward = true;

    private BattlePassHandler(IBattlePassData battlePassData, IBattlePassUserData userData)
    {
        _battlePassData = battlePassData;
        _userData = userData;
        ReadLevels();
    }

    public event Action<int, int>? OnPointsUpdated;

    public event Action<IBattlePassLot>? OnLotBought;

    public int Level => _userData.battlePassLevel;
    public int BattlePoints => _userData.battlePoints;
    public int MaxLevel => _maxLevel;
    public bool IsPremium => _userData.isPremium;
    public DateTime StartTime => _userData.startTime;
    public bool HasFinalReward => _battlePassData.FinalRewardEnabled;
    public bool HasEndlessReward => _battlePassData.EndlessRewardEnabled;
    public int ClaimedEndlessRewards => _userData.AppliedEndlessRewards;
    /// <summary>
    /// With MaxLevel 10 and one reward claimed, level 12 leaves one open and level 11 none.
    /// </summary>
    public bool HasUnclaimedEndless => HasEndlessReward && MaxLevel + ClaimedEndlessRewards < Level;

    /// <summary>Returns null, and logs an error, when the season has no level for the player's points.</summary>
    public static BattlePassHandler? TryMake(IBattlePassData battlePassData, IBattlePassUserData userData)
    {
        var pass = new BattlePassHandler(battlePassData, userData);
        var isRunning = userData.battlePassId == battlePassData.ID; // otherwise the progress belongs to the previous season
        // Level 1 is where a fresh season starts, so it's tested instead of the old season's
        // level.
        var level = isRunning ? pass.Level : 1;
        if (!pass._battlePassLevels.Keys.Any(known => known >= 1 && known <= level))
        {
            Log.Error($"{LogPrefix}Battle pass level {level} not found in BP {battlePassData.ID}");
            return null;
        }
        // Checking another season's progress against this table would overwrite it with values
        // that don't belong to it.
        if (isRunning)
            pass.CheckPoints();
        return pass;
    }

    public IBattlePassData GetData() => _battlePassData;

    public IBattlePassUserData GetUserData() => _userData;

    public ILotSyncProvider GetSyncProvider() => _userData;

    public IReward? GetFinalReward() => _battlePassData.FinalReward;

    public IReward? GetEndlessReward() => _battlePassData.EndlessReward;

    public int GetEndlessRewardCost() => _battlePassData.EndlessRewardCost;

    public bool EndlessRewardOpened() => Level >= MaxLevel;

    /// <summary>
    /// Ends early by the margin for buying premium: with a Duration of 1000 seconds and a margin of
    /// 100, it's true from second 900 on.
    /// </summary>
    public bool BattlePassExpired() =>
        DateTimeModule.ServerNow.AddSeconds(_battlePassData.SecondsBeforeBuyingPremiumEnds)
        >= StartTime.AddSeconds(_battlePassData.Duration);

    public bool IsLotBought(IBattlePassLot lot) => _userData.IsLotApplied(lot.Type, lot.StepNumber);

    public List<IBattlePassLot> GetUnclaimedLots()
    {
        // Premium lots count only for a premium owner; BuyPremium relies on this list growing once
        // premium is active.
        var lots = IsPremium ? _battlePassData.GetFreeLots().Concat(_battlePassData.GetPremiumLots()) : _battlePassData.GetFreeLots();
        return [.. lots.Where(lot => lot.StepNumber <= Level && !IsLotBought(lot))];
    }

    /// <summary>
    /// Doesn't ask for IsPremium, so it also tells a free player what premium would give at once.
    /// </summary>
    public List<IReward> GetCurrentPremiumRewards() => PremiumRewards(lot => lot.StepNumber <= Level && !IsLotBought(lot));

    public List<IReward> GetNextPremiumRewards() => PremiumRewards(lot => lot.StepNumber > Level);

    public BattlePassBankLot? GetPremiumOfferLot() =>
        BankItemsDataHelper.BattlePassLotData.FirstOrDefault(lot => lot.Id == _battlePassData.PremiumLotID);

    public void ApplyBattlePointReward(int pointCount, ProfileUpdateData updateData)
    {
        // Total and new level are worked out before the user data is changed, since Level and
        // BattlePoints read from it. The quest signals need the old Level too.
        var total = BattlePoints + pointCount;
        var newLevel = LevelReachedBy(total);
        if (newLevel > Level)
        {
            Signal(QuestType.GetBattlePassLevels, newLevel - Level);
            Signal(QuestType.GetToBattlePassLevel, 1);
        }
        Signal(QuestType.GetBattlePassPoints, pointCount);
        _userData.ApplyBattlePointReward(pointCount, newLevel, updateData);
        TellPoints();

        void Signal(QuestType type, int progress) => Locator.GetService<IQuestSignals>()?.Report(type, updateData, progress);
    }

    public void ApplyPremiumReward(ProfileUpdateData updateData) => _userData.ApplyPremium(updateData);

    public void BuyLot(IBattlePassLot lot)
    {
        // Refusals in these branches are only logged, and OnLotBought isn't raised for them.
        if (lot.StepNumber > Level)
        {
            Log.Error($"{LogPrefix}Lot {lot.ID} is for step {lot.StepNumber}, exceeds current step {Level}!");
        }
        else if (lot.Type == LotType.Premium && !IsPremium)
        {
            Log.Error($"{LogPrefix}Lot {lot.ID} is premium, but no premium BP is active!");
        }
        else if (IsLotBought(lot))
        {
            Log.Error($"{LogPrefix}Lot for step {lot.StepNumber} is already bought!");
        }
        else
        {
            _userData.ApplyLot(lot);
            OnLotBought?.Invoke(lot);
        }
    }

    public List<IReward> ApplyUnclaimedRewards(LotType type)
    {
        // Fixed in a list before applying, because the lots stop being unclaimed once their steps
        // are noted. LotType.None takes both types.
        var lots = GetUnclaimedLots().FindAll(lot => type == LotType.None || lot.Type == type);
        // Clones are applied, not the reward objects held by the lots; only the returned list is
        // combined.
        var rewards = lots.SelectMany(lot => lot.GetRewards()).Select(reward => reward.Clone()).ToList();
        _userData.ApplyAllRewards(type, rewards, lots);
        lots.ForEach(lot => OnLotBought?.Invoke(lot));
        return RewardUtils.CombineSameTypeRewards(rewards);
    }

    public List<IReward>? BuyLevels(int levelCount)
    {
        if (levelCount <= 0)
            throw new InvalidOperationException($"{LogPrefix}Cant buy negative or zero level count!");
        if (levelCount < _battlePassData.MinLevelsToBuy)
        {
            Log.Error($"{LogPrefix}Failed to buy levels, less than min for BattlePass {_battlePassData.ID}, trying to buy {levelCount}");
            return null;
        }
        if (Level + levelCount > MaxLevel)
        {
            Log.Error($"{LogPrefix}Failed to buy levels, exceeds max for BattlePass {_battlePassData.ID}, {Level}/{MaxLevel} current, trying to buy {levelCount}");
            return null;
        }
        // Each bought level moves to the next one in the table: with levels 1, 2 and 4, two levels
        // from 1 lead to 4.
        var target = Level;
        for (var i = 0; i < levelCount; i++)
            target = NextKnownLevel(target);
        // Points beyond the current level are kept: at level 2 (100) with 130 points, buying level
        // 3 (250) gives 280.
        var newPoints = GetRequiredBattlePoints(target) + BattlePoints - GetRequiredBattlePoints(Level);
        // The kept points may reach further levels, which aren't charged: if level 4 needs 270,
        // 280 points lift the target to 4. Over a gap, target climbs one by one until it has
        // reached the level of that threshold.
        while (GetNextLevelThreshold(target) is var next and not -1 && newPoints >= next)
            target++;
        var lots = IsPremium ? _battlePassData.GetFreeLots().Concat(_battlePassData.GetPremiumLots()) : _battlePassData.GetFreeLots();
        // Takes only lots above the present level up to the target; older unclaimed ones stay
        // open. The list is built before the call changes Level.
        var rewards = _userData.BuyLevels(
            levelCount, target, newPoints, levelCount * _battlePassData.BuyLevelGemCost,
            [.. lots.Where(lot => lot.StepNumber > Level && lot.StepNumber <= target)]);
        TellPoints();
        return rewards;
    }

    public List<IReward>? BuyEndlessLevels(int amount)
    {
        if (!HasEndlessReward || GetEndlessReward() is not { } reward)
            return null;
        var rewards = RewardUtils.CombineSameTypeRewards(Enumerable.Repeat(reward, amount));
        // Level and points rise by whole endless steps, so the remainder is kept: level 12 with
        // 1450 points and a cost of 200 becomes level 14 with 1850 for an amount of 2.
        var isBought = _userData.BuyEndlessLevels(
            amount, Level + amount, BattlePoints + (amount * GetEndlessRewardCost()), amount * _battlePassData.BuyLevelGemCost, rewards);
        TellPoints();
        return isBought ? rewards : null;
    }

    public IPromise<IReadOnlyList<IReward>> BuyPremium()
    {
        // The promise is settled by the bank's callbacks, or is already rejected on return when
        // there is no lot to buy.
        var bought = new Deferred<IReadOnlyList<IReward>>();
        if (_battlePassData.PremiumLotID == -1)
            return Refuse($"{LogPrefix} No premium lot for battle pass {_battlePassData.ID}");
        if (GetPremiumOfferLot() is not { } lot)
            return Refuse($"{LogPrefix} Failed to find lot {_battlePassData.PremiumLotID} in BankItems!");
        BankModule.instance.BuyLot(
            lot, failureCallback: () => Refuse($"{LogPrefix} failureCallback"),
            notEnoughCallback: () => Refuse($"{LogPrefix} notEnoughCallback"),
            paymentVerifiedCallback: isVerified =>
            {
                Log.Info($"{LogPrefix} isVerified:{isVerified}");
                // Premium lots appear here only if IsPremium has been set by this time. The Exists
                // check avoids calling ApplyAllRewards with nothing, which it logs as an error.
                if (isVerified)
                    bought.Resolve(
                        GetUnclaimedLots().Exists(lot => lot.Type == LotType.Premium) ? ApplyUnclaimedRewards(LotType.Premium) : []);
                else
                    bought.Reject();
            });
        return bought;

        IPromise<IReadOnlyList<IReward>> Refuse(string reason)
        {
            Log.Error(reason);
            bought.Reject();
            return bought;
        }
    }

    public bool TryClaimFinalReward() => _userData.TryApplyFinalReward(this);

    public bool TryClaimEndlessReward() => _userData.TryApplyEndlessReward(this);

    /// <summary>For testers: walks through the four kinds of season, and changes nothing but the log.</summary>
    public void TestChangeMode()
    {
        _mockCurrentMode = (_mockCurrentMode + 1) % 4;
        (_mockHasFinalReward, _mockHasEndlessReward) = _mockCurrentMode switch
        {
            1 => (true, false),
            2 => (false, true),
            3 => (false, false),
            _ => (true, true),
        };
        Log.Error("Battlepass in mode: " + (_mockHasFinalReward, _mockHasEndlessReward) switch
        {
            (true, false) => "final reward only",
            (false, true) => "endless reward only",
            (false, false) => "no final, no endless",
            _ => "both rewards present",
        });
    }

    private List<IReward> PremiumRewards(Func<IBattlePassLot, bool> isMeant) =>
        RewardUtils.CombineSameTypeRewards(_battlePassData.GetPremiumLots().Where(isMeant).SelectMany(lot => lot.GetRewards()));

    private void TellPoints() => OnPointsUpdated?.Invoke(Level, BattlePoints);
}
