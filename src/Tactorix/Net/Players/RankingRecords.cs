using Tactorix.Meta.Guilds;
using Tactorix.Player.SaveBits;
using Tactorix.Serialization;

namespace Tactorix.Net.Players;

/// <summary>One row of a ranking.</summary>
public abstract class RankingData
{
    /// <summary>From 1; below it the player has no place.</summary>
    public int position { get; set; }
    public int delta_position { get; set; }
}

public sealed class OnlinePlayerRankingData : RankingData
{
    public OnlinePlayerData? subject { get; set; }
    public RankingPvpInfo data { get; set; } = new();
}

public sealed class GuildRankingData : RankingData
{
    public GuildData? subject { get; set; }
    public GuildAssortmentRankingInfo data { get; set; } = new();
}

public sealed class GuildAssortmentRankingInfo
{
    public int rating_points { get; set; }
}

public sealed class OnlinePlayerData
{
    public string profile_id { get; set; } = "";
    public NameBit name_bit { get; set; } = new();
    public string guild_name { get; set; } = "";
    public int maxArmyPower { get; set; }
}

public sealed class RankingPvpInfo
{
    public int fame { get; set; }
    public int league { get; set; }
}

/// <summary>A ranking's best rows in their order, and the player's own.</summary>
public sealed record RankingTable(IReadOnlyList<RankingData> top, RankingData? my);

internal sealed class RankingsResponse<TRow> : MvlResponseError
    where TRow : RankingData
{
    public Rows? result { get; set; }

    public RankingTable? ToTable() => result == null ? null : new([.. result.top.OrderBy(row => row.position)], result.my);

    public sealed class Rows
    {
        public List<TRow> top { get; set; } = [];
        public TRow? my { get; set; }
    }
}
