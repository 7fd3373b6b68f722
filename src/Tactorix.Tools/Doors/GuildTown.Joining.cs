/*
 * Answers what a player can ask without being in a guild: listing, founding, looking at members,
 * asking to join, and taking or withdrawing invitations and requests. A player's relation to a
 * guild is one entry in TownGuild.People whose type is member, request, recruit or invite, and
 * membership is found by filtering these. Conditions are checked before anything changes, and a
 * failed one throws a RefusedRequestException that Ask turns into an error. Mine is the gate for
 * all that needs membership, and it also notices when a new guild has been paid for.
 */
using Tactorix.Meta.Guilds;
using Tactorix.Meta.Guilds.Requests;
using Tactorix.Net;
using Tactorix.Net.Players;

namespace Tactorix.Tools.Doors;

// How guilds are found, founded and joined.
internal sealed partial class GuildTown
{
    /// <summary>
    /// An author must be a member of the guild, or Find refuses. The record made by As is used only
    /// for its NameBit and then dropped. The text is stored unchanged in both text fields.
    /// </summary>
    public GuildMessageDataInternal Say(TownGuild guild, TownPlayer? author, string text)
    {
        var message = new GuildMessageDataInternal
        {
            id = NextId(), posted_at = Now, text = text, clean_text = text, type = author == null ? "AutoMessage" : "PlayerMessage",
            profile_id = author?.Id ?? "", role = author == null ? "none" : guild.Find(author.Id).role,
            NameBit = author?.As("member", "none", "", "", Now).NameBit,
        };
        guild.Messages.Add(message);
        return message;
    }

    /// <summary>
    /// An earlier request or recruit entry is dropped first, so the invitation replaces it instead
    /// of standing beside it.
    /// </summary>
    public void Invite(TownGuild guild, TownPlayer player)
    {
        guild.People.RemoveAll(entry => entry.profile_id == player.Id);
        Approach(guild, player, "invite");
    }

    /// <summary>
    /// Only members take up places; open requests and invitations do not. At rank 1 a fifth member
    /// still fits, a sixth does not.
    /// </summary>
    private static bool HasPlaces(TownGuild guild) => guild.Members.Count() < CostOf(guild.Data.rank).max_members;

    /// <summary>
    /// Ignores case, so "jam club" counts as taken when there is a Jam Club.
    /// </summary>
    private TownGuild? Find(string name) => _guilds.Find(guild => guild.Data.name.Equals(name, StringComparison.OrdinalIgnoreCase));

    private TownGuild ById(string? id) => _guilds.Find(guild => guild.Data.id == id)
        ?? throw new RefusedRequestException(ErrorType.GuildDoesNotExist);

    /// <summary>
    /// Founding, joining and accepting an invitation all refuse when this finds a guild, which
    /// keeps the player in one at most.
    /// </summary>
    private TownGuild? GuildOfMine() => _guilds.Find(guild => guild.Members.Any(member => member.profile_id == Me.Id));

    /// <summary>
    /// Refuses a player without a guild, and one whose new guild is still unpaid.
    /// </summary>
    private TownGuild Mine()
    {
        var mine = GuildOfMine() ?? throw new RefusedRequestException(ErrorType.PlayerNotInGuild);
        if (mine.PurseAtFounding is not { } before)
            return mine;
        // Payment is seen by the gold having dropped by the price of rank 1: founded with 5000 at
        // a price of 1500, the guild is active once 3500 or less remain.
        Need(Purse() <= before - CostOf(1).upgrade_value, ErrorType.GuildNotActivated);
        // Forgotten after the first success, so gold earned later cannot make the guild count as
        // unpaid again.
        mine.PurseAtFounding = null;
        return mine;
    }

    /// <summary>As this player sees it.</summary>
    private GuildDataInner Look(TownGuild guild) => guild.Data with
    {
        current_members = guild.Members.Count(), current_officers = guild.Officers,
        invite_id = guild.People.Find(entry => entry.profile_id == Me.Id && entry.type == "invite")?.id,
        request_id = guild.People.Find(entry => entry.profile_id == Me.Id && entry.type == "request")?.id,
    };

    /// <summary>
    /// The player's own entry is null for somebody who is not a member, where Find would refuse.
    /// </summary>
    private GuildAnswer AnswerOf(TownGuild guild) =>
        new() { guild = Look(guild), guild_player_info = guild.Members.FirstOrDefault(member => member.profile_id == Me.Id) };

    /// <summary>
    /// Every name contains the empty string, so an empty part lists all guilds.
    /// </summary>
    private GuildList List(string part)
    {
        var found = _guilds
            .Where(guild => guild.Data.name.Contains(part, StringComparison.OrdinalIgnoreCase))
            .Select(guild => new GuildData(Look(guild))).ToList();
        // Positions are numbered from 1 in the order that this leaves.
        found.Sort(GuildData.CompareInAssortment);
        return new(new([.. found.Select((guild, i) => new GuildRankingData { position = i + 1, subject = guild })], null));
    }

    private CreateGuildResponse Found(CreateGuildRequest wanted)
    {
        Need(GuildOfMine() == null, ErrorType.PlayerAlreadyInGuild);
        Need(Find(wanted.name) == null, ErrorType.GuildNameNotUnique);
        // Add treats the guild as an existing one and gives it 40 influence and automatic
        // acceptance, so the wanted settings and an influence of zero are set afterwards. Being
        // the only player passed, the founder becomes master.
        var guild = Add(wanted.name, wanted.icon, wanted.slogan, rank: 1, Me);
        guild.Data.internal_message = wanted.internal_message;
        guild.Data.auto_accept_requests = wanted.auto_accept_requests;
        guild.Data.min_might = wanted.min_might;
        guild.Data.influence = 0;
        // The gold is noted before the player pays. If rank 1 costs nothing, null marks the guild
        // as active at once.
        guild.PurseAtFounding = CostOf(1).upgrade_value > 0 ? Purse() : null;
        // Runs before the response is built, so members added by the handler are already counted
        // in it.
        Founded?.Invoke(guild);
        return new() { need_activation = guild.PurseAtFounding != null, guild = Look(guild), guild_player_info = guild.Find(Me.Id) };
    }

    /// <summary>
    /// Without a guild id the player's own guild is meant, which must then be active.
    /// </summary>
    private GetGuildMembersResponse People(GetGuildMembersRequest asked)
    {
        var guild = asked.guild_id == null ? Mine() : ById(asked.guild_id);
        return new()
        {
            guild = Look(guild), guild_player_info = AnswerOf(guild).guild_player_info,
            members = Of("member", asked.members), requests = Of("request", asked.requests),
            recruits = Of("recruit", asked.recruits), invites = Of("invite", asked.invites),
        };

        // A list that was not asked for is null, which differs from an empty one.
        List<GuildPlayerDataInternal>? Of(string type, bool isAsked) => isAsked ? guild.People.FindAll(entry => entry.type == type) : null;
    }

    private JoinGuildResponse Knock(TownGuild guild)
    {
        Need(GuildOfMine() == null, ErrorType.PlayerAlreadyInGuild);
        Need(Me.Might >= guild.Data.min_might, ErrorType.NotEnoughMight);
        var joins = guild.Data.auto_accept_requests;
        // Places matter only if the player joins at once. A full guild that decides by hand still
        // takes the request, and places are checked again on acceptance.
        Need(!joins || HasPlaces(guild), ErrorType.GuildIsFull);
        if (joins)
            Join(guild, Me, GuildMemberRole.Member);
        else
            Approach(guild, Me, "request");
        return new() { joined = joins, guild = Look(guild), guild_player_info = AnswerOf(guild).guild_player_info };
    }

    /// <summary>
    /// The invitation must belong to this player. The guild's minimum might is not checked here,
    /// unlike in Knock, and Join removes the invitation along with the player's other entries in
    /// the guild.
    /// </summary>
    private JoinGuildResponse TakeInvite(string id)
    {
        Need(GuildOfMine() == null, ErrorType.PlayerAlreadyInGuild);
        var guild = _guilds.Find(guild => guild.People.Exists(entry => entry.id == id && entry.profile_id == Me.Id))
            ?? throw new RefusedRequestException(ErrorType.InviteDoesNotExist);
        Need(HasPlaces(guild), ErrorType.GuildIsFull);
        Join(guild, Me, GuildMemberRole.Member);
        return new() { joined = true, guild = Look(guild), guild_player_info = guild.Find(Me.Id) };
    }

    /// <summary>
    /// Searches all guilds, but never touches a membership, whatever the condition says. If nothing
    /// was removed, the request is refused.
    /// </summary>
    private DoneAnswer Withdraw(Func<GuildPlayerDataInternal, bool> isMeant)
    {
        var count = _guilds.Sum(guild =>
            guild.People.RemoveAll(entry => entry.profile_id == Me.Id && entry.type != "member" && isMeant(entry)));
        Need(count > 0, ErrorType.GuildMemberRequestDoesNotExist);
        return new();
    }
}

/// <summary>
/// The names are lower case because they become the JSON properties from which the caller's
/// response type is read.
/// </summary>
internal sealed record GuildList(GuildRows result);

internal sealed record GuildRows(List<GuildRankingData> top, GuildRankingData? my);

/// <summary>A guild with its members, requests, suggestions and invitations.</summary>
internal sealed class TownGuild(GuildDataInner data)
{
    public GuildDataInner Data { get; } = data;
    public List<GuildPlayerDataInternal> People { get; } = [];
    public List<GuildMessageDataInternal> Messages { get; } = [];

    /// <summary>The founder's money at that time; null after payment.</summary>
    public int? PurseAtFounding { get; set; }

    /// <summary>
    /// Filtered anew at each use, so counts follow People without being kept up to date.
    /// </summary>
    public IEnumerable<GuildPlayerDataInternal> Members => People.Where(entry => entry.type == "member");

    public int Officers => Members.Count(member => member.role == "officer");

    /// <summary>
    /// Finds members only; somebody with just a request or an invitation is refused like a
    /// stranger.
    /// </summary>
    public GuildPlayerDataInternal Find(string profileId) =>
        Members.FirstOrDefault(member => member.profile_id == profileId) ?? throw new RefusedRequestException(ErrorType.MemberNotInGuild);

    /// <summary>
    /// Both id and type must match, so the id of an invitation cannot be used to accept a request.
    /// </summary>
    public GuildPlayerDataInternal Entry(string id, string type) =>
        People.Find(entry => entry.id == id && entry.type == type)
        ?? throw new RefusedRequestException(ErrorType.GuildMemberRequestDoesNotExist);
}
