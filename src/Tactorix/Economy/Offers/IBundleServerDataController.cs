using Tactorix.Economy.Rewards;
using Tactorix.Economy.Shop;
using Tactorix.Net;
using Tactorix.Player.SaveBits;

namespace Tactorix.Economy.Offers;

/// <summary>The profile's data on offers. Groups are keyed by their types, of which each runs once at a time.</summary>
public interface IBundleServerDataController
{
    /// <summary>Those that run now.</summary>
    IReadOnlyDictionary<string, BundleGroupSaveData> ActualBundleGroups { get; }

    /// <summary>Ends groups inside the caller's action.</summary>
    /// <param name="counterGroups">Types whose history is forgotten, because the tables no longer have them.</param>
    /// <param name="callback">Runs when the server has answered the action.</param>
    void RemoveNotActual(
        IReadOnlyList<BundleGroupSaveData> groups, IReadOnlyList<string> counterGroups, Action callback, ProfileUpdateData updateData);

    /// <summary>Marks groups as seen, and sends the server those that were not.</summary>
    void SetBundleGroupShown(IReadOnlyList<int> groupIds);

    bool BundleGroupNotShown(int groupId);

    /// <summary>Begins groups inside the caller's action. None of their types may run.</summary>
    void AddNewActual(IReadOnlyDictionary<string, IBundleGroupData> groups, Action callback, ProfileUpdateData updateData);

    /// <summary>How many offers may still push themselves on the player before the game's next start.</summary>
    int GetShowCountLeftInSession();

    /// <summary>The new number; 1 for an offer that doesn't run.</summary>
    int GetShownTimesOfCurrentBundleAndIncrease(string uniqueId);

    void ReduceShowCountInSession();

    int GetGenerateGroupTimes(string groupType);

    /// <summary>The smallest date for a type that never ran.</summary>
    DateTime GetLastGenerateGroupTime(string groupType);

    /// <summary>Whether it was not pushed yet since the game's start.</summary>
    bool CanShowBundleOnForcePush(int id);

    void IncreaseBundleShowCount(int id);

    /// <summary>Replaces an offer's contents, and notifies the server. Does nothing for an offer that doesn't run.</summary>
    void RegenerateRewards(string uniqueId, IReadOnlyList<RewardSaveData> newRewards);

    IReadOnlyDictionary<string, GenerateBundleGroupInfo> BundleGroupsGenerateInfo { get; }

    IReadOnlyDictionary<string, BoughtBundleGroupInfo> BundleGroupsBuyInfo { get; }

    /// <summary>Counts a purchase for the type of groups and, if it still runs, for the offer.</summary>
    void IncreaseBundleBuyTimes(string uniqueId, string groupType, decimal price, PaymentHandler handler);

    bool HasBundle(string groupType, string uniqueId);

    int GetBundleGroupPurchasedTimes(string groupType);

    /// <summary>0, with an error in the log, for an offer that doesn't run.</summary>
    int GetBundlePurchasedTimes(string groupType, string uniqueId);

    /// <summary>The most money that was paid at once in groups of the type.</summary>
    decimal GetBundleGroupMaxPurchased(string groupType);
}
