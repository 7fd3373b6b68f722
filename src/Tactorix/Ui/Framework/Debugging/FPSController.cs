namespace Tactorix.Ui.Framework.Debugging;

/// <summary>Lets calls for the <see cref="FPSMeter"/> stay in the code: in the shipped game it creates no meter and does nothing.</summary>
/// <remarks>Not used yet. For a developer's own scene.</remarks>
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
