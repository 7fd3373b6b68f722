/*
 * Turns each guild operation into a path and a body, and the response into the records that the
 * callbacks get. Send is the one way to the server; SendOnly builds on it for requests where only
 * the error matters, and AskForGuild for those answered with the guild and the player's
 * membership, which Tell converts. Errors are handed on to the caller along with whatever data
 * came, so a callback must look at the error before it uses the rest. The guild itself is kept in
 * GuildsModule, not here, and ActivateGuild pays through the player's profile instead of the guild
 * server.
 */
using Tactorix.Config.Guilds;
using Tactorix.Net;
using Tactorix.Player.Wallet;

namespace Tactorix.Meta.Guilds.Requests;

/// <summary>
/// Sends requests to the guild server, and converts its responses to the client's records. Without an <see cref="IGuildServer"/>, as in the
/// game, nothing is sent and no callback ever runs.
/// </summary>
public sealed class GuildsHandler : MvlHandler<GuildsHandler>
{
    /// <summary>
    /// The paths are agreed with the server, and also serve as the keys of Calls.
    /// </summary>
    private const string MyGuild = "guilds/my_guild", Create = "guilds/create",
        Delete = "guilds/delete", Edit = "guilds/update", Upgrade = "guilds/upgrade";
    private const string Members = "guilds/get_members", Leave = "guilds/leave",
        CheckUnique = "guilds/check_unique", Purchase = "guilds/on_purchase";
    private const string Request = "guilds/send_request", CancelOwnRequest = "guilds/cancel_request",
        Accept = "guilds/accept_request", Decline = "guilds/decline_request";
    private const string Invite = "guilds/send_invite", TakeInvite = "guilds/accept_invite",
        RefuseInvite = "guilds/decline_invite", CancelInvite = "guilds/cancel_invite";
    private const string Expel = "guilds/member_kick", Promote = "guilds/promote_member",
        Demote = "guilds/demote_member", SetMaster = "guilds/set_master";
    private const string BlackList = "guilds/blacklist_recruit", ReadMessages = "guilds/get_messages", WriteMessage = "guilds/send_message";
    private const string ShopProgress = "guild_shop/get_levels", ShopUpgrade = "guild_shop/upgrade";

    /// <summary>
    /// Upgrade and Purchase are not listed, so they get no retry rule from here. A new path must be
    /// added to this list if it is to have one.
    /// </summary>
    private static readonly string[] Retried =
    [
        MyGuild, Create, Members, Leave, Edit, Delete, CheckUnique, Request, CancelOwnRequest, TakeInvite, RefuseInvite, Invite,
        CancelInvite, Expel, Accept, Decline, Promote, Demote, SetMaster, ShopProgress, ShopUpgrade, ReadMessages, WriteMessage,
    ];

    /// <summary>
    /// Each path must be listed once in Retried: a duplicate makes ToDictionary throw while the
    /// handler is being constructed.
    /// </summary>
    protected override IReadOnlyDictionary<string, CallRules> Calls { get; } = Retried.ToDictionary(path => path, _ => CallRules.Retry);

    /// <summary>Creates the entry's class by its type.</summary>
    public static GuildPlayerData ConvertToClientType(GuildPlayerDataInternal data) => GuildPlayerTypeUtils.ParseType(data.type) switch
    {
        GuildPlayerType.Member => new GuildMemberData(data),
        GuildPlayerType.Request => new GuildRequestData(data),
        GuildPlayerType.Recruit => new GuildRecruitData(data),
        _ => new GuildInviteData(data),
    };

    /// <summary>
    /// A missing list becomes an empty one, so callers needn't test for null.
    /// </summary>
    public static List<GuildData> ToClientData(IEnumerable<GuildDataInner>? guilds) =>
        [.. (guilds ?? []).Select(guild => new GuildData(guild))];

    public void GetMyGuild(Action<GuildData?, GuildMemberData?, MvlError>? onCompleted) =>
        AskForGuild<GetMyGuildRequest>(MyGuild, new(), onCompleted);

    /// <summary>Pays for the guild first, if the server requires it.</summary>
    public void CreateGuild(CreateGuildRequest request, Action<GuildData?, GuildMemberData?, MvlError>? onCompleted) =>
        Send<CreateGuildRequest, CreateGuildResponse>(Create, request, (error, answer) =>
        {
            // The server can ask for payment in two ways: by an error, or by a successful answer
            // with need_activation set.
            var needsPayment = error.errorType == ErrorType.GuildNotActivated || answer is { need_activation: true };
            // ActivateGuild returns true once the payment is under way, and then tells the caller
            // when it completes. If it returns false its callback won't run, so the caller is told
            // here. Thus onCompleted runs by one way or the other, not both, and gets the response
            // to the create request either way.
            if (!needsPayment || !ActivateGuild(() => Tell(error, answer, onCompleted)))
                Tell(error, answer, onCompleted);
        });

    /// <summary>
    /// Sends the changes as they are, with null for what stays; the guild in the callback is built
    /// from the server's response, not from the changes.
    /// </summary>
    public void EditGuild(EditGuilParams changes, Action<GuildData?, GuildMemberData?, MvlError>? onCompleted) =>
        AskForGuild(Edit, changes, onCompleted);

    public void UpgradeGuild(Action<GuildData?, GuildMemberData?, MvlError>? onCompleted) =>
        AskForGuild<UpgradeGuildRequest>(Upgrade, new(), onCompleted);

    public void DeleteGuild(string guildId, Action<MvlError>? onCompleted) => SendOnly<DeleteGuildRequest>(Delete, new(guildId), error =>
    {
        // Only a success is logged, but the callback runs after a failure too.
        if (error.noError)
            GuildUtils.HandleLog("Guild successfully deleted");
        onCompleted?.Invoke(error);
    });

    /// <param name="onCompleted">Gets, too, whether the player is in already.</param>
    public void SendRequestToGuild(string guildId, Action<GuildData?, bool, GuildMemberData?, MvlError>? onCompleted) =>
        Send<SendRequestdRequest, JoinGuildResponse>(Request, new(guildId), (error, answer) =>
        {
            // Without an answer this is false, so an error doesn't count as joining.
            var joined = answer is { joined: true };
            // The membership is withheld until the player is in. The guild is passed on even for a
            // request that still waits, so a guild that isn't null doesn't mean that the player
            // has joined.
            onCompleted?.Invoke(GuildOf(answer), joined, joined ? MemberOf(answer) : null, error);
        });

    /// <summary>
    /// Sends one id and leaves the other null, preferring that of the request: "r5" with guild "g7"
    /// gives ("r5", null), while null or "" with "g7" gives (null, "g7").
    /// </summary>
    public void CancelRequestToGuild(string? requestId, string guildId, Action<MvlError>? onCompleted) =>
        SendOnly(
            CancelOwnRequest,
            string.IsNullOrEmpty(requestId) ? new CancelRequestdRequest(null, guildId) : new(requestId, null), onCompleted);

    public void AcceptInvite(string inviteId, Action<GuildData?, GuildMemberData?, MvlError>? onCompleted)
    {
        // With an empty id nothing is sent and onCompleted doesn't run, so a caller mustn't wait
        // for it. The id must not be null.
        if (inviteId.Length > 0)
            AskForGuild<AcceptInviteRequest>(TakeInvite, new(inviteId), onCompleted);
    }

    public void DeclineInvite(string inviteId, Action<MvlError>? onCompleted) =>
        SendOnly<DeclineInviteRequest>(RefuseInvite, new(inviteId), onCompleted);

    /// <param name="onCompleted">Gets whether there is such a guild; after an error that means nothing.</param>
    public void CheckUniqueGuildName(string name, Action<bool, MvlError>? onCompleted) =>
        Send<CheckUniqueRequest, CheckUniqueResponse>(
            CheckUnique, new(name), (error, answer) => onCompleted?.Invoke(error.noError && answer is { exists: true }, error));

    /// <summary>The members of the player's guild and, for its managers, the requests and suggestions.</summary>
    public void GetMyGuildMembers(Action<List<GuildPlayerData>?, GuildData?, GuildMemberData?, MvlError>? onCompleted)
    {
        // The role is read from the module when the request is sent. Until the module knows the
        // membership, the role is None; that is why PrepareGuilds stores the guild and player
        // before it asks for the members.
        var isManager = GuildMemberRoleUtils.CanAcceptRequest(GuildsModule.instance.GetMyGuildRole());
        // The null guild id stands for the player's own guild. Requests and recruits are asked for
        // only if the role may accept requests.
        Send<GetGuildMembersRequest, GetGuildMembersResponse>(
            Members, new(null, members: true, recruits: isManager, requests: isManager, invites: false), (error, answer) =>
            {
                // The result is null only if there was no answer; a list missing from the answer
                // counts as empty. Two members, no requests and one recruit give three entries, in
                // the order of the array. The class of an entry follows from its own type, not
                // from the list it came in.
                List<GuildPlayerData>? players = answer == null ? null
                    : [.. new[] { answer.members, answer.requests, answer.recruits, answer.invites }
                        .SelectMany(list => list ?? [])
                        .Select(ConvertToClientType)];
                onCompleted?.Invoke(players, GuildOf(answer), MemberOf(answer), error);
            });
    }

    /// <summary>The members of any guild.</summary>
    public void GetGuildMembers(string guildId, Action<List<GuildPlayerData>?, GuildData?, MvlError>? onCompleted) =>
        Send<GetGuildMembersRequest, GetGuildMembersResponse>(
            Members, new(guildId, members: true, recruits: false, requests: false, invites: false), (error, answer) =>
            {
                // Each member gets the id of the guild in the answer or, if that is missing, the
                // one asked for. The with expression changes a copy, so the received record stays
                // as it was.
                List<GuildPlayerData>? players = answer == null ? null
                    : [.. (answer.members ?? []).Select(member =>
                        ConvertToClientType(member with { guild_id = answer.guild?.id ?? guildId }))];
                onCompleted?.Invoke(players, GuildOf(answer), error);
            });

    /// <summary>
    /// The response holds no guild data and the module isn't touched here, so the caller has to
    /// update the player's membership itself.
    /// </summary>
    public void LeaveGuild(Action<MvlError>? onCompleted) => SendOnly<LeaveGuildRequest>(Leave, new(), onCompleted);

    public void ExpelMember(string profileId, Action<GuildData?, GuildMemberData?, MvlError>? onCompleted) =>
        AskForGuild<ExpelMemberRequest>(Expel, new(profileId), onCompleted);

    public void PromoteMember(string profileId, Action<GuildData?, GuildMemberData?, MvlError>? onCompleted) =>
        AskForGuild<PromoteMemberRequest>(Promote, new(profileId), onCompleted);

    public void DemoteMember(string profileId, Action<GuildData?, GuildMemberData?, MvlError>? onCompleted) =>
        AskForGuild<DemoteMemberRequest>(Demote, new(profileId), onCompleted);

    /// <summary>
    /// Like expelling, promoting and demoting, this names the player by profile id and passes back
    /// the guild and the player's own membership, not the target's.
    /// </summary>
    public void SetGuildMaster(string profileId, Action<GuildData?, GuildMemberData?, MvlError>? onCompleted) =>
        AskForGuild<SetMasterRequest>(SetMaster, new(profileId), onCompleted);

    /// <param name="onCompleted">Also gets the player who is suggested instead.</param>
    public void BlackListRecruit(string profileId, Action<GuildData?, GuildMemberData?, GuildRecruitData?, MvlError>? onCompleted) =>
        Send<BlackListRecruitRequest, BlackListRecruitResponse>(BlackList, new(profileId), (error, answer) =>
            onCompleted?.Invoke(GuildOf(answer), MemberOf(answer), answer?.new_recruit is { } recruit ? new(recruit) : null, error));

    /// <summary>
    /// The player is named by the public code, the redeem of the player's record, not by the
    /// profile id.
    /// </summary>
    public void SendInvite(string redeem, Action<GuildData?, GuildMemberData?, MvlError>? onCompleted) =>
        AskForGuild<SendInviteRequest>(Invite, new(redeem), onCompleted);

    /// <summary>
    /// Needs the id of the request. The response brings the guild, unlike that to a refusal, which
    /// reports only the error.
    /// </summary>
    public void AcceptRequest(string requestId, Action<GuildData?, GuildMemberData?, MvlError>? onCompleted) =>
        AskForGuild<AcceptRequestRequest>(Accept, new(requestId), onCompleted);

    public void DeclineRequest(string requestId, Action<MvlError>? onCompleted) =>
        SendOnly<DeclineRequestRequest>(Decline, new(requestId), onCompleted);

    /// <summary>
    /// Asks by number, leaving the date null, so that the shared overload sees just one of the two.
    /// </summary>
    public void GetMessages(int limit, Action<List<GuildMessageData>?, MvlError>? onCompleted) => GetMessages(limit, null, onCompleted);

    public void GetMessages(DateTime since, Action<List<GuildMessageData>?, MvlError>? onCompleted) =>
        GetMessages(null, since, onCompleted);

    /// <summary>
    /// Expects exactly one of limit and date. With both it throws before anything is sent; with
    /// neither it returns without sending, and onCompleted doesn't run.
    /// </summary>
    public void GetMessages(int? limit, DateTime? since_date_time, Action<List<GuildMessageData>?, MvlError>? onCompleted)
    {
        // This is thrown to the caller directly and doesn't reach onCompleted as an error.
        if (limit != null && since_date_time != null)
            throw new NotImplementedException("GetMessages not implemented for both limit and since_date_time");
        // In the callback, a null list means that there was no answer, and an empty one that the
        // answer held no messages.
        if (limit != null || since_date_time != null)
            Send<GetMessagesRequest, GetMessagesResponse>(ReadMessages, new(limit, since_date_time), (error, answer) =>
                onCompleted?.Invoke(
                    answer == null ? null : [.. (answer.messages ?? []).Select(message => new GuildMessageData(message))], error));
    }

    public void SendMessage(string text, Action<GuildMessageData?, MvlError>? onCompleted)
    {
        // An empty text is thrown back at once instead of being reported through onCompleted, so
        // callers must check it first. A text of spaces passes.
        if (string.IsNullOrEmpty(text))
            throw new ArgumentException("SendMessage text IsNullOrEmpty");
        // The callback gets the message as the server returned it, or null if the answer has none.
        Send<SendMessageRequest, SendMessageResponse>(WriteMessage, new(text), (error, answer) =>
            onCompleted?.Invoke(answer?.message is { } message ? new(message) : null, error));
    }

    /// <summary>A purchase that brings the guild influence.</summary>
    public void SendPruchase(
        string transactionId, string storeLotId, int bankItemId, int gemsCount,
        int influence, Action<GuildData?, GuildMemberData?, MvlError>? onCompleted) =>
        AskForGuild<SendPurchaseREquest>(Purchase, new(transactionId, bankItemId, storeLotId, gemsCount, influence), onCompleted);

    /// <summary>Pays for the guild that the player has founded. Returns false if the player can't afford it.</summary>
    /// <param name="onCompleted">Runs when the game server has taken the payment.</param>
    public static bool ActivateGuild(Action? onCompleted)
    {
        // All conditions are tested before anything is spent. A missing price or profile service
        // also gives false, and then onCompleted doesn't run. For example, with a price of 500 and
        // 300 in the wallet, no action is started and the wallet stays as it is.
        if (Locator.GetService<IGuildRanksDataHelper>()?.GetDataForCreate() is not { } price
            || Locator.GetService<IProfileHandler>() is not { } profile
            || !UserResourceModule.instance.IsEnoughResource(price.upgrade_resource, price.upgrade_value))
            return false;
        // The spending is tied to this action, so it has to exist before SpendResource is called.
        var action = profile.InitAction(UpdateActionType.ActivateGuild);
        UserResourceModule.instance.SpendResource(price.upgrade_resource, price.upgrade_value, action);
        // The callback is attached before the action is finished, so that it is in place whenever
        // the completion comes.
        if (onCompleted != null)
            action.AddCompleteCallback(onCompleted);
        profile.FinishAction(action);
        // True means that the payment has been started, not that it has been accepted; onCompleted
        // signals that.
        return true;
    }

    /// <summary>
    /// The service is looked up on every call, so nothing here depends on when it was registered.
    /// TResponse is a class so that null can stand for a missing answer.
    /// </summary>
    private static void Send<TRequest, TResponse>(string path, TRequest body, Action<MvlError, TResponse?> onCompleted)
        where TResponse : class =>
        Locator.GetService<IGuildServer>()?.Ask(path, body, onCompleted);

    /// <summary>
    /// DoneAnswer has no content, so it is dropped and the error alone tells the outcome.
    /// </summary>
    private static void SendOnly<TRequest>(string path, TRequest body, Action<MvlError>? onCompleted) =>
        Send<TRequest, DoneAnswer>(path, body, (error, _) => onCompleted?.Invoke(error));

    /// <summary>
    /// The request is sent even if onCompleted is null; only the conversion of the answer is
    /// skipped then.
    /// </summary>
    private static void AskForGuild<TRequest>(string path, TRequest body, Action<GuildData?, GuildMemberData?, MvlError>? onCompleted) =>
        Send<TRequest, GuildAnswer>(path, body, (error, answer) => Tell(error, answer, onCompleted));

    /// <summary>
    /// Takes the base record, so CreateGuild can use it for its own kind of response too. Guild and
    /// member are converted independently, and either may be null.
    /// </summary>
    private static void Tell(MvlError error, GuildAnswer? answer, Action<GuildData?, GuildMemberData?, MvlError>? onCompleted) =>
        onCompleted?.Invoke(GuildOf(answer), MemberOf(answer), error);

    /// <summary>
    /// Builds a new object for each response, so guilds must be compared by id, as IsMyGuild does,
    /// and not by reference.
    /// </summary>
    private static GuildData? GuildOf(GuildAnswer? answer) => answer?.guild is { } guild ? new(guild) : null;

    /// <summary>
    /// The player's own record is taken as a member without a look at its type, unlike the entries
    /// that go through ConvertToClientType.
    /// </summary>
    private static GuildMemberData? MemberOf(GuildAnswer? answer) => answer?.guild_player_info is { } player ? new(player) : null;
}
