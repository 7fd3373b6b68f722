using System.Text.Json.Serialization;
using Tactorix.Serialization;

namespace Tactorix.Net.Matches;

/// <summary>
/// Loads the missions for the player's monsters. Without an <see cref="IMissionServer"/>, as in the game, nothing is sent.
/// </summary>
public sealed class MissionHandler : MvlHandler<MissionHandler>
{
    private const string MissionsPath = "missions/get_missions";

    /// <param name="onPlayerInfo">Gets how experienced the player is.</param>
    /// <param name="onMissions">Gets the missions; none after a failure.</param>
    /// <param name="onCompleted">Runs last, in any case.</param>
    public void GetMissions(
        bool force, Action<PlayerMissionInfo> onPlayerInfo, Action<IReadOnlyList<CurrentMission>> onMissions, Action onCompleted)
    {
        var server = Locator.GetService<IMissionServer>();
        if (force)
            server?.Ask<ForcedUpdateMissions, GetMissionsResponse>(MissionsPath, new(force: true), Take);
        else
            server?.Ask<EmptyRequest, GetMissionsResponse>(MissionsPath, new(), Take);

        void Take(MvlError error, GetMissionsResponse? answer)
        {
            if (!error.noError)
                Log.Error($"There are no missions: {error}");
            onPlayerInfo(answer?.player_mission ?? new());
            onMissions(answer?.missions ?? []);
            onCompleted();
        }
    }

    internal sealed record ForcedUpdateMissions(bool force);

    /// <summary>This response has no envelope.</summary>
    internal sealed class GetMissionsResponse
    {
        public PlayerMissionInfo? player_mission { get; set; }
        public List<CurrentMission>? missions { get; set; }
    }
}

public sealed class PlayerMissionInfo
{
    public int rank { get; set; }
    public int exp { get; set; }
    public DateTime last_missions_generated { get; set; }
}

public enum MissionState
{
    started = 0,
    generated = 1,
}

public sealed class CurrentMission
{
    public string uid { get; set; } = "";
    public int mission_id { get; set; }

    [JsonConverter(typeof(JsonStringEnumConverter<MissionState>))]
    public MissionState state { get; set; }
    public DateTime started_on { get; set; }

    /// <summary>The monsters that are away on it.</summary>
    public List<int> monsters { get; set; } = [];
}
