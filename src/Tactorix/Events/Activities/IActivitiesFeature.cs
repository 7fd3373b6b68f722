namespace Tactorix.Events.Activities;

/// <summary>A feature that runs something while an activity does.</summary>
public interface IActivitiesFeature
{
    /// <summary>What it would start for the activity now. Changes nothing.</summary>
    IReadOnlyList<int> GetFeaturesToStart(string activityId);

    /// <summary>What ends with the activity. Changes nothing.</summary>
    IReadOnlyList<int> GetFeaturesToFinish(string activityId);

    void FinishFeatures(IReadOnlyList<int> ids);

    /// <param name="finishDates">When each running activity ends.</param>
    void UpdateActivitiesTimers(IReadOnlyDictionary<string, DateTime> finishDates);

    /// <param name="finishActivity">To be called when something has reached its end.</param>
    void SetupFinishActivityAction(Action finishActivity);

    /// <summary>Ends what belongs to no running activity.</summary>
    void ClearNotActualFeatures(IReadOnlyList<string> activities);

    /// <summary>Starts what the running activities have and don't run yet.</summary>
    void AddNewFeatures(IReadOnlyList<string> activities);
}
