using MessagePack;

namespace Tactorix.Match.Transport.Records;

/// <summary>A whole match.</summary>
[MessagePackObject(keyAsPropertyName: true)]
public sealed class SocketsMatchData
{
    public string match_id { get; set; } = "";
    public int match_mode_id { get; set; }

    /// <summary>By profile id.</summary>
    public Dictionary<string, SocketsPlayerData> players { get; set; } = [];
    public SocketsRoundData current_round { get; set; } = new();
}

[MessagePackObject(keyAsPropertyName: true)]
public sealed class SocketsRoundData
{
    /// <summary>Counted from 1; 0 before the match begins.</summary>
    public int round_id { get; set; }
    public List<SocketsBattleData> battles { get; set; } = [];
}

[MessagePackObject(keyAsPropertyName: true)]
public sealed class SocketsBattleData
{
    /// <summary>The two players.</summary>
    public List<string> opponents { get; set; } = [];

    /// <summary>Empty while the battle runs, and for a draw.</summary>
    public string winner { get; set; } = "";
    public string id { get; set; } = "";
    public SocketsBattleState state { get; set; }

    /// <summary>The player who only lends the army, which fights another battle too; empty when there is none.</summary>
    public string clone_id { get; set; } = "";

    /// <summary>Decides the fight together with the armies.</summary>
    public string seed { get; set; } = "";

    /// <summary>Whether the player takes part in this battle, not just a copy of the army.</summary>
    public bool IsOwnBattleOf(string player) => opponents.Contains(player) && clone_id != player;

    /// <summary>Null when there is none.</summary>
    public string? OpponentOf(string player) => opponents.Find(opponent => opponent != player);
}

public enum SocketsBattleState
{
    InBattle = 0,
    Finished = 1,
}
