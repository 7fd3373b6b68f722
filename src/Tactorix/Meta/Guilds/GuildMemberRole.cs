namespace Tactorix.Meta.Guilds;

/// <summary>The lower the number, the higher the rank.</summary>
public enum GuildMemberRole
{
    Master = 0,
    Officer = 1,
    Member = 2,

    /// <summary>In no guild.</summary>
    None = 3,
}

/// <summary>
/// What a role allows. The first role is always that of the player who acts, the second that of the player it is done to.
/// </summary>
public static class GuildMemberRoleUtils
{
    /// <summary>None for an unknown word.</summary>
    public static GuildMemberRole ParseRole(string? role) => role switch
    {
        "master" => GuildMemberRole.Master,
        "officer" => GuildMemberRole.Officer,
        "member" => GuildMemberRole.Member,
        _ => GuildMemberRole.None,
    };

    public static string ParseRole(GuildMemberRole role) => role.ToString().ToLowerInvariant();

    public static bool GuildManager(GuildMemberRole target) => target is GuildMemberRole.Master or GuildMemberRole.Officer;

    public static bool CanEditGuild(GuildMemberRole target) => target == GuildMemberRole.Master;

    public static bool CanPromote(GuildMemberRole target, GuildMemberRole subject) =>
        target == GuildMemberRole.Master && subject == GuildMemberRole.Member;

    public static bool CanDemote(GuildMemberRole target, GuildMemberRole subject) =>
        target == GuildMemberRole.Master && subject == GuildMemberRole.Officer;

    public static bool CanExpel(GuildMemberRole target, GuildMemberRole subject) => GuildManager(target) && target < subject;

    public static bool CanAcceptRequest(GuildMemberRole target) => GuildManager(target);

    public static bool CanDeclineRequest(GuildMemberRole target) => GuildManager(target);

    public static bool CanSendInvite(GuildMemberRole target) => target != GuildMemberRole.None;

    public static bool CanBlackListRecruit(GuildMemberRole target) => GuildManager(target);

    public static bool CanUpgradeShop(GuildMemberRole target) => GuildManager(target);

    public static bool CanSetMarkOnWarMap(GuildMemberRole target) => GuildManager(target);
}
