/*
 * Starts and ends the runs of activities, and keeps the save, the server and the features in step
 * with them. An update first ends what is over, which frees the groups, and then starts what the
 * calendar, the unlocks and the history allow. After that the features get the end dates and drop
 * or add their own parts to match the running activities. The features call back into the same
 * update when something of theirs reaches its end.
 */
using Tactorix.Config.GameConstants;
using Tactorix.Net;
using Tactorix.Player.SaveBits;

namespace Tactorix.Events.Activities;

/// <inheritdoc cref="IActivitiesController"/>
public sealed class ActivitiesController(
    ActivitiesBit bit, IActivitiesProfileHandler profile, IReadOnlyList<IActivitiesFeature> features, IActivitiesConstants constants,
    IActivitiesDataHelper table, IActivitiesDateTimeModule dateTimeModule, ActivitiesGroupUpdateController chains) : IActivitiesController
{
    public List<string> ActiveActivities => [.. bit.Activities.Keys];

    public void UpdateChainActivitiesDataFromServer(Action? onUpdated = null) => chains.UpdateChainActivitiesDataFromServer(onUpdated);

    /// <summary>
    /// Ending runs goes on even while activities are locked; starting and refreshing the features
    /// doesn't.
    /// </summary>
    public void UpdateActivities()
    {
        if (ProfileHandler.IsStopped)
            return; // the restart after an error closes the hub's pop-ups, which updates the hub once more
        Finish();
        if (constants.ActivitiesUnlocked)
            Start();
    }

    private void Finish()
    {
        var now = dateTimeModule.ServerNow;
        var ended = bit.Activities.Where(run => IsOver(run.Key, run.Value, now)).Select(run => run.Key).ToList();
        if (ended.Count == 0)
            return;
        // Asked before the runs leave the save, so a feature that looks at the running activities
        // while it answers still finds them. Distinct is needed because two ended activities may
        // name the same id.
        var theirs = features.Select(feature => ended.SelectMany(feature.GetFeaturesToFinish).Distinct().ToList()).ToList();
        bit.FinishActivities(ended);
        var action = profile.InitAction(UpdateActionType.FinishActivity);
        profile.AddData(action, "activities", ended);
        profile.FinishAction(action);
        // Zip pairs by position: theirs was built from features in the same order.
        foreach (var (feature, ids) in features.Zip(theirs))
            if (ids.Count > 0)
                feature.FinishFeatures(ids);
    }

    /// <summary>
    /// A run is over when its row is gone, its time is up, or the regeneration date lies between
    /// its start and now. With that date at noon on 10 May, a run from 9 May ends after noon, and
    /// one from 11 May stays. A row without the date holds the default, which no real start
    /// precedes.
    /// </summary>
    private bool IsOver(string id, ActivitySaveData run, DateTime now) =>
        !table.ActivitiesData.TryGetValue(id, out var activity) || run.finish <= now
        || (run.start < activity.ForceRegenerateDate && now > activity.ForceRegenerateDate);

    private void Start()
    {
        var started = new Dictionary<string, ActivitySaveData>();
        // CanStart must come before GenerateEndDate: for a member of a chain it stores the end
        // that GenerateEndDate then returns. An activity for which no feature has anything to
        // start is left out.
        foreach (var (id, activity) in table.ActivitiesData)
            if (!IsRunning(activity) && CanStart(activity) && features.Any(feature => feature.GetFeaturesToStart(id).Count > 0))
                started.Add(id, new() { start = dateTimeModule.ServerNow, finish = activity.GenerateEndDate });
        if (started.Count > 0)
            Record(started);

        // Taken after Record, so that the new runs are among the dates.
        var finishDates = bit.Activities.ToDictionary(run => run.Key, run => run.Value.finish);
        foreach (var feature in features)
        {
            feature.SetupFinishActivityAction(UpdateActivities);
            feature.UpdateActivitiesTimers(finishDates);
            // Clears before it adds, and both go by the list that already holds the new runs.
            feature.ClearNotActualFeatures(ActiveActivities);
            feature.AddNewFeatures(ActiveActivities);
        }

        // Counts the runs found earlier in the same pass too, so of two startable activities in
        // one group the one in the earlier row wins.
        bool IsRunning(ActivityData activity) =>
            bit.Activities.Keys.Concat(started.Keys)
                .Any(id => id == activity.Id || table.ActivitiesData.GetValueOrDefault(id)?.Group == activity.Group);
    }

    private void Record(Dictionary<string, ActivitySaveData> started)
    {
        bit.StartActivities(started);
        var action = profile.InitAction(UpdateActionType.StartActivity);
        foreach (var (id, run) in started)
            profile.AddData(action, id, run);
        profile.FinishAction(action);
    }

    private bool CanStart(ActivityData activity) => activity.IsUnlocked() && HasRested(activity)
        && (activity.IsGroupTypeActivity ? activity.CanStartGroupForCurrentWeek(chains.ActivityChainsFromServer) : activity.IsItsTime());

    /// <summary>
    /// An activity without a history may start at once. With Repeatable 2 and two uses it is spent,
    /// and 0 sets no limit. With a last use at 10:00 and a cooldown of 3,600 seconds it may start
    /// after 11:00, not at 11:00 sharp.
    /// </summary>
    private bool HasRested(ActivityData activity) => !bit.ActivityHistory.TryGetValue(activity.Id, out var history)
        || ((activity.Repeatable == 0 || history.used_times < activity.Repeatable)
            && history.last_time_used.AddSeconds(activity.Cooldown) < dateTimeModule.ServerNow);
}
