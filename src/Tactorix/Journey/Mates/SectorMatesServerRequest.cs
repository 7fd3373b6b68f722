using System.Text.Json.Serialization;
using Tactorix.Net;

namespace Tactorix.Journey.Mates;

/// <summary>A friend or guild mate on the map.</summary>
public interface ISectorCellMate
{
    string ProfileId { get; }

    /// <summary>An index into the sector's cells.</summary>
    int CellId { get; }

    int WarlordId { get; }
}

public interface ISectorMatesCollection
{
    List<ISectorCellMate> Friends { get; }

    List<ISectorCellMate> Guildmates { get; }
}

public interface ISectorMatesServerRequest
{
    IPromise<ISectorMatesCollection> GetSectorMates(IServerCell cell);
}

public sealed record SectorCellMate(
    [property: JsonPropertyName("profile_id")] string ProfileId,
    [property: JsonPropertyName("cell_id")] int CellId,
    [property: JsonPropertyName("warlord_id")] int WarlordId) : ISectorCellMate;

public sealed record SectorMatesCollection(SectorCellMate[] friends, SectorCellMate[] guildmates) : ISectorMatesCollection
{
    List<ISectorCellMate> ISectorMatesCollection.Friends => [.. friends];

    List<ISectorCellMate> ISectorMatesCollection.Guildmates => [.. guildmates];
}

/// <remarks>Not used yet. For asking about one sector only.</remarks>
public sealed record SectorCellMateRequestData(int island, int sector);

/// <summary>The server doesn't offer other players' positions: nothing is sent, and the callback never runs.</summary>
public sealed class SectorMatesServerRequest : MvlHandler<SectorMatesServerRequest>, ISectorMatesServerRequest
{
    public const string GetMatesEndpoint = "journey/get_progress";

    private string _getMatesUrl = ""; // stays empty as long as nothing is sent

    public override bool CanRetryRequest(string url) => url.Length > 0 && url == _getMatesUrl;

    public IPromise<ISectorMatesCollection> GetSectorMates(IServerCell cell) => new Deferred<ISectorMatesCollection>();
}
