using Tactorix.Player.SaveBits;

namespace Tactorix.Economy.Offers;

/// <summary>What the profile keeps of the offers, by the keys of their groups.</summary>
public interface IBundleServerDataController
{
    /// <summary>Those that run now.</summary>
    IReadOnlyDictionary<string, BundleGroupSaveData> ActualBundleGroups { get; }

    IReadOnlyDictionary<string, GenerateBundleGroupInfo> BundleGroupsGenerateInfo { get; }

    IReadOnlyDictionary<string, BoughtBundleGroupInfo> BundleGroupsBuyInfo { get; }
}
