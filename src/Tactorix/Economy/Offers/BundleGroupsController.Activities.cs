using Tactorix.Net;

namespace Tactorix.Economy.Offers;

// Groups that run while an activity does. They begin with the next update after it has begun.
public sealed partial class BundleGroupsController
{
    public IReadOnlyDictionary<string, DateTime> ActivitiesFinishDate { get; private set; } = new Dictionary<string, DateTime>();

    public Action? FinishActivity { get; private set; }

    public List<int> GetFeaturesToStart(string activitiesID) => [.. configBundleGroups.Values
        .Where(group => group.Action_ID == activitiesID && group.IsUnlocked && !bundleServerDataController.ActualBundleGroups.ContainsKey(group.Type)).Select(group => group.Id)];

    public List<int> GetFeaturesToFinish(string activitiesID) => [.. bundleServerDataController.ActualBundleGroups.Values.Select(saved => saved.id)
        .Where(id => !configBundleGroups.TryGetValue(id, out var group) || group.Action_ID == activitiesID)];

    public void FinishFeatures(List<int> bundlesToFinish)
    {
        var action = Profile.InitAction(UpdateActionType.GenerateBundleGroups);
        Remove([.. bundleServerDataController.ActualBundleGroups.Values.Where(saved => bundlesToFinish.Contains(saved.id))], [], action);
        Send(action);
        _lastGroups = Rebuild();
    }

    public void UpdateActivitiesTimers(Dictionary<string, DateTime> finishDates) => ActivitiesFinishDate = finishDates;

    public void SetupFinishActivityAction(Action finishActivity) => FinishActivity = finishActivity;

    public void ClearNotActualFeatures(List<string> activeActivityId)
    {
        var running = bundleServerDataController.ActualBundleGroups.Values.Select(saved => saved.id).ToHashSet();
        var stopped = configBundleGroups.Values
            .Where(group => group.isActivitiesBundle && !activeActivityId.Contains(group.Action_ID) && running.Contains(group.Id)).Select(group => group.Id).ToList();
        if (stopped.Count > 0)
            FinishFeatures(stopped);
    }

    public void AddNewFeatures(List<string> activeActivityId)
    {
    }
}
