using MessagePack;

namespace Tactorix.Match.Transport.Records;

/// <summary>
/// The response to one request. Some contain changes of the player who sent it. Reading a property that this kind of response never has
/// is an error.
/// </summary>
[MessagePackObject(keyAsPropertyName: true)]
public class SocketsServerResponse : SocketsServerMessage
{
    /// <summary>The player who sent the request. Responses go to all players of the match.</summary>
    public string profile_id { get; set; } = "";

    /// <summary>The request.</summary>
    public string uid { get; set; } = "";

    [IgnoreMember]
    public virtual SocketsUnitData? Unit => Missing<SocketsUnitData?>("Unit", "null");

    [IgnoreMember]
    public virtual SocketsPlayerShopData? Shop => Missing<SocketsPlayerShopData?>("Shop", "null");

    [IgnoreMember]
    public virtual SocketsPlayerDeskData? Desk => Missing<SocketsPlayerDeskData?>("Desk", "null");

    [IgnoreMember]
    public virtual SocketsPlayerHandData? Hand => Missing<SocketsPlayerHandData?>("Hand", "null");

    [IgnoreMember]
    public virtual int Coins => Missing<int>("unit", "0");

    /// <summary>How many slots the board has.</summary>
    [IgnoreMember]
    public virtual int DeskSlots => Missing<int>("DeskSlots", "0");

    /// <summary>What the next one costs.</summary>
    [IgnoreMember]
    public virtual int SlotPrice => Missing<int>("SlotPrice", "0");

    private T? Missing<T>(string what, string instead)
    {
        MyUtil.ThrowExceptionOnDevOrLogError($"No {what} override for {GetType().Name} response, returning {instead}!");
        return default;
    }
}
