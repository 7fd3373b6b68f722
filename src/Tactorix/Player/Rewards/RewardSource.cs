namespace Tactorix.Player.Rewards;

/// <summary>Where a reward outside the profile comes from. Update actions write the names.</summary>
public enum RewardSource
{
    custom = 0,
    daily_pvp = 1,
    season_end = 2,
    Subscription = 3,
}
