namespace Tactorix.Player;

/// <summary>The player's own time zone, which decides when a day of the game begins for him.</summary>
public interface IPlayerTimeZone
{
    /// <summary>Added to a server time it gives the player's.</summary>
    TimeSpan ServerTimeShift { get; }
}
