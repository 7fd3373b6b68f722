namespace Tactorix.Ui.Framework.Debugging;

/// <summary>What code may leave standing for the <see cref="FPSMeter"/>: in the game as it is shipped it makes no meter and does nothing.</summary>
public sealed class FPSController : SceneNode
{
    public FPSMeter? blueprint { get; set; }

    public static void AddTestButtonCallback(int buttonIndex, Action action)
    {
    }

    public static void Log(string log)
    {
    }
}
