using MessagePack;

namespace Tactorix.Match.Transport.Records;

/// <summary>What a client sends.</summary>
/// <typeparam name="T">The record of the operation; an array, then empty, for one that needs none.</typeparam>
[MessagePackObject(keyAsPropertyName: true)]
public sealed class SocketsClientData<T>
{
    /// <summary>The player's profile id and a number that rises with each request.</summary>
    public string uid { get; set; } = "";
    public SocketsClientServerEvents op_id { get; set; }

    /// <summary>Always null.</summary>
    public string? log { get; set; }
    public T? data { get; set; }
}

[MessagePackObject(keyAsPropertyName: true)]
public sealed class SocketsJoinMatchRequestData
{
    public string profile_id { get; set; } = "";
    public string match_id { get; set; } = "";

    /// <summary>Names the tables that the client plays by.</summary>
    public string config_ctx { get; set; } = "";
}

[MessagePackObject(keyAsPropertyName: true)]
public sealed class SocketsBuyUnitRequestData
{
    /// <summary>The monster.</summary>
    public int id { get; set; }
    public int shop_index { get; set; }

    /// <summary>The name that the client has given the new unit.</summary>
    public string unit_uid { get; set; } = "";

    /// <summary>Whether units on the board may merge with it.</summary>
    public bool prepare_behaviour { get; set; }
}

[MessagePackObject(keyAsPropertyName: true)]
public sealed class SocketsSellUnitRequestData
{
    /// <summary>The unit.</summary>
    public string uid { get; set; } = "";
}

[MessagePackObject(keyAsPropertyName: true)]
public sealed class SocketsChangeUnitPositionRequestData
{
    /// <summary>The unit.</summary>
    public string uid { get; set; } = "";
    public int position { get; set; }
    public UnitPositionType destination { get; set; }
}

[MessagePackObject(keyAsPropertyName: true)]
public sealed class SocketsUpdateHandAndDeskRequestData
{
    /// <summary>Unit uid to the number of its cell.</summary>
    public Dictionary<string, int> desk_units_position { get; set; } = [];

    /// <summary>Unit uid to its place.</summary>
    public Dictionary<string, int> hand_units_position { get; set; } = [];
}

[MessagePackObject(keyAsPropertyName: true)]
public sealed class SocketsSwitchShopLockRequestData
{
    /// <summary>True locks.</summary>
    public bool flag { get; set; }
}

[MessagePackObject(keyAsPropertyName: true)]
public sealed class SocketsLeaveMatchRequestData
{
    public bool is_surrender { get; set; }
}

[MessagePackObject(keyAsPropertyName: true)]
public sealed class SocketsLatencyCheckRequestData
{
    /// <summary>The round trips measured so far, by their number.</summary>
    [MessagePackFormatter(typeof(TextKeyedTimeSpansFormatter))]
    public Dictionary<int, TimeSpan> delayes { get; set; } = [];

    /// <summary>By the client's clock; it comes back as it was.</summary>
    public DateTime sendDate { get; set; }
}

[MessagePackObject(keyAsPropertyName: true)]
public sealed class SocketsAddCoinsRequestData
{
    public int add_coins { get; set; }
}

[MessagePackObject(keyAsPropertyName: true)]
public sealed class SocketsAddRoundsRequestData
{
    public int add_rounds { get; set; }
}

[MessagePackObject(keyAsPropertyName: true)]
public sealed class SocketsAddUnitRequestData
{
    public int monster_id { get; set; }

    /// <summary>The name that the client has given the new unit.</summary>
    public string unit_uid { get; set; } = "";
}
