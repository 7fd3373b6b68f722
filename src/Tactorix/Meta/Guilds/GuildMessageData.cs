/*
 * Holds chat messages and builds the texts that the guild's chat shows for them. MessageData
 * carries the common fields, orders by time and can take over the content of a newer copy;
 * GuildMessageData fills these fields from the server's data and adds the sender's role. The shown
 * texts come from text keys that end in KeyEnd, so each possible ending needs both an info key and
 * a text key.
 */
using System.Globalization;
using Tactorix.Config.Texts;
using Tactorix.Meta.Guilds.Requests;
using Tactorix.Player.Identity;
using Tactorix.Player.SaveBits;

namespace Tactorix.Meta.Guilds;

/// <summary>
/// MessageTypeUtils reads and writes these member names as words, with case, so renaming one
/// changes what is accepted and produced.
/// </summary>
public enum MessageType
{
    PlayerMessage = 0,

    /// <summary>Its text is a text key.</summary>
    AutoMessage = 1,
}

/// <summary>The channel of a message.</summary>
public enum MessageMode
{
    No = 0,
    Guild = 1,
    Room = 2,
    Global = 3,
    Private = 4,
    Channel = 5,
}

public static class MessageTypeUtils
{
    /// <exception cref="FormatException">The server knows no such word.</exception>
    public static MessageType ParseType(string? type) => type switch
    {
        nameof(MessageType.PlayerMessage) => MessageType.PlayerMessage,
        nameof(MessageType.AutoMessage) => MessageType.AutoMessage,
        _ => throw new FormatException("Cant parse to MessageType from " + type),
    };

    public static string ParseType(MessageType type) => type.ToString();
}

public class MessageData : IComparable<MessageData>
{
    public string id { get; protected init; } = "";
    public DateTime postedAt { get; protected set; }
    public string profileId { get; protected set; } = "";
    public NameBit? NameBit { get; protected set; }

    /// <summary>As it was sent.</summary>
    public string text { get; protected set; } = "";

    /// <summary>As it is shown.</summary>
    public string cleanText { get; protected set; } = "";
    public MessageType type { get; protected set; }
    public MessageMode mode { get; protected set; }

    /// <summary>Written on this device, and not yet replaced by the server's copy.</summary>
    public bool local { get; init; }

    public bool HasNameBit => NameBit != null;
    public string PlayerName => NameBit?.playerName ?? "no_name";
    public bool IsMe => profileId == NameModule.MyProfileId;

    public static int SortFunction(MessageData a, MessageData b) => a.CompareTo(b);

    /// <exception cref="ArgumentException">It is another message.</exception>
    public virtual void Update(MessageData other)
    {
        // Checked before the first assignment, so a refused update leaves the message as it was.
        if (other.id != id)
            throw new ArgumentException($"cant update {GetType().Name} with id = {id} from other id {other.id}");
        // The type and the mode are not taken over here; GuildMessageData does that in its
        // override.
        postedAt = other.postedAt;
        profileId = other.profileId;
        NameBit = other.NameBit;
        text = other.text;
        cleanText = other.cleanText;
    }

    /// <summary>The earlier one first.</summary>
    public int CompareTo(MessageData? other) => other == null ? 1 : postedAt.CompareTo(other.postedAt);

    public override string ToString() => $"profileId: {profileId}, posted: {postedAt}, text: {text}";
}

/// <summary>A message of the guild's chat.</summary>
public sealed class GuildMessageData : MessageData
{
    /// <summary>
    /// An unknown type throws a FormatException out of the constructor, while an unknown role
    /// merely becomes None.
    /// </summary>
    public GuildMessageData(GuildMessageDataInternal data)
    {
        id = data.id;
        postedAt = data.posted_at;
        profileId = data.profile_id;
        NameBit = data.NameBit;
        text = data.text;
        cleanText = data.clean_text;
        type = MessageTypeUtils.ParseType(data.type);
        mode = MessageMode.Guild;
        role = GuildMemberRoleUtils.ParseRole(data.role);
    }

    /// <summary>The sender's role at the time of writing.</summary>
    public GuildMemberRole role { get; private set; }

    /// <summary>The suffix of the text keys, which depends on the author.</summary>
    private string KeyEnd =>
        type == MessageType.AutoMessage ? "auto" : !IsMe ? GuildMemberRoleUtils.ParseRole(role) : local ? "me_local" : "me";

    public override void Update(MessageData other)
    {
        // Throws for another id, so the fields below change only for the same message.
        base.Update(other);
        type = other.type;
        mode = other.mode;
        if (other is GuildMessageData message)
            role = message.role;
    }

    /// <summary>When it was written, and by whom.</summary>
    public string GetInfoText()
    {
        var author = type == MessageType.AutoMessage ? Localization.Localize("#guild_message_author_auto") : PlayerName;
        // An officer's message read by someone else uses #guild_message_info_officer, and one's
        // own unconfirmed message #guild_message_info_me_local. The author goes in last, so a name
        // that contains %time% is shown as written.
        return Localization.Localize("#guild_message_info_" + KeyEnd).Replace("%time%", GetTimeText()).Replace("%author%", author);
    }

    /// <summary>
    /// The text of an automatic message is itself a key and is localised first; a player's words go
    /// in unchanged.
    /// </summary>
    public string GetMessageText() => Localization.Localize("#guild_message_text_" + KeyEnd)
        .Replace("%message%", type == MessageType.AutoMessage ? Localization.Localize(cleanText) : cleanText);

    /// <summary>
    /// Leaves out cleanText and role: two copies that differ only there count as equal.
    /// </summary>
    public override bool Equals(object? obj) =>
        obj is GuildMessageData other && other.id == id && other.text == text && other.postedAt == postedAt && other.type == type;

    /// <summary>
    /// Uses the id alone. Equal messages share it, and Update never changes it, so the hash stays
    /// the same while text and time may not.
    /// </summary>
    public override int GetHashCode() => id.GetHashCode(StringComparison.Ordinal);

    private string GetTimeText()
    {
        // The digits come from the local time, but IsToday is given the server's time. A message
        // of 5 March, 9:07 local time, gives 03, 05, 09 and 07; one from today fills in just the
        // hour and the minute.
        var time = DateTimeModule.ServerToLocal(postedAt);
        var text = DateTimeModule.IsToday(postedAt)
            ? Localization.Localize("#guild_chat_date_message_today")
            : Localization.Localize("#guild_chat_date_message_not_today")
                .Replace("%month%", TwoDigits(time.Month))
                .Replace("%day%", TwoDigits(time.Day));
        return text.Replace("%hour%", TwoDigits(time.Hour)).Replace("%min%", TwoDigits(time.Minute));
    }

    private static string TwoDigits(int value) => value.ToString("00", CultureInfo.InvariantCulture);
}
