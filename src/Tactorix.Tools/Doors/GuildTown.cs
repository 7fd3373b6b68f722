/*
 * Plays the guild server with lists held in memory. Ask is the way in: it notes the address,
 * passes the request through JSON, lets Answer choose a handler by path and request type, passes
 * the result through JSON as well and hands it to Deliver. What Answer does not name goes to
 * AnswerMember, once Mine has found the player in an active guild. Handlers refuse by throwing,
 * usually through Need, and Ask turns that into an error for the caller. They share the guilds,
 * the known players and one counter for ids.
 */
using System.Globalization;
using Tactorix.Config.Guilds;
using Tactorix.Meta.Guilds;
using Tactorix.Meta.Guilds.Requests;
using Tactorix.Net;
using static Tactorix.Meta.Guilds.GuildMemberRoleUtils;

namespace Tactorix.Tools.Doors;

/// <summary>
/// A guild server in memory, for previews and tests. Requests and responses are serialised as JSON, like those of a real server; names are
/// unique, a new guild must be paid for, and roles have the game's rights.
/// </summary>
internal sealed partial class GuildTown : IGuildServer
{
    private readonly List<TownGuild> _guilds = [];
    /// <summary>
    /// Counts for guilds, entries and messages together, so no two of them share an id.
    /// </summary>
    private int _ids;

    /// <summary>The player who sends the requests.</summary>
    public required TownPlayer Me { get; set; }

    /// <summary>The player's amount of the resource that a new guild costs.</summary>
    public required Func<int> Purse { get; init; }

    /// <summary>Delivers a response, at once or later.</summary>
    public Action<Action> Deliver { get; init; } = answer => answer();

    /// <summary>Runs for each new guild.</summary>
    public Action<TownGuild>? Founded { get; set; }

    /// <summary>Refuses the next request, once.</summary>
    public ErrorType? Refusal { get; set; }

    /// <summary>The addresses of all requests so far.</summary>
    public List<string> Asked { get; } = [];

    /// <summary>
    /// By profile id. Players stay here after leaving a guild, so they can still be invited by
    /// their code, and an accepted request finds its player here.
    /// </summary>
    public Dictionary<string, TownPlayer> Players { get; } = [];

    private static DateTime Now => DateTimeModule.ServerNow;

    /// <summary>
    /// The price is that of reaching the rank, the limits are those at it. A ranks helper must have
    /// been registered with the Locator before.
    /// </summary>
    private static GuildStaticData CostOf(int rank) => Locator.Require<IGuildRanksDataHelper>().GetDataByRank(rank)!;

    /// <summary>
    /// Going through JSON both ways gives the caller copies, so changing a response does not change
    /// the town. Only refusals become errors; any other exception goes straight to whoever called,
    /// and onCompleted does not run.
    /// </summary>
    public void Ask<TRequest, TResponse>(string path, TRequest body, Action<MvlError, TResponse?> onCompleted)
        where TResponse : class
    {
        Asked.Add(path);
        // Me can be replaced between requests, so it is entered again each time.
        Players[Me.Id] = Me;
        var (error, answer) = (MvlError.Success, default(TResponse));
        try
        {
            if (Refusal is { } refusal)
            {
                // Cleared before the throw, so only this request fails. It is still listed in
                // Asked, but no handler sees it.
                Refusal = null;
                throw new RefusedRequestException(refusal);
            }
            answer = MyUtil.JsonStringToObject<TResponse>(
                MyUtil.ToJson(Answer(path, MyUtil.JsonStringToObject<TRequest>(MyUtil.ToJson(body))!)));
        }
        catch (RefusedRequestException refused)
        {
            // The answer stays null in this case, so the caller must look at the error first.
            error = new(refused.Reason, refused.Reason.ToString(), "");
        }
        // The work is already done here; a delay in Deliver postpones only the news of it, and
        // later requests already see the change.
        Deliver(() => onCompleted(error, answer));
    }

    /// <summary>Adds an existing guild, with its master first.</summary>
    public TownGuild Add(string name, string badge, string slogan, int rank, params ReadOnlySpan<TownPlayer> members)
    {
        // Influence follows the rank: a guild of rank 3 starts with 120. The place is counted
        // before the guild is in the list, so the first one gets 1.
        var guild = new TownGuild(new()
        {
            id = NextId(), name = name, icon = badge, slogan = slogan, internal_message = "", rank = rank, influence = rank * 40,
            auto_accept_requests = true, place = _guilds.Count + 1, old_place = _guilds.Count + 1, created_on = Now,
        });
        _guilds.Add(guild);
        // Membership is looked at again for each player, so the first becomes master and the
        // others plain members.
        foreach (var member in members)
            Join(guild, member, guild.Members.Any() ? GuildMemberRole.Member : GuildMemberRole.Master);
        return guild;
    }

    /// <summary>
    /// Clears the player's entries in this guild first, so that a request or invitation turns into
    /// the membership. Places are not checked here; the handlers do that beforehand with HasPlaces.
    /// </summary>
    public void Join(TownGuild guild, TownPlayer player, GuildMemberRole role)
    {
        Players[player.Id] = player;
        guild.People.RemoveAll(entry => entry.profile_id == player.Id);
        guild.People.Add(player.As("member", ParseRole(role), guild.Data.id, NextId(), Now));
    }

    /// <summary>
    /// The type is request, recruit or invite. Such an entry has the role "none" and does not count
    /// as a member.
    /// </summary>
    public void Approach(TownGuild guild, TownPlayer player, string type)
    {
        Players[player.Id] = player;
        guild.People.Add(player.As(type, "none", guild.Data.id, NextId(), Now));
    }

    private string NextId() => (++_ids).ToString(CultureInfo.InvariantCulture);

    /// <summary>
    /// Path and request type must both fit. Anything else, a known path with another type included,
    /// ends in the last case, where Mine refuses players without a guild before the request itself
    /// is looked at.
    /// </summary>
    private object Answer<TRequest>(string path, TRequest request) => (path, request) switch
    {
        ("guilds/assortment" or "ratings/get_guild_ratings", _) => List(""),
        ("guilds/search", SearchGuildsRequest search) => List(search.name_part),
        ("guilds/check_unique", CheckUniqueRequest named) => new CheckUniqueResponse { exists = Find(named.name) != null },
        ("guilds/create", CreateGuildRequest founded) => Found(founded),
        ("guilds/get_members", GetGuildMembersRequest asked) => People(asked),
        ("guilds/send_request", SendRequestdRequest asked) => Knock(ById(asked.guild_id)),
        ("guilds/cancel_request", CancelRequestdRequest asked) =>
            Withdraw(entry => entry.id == asked.request_id || entry.guild_id == asked.guild_id),
        ("guilds/accept_invite", AcceptInviteRequest asked) => TakeInvite(asked.invite_id),
        ("guilds/decline_invite", DeclineInviteRequest asked) => Withdraw(entry => entry.id == asked.invite_id),
        _ => AnswerMember(request, Mine()),
    };

    /// <summary>Handles the requests that only members can send.</summary>
    private object AnswerMember<TRequest>(TRequest request, TownGuild mine)
    {
        var me = mine.Find(Me.Id);
        var role = ParseRole(me.role);
        switch (request)
        {
            // Nothing to change; the common answer at the end already describes the guild.
            case GetMyGuildRequest:
                break;
            case EditGuilParams changes:
                Need(CanEditGuild(role));
                // A null name means that it stays, and then there is nothing to compare.
                Need(changes.name is not { } name || Find(name) is null, ErrorType.GuildNameNotUnique);
                Edit(mine.Data, changes);
                break;
            case UpgradeGuildRequest:
                Need(CanEditGuild(role));
                // The price stands in the row of the next rank: a guild of rank 1 needs 100
                // influence to reach rank 2, and keeps what is left over.
                var price = CostOf(mine.Data.rank + 1).upgrade_value;
                Need(mine.Data.influence >= price, ErrorType.NotEnoughInfluence);
                mine.Data.influence -= price;
                mine.Data.rank++;
                break;
            case DeleteGuildRequest:
                Need(CanEditGuild(role));
                // Only members count, so open requests and invitations do not prevent this. The
                // one who is left is the master who asks.
                Need(mine.Members.Count() == 1, ErrorType.GuildIsNotEmpty);
                _guilds.Remove(mine);
                // There is no guild left to describe, so the answer is a bare confirmation.
                return new DoneAnswer();
            case LeaveGuildRequest:
                // Otherwise the guild would be left without a master. The role has to be handed on
                // first, or the guild deleted.
                Need(role != GuildMemberRole.Master, ErrorType.GuildMasterLeaveOrKick);
                mine.People.Remove(me);
                return new DoneAnswer();
            case ExpelMemberRequest named:
                // Somebody outside the guild is refused by Find before the rights are looked at.
                // Those depend on both roles, so the other one is needed too.
                var expelled = mine.Find(named.member_profile_id);
                Need(CanExpel(role, ParseRole(expelled.role)));
                mine.People.Remove(expelled);
                break;
            case PromoteMemberRequest named:
                var promoted = mine.Find(named.profile_id);
                Need(CanPromote(role, ParseRole(promoted.role)));
                // The limit belongs to the guild's rank: rank 1 allows one officer, so a second
                // promotion is refused until rank 3 allows two.
                Need(mine.Officers < CostOf(mine.Data.rank).max_officers, ErrorType.MaxOfficersReached);
                promoted.role = "officer";
                break;
            case DemoteMemberRequest named:
                var demoted = mine.Find(named.profile_id);
                Need(CanDemote(role, ParseRole(demoted.role)));
                demoted.role = "member";
                break;
            case SetMasterRequest named:
                var heir = mine.Find(named.profile_id);
                Need(CanEditGuild(role));
                heir.role = "master";
                // The former master becomes a plain member, not an officer, so the limit on
                // officers needs no check here.
                me.role = "member";
                break;
            case SendInviteRequest code:
                Need(CanSendInvite(role));
                Need(HasPlaces(mine), ErrorType.GuildIsFull);
                // The code is searched among all players the town has met, whether in a guild or
                // not. Invite then replaces what entry the player had in this guild.
                Invite(mine, Players.Values.FirstOrDefault(player => player.Redeem == code.redeem)
                    ?? throw new RefusedRequestException(ErrorType.RedeemCodeNotFound));
                break;
            case AcceptRequestRequest named:
                Need(CanAcceptRequest(role));
                Need(HasPlaces(mine), ErrorType.GuildIsFull);
                // Leads from the request's id to its entry, from there to the profile id and so to
                // the player. Join then removes the request.
                Join(mine, Players[mine.Entry(named.request_id, "request").profile_id], GuildMemberRole.Member);
                break;
            case DeclineRequestRequest named:
                Need(CanDeclineRequest(role));
                mine.People.Remove(mine.Entry(named.request_id, "request"));
                return new DoneAnswer();
            case BlackListRecruitRequest named:
                Need(CanBlackListRecruit(role));
                mine.People.Remove(mine.Entry(named.profile_id, "recruit"));
                break;
            case GetMessagesRequest wanted:
                // Without a date all messages are returned. With one, only later messages are, so
                // the message that has exactly this date is not sent twice.
                return new GetMessagesResponse
                {
                    messages = mine.Messages.FindAll(message => wanted.since_date_time is not { } since || message.posted_at > since),
                };
            case SendMessageRequest written:
                return new SendMessageResponse { message = Say(mine, Me, written.text) };
            case SendPurchaseREquest bought:
                // This is the influence that an upgrade of the guild spends.
                mine.Data.influence += bought.influence;
                break;
            default:
                // A request type without a case is a mistake in the program and no refusal, so Ask
                // does not catch it and it shows at once.
                throw new InvalidOperationException($"Nobody answers a {typeof(TRequest).Name}");
        }
        // Built after the change, so the response shows the new counts, roles and influence.
        return AnswerOf(mine);
    }

    /// <summary>
    /// Ends the handler by throwing, so it must come before the first change. The default refusal
    /// suits checks of rights, which therefore pass only the condition.
    /// </summary>
    private static void Need(bool holds, ErrorType refusal = ErrorType.InsufficientPermissions)
    {
        if (!holds)
            throw new RefusedRequestException(refusal);
    }

    /// <summary>
    /// Null leaves a value as it is. An empty slogan or a might of 0 is a value of its own and is
    /// taken over.
    /// </summary>
    private static void Edit(GuildDataInner guild, EditGuilParams changes)
    {
        guild.name = changes.name ?? guild.name;
        guild.icon = changes.icon ?? guild.icon;
        guild.slogan = changes.slogan ?? guild.slogan;
        guild.internal_message = changes.internal_message ?? guild.internal_message;
        guild.min_might = changes.min_might ?? guild.min_might;
        guild.auto_accept_requests = changes.auto_accept_requests ?? guild.auto_accept_requests;
    }
}

/// <summary>
/// Carries the reason from any depth of a handler up to Ask, so handlers can return plain answers.
/// </summary>
internal sealed class RefusedRequestException(ErrorType reason) : Exception
{
    public ErrorType Reason { get; } = reason;
}
