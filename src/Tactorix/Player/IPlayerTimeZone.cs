namespace Tactorix.Player;

/// <summary>The player's own time zone, which decides when the player's day begins.</summary>
public interface IPlayerTimeZone
{
    /// <summary>Add it to a server time to get the player's local time.</summary>
    TimeSpan ServerTimeShift { get; }
}
