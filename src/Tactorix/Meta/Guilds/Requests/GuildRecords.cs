using Tactorix.Player.SaveBits;

namespace Tactorix.Meta.Guilds.Requests;

// Parts of the responses. The member names are JSON keys.

public sealed record GuildDataInner
{
    public string id { get; set; } = "";
    public string name { get; set; } = "";
    public string icon { get; set; } = "";
    public string slogan { get; set; } = "";

    /// <summary>For members.</summary>
    public string internal_message { get; set; } = "";
    public int rank { get; set; }
    public int influence { get; set; }
    public bool auto_accept_requests { get; set; }
    public int current_members { get; set; }
    public int current_officers { get; set; }
    public int place { get; set; }
    public int old_place { get; set; }
    public DateTime created_on { get; set; }

    /// <summary>Of the guild's invitation to the player, if there is one; likewise the next.</summary>
    public string? invite_id { get; set; }
    public string? request_id { get; set; }
    public int min_might { get; set; }
    public int rating_points { get; set; }
}

/// <summary>A member of a guild, or a player who may become one.</summary>
public sealed record GuildPlayerDataInternal
{
    public string id { get; set; } = "";

    /// <summary>"member", "request", "recruit" or "invite".</summary>
    public string type { get; set; } = "";
    public string profile_id { get; set; } = "";

    /// <summary>The public code.</summary>
    public string redeem { get; set; } = "";
    public NameBit? NameBit { get; set; }
    public DateTime last_visit { get; set; }
    public DateTime created_on { get; set; }
    public DateTime joined_on { get; set; }
    public int fame { get; set; }

    /// <summary>"master", "officer", "member" or "none".</summary>
    public string role { get; set; } = "";
    public int max_armypower { get; set; }
    public string guild_id { get; set; } = "";
}

public sealed record GuildMessageDataInternal
{
    public string id { get; set; } = "";
    public DateTime posted_at { get; set; }
    public string profile_id { get; set; } = "";
    public NameBit? NameBit { get; set; }
    public string text { get; set; } = "";
    public string clean_text { get; set; } = "";
    public string role { get; set; } = "";
    public string type { get; set; } = "";
}
