namespace Tactorix.Startup;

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

// TODO: a beginning: accounts and logins are not there yet.

/// <summary>Who plays, and on what.</summary>
public static partial class LoginHelper
{
    /// <summary>The platform's id for advertisers; empty until the platform has answered, and here for good.</summary>
    public static string Advertising_Id { get; private set; } = "";

    public static PlayingArea currentArea { get; set; } // TODO: requests must carry its name
}
