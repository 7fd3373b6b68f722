using System.Text.Json.Serialization;

namespace Tactorix.Player.SaveBits;

/// <summary>The activities that run for the player, and how often each has run.</summary>
public sealed class ActivitiesBit : UserDataSaveBit
{
    public override string name => "ActivitiesBit";

    [JsonPropertyName("activities")]
    public Dictionary<string, ActivitySaveData> Activities { get; set; } = [];

    [JsonPropertyName("history")]
    public Dictionary<string, ActivityHistorySaveData> ActivityHistory { get; set; } = [];

    public void StartActivities(IReadOnlyDictionary<string, ActivitySaveData> activities)
    {
        foreach (var (id, run) in activities)
        {
            Activities.Add(id, run);
            var history = ActivityHistory.GetValueOrDefault(id) ?? (ActivityHistory[id] = new());
            history.used_times++;
            history.last_time_used = run.start;
        }
    }

    public void FinishActivities(IEnumerable<string> ids)
    {
        foreach (var id in ids)
            Activities.Remove(id);
    }
}

/// <summary>One run of an activity.</summary>
public sealed record ActivitySaveData
{
    public DateTime start { get; set; }
    public DateTime finish { get; set; }
}

public sealed class ActivityHistorySaveData
{
    /// <summary>How often it has started.</summary>
    public int used_times { get; set; }

    /// <summary>When it last started.</summary>
    public DateTime last_time_used { get; set; }
}
