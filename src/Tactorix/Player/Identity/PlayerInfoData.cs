using Tactorix.Player.SaveBits;
using Tactorix.Serialization;

namespace Tactorix.Player.Identity;

/// <summary>A player's public record, as the game server returns it.</summary>
public sealed class PlayerInfoData : MvlResponseError
{
    public PlayerInfoDataBody result { get; set; } = new();
}

public sealed class PlayerInfoDataBody
{
    public NameBit NameBit { get; set; } = new();
    public OnlinePlayerLeagueData pvp_player { get; set; } = new();
    public int maxArmyPower { get; set; }

    /// <summary>The code by which others find the player.</summary>
    public string redeem_code { get; set; } = "";
}
