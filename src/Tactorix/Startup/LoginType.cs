namespace Tactorix.Startup;

/// <summary>With whose account the player logs in.</summary>
public enum LoginType
{
    /// <summary>As a guest, with this device's own id.</summary>
    Local = 0,
    GameCenter = 1,
    Facebook = 2,
    Email = 3,
    None = 4,
    Apple = 5,
}

/// <summary>The portal that the game runs on, by the names that the server knows.</summary>
public enum PlayingArea
{
    NO = 0,
    STEAM = 1,
    GAMEROOM = 2,
    GOOGLEPLAY = 3,
    IOS = 4,
    KONGREGATE = 5,
    ARMOR = 6,
    FBCANVAS = 7,
    GAMESITE = 8,
    ENGINEKIT = 9,
}
