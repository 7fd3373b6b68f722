namespace Tactorix.Ui.Framework.Buttons;

/// <summary>Swallows hasty clicks on a button that has just taken the place of another one.</summary>
public sealed class ClickPause(float seconds)
{
    private const int FewestFrames = 6; // in slow frames, clicks arrive late
    private const float Longest = 3; // who still clicks then means the new button

    private float _end, _latestEnd;
    private int _endFrame;

    public void Begin()
    {
        _latestEnd = Time.Now + Longest;
        Prolong();
    }

    /// <summary>Whether a click must be ignored. It prolongs the pause, since the player is still clicking, but not for ever.</summary>
    public bool Swallows()
    {
        if (Time.Now >= _latestEnd || (Time.Now >= _end && Time.Frame >= _endFrame))
            return false;
        Prolong();
        return true;
    }

    private void Prolong()
    {
        _end = Time.Now + seconds;
        _endFrame = Time.Frame + FewestFrames;
    }
}
