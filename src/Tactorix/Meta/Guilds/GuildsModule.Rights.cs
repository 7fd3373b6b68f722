/*
 * Decides whether the player's role, and the room left in the guild, permit an action. The checks
 * without a reason only combine the role with the guild's data. Those with a reason go through
 * May, which tests membership and role, and where a place is needed on to Fits, which compares a
 * count with its maximum. May has to come first, because its success is what guarantees that
 * _myGuild isn't null in the next step.
 */
using System.Globalization;
using Tactorix.Net;
using static Tactorix.Meta.Guilds.GuildMemberRoleUtils;

namespace Tactorix.Meta.Guilds;

// What the player may do in the guild. Some checks also return the reason.
public sealed partial class GuildsModule
{
    private static readonly MvlError Allowed = new(ErrorType.NoError, "", "");

    /// <summary>
    /// The class name is needed here: the bare name would find this method, which hides the
    /// statically imported one.
    /// </summary>
    public bool CanEditGuild() => GuildMemberRoleUtils.CanEditGuild(GetMyGuildRole());

    /// <summary>Only the last member can.</summary>
    public bool CanDisbandGuild => GetMyGuildRole() == GuildMemberRole.Master && _myGuild is { current_members: 1 };

    public bool CanUpgradeShop() => GuildMemberRoleUtils.CanUpgradeShop(GetMyGuildRole());

    /// <summary>
    /// A plain member also needs auto_accept_requests: with it off, a Member gets false even if
    /// there are places, while higher roles skip that condition.
    /// </summary>
    public bool CanSendInvites() =>
        CanSendInvite(GetMyGuildRole()) && _myGuild is { HasPlaces: true } guild
        && (GetMyGuildRole() != GuildMemberRole.Member || guild.auto_accept_requests);

    public bool CanAcceptRequests(out MvlError reason) =>
        May(CanAcceptRequest(GetMyGuildRole()), "cant accept requests", out reason) && HasPlaces("", out reason);

    public bool CanDeclineRequests(out MvlError reason) => May(CanDeclineRequest(GetMyGuildRole()), "cant decline requests", out reason);

    public bool CanSendInvites(out MvlError reason) =>
        May(CanSendInvite(GetMyGuildRole()), "cant send invite", out reason) && HasPlaces($"{GetMyGuildRole()}", out reason);

    public bool CanBlackListRecruit(out MvlError reason) =>
        May(GuildMemberRoleUtils.CanBlackListRecruit(GetMyGuildRole()), "cant blacklist recruits", out reason);

    /// <param name="target">The role of the member.</param>
    public bool CanPromote(GuildMemberRole target, out MvlError reason) =>
        May(GuildMemberRoleUtils.CanPromote(GetMyGuildRole(), target), $"cant promote {target}", out reason)
        && Fits("officers", _myGuild!.current_officers, _myGuild.MaxOfficers, ErrorType.MaxOfficersReached, "", out reason);

    /// <inheritdoc cref="CanPromote"/>
    public bool CanDemote(GuildMemberRole target, out MvlError reason) =>
        May(GuildMemberRoleUtils.CanDemote(GetMyGuildRole(), target), $"cant demote {target}", out reason);

    /// <summary>
    /// Membership is tested before isAllowed, so a player without a guild is told that rather than
    /// "None cant promote Member".
    /// </summary>
    private bool May(bool isAllowed, string refusal, out MvlError reason)
    {
        reason = !InGuild() ? new(ErrorType.PlayerNotInGuild, "Player not in guild.", "")
            : isAllowed ? Allowed : new(ErrorType.InsufficientPermissions, $"{GetMyGuildRole()} {refusal}", "");
        return reason.noError;
    }

    private bool HasPlaces(string who, out MvlError reason) =>
        Fits("members", _myGuild!.current_members, _myGuild.MaxMembers, ErrorType.GuildIsFull, who, out reason);

    /// <summary>
    /// The maximum itself is refused, since one more must fit: 29 of 30 passes, 30 of 30 gives
    /// "current_members 30, max_members 30".
    /// </summary>
    private static bool Fits(string what, int count, int most, ErrorType error, string who, out MvlError reason)
    {
        reason = count < most
            ? Allowed
            : new(error, string.Create(CultureInfo.InvariantCulture, $"{who}current_{what} {count}, max_{what} {most}"), "");
        return reason.noError;
    }
}
