/*
 * Loads, refreshes and sends the messages of the guild's chat, which are kept in _guildMessages.
 * Requests take the responses into that collection and hand callers the collection itself, so a
 * screen sees later messages without asking again. A sent message appears at once as a local copy
 * with a client-made id and is exchanged for the server's copy when that arrives.
 * LoadGuildMessages lets one running request serve several callers, by means of a flag and a
 * combined callback.
 */
using System.Globalization;
using Tactorix.Config.GameConstants;
using Tactorix.Net;
using Tactorix.Player.Identity;

namespace Tactorix.Meta.Guilds;

// The guild's chat.
public sealed partial class GuildsModule
{
    private const string LocalIdBeginning = "client_temp_mesage_";

    /// <summary>
    /// Starts at the earliest possible date, so the first message is never held back by the
    /// cooldown.
    /// </summary>
    private DateTime lastSendMessageTime;
    private bool _guildMessagesLoading;
    private Action? _guildMessagesLoadedCallback;

    /// <summary>When all messages were last asked for.</summary>
    public DateTime LastGuildMessagesUpdate { get; private set; }

    /// <summary>The chat itself, in which later messages appear.</summary>
    /// <param name="update">Asks the server for all of it.</param>
    public List<GuildMessageData> GetGuildMessages(bool update, Action<List<GuildMessageData>, MvlError>? onGetMessages)
    {
        // The method returns before the response is in; what arrives later appears in the returned
        // list, and the callback tells when.
        if (update)
            Requests.GetMessages(Constants.guild_messages_limit, TakingMessages(onGetMessages));
        return _guildMessages.GetCollection();
    }

    /// <summary>Asks for what others have written since.</summary>
    public void UpdateGuildMessages(Action<List<GuildMessageData>, MvlError>? onGetMessages)
    {
        // The newest message of somebody else marks how far the chat is known. Own messages don't
        // serve, since others may have written before them unseen. Without such a mark, the full
        // number of messages is requested.
        if (GuildMessagesLoaded() && _guildMessages.GetLastNotMyMessage() is { IsMe: false, local: false } last)
            Requests.GetMessages(last.postedAt, TakingMessages(onGetMessages));
        else
            Requests.GetMessages(Constants.guild_messages_limit, TakingMessages(onGetMessages));
    }

    /// <summary>Requests all messages. Calls made meanwhile share the running request.</summary>
    public void LoadGuildMessages(Action? callback)
    {
        if (_guildMessagesLoading)
        {
            _guildMessagesLoadedCallback += callback;
            return;
        }
        // Set when the request starts, so a failed attempt counts as well. The callback and the
        // flag must also be in place before the request, because its response uses both.
        LastGuildMessagesUpdate = DateTimeModule.ServerNow;
        _guildMessagesLoadedCallback = callback;
        _guildMessagesLoading = true;
        Requests.GetMessages(Constants.guild_messages_limit, (messages, error) =>
        {
            // An error leaves the present messages as they are, and the waiting callers are still
            // called.
            if (error.noError)
                _guildMessages.Update(messages!);
            // Cleared before the callbacks run, so that one of them can start a new load instead
            // of joining the finished one.
            _guildMessagesLoading = false;
            _guildMessagesLoadedCallback?.Invoke();
        });
    }

    public GuildMessageData? GetLastGuildMessage() => _guildMessages.MaxBy(message => message.postedAt);

    public bool CanSendMessage() => (DateTimeModule.ServerNow - lastSendMessageTime).TotalSeconds > Constants.guild_message_cooldown;

    /// <summary>Shows the message at once, and the server's copy in its place later.</summary>
    public void SendMessage(string message_text, Action<GuildMessageData?, MvlError>? onSendMessage)
    {
        // Example: local messages 1, 2 and 3 wait and 1 is answered. The count is 2, so 3 is tried
        // first, found taken, and the new message gets 4.
        var number = _guildMessages.GetLocalMessages().Count;
        GuildMessageData own;
        do
            own = CreateMyMessage(message_text, (++number).ToString(CultureInfo.InvariantCulture));
        while (_guildMessages.Contains(own)); // an earlier one has been answered, a later one has not
        _guildMessages.Add(own);
        // The cooldown runs from the sending, not from the response.
        lastSendMessageTime = DateTimeModule.ServerNow;
        Requests.SendMessage(message_text, (message, error) =>
        {
            if (error.noError && message != null)
            {
                // The local copy has an id of its own, so without this both copies would stay in
                // the chat.
                _guildMessages.Remove(own);
                _guildMessages.Add(message);
            }
            LeaveIfOut(error);
            onSendMessage?.Invoke(message, error);
        });
    }

    public GuildMessageData CreateMyMessage(string message, string id_postfix) => new(new()
    {
        id = LocalIdBeginning + id_postfix, posted_at = DateTimeModule.ServerNow, profile_id = NameModule.MyProfileId,
        NameBit = NameModule.instance.NameBit, text = message, clean_text = message,
        role = GuildMemberRoleUtils.ParseRole(GetMyGuildRole()), type = MessageTypeUtils.ParseType(MessageType.PlayerMessage),
    })
    {
        local = true,
    };

    private Action<List<GuildMessageData>?, MvlError> TakingMessages(Action<List<GuildMessageData>, MvlError>? then) => (messages, error) =>
    {
        if (error.noError)
            _guildMessages.Update(messages!);
        // Runs before the callback, so that the caller sees the state after a possible departure
        // from the guild.
        LeaveIfOut(error);
        then?.Invoke(_guildMessages.GetCollection(), error);
    };
}
