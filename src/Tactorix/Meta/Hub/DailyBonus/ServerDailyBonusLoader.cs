using System.Text.Json.Serialization;
using Tactorix.Net;
using Tactorix.Serialization;

namespace Tactorix.Meta.Hub.DailyBonus;

/// <summary>Loads the running tracks from the server. A failure blocks nothing.</summary>
public sealed class ServerDailyBonusLoader(IDailyBonusFabric fabric) : MvlHandler, IDailyBonusLoader
{
    private const string Path = "daily_bonus/get_daily_rewards_info";

    private string _url = Path;

    public override void Init(string gameServerUrl, string cachedContentUrl) => _url = gameServerUrl + Path;

    public override bool CanRetryRequest(string url) => url == _url;

    public override bool CanIgnoreUrlError(string url) => url == _url;

    public override bool IsAwaited(string url) => url == _url;

    public IPromise<IReadOnlyList<IDailyBonus>?> LoadDailyBonus()
    {
        var loaded = new Deferred<IReadOnlyList<IDailyBonus>?>();
        ProfileHandler.Instance.WhenSent(() => SendRequest<EmptyRequest, DailyBonusServerData>( // the last claim may be on its way
            _url, (error, answer) => loaded.Resolve(
                error.noError && answer?.result?.DailyBonuses != null ? fabric.CreateDailyBonus(answer) : null),
            new(), SerializerType.JSON, "POST"));
        return loaded;
    }
}

public sealed class DailyBonusServerData : MvlResponseError
{
    public DailyBonusServerDataBody? result { get; set; }
}

public sealed record DailyBonusServerDataBody([property: JsonPropertyName("daily_bonuses")] List<DailyBonusDayServerData>? DailyBonuses);

/// <param name="Applied">The current day's gift has been taken.</param>
/// <param name="NextUpdate">When the track moves on.</param>
/// <param name="Round">Differs each time that the track begins.</param>
public sealed record DailyBonusDayServerData(
    [property: JsonPropertyName("day")] int Day,
    [property: JsonPropertyName("type"), JsonConverter(typeof(JsonStringEnumConverter))] DailyBonusType Type,
    [property: JsonPropertyName("applied")] bool Applied,
    [property: JsonPropertyName("next_update")] DateTime NextUpdate,
    [property: JsonPropertyName("round")] int Round = 0);
