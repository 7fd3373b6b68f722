namespace Tactorix.Economy.Offers;

/// <summary>The groups of offers that the player has now, by their types.</summary>
public interface IBundleGroupsController
{
    /// <summary>Raised when groups have begun or ended and the server knows of it.</summary>
    event Action<IReadOnlyDictionary<string, IBundleGroupData>>? GroupsChanged;

    /// <summary>Those that screens may show. Like <see cref="ActualGroups"/> it brings the groups up to date first.</summary>
    IReadOnlyDictionary<string, IBundleGroupData> GroupsForShow { get; }

    IReadOnlyDictionary<string, IBundleGroupData> ActualGroups { get; }

    /// <summary>Ends what is over and begins what is due. Does nothing while the server has not answered the last change.</summary>
    void UpdateActualGroups();

    /// <summary>Whether something new is offered, or something free waits.</summary>
    /// <param name="checkActivitiesBundles">Asks for the groups of activities instead of the ordinary ones.</param>
    /// <param name="actionIds">Asks for the groups of these activities only.</param>
    bool ShouldShowBundlesPimp(bool checkActivitiesBundles, IReadOnlyList<string>? actionIds = null);

    /// <summary>Whether the server doesn't know the offer yet, so that it can't be bought.</summary>
    bool BundleCreationIsSyncingWithServer(string uid);

    /// <summary>Runs once the server knows the offer; at once when it does already.</summary>
    void AddBundleSyncingCallback(string uid, Action? completeCallback);

    /// <summary>When the running activities end.</summary>
    IReadOnlyDictionary<string, DateTime> ActivitiesFinishDate { get; }

    Action? FinishActivity { get; }

    /// <summary>The actual groups, worked out once in a frame.</summary>
    IReadOnlyDictionary<string, IBundleGroupData> FrameCachedActualGroups(int frame);

    /// <inheritdoc cref="IBundleNextBundleGroupResolver.HasNextGroupsInChain"/>
    bool HasNextGroupsInChain(int bundleGroupId);
}
