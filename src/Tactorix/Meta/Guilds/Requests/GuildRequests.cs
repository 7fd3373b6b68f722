/*
 * Defines the bodies of the guild requests, which GuildsHandler pairs with a path and sends. Some
 * have no members, because the path alone says what is wanted. Only EditGuilParams has logic:
 * HasValues tells whether there is anything to change, and ApplyChanges writes the same changes
 * into the client's guild, so the two must agree on what counts as a change.
 */
namespace Tactorix.Meta.Guilds.Requests;

public sealed record CreateGuildRequest
{
    public string name { get; set; } = "";
    public string icon { get; set; } = "";
    public string slogan { get; set; } = "";
    public string internal_message { get; set; } = "";
    public bool auto_accept_requests { get; set; }
    public int min_might { get; set; }
}

/// <summary>Changes of a guild. What is null stays as it is.</summary>
public sealed record EditGuilParams
{
    public string? name { get; set; }
    public string? icon { get; set; }

    /// <summary>Empty for none; likewise the next.</summary>
    public string? slogan { get; set; }
    public string? internal_message { get; set; }
    public int? min_might { get; set; }
    public bool? auto_accept_requests { get; set; }

    /// <summary>
    /// Name and icon count only when not empty, but an empty slogan or message counts, because it
    /// clears the text. Likewise false and 0 are changes, and only null is not.
    /// </summary>
    public bool HasValues() =>
        !string.IsNullOrEmpty(name) || slogan != null || internal_message != null
        || !string.IsNullOrEmpty(icon) || auto_accept_requests != null || min_might != null;

    /// <summary>Writes the changes into the guild, and returns it.</summary>
    public GuildData ApplyChanges(GuildData guild)
    {
        // A guild can't lose its name or icon, so an empty one is ignored like null.
        if (!string.IsNullOrEmpty(name))
            guild.name = name;
        // Only null keeps the old text: "" replaces "Onward" with nothing.
        guild.slogan = slogan ?? guild.slogan;
        guild.internalMessage = internal_message ?? guild.internalMessage;
        if (!string.IsNullOrEmpty(icon))
            guild.icon = icon;
        guild.auto_accept_requests = auto_accept_requests ?? guild.auto_accept_requests;
        guild.min_might = min_might ?? guild.min_might;
        return guild;
    }
}

/// <param name="name_part">Empty for all.</param>
public sealed record SearchGuildsRequest(string name_part);

/// <summary>
/// Names the guild, whereas leaving and upgrading send no id.
/// </summary>
public sealed record DeleteGuildRequest(string guild_id);

public sealed record UpgradeGuildRequest;

public sealed record SendRequestdRequest(string guild_id);

/// <summary>Names the request or, while the player doesn't know its id, the guild.</summary>
public sealed record CancelRequestdRequest(string? request_id, string? guild_id);

public sealed record AcceptInviteRequest(string invite_id);

public sealed record DeclineInviteRequest(string invite_id);

public sealed record GetMyGuildRequest;

public sealed record CheckUniqueRequest(string name);

/// <param name="guild_id">Null for the player's own.</param>
public sealed record GetGuildMembersRequest(string? guild_id, bool members, bool recruits, bool requests, bool invites);

public sealed record LeaveGuildRequest;

public sealed record ExpelMemberRequest(string member_profile_id);

public sealed record PromoteMemberRequest(string profile_id);

public sealed record DemoteMemberRequest(string profile_id);

public sealed record SetMasterRequest(string profile_id);

public sealed record BlackListRecruitRequest(string profile_id);

/// <summary>
/// Takes the player's public code, not the profile id that the member requests use.
/// </summary>
public sealed record SendInviteRequest(string redeem);

/// <summary>
/// Takes the id of the request, not that of the player who made it.
/// </summary>
public sealed record AcceptRequestRequest(string request_id);

public sealed record DeclineRequestRequest(string request_id);

/// <summary>One of the two.</summary>
public sealed record GetMessagesRequest(int? limit, DateTime? since_date_time);

public sealed record SendMessageRequest(string text);

/// <summary>
/// The order differs from the parameters of SendPruchase. The two last are both int, so swapping
/// them would still compile.
/// </summary>
public sealed record SendPurchaseREquest(string transaction_id, int bank_item_id, string lot_id, int gems_count, int influence);
