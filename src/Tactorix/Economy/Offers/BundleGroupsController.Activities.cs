/*
 * Ties the saved offer groups to activities through the Action_ID of their table rows. Nothing is
 * started here: CanStart lets a group in while ActivitiesFinishDate holds an end for its activity
 * that has not passed. Ending goes through FinishFeatures, which removes groups without asking
 * their end triggers or looking for successors.
 */
using Tactorix.Events.Activities;
using Tactorix.Net;

namespace Tactorix.Economy.Offers;

// Groups that run while an activity does. They begin with the next update after it has begun.
public sealed partial class BundleGroupsController : IActivitiesFeature
{
    public IReadOnlyDictionary<string, DateTime> ActivitiesFinishDate { get; private set; } = new Dictionary<string, DateTime>();

    public Action? FinishActivity { get; private set; }

    public IReadOnlyList<int> GetFeaturesToStart(string activityId) => [.. configBundleGroups.Values
        .Where(group =>
            group.Action_ID == activityId && group.IsUnlocked && !bundleServerDataController.ActualBundleGroups.ContainsKey(group.Type))
        .Select(group => group.Id)];

    /// <summary>
    /// A saved group whose row the tables have lost is returned whichever activity is asked about.
    /// </summary>
    public IReadOnlyList<int> GetFeaturesToFinish(string activityId) =>
        [.. bundleServerDataController.ActualBundleGroups.Values.Select(saved => saved.id)
            .Where(id => !configBundleGroups.TryGetValue(id, out var group) || group.Action_ID == activityId)];

    public void FinishFeatures(IReadOnlyList<int> ids)
    {
        var action = Profile.InitAction(UpdateActionType.GenerateBundleGroups);
        // Remove raises the count of open requests, so UpdateActualGroups would now return at
        // once; that is why the snapshot is rebuilt directly afterwards.
        Remove([.. bundleServerDataController.ActualBundleGroups.Values.Where(saved => ids.Contains(saved.id))], [], action);
        Send(action);
        _lastGroups = Rebuild();
    }

    public void UpdateActivitiesTimers(IReadOnlyDictionary<string, DateTime> finishDates) => ActivitiesFinishDate = finishDates;

    public void SetupFinishActivityAction(Action finishActivity) => FinishActivity = finishActivity;

    public void ClearNotActualFeatures(IReadOnlyList<string> activities)
    {
        var running = bundleServerDataController.ActualBundleGroups.Values.Select(saved => saved.id).ToHashSet();
        var stopped = configBundleGroups.Values
            .Where(group => group.isActivitiesBundle && !activities.Contains(group.Action_ID) && running.Contains(group.Id))
            .Select(group => group.Id).ToList();
        // FinishFeatures sends an action even for an empty list, so it is called only when a group
        // has to go.
        if (stopped.Count > 0)
            FinishFeatures(stopped);
    }

    public void AddNewFeatures(IReadOnlyList<string> activities)
    {
    }
}
