using MessagePack;
using Tactorix.Player.SaveBits;

namespace Tactorix.Match.Transport.Records;

/// <summary>The whole state of one player in a match.</summary>
[MessagePackObject(keyAsPropertyName: true)]
public sealed class SocketsPlayerData
{
    /// <summary>All units by uid.</summary>
    public Dictionary<string, SocketsUnitData> collection { get; set; } = [];
    public SocketsPlayerDeskData desk { get; set; } = new();
    public SocketsPlayerHandData hand { get; set; } = new();
    public SocketsPlayerProfileData profile { get; set; } = new();
    public string profile_id { get; set; } = "";
    public SocketsPhaseState state { get; set; }
    public SocketsPlayerShopData? shop { get; set; }
    public bool is_ready_start_match { get; set; }
}

/// <summary>How a player is connected.</summary>
public enum SocketsPhaseState
{
    Online = 0,
    Disconnected = 1,
    Leave = 2,
}

/// <summary>The board's half of one player.</summary>
[MessagePackObject(keyAsPropertyName: true)]
public sealed class SocketsPlayerDeskData
{
    /// <summary>The maximum number of units on the board.</summary>
    public int slots { get; set; }

    /// <summary>Unit uid to the number of its cell, 4x + y.</summary>
    public Dictionary<string, int> units_position { get; set; } = [];
}

[MessagePackObject(keyAsPropertyName: true)]
public sealed class SocketsPlayerHandData
{
    public int slots { get; set; }

    /// <summary>Unit uid to its place, counted from 0.</summary>
    public Dictionary<string, int> units_position { get; set; } = [];

    /// <summary>The first empty place; for a full hand, the number of its places.</summary>
    public int FirstFreePlace()
    {
        var place = 0;
        while (units_position.ContainsValue(place))
            place++;
        return place;
    }
}

[MessagePackObject(keyAsPropertyName: true)]
public sealed class SocketsPlayerProfileData
{
    /// <summary>The number of matches that the player has played.</summary>
    public int match_num { get; set; }

    /// <summary>Whether others see the player's changes with a delay.</summary>
    public bool brisvane_mode { get; set; }
    public int coins { get; set; }

    /// <summary>Battles won in a row; below 0, battles lost.</summary>
    public int streak { get; set; }
    public int hp { get; set; }
    public NameBit? name_bit { get; set; }

    /// <summary>
    /// The promotion count from which the player's units are foils. The players' leagues can differ, but all must compute the
    /// same fight. Null on the device, where the local player's league decides.
    /// </summary>
    public int? foil_promote { get; set; }
}

[MessagePackObject(keyAsPropertyName: true)]
public sealed class SocketsPlayerShopData
{
    /// <summary>Whether the offers stay for the next round.</summary>
    public bool is_lock { get; set; }

    /// <summary>Monster ids in the shop's order, -1 for an empty place.</summary>
    public List<int> monsters { get; set; } = [];

    /// <summary>The price of the next board slot.</summary>
    public int slot_price { get; set; }
    public int refresh_shop_price { get; set; }
}

[MessagePackObject(keyAsPropertyName: true)]
public sealed class SocketsUnitData
{
    public string uid { get; set; } = "";
    public int grade { get; set; }
    public int monster_id { get; set; }
    public int promote { get; set; }

    /// <summary>Equipment slot to item.</summary>
    [MessagePackFormatter(typeof(TextKeyedTextsFormatter))]
    public Dictionary<int, string> applied_items { get; set; } = [];
}
