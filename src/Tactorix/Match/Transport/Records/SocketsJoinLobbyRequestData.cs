/*
 * Asks to join a lobby, written as a MessagePack map keyed by property names, so renaming a
 * property here changes the protocol.
 */
using MessagePack;

namespace Tactorix.Match.Transport.Records;

[MessagePackObject(keyAsPropertyName: true)]
public sealed class SocketsJoinLobbyRequestData
{
    public string profile_id { get; set; } = "";

    /// <summary>Names the tables that the client plays by.</summary>
    public string config_ctx { get; set; } = "";
    public bool mortal_pvp { get; set; }
    public int match_mode_id { get; set; }
    public string abtest_group { get; set; } = "";
}
