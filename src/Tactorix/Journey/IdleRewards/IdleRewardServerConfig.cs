using Tactorix.Config.GameConstants;

namespace Tactorix.Journey.IdleRewards;

public interface IIdleRewardConfig
{
    /// <summary>The server's time of day at which the rewards are drawn.</summary>
    TimeSpan RefreshTime { get; }

    /// <summary>Seconds of play after which they are kept on the device.</summary>
    int LocalTimeRefreshInterval { get; }

    /// <summary>The interval in seconds at which play time is sent to the server.</summary>
    int ServerTimeRefreshInterval { get; }

    IReadOnlyList<IIdleRewardStaticData> GetAllRewards();

    IIdleRewardStaticData? GetRewardDataById(int id);
}

public interface IIdleRewardTimeProvider
{
    DateTime ServerNow { get; }
}

public sealed class IdleRewardServerConfig : IIdleRewardConfig
{
    public TimeSpan RefreshTime => Constants.IdleRewardsRefreshTime;

    public int LocalTimeRefreshInterval => InfraConstants.IdleRewardsLocalTimeUpdateInterval;

    public int ServerTimeRefreshInterval => InfraConstants.IdleRewardsServerTimeUpdateInterval;

    public IReadOnlyList<IIdleRewardStaticData> GetAllRewards() => IdleRewardsDataHelper.GetAllRewards();

    public IIdleRewardStaticData? GetRewardDataById(int id) => IdleRewardsDataHelper.GetDataById(id);
}

public sealed class IdleRewardServerTimeProvider : IIdleRewardTimeProvider
{
    public DateTime ServerNow => DateTimeModule.ServerNow;
}
