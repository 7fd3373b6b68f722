/*
 * Represents one offer: its table settings, its price in money, game resources or essence, and the
 * rewards rolled for the player. An offer built from the table or copied from another has no
 * identity or contents until SaveData is set; Unique_Id and Rewards are read from that. Price
 * properties depend on the essence the player holds at that moment, so they can change between two
 * reads. Apply carries out a purchase: it counts it, grants the lot and, while more purchases are
 * allowed, rolls new contents through TryRegenerateRewards.
 */
using Tactorix.Config.Chests;
using Tactorix.Config.Currencies;
using Tactorix.Economy.Rewards;
using Tactorix.Economy.Shop;
using Tactorix.Economy.Shop.Payments;
using Tactorix.Economy.Shop.Tables;
using Tactorix.Net;
using Tactorix.Player.Items;
using Tactorix.Player.SaveBits;
using Tactorix.Player.Wallet;
using Tactorix.Serialization.Tables;

namespace Tactorix.Economy.Offers;

/// <inheritdoc cref="IBundleData"/>
public sealed class BundleData : IBundleData
{
    /// <summary>
    /// Built from SaveData when Rewards is first read; empty means not built yet.
    /// </summary>
    private IReadOnlyList<IReward> _rewards = [];

    public BundleData(BundleConfigData table, int i)
    {
        Id = Cells.Int(table.id[i]);
        RewardId = table.reward_id[i];
        RandomViewInfo = new(table.use_random_view_for[i]);
        Type = table.type[i];
        SKU = table.name[i];
        PrevSKU = table.prev_name[i];
        Handler = BankItemsDataHelper.ParseHandler(table.price_resource[i]);
        ResourceValue = Money(table.price[i]);
        // -1 marks the absence of an earlier price, since 0 would be a real one.
        PrevResourceValue = table.prev_price[i].Length == 0 ? -1 : Money(table.prev_price[i]);
        WindowForShowName = table.show_on[i];
        CanBuyTimes = Cells.Int(table.buy_times[i]);
        // Starts as true for an offer that names a window, but can be set later.
        ShowOn = WindowForShowName.Length > 0;
        PriorityForForcePush = Cells.IntOr(table.priority_push[i], int.MaxValue);
        PriorityForBundleWindow = Cells.IntOr(table.priority_show_on_page[i], int.MaxValue);
        // Only internal payments name a game resource. For the others no tells
        // CurrentResourceForBuy that there is none to pay with.
        PriceResource = Handler == PaymentHandler.Internal
            ? UserResourcesUtil.GetResourceTypeByString(table.price_resource[i])
            : ResourceType.no;
        EssenceType = table.essence_type[i];
        EssenceValue = Cells.IntOr(table.essence_value[i], 0);
        PrevEssenceValue = Cells.IntOr(table.prev_essence_value[i], -1);
        BadgeFlag = table.badge_flag[i];
        BadgeDiscount = Cells.IntOr(table.badge_discount[i], 0);
        TapeFlag = table.tape_flag[i];
        TapeDiscount = Cells.IntOr(table.tape_discount[i], 0);
        VisualPattern = table.visual_pattern[i];
        VisualPatternBig = table.visual_pattern_big[i] ?? "";
        ButtonTape = table.button_flag[i];
        Redirection = table.redirection[i];
        UnlockBundlesResolver = new(table, i);
    }

    /// <summary>The same offer, held by no group yet.</summary>
    public BundleData(IBundleData other)
    {
        // SaveData, BundleGroupType and TransactionId are left out on purpose of the copy: they
        // tie an offer to its group and purchase. Until SaveData is set, Unique_Id is empty and
        // there are no rewards.
        Id = other.Id;
        RewardId = other.RewardId;
        RandomViewInfo = other.RandomViewInfo;
        Type = other.Type;
        SKU = other.SKU;
        PrevSKU = other.PrevSKU;
        Handler = other.Handler;
        PriceResource = other.PriceResource;
        ResourceValue = other.ResourceValue;
        PrevResourceValue = other.PrevResourceValue;
        EssenceType = other.EssenceType;
        EssenceValue = other.EssenceValue;
        PrevEssenceValue = other.PrevEssenceValue;
        WindowForShowName = other.WindowForShowName;
        // Copied rather than derived from the window name, because it may have been changed since.
        ShowOn = other.ShowOn;
        CanBuyTimes = other.CanBuyTimes;
        PriorityForForcePush = other.PriorityForForcePush;
        PriorityForBundleWindow = other.PriorityForBundleWindow;
        TapeFlag = other.TapeFlag;
        TapeDiscount = other.TapeDiscount;
        BadgeFlag = other.BadgeFlag;
        BadgeDiscount = other.BadgeDiscount;
        VisualPattern = other.VisualPattern;
        VisualPatternBig = other.VisualPatternBig;
        ButtonTape = other.ButtonTape;
        Redirection = other.Redirection;
        UnlockBundlesResolver = other.UnlockBundlesResolver;
    }

    public int Id { get; }

    public string Unique_Id => SaveData?.UniqueId ?? "";

    public string StringID => Unique_Id;

    public string Type { get; }

    public string RewardId { get; }

    public BundleRandomViewInfo RandomViewInfo { get; }

    public BundleSaveData? SaveData
    {
        get;
        set
        {
            field = value;
            // Drops the rewards built from the previous save data, so that the next read of
            // Rewards builds them from the new.
            _rewards = [];
        }
    }

    public string BundleGroupType { get; set; } = "";

    /// <summary>
    /// A value below 1 means no limit, as Apply treats it.
    /// </summary>
    public int CanBuyTimes { get; set; }

    public bool ShowOn { get; set; }

    public int PriorityForForcePush { get; }

    public int PriorityForBundleWindow { get; }

    public string WindowForShowName { get; }

    public string TapeFlag { get; }

    public int TapeDiscount { get; }

    public string BadgeFlag { get; }

    public int BadgeDiscount { get; }

    public string VisualPattern { get; }

    public string VisualPatternBig { get; }

    public string ButtonTape { get; }

    public string Redirection { get; }

    public bool IsUnlocked => UnlockBundlesResolver.IsUnlocked;

    public UnlockBundlesResolver UnlockBundlesResolver { get; set; }

    public string SKU { get; set; }

    public string PrevSKU { get; }

    public PaymentHandler Handler { get; }

    public TransactionIdentifier? TransactionId { get; set; }

    public ResourceType PriceResource { get; }

    public float ResourceValue { get; }

    public float PrevResourceValue { get; }

    public string EssenceType { get; set; }

    public int EssenceValue { get; }

    public int PrevEssenceValue { get; }

    public bool CanBuyWithEssence => EssenceType.Length > 0;

    public ResourceType EssenceResource => UserResourcesUtil.GetResourceTypeByString(EssenceType);

    /// <summary>
    /// The type is checked first, so the item count isn't asked for with an empty name.
    /// </summary>
    public bool HaveEssenceForBuy => CanBuyWithEssence && ItemModule.instance.GetAvailableConsumableCount(EssenceType) >= EssenceValue;

    /// <summary>
    /// With a price of 5 essences or 100 gems, a player who holds 5 essences sees 5 and one who
    /// holds 3 sees 100.
    /// </summary>
    public float Price => CostsEssence ? EssenceValue : ResourceValue;

    /// <summary>
    /// Chooses by the same test as Price, so both are in the same currency; -1 when there was no
    /// earlier price.
    /// </summary>
    public float PrevPrice => CostsEssence ? PrevEssenceValue : PrevResourceValue;

    /// <summary>
    /// An offer without a resource price that costs 5 essences is not free, even for a player who
    /// has none, because Price is then 5.
    /// </summary>
    public bool IsFreeNow => Price == 0;

    public ResourceType CurrentResourceForBuy
    {
        get
        {
            if (!CanBuyWithEssence)
                return PriceResource;
            // The resource is chosen only when essence is short and the resource suffices. For 5
            // essences or 100 gems, a player with 3 essences and 120 gems pays gems; with 80 gems
            // the answer stays essence, as the thing to collect.
            var paysWithResource = PriceResource != ResourceType.no && UserResourceModule.instance[EssenceResource] < EssenceValue
                && UserResourceModule.instance[PriceResource] >= ResourceValue;
            return paysWithResource ? PriceResource : EssenceResource;
        }
    }

    /// <summary>As they were rolled when its group began, or after the last purchase.</summary>
    public IReadOnlyList<IReward> Rewards
    {
        get
        {
            // Without SaveData the list stays empty and the next read tries again, so reading too
            // early does no lasting harm.
            if (_rewards.Count == 0 && SaveData != null)
                _rewards = SaveData.rewards.ConvertAll(RewardFactory.CreateReward);
            return _rewards;
        }
    }

    /// <summary>
    /// A resource price of 0 means that essence is the only price. If there is no essence price
    /// either, EssenceValue is 0 and the offer is free.
    /// </summary>
    private bool CostsEssence => HaveEssenceForBuy || ResourceValue <= 0;

    /// <summary>The contents of a chest as a new group or a purchase draws them.</summary>
    public static List<RewardSaveData> RollRewards(string chest)
    {
        // A missing reward helper ends in the same error and empty list as an unknown chest.
        if (Locator.GetService<IRewardDataHelper>()?.GetChestByName(chest) is { } container)
            return container.GetRewards().ConvertAll(reward => reward.GetSaveData());
        Log.Error($"An offer holds the chest {chest}, which is not in the table");
        return [];
    }

    public void Apply(ProfileUpdateData updateData)
    {
        var profile = Locator.Require<IProfileHandler>();
        var state = Locator.Require<IBundleServerDataController>();
        // Comes first so that the limit check below counts this purchase. Price is read here,
        // before the lot is applied, because it depends on the essence that the player holds.
        state.IncreaseBundleBuyTimes(Unique_Id, BundleGroupType, (decimal)Price, Handler);
        profile.SyncBoughtBundles(updateData);
        // Runs before the new roll, while SaveData still has the contents that the player was
        // offered.
        BankModule.instance.ApplyLot(
            this, BundleUtils.GetInstantiatedWindowName(), new Dictionary<string, string> { ["bundle_type"] = Type }, updateData);
        profile.AddInfo(updateData, "bundle_reward_id", RewardId);
        // The group may no longer hold the offer after the purchase. With CanBuyTimes 3, the first
        // and second purchase lead to a new roll; after the third, 3 > 3 fails and the contents
        // stay.
        if (state.HasBundle(BundleGroupType, Unique_Id)
            && (CanBuyTimes < 1 || CanBuyTimes > state.GetBundlePurchasedTimes(BundleGroupType, Unique_Id)))
            TryRegenerateRewards(state);
    }

    /// <summary>Rolls new contents for the next purchase.</summary>
    public void TryRegenerateRewards(IBundleServerDataController serverDataController)
    {
        var rewards = RollRewards(RewardId);
        // Nothing is sent when the roll repeats the old contents. The order counts, so the same
        // rewards in another order are treated as new.
        if (SaveData == null || rewards.Select(Identity).SequenceEqual(SaveData.rewards.Select(Identity)))
            return;
        serverDataController.RegenerateRewards(Unique_Id, rewards);
        SaveData.rewards = rewards;

        // Compares by content, because each roll creates its own save objects.
        static (RewardType, string, int) Identity(RewardSaveData reward) => (reward.type, reward.id, reward.quantity);
    }

    /// <summary>
    /// An empty cell becomes 0, which CostsEssence takes as having no resource price.
    /// </summary>
    private static float Money(string cell) => cell.Length == 0 ? 0 : BankLotUtils.ParsePrice(cell);
}
