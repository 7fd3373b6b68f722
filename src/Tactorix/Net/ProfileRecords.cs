/*
 * Shapes of the JSON exchanged with the server, first to load a profile and then to send recorded
 * actions in batches. The two answers derive from MvlResponseError and carry their payload in a
 * nullable result, so a reader has to test it before use. The field update_revision ties them
 * together: it appears in the loaded profile, in each batch and in the answer to a batch. Renaming
 * a property changes the JSON key.
 */
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;
using Tactorix.Economy.Rewards;
using Tactorix.Meta.Quests;
using Tactorix.Serialization;

namespace Tactorix.Net;

internal sealed class ProfileLoadElement : MvlResponseError
{
    public ProfileLoadElementBody? result { get; set; }
}

/// <summary>
/// The records under data stay unparsed JsonElements, so one with an unexpected shape doesn't fail
/// the whole load.
/// </summary>
internal sealed class ProfileLoadElementBody
{
    /// <summary>The number of the last batch that the server has taken.</summary>
    public int update_revision { get; set; }

    public string redeem_code { get; set; } = "";

    /// <summary>The profile's records by name.</summary>
    public Dictionary<string, JsonElement>? data { get; set; } = [];

    public bool is_qa_account { get; set; }
    public DateTime created_datetime { get; set; }
    public string country { get; set; } = "";
    public Dictionary<string, GetChainActivitiesResponseData> activity_chains { get; set; } = [];
    public string abtest_group { get; set; } = "";
}

/// <summary>Which member of a chain of activities has its turn.</summary>
public sealed class GetChainActivitiesResponseData
{
    public string group_id { get; set; } = "";
    public int cur_activity_num { get; set; }

    /// <summary>As "yyyy-MM-ddTHH:mm:ss".</summary>
    public string start_dt { get; set; } = "";

    /// <inheritdoc cref="start_dt"/>
    public string finish_dt { get; set; } = "";

    /// <summary>Member number to its variant's id.</summary>
    public Dictionary<string, string> sub_history { get; set; } = [];
}

internal sealed class UpdateAllItems
{
    public int update_revision { get; set; }
    /// <summary>
    /// The compiler makes whoever builds a batch set this list, while a forgotten update_revision
    /// would silently go out as 0.
    /// </summary>
    public required List<UpdateProfileElement> update { get; set; }
}

/// <summary>An action as it is sent.</summary>
internal sealed class UpdateProfileElement
{
    public required string action { get; set; }
    public JsonObject? data { get; set; }

    /// <summary>
    /// While this is null its key is absent from the JSON; data has no such condition of its own.
    /// </summary>
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)]
    public JsonObject? info { get; set; }

    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)]
    public JsonObject? sync { get; set; }

    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)]
    public List<QuestUpdateSaveData>? updated_quests { get; set; }

    public DateTime action_time { get; set; }
}

internal sealed class ChestRewards
{
    public required string chest_id { get; set; }
    public List<RewardSaveData> chest_rewards { get; set; } = [];
}

internal sealed class UpdateResponse : MvlResponseError
{
    public UpdateResponseBody? result { get; set; }
}

internal sealed class UpdateResponseBody
{
    public int update_revision { get; set; }
}
