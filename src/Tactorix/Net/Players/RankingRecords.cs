using Tactorix.Player.SaveBits;
using Tactorix.Serialization;

namespace Tactorix.Net.Players;

/// <summary>One row of a ranking.</summary>
public sealed class OnlinePlayerRankingData
{
    /// <summary>From 1; below it the player has no place.</summary>
    public int position { get; set; }
    public int delta_position { get; set; }
    public OnlinePlayerData? subject { get; set; }
    public RankingPvpInfo data { get; set; } = new();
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
public sealed class RankingTable
{
    public List<OnlinePlayerRankingData> top { get; set; } = [];
    public OnlinePlayerRankingData? my { get; set; }
}

internal sealed class RankingsResponse : MvlResponseError
{
    public RankingTable? result { get; set; }
}
