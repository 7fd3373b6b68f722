using Tactorix.Config.GameConstants;
using Tactorix.Economy.Shop;
using Tactorix.Economy.Shop.Payments;
using Tactorix.Player.SaveBits;

namespace Tactorix.Economy.Offers;

/// <summary>A group of offers that the player has now. Its properties are computed on each access.</summary>
public interface IBundleGroupData
{
    IBundleGroupStaticData StaticData { get; }

    BundleGroupSaveData SaveData { get; }

    bool CanShowGroup { get; }

    /// <summary>Whether nothing in it can be bought any more.</summary>
    bool IsExhausted { get; }

    /// <summary>What its page shows, also what has been bought already.</summary>
    List<IBundleData> BundlesForShow { get; }

    /// <summary>What can still be bought.</summary>
    List<IBundleData> BundlesForForcePush { get; }
}

/// <inheritdoc cref="IBundleGroupData"/>
public sealed class BundleGroupData(
    IBundleGroupStaticData staticData, BundleGroupSaveData saveData, IReadOnlyList<IBundleData> actualBundles) : IBundleGroupData
{
    public IBundleGroupStaticData StaticData => staticData;

    public BundleGroupSaveData SaveData => saveData;

    public IReadOnlyList<IBundleData> ActualBundles => actualBundles;

    public bool CanShowGroup
    {
        get
        {
            if (Constants.AlwaysShownVisualTypesBundleGroups.Contains(staticData.VisualType))
                return true;
            var least = staticData.VisualInfo.VisualViewType == BundleUtils.VisualViewType.Compare ? 2 : 1;
            return saveData.started_at <= DateTimeModule.ServerNow && BundlesForShow.Count >= least && !IsExhausted;
        }
    }

    public bool IsExhausted => !actualBundles.Any(LeftPurchases);

    public List<IBundleData> BundlesForShow => [.. actualBundles.Where(bundle => CanPurchase(bundle) || IsFreeAndPeriodical(bundle))];

    public List<IBundleData> BundlesForForcePush => [.. actualBundles.Where(LeftPurchases)];

    /// <summary>Whether it belongs to a group, and the store has its product. What costs no money needs no store.</summary>
    public bool CanPurchase(IBundleData bundle) => bundle.Unique_Id.Length > 0
        && (bundle.Handler == PaymentHandler.Internal || !InAppManager.HasInstance
            || InAppManager.instance.ProductIsAvailableToPurchase(bundle.SKU));

    public bool LeftPurchases(IBundleData bundle) => CanPurchase(bundle) && !BundleUtils.CantBuyBundle(this, bundle);

    /// <summary>Whether it can be had for nothing until a known moment.</summary>
    public bool IsFreeAndPeriodical(IBundleData bundle) =>
        staticData.EndTriggers.Any(trigger => trigger is BundleEndTriggerSteppedTime) && bundle.IsFreeNow;
}

/// <summary>An offer with the group that holds it.</summary>
public sealed record BundleDataWithGroup(IBundleData bundleData, IBundleGroupData groupData);
