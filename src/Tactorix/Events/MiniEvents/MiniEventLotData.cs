/*
 * Presents a lot of a shop or chain by joining its table row with its saved state. Prices,
 * currencies and limits come from the row; the number of purchases and the rewards come from the
 * save. Without a save the lot counts as never bought and has no rewards. The shared base class
 * does most of the work, and the two sealed classes add the key prefix and the kind, with
 * unlocking, former prices and replaceable rewards for shops.
 */
using System.Globalization;
using Tactorix.Config.Currencies;
using Tactorix.Economy.Rewards;
using Tactorix.Economy.Shop;
using Tactorix.Economy.Shop.Payments;
using Tactorix.Events.MiniEvents.Tables;
using Tactorix.Meta.Quests;
using Tactorix.Net;
using Tactorix.Player.SaveBits;

namespace Tactorix.Events.MiniEvents;

public enum MiniEventLotType
{
    ChainLot = 0,
    ShopLot = 1,
}

/// <summary>A lot as the events' screens see it.</summary>
public interface IMiniEventLotData : IPurchaseLotData
{
    /// <summary>The event's currency; <see cref="ResourceType.no"/> if the lot has another price only.</summary>
    ResourceType EssenseResource { get; }

    bool IsSoldOut { get; }

    string StringId { get; }

    /// <summary>How often it can be bought until it is renewed; 0 without a limit.</summary>
    int BuyTimes { get; }

    int GetBuyCount();

    MiniEventLotType LotType { get; }

    /// <summary>The name of its chest.</summary>
    string Reward { get; }

    /// <summary>Gives a shop's lot other goods. The lots of a chain keep theirs.</summary>
    void SetLotSaveDataRewards(List<RewardSaveData> rewards);
}

/// <summary>A lot that a running event sells.</summary>
/// <param name="saveData">Its saved state; null for a lot that only names its store product.</param>
public abstract class MiniEventLotData(MiniEventLotConfigData config, EventChainLotSaveData? saveData, string prefix) : IMiniEventLotData
{
    /// <summary>
    /// An empty list stands for rewards not built yet.
    /// </summary>
    private IReadOnlyList<IReward> _rewards = [];

    protected EventChainLotSaveData? SaveData => saveData;

    public PaymentHandler Handler => config.Handler;

    /// <summary>
    /// The rewards are created from the save at the first read and then reused. After that, a new
    /// list in the save is noticed only if it came through ReplaceRewards, which clears the cache.
    /// </summary>
    public IReadOnlyList<IReward> Rewards =>
        _rewards.Count > 0 ? _rewards : _rewards = saveData?.rewards.ConvertAll(RewardFactory.CreateReward) ?? [];

    /// <summary>
    /// Built once, in the invariant culture so that the device's language can't alter the digits.
    /// Prefix plus id is also the key under which the lot is looked up in the saved records.
    /// </summary>
    public string StringID => field ??= string.Create(CultureInfo.InvariantCulture, $"{prefix}{config.Id}");

    public string StringId => StringID;

    public abstract MiniEventLotType LotType { get; }

    public string Reward => config.Reward;

    public int BuyTimes => config.BuyTimes;

    /// <summary>
    /// With a limit of 3, the lot is on sale at 0 to 2 purchases and sold out from 3. A limit of 0
    /// means it never sells out.
    /// </summary>
    public bool IsSoldOut => BuyTimes != 0 && GetBuyCount() >= BuyTimes;

    public bool IsFreeNow => Price == 0 && !IsSoldOut;

    public float Price => config.Price;

    public virtual float PrevPrice => 0;

    public ResourceType PriceResource => config.PriceResource;

    public ResourceType CurrentResourceForBuy => config.CurrentResourceForBuy;

    public float ResourceValue => config.ResourceValue;

    public virtual float PrevResourceValue => 0;

    public bool CanBuyWithEssence => config.CanBuyWithEssence;

    public bool HaveEssenceForBuy => config.HaveEssenceForBuy;

    public ResourceType EssenseResource => config.EssenseResource;

    public string EssenceType => config.EssenceType;

    public int EssenceValue => config.EssenceValue;

    public virtual int PrevEssenceValue => 0;

    public string SKU => config.SKU;

    public TransactionIdentifier? TransactionId { get; set; }

    /// <summary>
    /// A lot without saved state counts as bought zero times.
    /// </summary>
    public int GetBuyCount() => saveData?.bought_times ?? 0;

    public void Apply(ProfileUpdateData updateData)
    {
        // The purchase is reported to the quests first, if that service is present, and both steps
        // write to the same update, so quest progress and goods travel together.
        Locator.GetService<IQuestSignals>()?.Report(QuestType.MiniEventLotBuy, updateData, 1);
        BankModule.instance.ApplyLot(
            this, MiniEventUtils.WindowName, new Dictionary<string, string> { ["category"] = config.Category }, updateData);
    }

    public virtual void SetLotSaveDataRewards(List<RewardSaveData> rewards)
    {
    }

    protected void ReplaceRewards(List<RewardSaveData> rewards)
    {
        // Nothing is assigned if there is no saved state. The list is stored as it is, so the
        // caller shouldn't change it afterwards.
        saveData?.rewards = rewards;
        // Without this, a lot whose rewards were read before would go on showing its old goods.
        _rewards = [];
    }
}

public sealed class MiniEventShopLotData(MiniEventShopLotConfigData config, EventShopLotSaveData? saveData)
    : MiniEventLotData(config, saveData, MiniEventUtils.MiniEvenShopLotPrefix)
{
    public MiniEventShopLotConfigData MiniEventShopLotConfigData => config;

    /// <summary>
    /// The cast can't fail: the constructor takes this very type and passes it to the base class as
    /// its parent type.
    /// </summary>
    public EventShopLotSaveData? EventShopLotSaveData => (EventShopLotSaveData?)SaveData;

    public override MiniEventLotType LotType => MiniEventLotType.ShopLot;

    /// <summary>
    /// One unmet condition is enough to lock the lot; with no conditions it is open.
    /// </summary>
    public bool IsLocked => config.UnlockData.Any(unlock => !unlock.IsUnlocked());

    public bool CanBuyOnlyWithEssense => CanBuyWithEssence && PriceResource == ResourceType.no;

    /// <summary>
    /// Follows the currency in use. With a ResourceValue of 50 and HaveEssenceForBuy false it is
    /// the former resource value; if HaveEssenceForBuy is true, or ResourceValue is 0, it is the
    /// former essence value.
    /// </summary>
    public override float PrevPrice => HaveEssenceForBuy || ResourceValue <= 0 ? PrevEssenceValue : PrevResourceValue;

    public override float PrevResourceValue => config.PrevResourceValue;

    public override int PrevEssenceValue => config.PrevEssenceValue;

    public override void SetLotSaveDataRewards(List<RewardSaveData> rewards) => ReplaceRewards(rewards);
}

public sealed class MiniEventChainLotData(MiniEventChainLotConfigData config, EventChainLotSaveData? saveData)
    : MiniEventLotData(config, saveData, MiniEventUtils.MiniEvenChainLotPrefix)
{
    public MiniEventChainLotConfigData MiniEventChainLotConfigData => config;

    /// <summary>
    /// Despite its name, this is the saved state of a chain's lot.
    /// </summary>
    public EventChainLotSaveData? EventShopLotSaveData => SaveData;

    public override MiniEventLotType LotType => MiniEventLotType.ChainLot;
}
