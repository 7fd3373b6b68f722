/*
 * Gives the answers to a player's actions one common face: code that holds a SocketsServerResponse
 * reads Unit, Shop, Hand, Desk, Coins, DeskSlots or SlotPrice without knowing the kind of answer.
 * Each class overrides just the properties its action can change and forwards them to the nested
 * response record, which is what travels. An absent response gives null or 0 quietly, while a
 * property that the kind doesn't override ends in the base's Missing. A new kind therefore needs
 * both its inner record and the matching overrides.
 */
using MessagePack;

namespace Tactorix.Match.Transport.Records;

// The responses to players' actions. Each contains the request and the changes.

[MessagePackObject(keyAsPropertyName: true)]
public sealed class SocketsBuyUnitResponseData : SocketsServerResponse
{
    public SocketsBuyUnitRequestData? request { get; set; }
    public SocketsBuyUnitResponseInnerData? response { get; set; }

    /// <summary>
    /// Public properties become map keys under keyAsPropertyName. IgnoreMember keeps this view out,
    /// so the unit is written once, inside response.
    /// </summary>
    [IgnoreMember]
    public override SocketsUnitData? Unit => response?.unit;

    [IgnoreMember]
    public override SocketsPlayerShopData? Shop => response?.shop;

    [IgnoreMember]
    public override SocketsPlayerHandData? Hand => response?.hand;

    [IgnoreMember]
    public override SocketsPlayerDeskData? Desk => response?.desk;

    /// <summary>
    /// 0 stands both for an absent response and for a player with no coins left; check response to
    /// tell them apart.
    /// </summary>
    [IgnoreMember]
    public override int Coins => response?.coins ?? 0;
}

[MessagePackObject(keyAsPropertyName: true)]
public sealed class SocketsBuyUnitResponseInnerData
{
    public SocketsUnitData? unit { get; set; }
    public SocketsPlayerShopData? shop { get; set; }
    public SocketsPlayerHandData? hand { get; set; }
    /// <summary>
    /// Buying can change the board as well as the hand, since prepare_behaviour in the request lets
    /// units there merge with the new one.
    /// </summary>
    public SocketsPlayerDeskData? desk { get; set; }
    public int coins { get; set; }
}

[MessagePackObject(keyAsPropertyName: true)]
public sealed class SocketsRefreshShopResponseData : SocketsServerResponse
{
    /// <summary>
    /// No request is repeated in this kind; the inherited uid and profile_id tell which one is
    /// answered.
    /// </summary>
    public SocketsRefreshShopResponseInnerData? response { get; set; }

    [IgnoreMember]
    public override SocketsPlayerShopData? Shop => response?.shop;

    [IgnoreMember]
    public override int Coins => response?.coins ?? 0;
}

[MessagePackObject(keyAsPropertyName: true)]
public sealed class SocketsRefreshShopResponseInnerData
{
    public SocketsPlayerShopData? shop { get; set; }
    public int coins { get; set; }
}

[MessagePackObject(keyAsPropertyName: true)]
public sealed class SocketsBuySlotResponseData : SocketsServerResponse
{
    public SocketsBuySlotResponseInnerData? response { get; set; }

    [IgnoreMember]
    public override int Coins => response?.coins ?? 0;

    /// <summary>
    /// The count comes without a desk record: Desk isn't overridden here, so the units' positions
    /// must be kept from earlier data.
    /// </summary>
    [IgnoreMember]
    public override int DeskSlots => response?.desk_slots ?? 0;

    /// <summary>
    /// SocketsPlayerShopData.slot_price holds this price too, but no shop comes with this answer,
    /// so a stored shop keeps its old price unless this value is copied into it.
    /// </summary>
    [IgnoreMember]
    public override int SlotPrice => response?.slot_price ?? 0;
}

[MessagePackObject(keyAsPropertyName: true)]
public sealed class SocketsBuySlotResponseInnerData
{
    public int coins { get; set; }
    public int desk_slots { get; set; }
    public int slot_price { get; set; }
}

[MessagePackObject(keyAsPropertyName: true)]
public sealed class SocketsSellUnitResponseData : SocketsServerResponse
{
    /// <summary>
    /// Names the sold unit by its uid; Unit isn't overridden for a sale.
    /// </summary>
    public SocketsSellUnitRequestData? request { get; set; }
    public SocketsSellUnitResponseInnerData? response { get; set; }

    [IgnoreMember]
    public override int Coins => response?.coins ?? 0;

    [IgnoreMember]
    public override SocketsPlayerHandData? Hand => response?.hand;

    [IgnoreMember]
    public override SocketsPlayerDeskData? Desk => response?.desk;
}

[MessagePackObject(keyAsPropertyName: true)]
public sealed class SocketsSellUnitResponseInnerData
{
    public int coins { get; set; }
    public SocketsPlayerHandData? hand { get; set; }
    public SocketsPlayerDeskData? desk { get; set; }
}

[MessagePackObject(keyAsPropertyName: true)]
public sealed class SocketsChangeUnitPositionResponseData : SocketsServerResponse
{
    public SocketsChangeUnitPositionRequestData? request { get; set; }
    public SocketsChangeUnitPositionResponseInnerData? response { get; set; }

    [IgnoreMember]
    public override SocketsPlayerHandData? Hand => response?.hand;

    /// <summary>
    /// A move between hand and board changes both maps, so both come back.
    /// </summary>
    [IgnoreMember]
    public override SocketsPlayerDeskData? Desk => response?.desk;
}

[MessagePackObject(keyAsPropertyName: true)]
public sealed class SocketsChangeUnitPositionResponseInnerData
{
    public SocketsPlayerHandData? hand { get; set; }
    public SocketsPlayerDeskData? desk { get; set; }
}

[MessagePackObject(keyAsPropertyName: true)]
public sealed class SocketsUpdateHandAndDeskResponseData : SocketsServerResponse
{
    public SocketsUpdateHandAndDeskRequestData? request { get; set; }
    /// <summary>
    /// Shares its inner record with SocketsChangeUnitPositionResponseData; a key added there
    /// appears in both answers.
    /// </summary>
    public SocketsChangeUnitPositionResponseInnerData? response { get; set; }

    [IgnoreMember]
    public override SocketsPlayerHandData? Hand => response?.hand;

    [IgnoreMember]
    public override SocketsPlayerDeskData? Desk => response?.desk;
}

[MessagePackObject(keyAsPropertyName: true)]
public sealed class SocketsSwitchShopLockResponseData : SocketsServerResponse
{
    public SocketsSwitchShopLockRequestData? request { get; set; }
    public SocketsSwitchShopLockResponseInnerData? response { get; set; }

    /// <summary>
    /// The lock is read from is_lock in the returned shop, not from the flag in the request.
    /// </summary>
    [IgnoreMember]
    public override SocketsPlayerShopData? Shop => response?.shop;
}

[MessagePackObject(keyAsPropertyName: true)]
public sealed class SocketsSwitchShopLockResponseInnerData
{
    public SocketsPlayerShopData? shop { get; set; }
}

[MessagePackObject(keyAsPropertyName: true)]
public sealed class SocketsAddCoinsResponseData : SocketsServerResponse
{
    public SocketsAddCoinsRequestData? request { get; set; }
    public SocketsAddCoinsResponseInnerData? response { get; set; }

    /// <summary>
    /// Taken from the answer, not from add_coins in the request.
    /// </summary>
    [IgnoreMember]
    public override int Coins => response?.coins ?? 0;
}

[MessagePackObject(keyAsPropertyName: true)]
public sealed class SocketsAddCoinsResponseInnerData
{
    public int coins { get; set; }
}

[MessagePackObject(keyAsPropertyName: true)]
public sealed class SocketsAddUnitResponseData : SocketsServerResponse
{
    public SocketsAddUnitRequestData? request { get; set; }
    /// <summary>
    /// Unlike a purchase, this has neither shop nor coins, so code shared with buying must not read
    /// Shop or Coins here.
    /// </summary>
    public SocketsAddUnitInnerData? response { get; set; }

    [IgnoreMember]
    public override SocketsUnitData? Unit => response?.unit;

    [IgnoreMember]
    public override SocketsPlayerHandData? Hand => response?.hand;

    [IgnoreMember]
    public override SocketsPlayerDeskData? Desk => response?.desk;
}

[MessagePackObject(keyAsPropertyName: true)]
public sealed class SocketsAddUnitInnerData
{
    public SocketsUnitData? unit { get; set; }
    public SocketsPlayerHandData? hand { get; set; }
    public SocketsPlayerDeskData? desk { get; set; }
}
