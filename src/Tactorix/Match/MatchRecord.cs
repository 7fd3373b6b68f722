/*
 * Turns a place and a fame change into profile updates, quest signals and the reward to open.
 * Finish chooses the league's reward and keeps it, with PrizeInput if it is a chest; OpenPrize
 * later builds the chest from both, so Finish has to run first. A campaign reward needs only the
 * mode and the place.
 */
using Tactorix.Battle.Data.Modes;
using Tactorix.Economy.Rewards;
using Tactorix.Economy.Shop;
using Tactorix.Meta.Quests;
using Tactorix.Net;
using Tactorix.Player;

namespace Tactorix.Match;

/// <summary>What a match that has ended leaves in the player's profile. Services that are not there are left out.</summary>
internal sealed class MatchRecord(IModeDataProvider mode, int place, FameChangeData fameChange)
{
    /// <summary>
    /// Set in Finish just before PrizeInput, so it is present whenever PrizeInput is; OpenPrize
    /// relies on that.
    /// </summary>
    private IReward? _reward;

    /// <summary>Null without a chest from the league.</summary>
    public MatchRewardInputProvider? PrizeInput { get; private set; }

    /// <summary>
    /// Stays 0 until OpenPrize starts a league chest; a campaign reward does not change it.
    /// </summary>
    public int FirstChestRewardCount { get; private set; }

    /// <summary>
    /// The lower bound matters: Finish can be given place -1, which must not pass as a top place.
    /// </summary>
    private bool IsVictory => place is > 0 and < 4; // in every mode, as in ranked play

    private static IProfileHandler? Profile => Locator.GetService<IProfileHandler>();

    public void NoteFullHealth()
    {
        if (Profile is not { } profile)
            return;
        var action = profile.InitAction(UpdateActionType.QuestUpdate);
        Signal(QuestType.WinMatchWithFullHp, action, 1, mode);
        profile.TryToFinishQuestUpdateAction(action);
    }

    public void UpdateDailyChest()
    {
        if (mode.modeType == ModeType.Ranked && IsVictory && Locator.GetService<IDailyPvPChest>() is { CanBeWon: true } chest)
            chest.UpdateDailyPvPChestReward();
    }

    /// <summary>Records a match against others. A match on this device leaves no such trace.</summary>
    public void Finish(string matchId, bool isSurrender)
    {
        if (Profile is not { } profile)
            return;
        // The fame after the match decides the league, so a player who has just risen gets the
        // reward of the league reached.
        var league = Locator.GetService<ILeagueModule>()?.GetLeagueByFame(fameChange.NewFame);
        var input = new MatchRewardInputProvider(place, league);
        var action = profile.InitAction(UpdateActionType.FinishMatch);
        profile.AddInfo(action, "mode_id", mode.GetId());
        profile.AddInfo(action, "match_id", matchId);
        profile.AddInfo(action, "is_surrender", isSurrender);
        profile.AddInfo(action, "free_reward_count", input.GetFreeCount());
        // With place -1 the action is still sent with its ids and counts, but without a reward or
        // quest progress.
        if (place != -1)
        {
            if (mode.ApplyMultichestReward && !isSurrender && league?.GetMatchReward(mode.modeType, mode.GetId()) is { } reward)
            {
                reward.ApplyReward(action);
                _reward = reward;
                // Only a chest is left for OpenPrize; a reward of another type has had its effect
                // through ApplyReward.
                PrizeInput = reward.RewardType == RewardType.chest ? input : null;
            }
            Signal(QuestType.FinishFightOnPosition, action, 1, place, mode);
            if (IsVictory)
                Signal(QuestType.TopMatch, action, 1, mode);
            // Only a rise counts: from 1200 to 1230 reports 30, and a loss reports nothing.
            if (fameChange.NewFame > fameChange.OldFame)
                Signal(QuestType.GainFame, action, fameChange.NewFame - fameChange.OldFame, mode);
        }
        profile.FinishAction(action);
    }

    /// <summary>The rewards that the player opens now, or null.</summary>
    public IMatchRewardController? OpenPrize()
    {
        if (Locator.GetService<IMatchRewards>() is not { } rewards)
            return null;
        if (mode is { modeType: ModeType.PVE, RewardId: { Length: > 0 } rewardId } && place == 1)
            return rewards.CreateCampaignReward(rewardId);
        if (PrizeInput == null)
            return null;
        var chest = rewards.CreateMultichest(_reward!, PrizeInput.GetFreeCount());
        FirstChestRewardCount = chest.StartChest();
        return chest;
    }

    private static void Signal(QuestType type, ProfileUpdateData action, int progress, params object[] subjects) =>
        Locator.GetService<IQuestSignals>()?.Report(type, action, progress, subjects);
}
