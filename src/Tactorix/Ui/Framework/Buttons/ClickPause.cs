namespace Tactorix.Ui.Framework.Buttons;

/// <summary>
/// Swallows hasty clicks on what has just come up under the pointer: those of a player who has been tapping since before, and hasn't paused.
/// A first click counts at once, and so does one on another spot.
/// </summary>
/// <param name="seconds">The pause after which a click is meant. Hasty players tap up to 0.65 seconds apart.</param>
/// <param name="longest">Seconds after which who still clicks means the new thing.</param>
/// <param name="shortest">Seconds in which nobody can have noticed the new thing, so that a first click doesn't count, either.</param>
/// <param name="onSpot">Off, clicks on different spots belong together, too: the player taps along a row.</param>
public sealed class ClickPause(float seconds = 0.8f, float longest = 3, float shortest = 0, bool onSpot = true)
{
    private int? _frame;
    private float _begun;

    public void Begin()
    {
        _frame = Time.Frame;
        _begun = Time.RealNow; // a question may stop the game's time
    }

    /// <summary>Whether the latest click must be ignored.</summary>
    /// <param name="atMost">Takes the place of <c>longest</c>.</param>
    public bool Swallows(float? atMost = null)
    {
        if (_frame is not { } frame)
            return false;
        var passed = Time.RealNow - _begun;
        if (passed < shortest)
            _frame = Time.Frame; // a tapping may begin now
        if (passed < shortest || passed < (atMost ?? longest) && Taps.HaveGoneOnSince(frame, seconds, onSpot))
            return true;
        _frame = null;
        return false;
    }
}
