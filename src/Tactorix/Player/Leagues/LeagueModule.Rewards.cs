using Tactorix.Economy.Rewards;
using Tactorix.Net;

namespace Tactorix.Player.Leagues;

// The rewards for reaching a league for the first time.
public sealed partial class LeagueModule
{
    /// <summary>Whether the last match has brought such rewards, so that there is something to show.</summary>
    public bool NewLeagueIsFirstTime { get; private set; }

    /// <summary>The rewards of the leagues above the one rewarded last; by default all that the player has not been shown.</summary>
    public List<IReward> LeagueUpRewards(int maxLeague = -1, int lastRewardedLeague = -1)
    {
        if (maxLeague < 0 || lastRewardedLeague < 0)
        {
            maxLeague = MaxReachedLeagueEver;
            lastRewardedLeague = _playerLeagueData?.last_rewarded_league ?? MaxReachedLeagueEver;
        }
        return [.. LeagueDataHelper.Leagues.Values
            .Where(league => league.GetId() > lastRewardedLeague && league.GetId() <= maxLeague)
            .OrderBy(league => league.GetId())
            .SelectMany(league => league.GetLeagueUpRewards())
            .Select(Decided)];

        // Chance decides on the table's own reward, so that the copy which is shown equals the one that was granted.
        static IReward Decided(IReward reward)
        {
            _ = reward.GetID();
            _ = RewardUtils.GetChestRewards(reward);
            return reward.Clone();
        }
    }

    /// <summary>Stores the highest league whose rewards the player has seen.</summary>
    public void SetupPlayerLastRewardedLeague(int lastRewardedLeague)
    {
        if (_playerLeagueData != null)
            _playerLeagueData.last_rewarded_league = lastRewardedLeague;
    }

    /// <summary>Grants rewards that are still due because the game ended right after a match.</summary>
    public void TrySendLeagueUpRewardUpdateOnLoadingScreen()
    {
        if (_playerLeagueData is { } player && TrySendLeagueUpRewardUpdate(MaxReachedLeagueEver, player.last_rewarded_league))
            player.last_rewarded_league = MaxReachedLeagueEver;
    }

    private bool TrySendLeagueUpRewardUpdate(int maxLeague, int lastRewardedLeague)
    {
        NewLeagueIsFirstTime = false;
        if (lastRewardedLeague >= maxLeague || Locator.GetService<IMultichestCounter>() is not { } cards)
            return false;
        var action = Profile.InitAction(UpdateActionType.LeagueUpReward);
        Profile.AddInfo(action, "new_rewarded_league", maxLeague);
        Profile.AddInfo(action, "last_rewarded_league", lastRewardedLeague);
        cards.IncreaseCurrentMultiChestCounter(action);
        foreach (var reward in LeagueUpRewards(maxLeague, lastRewardedLeague))
            reward.ApplyReward(action);
        Profile.FinishAction(action);
        return NewLeagueIsFirstTime = true;
    }
}
