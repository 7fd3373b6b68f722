namespace Tactorix.Meta.Guilds;

/// <summary>The kind of an entry in a guild's list.</summary>
public enum GuildPlayerType
{
    Member = 0,

    /// <summary>A free place; only lists on the screen have it.</summary>
    Empty = 1,
    Request = 2,
    Recruit = 3,
    Invite = 4,
}

public static class GuildPlayerTypeUtils
{
    /// <exception cref="FormatException">The server knows no such word.</exception>
    public static GuildPlayerType ParseType(string? type) => type switch
    {
        "member" => GuildPlayerType.Member,
        "request" => GuildPlayerType.Request,
        "recruit" => GuildPlayerType.Recruit,
        "invite" => GuildPlayerType.Invite,
        _ => throw new FormatException("Cant parse to GuildPlayerType from " + type),
    };

    public static string ParseType(GuildPlayerType type) => type.ToString().ToLowerInvariant();
}
