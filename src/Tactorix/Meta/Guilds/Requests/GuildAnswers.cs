namespace Tactorix.Meta.Guilds.Requests;

/// <summary>What most responses contain: the guild and the player's own membership.</summary>
public record GuildAnswer
{
    public GuildDataInner? guild { get; set; }
    public GuildPlayerDataInternal? guild_player_info { get; set; }
}

/// <summary>An empty response: its arrival confirms the request.</summary>
public sealed record DoneAnswer;

public sealed record CreateGuildResponse : GuildAnswer
{
    /// <summary>Whether the guild's price must be paid before it exists.</summary>
    public bool need_activation { get; set; }
}

public sealed record JoinGuildResponse : GuildAnswer
{
    /// <summary>False when the managers still have to accept the player.</summary>
    public bool joined { get; set; }
}

public sealed record CheckUniqueResponse
{
    public bool exists { get; set; }
}

public sealed record GetGuildMembersResponse : GuildAnswer
{
    public List<GuildPlayerDataInternal>? members { get; set; }
    public List<GuildPlayerDataInternal>? recruits { get; set; }
    public List<GuildPlayerDataInternal>? requests { get; set; }
    public List<GuildPlayerDataInternal>? invites { get; set; }
}

public sealed record BlackListRecruitResponse : GuildAnswer
{
    public GuildPlayerDataInternal? new_recruit { get; set; }
}

public sealed record GetMessagesResponse
{
    public List<GuildMessageDataInternal>? messages { get; set; }
}

public sealed record SendMessageResponse
{
    public GuildMessageDataInternal? message { get; set; }
}
