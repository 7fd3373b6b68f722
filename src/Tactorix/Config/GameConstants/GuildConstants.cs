/*
 * Serves the guild limits and switches, converted from table text at first read and then cached in
 * the object. Constructing an object makes it the newest one, which the static accessors use, so
 * one must exist before they are called. The base class calls the row reader below whenever it
 * holds no values, be it during construction or at the first access.
 */
using static Tactorix.Config.GameConstants.ConstantRules;

namespace Tactorix.Config.GameConstants;

public interface IGuildConstants : IService
{
    int name_max_length { get; }
    int slogan_max_length { get; }
    int internal_message_max_length { get; }
    int might_max_length { get; }
    int show_online_duration { get; }
    bool guilds_available { get; }
}

/// <summary>Limits and switches of the guild screens. The table is stored as rows and read at its first use.</summary>
public sealed class GuildConstants : ConstantsTable, IGuildConstants
{
    public GuildConstants(bool read_xml)
    {
        _initPaths("GuildConstants");
        instance = this;
        if (read_xml)
            ReadObjectsListFromConfig();
    }

    public static GuildConstants? instance { get; private set; }

    public static IReadOnlyDictionary<string, string> ConstValues => instance!.Values;

    public static int guild_kick_member_after_seconds_inactivity => instance!.Kept("guild_kick_member_after_seconds_inactivity", IntOr0);

    public int name_max_length => Kept("name_max_length", IntOr0);

    public int slogan_max_length => Kept("slogan_max_length", IntOr0);

    public int internal_message_max_length => Kept("internal_message_max_length", IntOr0);

    public int might_max_length => Kept("might_max_length", IntOr0);

    public int show_online_duration => Kept("show_online_duration", IntOr0);

    /// <summary>
    /// Only "1" or lowercase "true", with surrounding blanks ignored, gives true; "True" or an
    /// empty text gives false instead of throwing.
    /// </summary>
    public bool guilds_available => Kept("guilds_available", text => text.Trim() is "1" or "true");

    protected override Dictionary<string, string> ReadFromXML()
    {
        // Without a stored table the result is empty, so an accessor throws for its missing key
        // and the next access tries to read again.
        var rows = _readXml([new("name", typeof(string)), new("value", typeof(string))])?.Rows ?? [];
        return Pair(rows.ConvertAll(row => row["name"]), rows.ConvertAll(row => row["value"]));
    }
}
