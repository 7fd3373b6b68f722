/*
 * Holds one season's settings and sorts its lots into a free and a premium track. The constructor
 * goes through the lots by step and then by ID, so both tracks come out in step order and each
 * check needs to look only at the last lot added. The settings arrive through the initializer,
 * after the tracks have been built.
 */
using Tactorix.Config.Unlocks;
using Tactorix.Economy.Rewards;

namespace Tactorix.Events.BattlePass.Catalogue;

/// <inheritdoc cref="IBattlePassData"/>
public sealed class BattlePassData : IBattlePassData
{
    private readonly List<IBattlePassLot> _freeLots = [];
    private readonly List<IBattlePassLot> _premiumLots = [];

    /// <param name="lots">Of both tracks, in any order. Those that contradict others are reported and left out.</param>
    public BattlePassData(IEnumerable<IBattlePassLot> lots)
    {
        var ids = new HashSet<int>();
        foreach (var lot in lots.OrderBy(lot => lot.StepNumber).ThenBy(lot => lot.ID))
        {
            // Compares the lots added so far before the next one hides them behind a later step.
            DropUnequalFreeLot();
            if (!ids.Add(lot.ID))
                MyUtil.ThrowExceptionOnDevOrLogError($"Lot with lot ID {lot.ID} is already exist in config.");
            // A lot of type None joins neither track.
            if (lot.Type == LotType.Free)
                AddOnce(_freeLots, lot, "Free");
            else if (lot.Type == LotType.Premium)
                AddOnce(_premiumLots, lot, "Premium");
        }
        // The loop checks only what came before each lot, so the last step needs a check of its
        // own.
        DropUnequalFreeLot();
    }

    public required int ID { get; init; }
    public required int Duration { get; init; }
    public int MinLevelsToBuy { get; init; }
    public int BuyLevelGemCost { get; init; }
    public int PremiumLotID { get; init; } = -1;
    public int SecondsBeforeBuyingPremiumEnds { get; init; }
    public int GameModeOverride { get; init; } = -1;
    public IReward? FinalReward { get; init; }
    public IReward? EndlessReward { get; init; }
    public int EndlessRewardCost { get; init; }
    public bool IsDisabled { get; init; }
    public bool FinalRewardEnabled { get; init; }
    public bool EndlessRewardEnabled { get; init; }
    public IReadOnlyList<IUnlockData> Unlocks { get; init; } = [];

    /// <summary>
    /// Asked anew at each read, not fixed when the season is loaded.
    /// </summary>
    public bool IsUnlocked => UnlockDataUtils.Unlocked(Unlocks);

    public IReadOnlyList<IBattlePassLot> GetFreeLots() => _freeLots;

    public IReadOnlyList<IBattlePassLot> GetPremiumLots() => _premiumLots;

    private static void AddOnce(List<IBattlePassLot> lots, IBattlePassLot lot, string track)
    {
        // On an empty track this compares null with a number, which is false, so the first lot
        // goes in. On a repeated step the lot already there stays.
        if (lots.LastOrDefault()?.StepNumber == lot.StepNumber)
            MyUtil.ThrowExceptionOnDevOrLogError($"{track} step with same step number {lot.StepNumber} already exists");
        else
            lots.Add(lot);
    }

    /// <summary>Both lots of a step must need the same points.</summary>
    private void DropUnequalFreeLot()
    {
        // Steps below 1 are exempt. If the free lot of step 3 needs 100 points and the premium one
        // 120, the free lot goes and the premium one stays.
        if (_freeLots.LastOrDefault() is not { StepNumber: >= 1 } free || _premiumLots.LastOrDefault() is not { } premium
            || free.StepNumber != premium.StepNumber || free.RequiredBattlePoints == premium.RequiredBattlePoints)
            return;
        MyUtil.ThrowExceptionOnDevOrLogError($"Free and Premium lots at step {free.StepNumber} have different battle points");
        _freeLots.RemoveAt(_freeLots.Count - 1);
    }
}
