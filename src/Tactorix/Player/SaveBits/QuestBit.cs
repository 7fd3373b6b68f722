/*
 * Keeps quest points, opened chests and the progress of single quests in the profile. Loading a
 * stored record swaps in its dictionaries and then calls Complete, so references taken earlier go
 * stale.
 */
using System.Text.Json.Serialization;
using Tactorix.Meta.Quests;

namespace Tactorix.Player.SaveBits;

public sealed class QuestBit : UserDataSaveBit
{
    public override string name => "QuestBit";

    public Dictionary<QuestMetatype, int> questPoints { get; set; } = [];

    /// <summary>The steps whose chests have been opened.</summary>
    public Dictionary<QuestMetatype, List<int>> collectedQuestPoints { get; set; } = [];
    public Dictionary<QuestMetatype, DateTime> lastUpdate { get; set; } = [];
    public Dictionary<string, int> epicCategoryProgress { get; set; } = [];
    public Dictionary<string, int> miniEventsCategoryProgress { get; set; } = [];
    public Dictionary<int, QuestSaveData> quests { get; set; } = [];
    public DateTime lastGameEnter { get; set; }
    public DateTime prevLastGameEnter { get; set; }

    /// <summary>
    /// Ignores isNew, since a stored record may lack a period too. With Daily at 40 and no Weekly,
    /// TryAdd leaves the 40 and adds Weekly at 0.
    /// </summary>
    protected override void Complete(bool isNew)
    {
        foreach (var periodic in (ReadOnlySpan<QuestMetatype>)[QuestMetatype.Daily, QuestMetatype.Weekly])
        {
            questPoints.TryAdd(periodic, 0);
            collectedQuestPoints.TryAdd(periodic, []);
            lastUpdate.TryAdd(periodic, DateTime.MinValue);
        }
    }
}

public sealed class QuestSaveData
{
    public int id { get; set; }
    public int progress { get; set; }
    public DateTime startTime { get; set; }
    public bool isCollected { get; set; }
    public bool IsCompleted { get; set; }

    /// <summary>The progress that completes the quest.</summary>
    public int sufficientProgress { get; set; }

    /// <summary>
    /// Stored by member name, so renaming a member makes saved quests that hold it unreadable.
    /// </summary>
    [JsonConverter(typeof(JsonStringEnumConverter<QuestMetatype>))]
    public QuestMetatype metatype { get; set; }

    /// <summary>
    /// A shallow copy is enough: the properties are all value types, so changing the clone leaves
    /// this quest alone.
    /// </summary>
    public QuestSaveData Clone() => (QuestSaveData)MemberwiseClone();
}
