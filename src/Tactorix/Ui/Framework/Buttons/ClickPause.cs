namespace Tactorix.Ui.Framework.Buttons;

/// <summary>Swallows hasty clicks on a button that has just taken the place of another one.</summary>
public sealed class ClickPause(float seconds)
{
    private const int FewestFrames = 6; // in slow frames, clicks arrive late

    private float _end;
    private int _endFrame;

    public void Begin()
    {
        _end = Time.Now + seconds;
        _endFrame = Time.Frame + FewestFrames;
    }

    /// <summary>Whether a click must be ignored. It prolongs the pause.</summary>
    public bool Swallows()
    {
        if (Time.Now >= _end && Time.Frame >= _endFrame)
            return false;
        Begin();
        return true;
    }
}
