using System.Globalization;
using Tactorix.Config.Chests;
using Tactorix.Config.Currencies;
using Tactorix.Config.GameConstants;
using Tactorix.Economy.Rewards;
using Tactorix.Economy.Shop;
using Tactorix.Meta.Equipment;
using Tactorix.Meta.Heroes;
using Tactorix.Net;
using Tactorix.Player.Items;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Economy.Offers;

/// <summary>What the offers' rules and screens share.</summary>
public static class BundleUtils
{
    public const string RechargeGroupTypeName = "recharge";
    public const string StarterPackGroupTypeName = "starterPack";
    public const char BundlePrefix = 'B';
    public const string BundleGroupStr = "group:";
    public const string BundlePriceStr = "price:";
    public const string DateTimeFormatShort = "dd.MM.yyyy HH:mm:ss";

    /// <summary>How often an offer pushes itself on the player between two starts of the game.</summary>
    public const int ShowForceWindowMaxCount = 1;

    /// <summary>The layout of a group's page.</summary>
    public enum VisualViewType
    {
        Horizontal = 0,
        BigView = 1,
        Compare = 2,
        BattlePass = 3,
    }

    /// <summary>A window has come up after which an offer may appear.</summary>
    public static bool ShowForceWindow { get; set; }

    public static string ShowForceWindowName { get; set; } = "";

    /// <inheritdoc cref="PageVisualSortingBundles"/>
    public static IComparer<IBundleData> PageOrder { get; } = Comparer<IBundleData>.Create(PageVisualSortingBundles);

    private static IBundleServerDataController State => Locator.Require<IBundleServerDataController>();

    /// <summary>Names one placement of an offer, for profile, store and statistics.</summary>
    public static string MakeUniqueId(int bundleId, string groupType, float price, DateTime startedAt) => string.Create(
        CultureInfo.InvariantCulture,
        $"{BundlePrefix}{bundleId}_{BundleGroupStr}{groupType}_{BundlePriceStr}{price}_redeem:{ProfileHandler.Redeem}_startedAt:{BundleEndTriggersFabric.Text(startedAt)}");

    /// <summary>The window in which an offer is seen now, as the statistics name it.</summary>
    public static string GetInstantiatedWindowName()
    {
        string[] windows = ["BundleWindow", "MiniEventsMainWindow"];
        var shown = Array.Find(windows, name => WindowManager.instance.Live()?.IsWindowShown(name) == true);
        return shown ?? (ShowForceWindowName.Length > 0 ? ShowForceWindowName : "UnknownWindow");
    }

    /// <summary>Pages as the constant "bundle_window_pages_seq" lists them, the others by their ids.</summary>
    public static int GroupSortFunction(IBundleGroupData g1, IBundleGroupData g2)
    {
        var places = (Place(g1), Place(g2));
        return places == (int.MaxValue, int.MaxValue) ? g1.StaticData.Id.CompareTo(g2.StaticData.Id) : places.Item1.CompareTo(places.Item2);

        static int Place(IBundleGroupData group) =>
            Constants.bundle_window_pages_seq.IndexOf(group.StaticData.VisualType) is >= 0 and var place ? place : int.MaxValue;
    }

    /// <summary>What is sold out comes last.</summary>
    public static int PageVisualSortingBundles(IBundleData x, IBundleData y) =>
        (IsSoldOut(x), x.PriorityForBundleWindow).CompareTo((IsSoldOut(y), y.PriorityForBundleWindow));

    public static bool IsSoldOut(IBundleData bundle) => IsSoldOut(bundle, bundle.BundleGroupType);

    public static bool CantBuyBundle(IBundleGroupData group, IBundleData bundle) => IsSoldOut(bundle, group.StaticData.Type);

    /// <summary>Whether it costs nothing and can be taken right here.</summary>
    public static bool IsFreeToTake(IBundleGroupData group, IBundleData bundle) =>
        bundle.IsFreeNow && bundle.Redirection.Length == 0 && bundle.CanBuyTimes > 0 && !CantBuyBundle(group, bundle);

    public static List<IBundleData> CombineBundlesForShow(IEnumerable<IBundleGroupData> groups) =>
        [.. groups.SelectMany(group => group.BundlesForShow)];

    public static List<BundleDataWithGroup> CombineBundlesWithGroupForShow(IEnumerable<IBundleGroupData> groups) =>
        [.. groups.SelectMany(group => group.BundlesForShow.Select(bundle => new BundleDataWithGroup(bundle, group)))];

    /// <summary>When the first of the groups runs out; the largest date when none does by itself.</summary>
    public static DateTime GetFastestGroupEndDate(IEnumerable<IBundleGroupData> groups) => groups
        .SelectMany(group =>
            group.StaticData.EndTriggers.OfType<BundleEndTriggerSteppedTime>().Select(trigger => trigger.GetEndTime(group.SaveData)))
        .DefaultIfEmpty(DateTime.MaxValue).Min();

    /// <summary>The same, but no later than the activity to which the groups belong.</summary>
    public static DateTime GetEndDate(IReadOnlyList<IBundleGroupData> groups)
    {
        var end = GetFastestGroupEndDate(groups);
        return GetActivityEnd(groups[0]) is { } activityEnd && activityEnd < end ? activityEnd : end;
    }

    /// <summary>When the group's activity ends; none for an ordinary group.</summary>
    public static DateTime? GetActivityEnd(IBundleGroupData group) =>
        group.StaticData.isActivitiesBundle
            && Locator.Require<IBundleGroupsController>().ActivitiesFinishDate.TryGetValue(group.StaticData.Action_ID, out var end)
            ? end
            : null;

    /// <summary>The first group on show in which the resource can still be bought.</summary>
    /// <param name="activityId">Looks only among the groups of that activity; empty for all.</param>
    public static IBundleGroupData? GetFirstResourceBundle(ResourceType resource, string activityId = "") =>
        Locator.GetService<IBundleGroupsController>()?.GroupsForShow.Values
            .Where(group => activityId.Length == 0 || group.StaticData.Action_ID == activityId)
            .FirstOrDefault(group =>
                group.BundlesForShow.Any(bundle => !IsSoldOut(bundle) && bundle.Rewards.Any(reward => Gives(reward, resource))));

    /// <summary>Seconds until a group begins that follows another.</summary>
    public static int GenerateChainAppearDelay(TriggeredGroupData triggered, DateTime serverNow)
    {
        var next = triggered.group;
        if (triggered.trigger.IsPaymentTrigger)
            return next.AppearDelayAfterBuy;
        return triggered.trigger is BundleEndTriggerLifetime lifetime
                && triggered.bundleGroupSaveData.started_at.AddMinutes(lifetime.Value).AddSeconds(next.AppearDelay) < serverNow
            ? 0
            : next.AppearDelay;
    }

    /// <summary>Counts a purchase that is delivered later.</summary>
    public static void RestoreBundleGroupInfo(IBundleServerDataController serverDataController, string lotStringId)
    {
        if (BundleUniqueId.Read(lotStringId) is { } offer)
            serverDataController.IncreaseBundleBuyTimes(lotStringId, offer.GroupType, offer.Price, PaymentHandler.External);
        else
            Log.Error($"{lotStringId} is no offer");
    }

    /// <summary>Grants a paid offer by its id alone: as the tables have it, or else the one whose price is nearest.</summary>
    public static void RestoreBundleRewards(string lotStringId, ProfileUpdateData updateData)
    {
        var offers = Locator.Require<IBundlesDataHelper>().Bundles;
        if (BundleUniqueId.Read(lotStringId) is not { } paid
            || (offers.GetValueOrDefault(paid.BundleId)
                ?? GetNearestToRealPrice(paid.Price.ToString(CultureInfo.InvariantCulture), offers)) is not { } offer)
        {
            Log.Error($"No offer is left that could stand for {lotStringId}");
            return;
        }
        var reward = RewardFactory.CreateReward(RewardType.chest, offer.RewardId, 1);
        reward.Randomize();
        reward.ApplyReward(updateData);
    }

    /// <summary>Of the offers that are sold for money; the first of them for a text that is no price.</summary>
    public static IBundleData? GetNearestToRealPrice(string price, IReadOnlyDictionary<int, IBundleData> offers)
    {
        var sold = offers.Values.Where(offer => offer.Handler == PaymentHandler.External);
        if (float.TryParse(price.Replace(',', '.'), CultureInfo.InvariantCulture, out var wanted))
            return sold.MinBy(offer => Math.Abs(offer.Price - wanted));
        Log.Error("[BundleUtils] Exception cannot parse " + price);
        return sold.FirstOrDefault();
    }

    /// <summary>Whether it is a host that the player already has. A second one is worth nothing.</summary>
    public static bool IsOwnedHost(IReward reward) => reward.RewardType == RewardType.avatar && IsOwnedHost(reward.GetID());

    /// <summary>Whether it brings a keepsake that the player already has.</summary>
    public static bool HoldsOwnedKeepsake(IBundleData bundle) =>
        Locator.GetService<IRewardDataHelper>()?.GetChestByName(bundle.RewardId)?.GetGuaranteedRewards().Any(reward =>
            reward.RewardType == RewardType.magic_equip && MagicItemId.Find(reward.GetID()) is { } item
            && MagicItemModule.instance.GetAllEquips().Exists(owned => owned.Id == item.Id)) == true;

    private static bool IsOwnedHost(string id) =>
        Locator.GetService<ICustomizationModule>()?.IsItemReceived(id, CustomizationType.Warlord) == true;

    private static bool IsSoldOut(IBundleData bundle, string groupType) => HoldsOnlyOwned(bundle)
        || (bundle.CanBuyTimes > 0 && State.GetBundlePurchasedTimes(groupType, bundle.Unique_Id) >= bundle.CanBuyTimes);

    /// <summary>Whether it sells nothing but hosts that the player has got elsewhere meanwhile.</summary>
    private static bool HoldsOnlyOwned(IBundleData bundle) =>
        bundle.SaveData is { rewards.Count: > 0 } offer
        && offer.rewards.TrueForAll(reward => reward.type == RewardType.avatar && IsOwnedHost(reward.id));

    private static bool Gives(IReward reward, ResourceType resource) => reward.ResourceType == resource
        || (reward.RewardType == RewardType.item && UserResourcesUtil.GetResourceTypeByString(reward.GetID()) == resource);
}
