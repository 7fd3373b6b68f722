using Tactorix.Config.Currencies;

namespace Tactorix.Economy.Offers;

// TODO: a beginning: the offers add the rest.

/// <summary>The groups of offers that run now.</summary>
public interface IBundleGroupsController
{
    IReadOnlyList<IBundleGroup> GetActualGroups();

    /// <summary>The same, worked out once in a frame.</summary>
    IReadOnlyList<IBundleGroup> GetCachedActualGroups(int frame);

    /// <summary>Opens an offer that holds the resource. False if there is none.</summary>
    bool TryShowBundleWithResource(ResourceType resource);
}

public interface IBundleGroup
{
    string Type { get; }

    int ActionId { get; }

    /// <summary>Whether it is shown among the events, and not in the window of offers.</summary>
    bool IsActivitiesBundle { get; }

    IEnumerable<int> BundleIdsForShow { get; }
}

public interface IBundleWindow
{
    /// <summary>Opens the page of a type of groups; a horizontal one is centred on the given offers.</summary>
    void ShowBundles(string groupType, IReadOnlyList<int> bundleIds);
}
