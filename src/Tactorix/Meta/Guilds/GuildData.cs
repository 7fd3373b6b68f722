namespace Tactorix.Meta.Guilds;

// TODO: a beginning: what lists show of a guild.

/// <summary>A guild, as the game server tells of it.</summary>
public sealed class GuildData
{
    public string id { get; set; } = "";
    public string name { get; set; } = "";
    public string icon { get; set; } = "";
    public string slogan { get; set; } = "";
    public int rank { get; set; }
    public int influence { get; set; }
    public int current_members { get; set; }

    /// <summary>What a player's army needs to join.</summary>
    public int min_might { get; set; }
    public bool auto_accept_requests { get; set; }
}

public interface IGuildsModule
{
    /// <summary>Null while the player is in none.</summary>
    GuildData? GetGuild();
}
