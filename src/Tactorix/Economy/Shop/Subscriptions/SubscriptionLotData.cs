using System.Globalization;
using Cronos;
using Tactorix.Config.Chests;
using Tactorix.Config.Parsing;
using Tactorix.Economy.Rewards;
using Tactorix.Economy.Shop.Lots;
using Tactorix.Net;

namespace Tactorix.Economy.Shop.Subscriptions;

/// <summary>One period of a subscription. The store sells it as a consumable: nothing renews by itself.</summary>
public sealed class SubscriptionLotData : BankLotData
{
    private readonly IPurchaseSubscriptionModule _module;

    public SubscriptionLotData(SubscriptionsData data, IPurchaseSubscriptionModule module)
    {
        _module = module;
        StaticData = data;
        Id = data.Id;
        Position = data.Position;
        Unlocks = data.UnlocksData;
        SetSku(data.InappId);
        SetPrice(data.Price.Length == 0 ? "0" : data.Price, data.PriceResource); // the store may be the only one to know it
        Reward = RewardFactory.CreateReward(RewardType.subscription, Id.ToString(CultureInfo.InvariantCulture), data.RewardQty);
        DailyReward = FirstRewardOf(data.DailyRewardId);
        InstantReward = FirstRewardOf(data.InstantRewardId);
        CronRefresh = ParseUtility.TryParseCronTime(data.RefreshTime, "00:00");
    }

    /// <summary>The period itself.</summary>
    public IReward Reward { get; }

    public IReward DailyReward { get; }

    public IReward InstantReward { get; }

    public CronExpression CronRefresh { get; }

    public SubscriptionsData StaticData { get; }

    public override char GetLotPrefix() => 'S';

    public override void Apply(ProfileUpdateData updateData) => _module.ApplyLot(updateData, this);

    /// <summary>When the first daily chest after that time comes.</summary>
    public DateTime NextRefreshAfter(DateTime time) => CronRefresh.GetNextTime(time) ?? DateTime.MaxValue;

    private static IReward FirstRewardOf(string chest) =>
        Locator.GetService<IRewardDataHelper>()?.GetChestByName(chest)?.GetRewards().FirstOrDefault()
        ?? throw new InvalidDataException($"The subscription's chest \"{chest}\" is missing or empty");
}
