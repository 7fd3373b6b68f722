using System.Globalization;
using Tactorix.Config.Tables;
using Tactorix.Meta.Guilds;

namespace Tactorix.Config.Guilds;

public interface IGuildRanksDataHelper : IService
{
    /// <summary>Null, with an error in the log, for an unknown rank.</summary>
    GuildStaticData? GetDataByRank(int rank);

    /// <summary>The rank of a new guild.</summary>
    GuildStaticData? GetDataForCreate();
}

/// <summary>The table "GuildRanks", which is stored as rows.</summary>
public sealed class GuildRanksDataHelper : XMLHandler, IGuildRanksDataHelper
{
    private static readonly string[] Columns =
        ["id", "upgrade_resource", "upgrade_value", "max_members", "max_officers", "unlock_auto_accept", "unlock_min_might"];

    private static Dictionary<int, GuildStaticData> _guilds = [];

    public GuildRanksDataHelper(bool read_xml)
    {
        _initPaths("GuildRanks");
        instance = this;
        if (read_xml)
            ReadObjectsListFromConfig();
    }

    public static GuildRanksDataHelper? instance { get; private set; }

    /// <summary>-1 when there are no ranks.</summary>
    public static int MaxGuildRank() => _guilds.Keys.DefaultIfEmpty(-1).Max();

    /// <summary>-1 when there are no ranks.</summary>
    public static int MinGuildRank() => _guilds.Keys.DefaultIfEmpty(-1).Min();

    /// <summary>From this rank on a guild may accept players automatically.</summary>
    public static int GetRankUnlockedAutoAccept() => FirstRank(guild => guild.unlock_auto_accept);

    /// <summary>From this rank on a guild may require a minimum might.</summary>
    public static int GetRankUnlockedMinMight() => FirstRank(guild => guild.unlock_min_might);

    public GuildStaticData? GetDataByRank(int rank)
    {
        if (_guilds.TryGetValue(rank, out var guild))
            return guild;
        Log.Error("GetDataByRank. No such rank: " + rank);
        return null;
    }

    public GuildStaticData? GetDataForCreate() => GetDataByRank(1);

    public override void ReadObjectsListFromConfig()
    {
        base.ReadObjectsListFromConfig();
        var guilds = new Dictionary<int, GuildStaticData>();
        foreach (var row in _readXml([.. Columns.Select(name => new ColumnItem(name, typeof(string)))])?.Rows ?? [])
            if (int.TryParse(row["id"], NumberStyles.Integer, CultureInfo.InvariantCulture, out var rank))
                guilds.Add(rank, new GuildStaticData(rank, row));
        _guilds = guilds;
    }

    private static int FirstRank(Func<GuildStaticData, bool> unlocks) =>
        _guilds.Values.Where(unlocks).Select(guild => guild.rank).DefaultIfEmpty(MaxGuildRank()).Min();
}
