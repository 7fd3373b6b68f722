namespace Tactorix.Meta.Guilds.Requests;

/// <summary>What most responses contain: the guild and the player's own membership.</summary>
public record GuildAnswer
{
    public GuildDataInner? guild { get; set; }
    public GuildPlayerDataInternal? guild_player_info { get; set; }
}

/// <summary>Says nothing: that it has come is enough.</summary>
public sealed record DoneAnswer;

public sealed record CreateGuildResponse : GuildAnswer
{
    /// <summary>The guild is there once its price has been paid.</summary>
    public bool need_activation { get; set; }
}

public sealed record JoinGuildResponse : GuildAnswer
{
    /// <summary>Off: the managers will decide.</summary>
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

public sealed record UpdateMemberResponse : GuildAnswer
{
    public GuildPlayerDataInternal? updated_member { get; set; }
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
