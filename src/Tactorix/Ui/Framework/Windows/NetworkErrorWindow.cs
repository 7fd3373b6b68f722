namespace Tactorix.Ui.Framework.Windows;

/// <summary>The game's last resort: it stops everything and offers to start again.</summary>
public sealed partial class NetworkErrorWindow : SceneNode
{
    private static NetworkErrorWindow? _instance;

    private bool IsShown { get; set; }

    /// <summary>Whether the game is stopped by it. Never makes it.</summary>
    public static bool IsInstantiatedAndShown() => _instance != null && _instance.IsShown;
}
