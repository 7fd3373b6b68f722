namespace Tactorix.Ui.Framework.Windows;

/// <summary>The layer above everything else. Its camera draws only while one of its dialogs is shown.</summary>
public static class ErrorLayer
{
    private static readonly List<SceneNode> Shown = [];

    public static UIRoot Root => Initializer.GetUIRoot(LayerName.Error);

    /// <summary>
    /// Hides the window manager's windows on this layer. They would cover an error dialog, and their buttons are locked by then.
    /// </summary>
    public static void HideWindows()
    {
        foreach (var window in Shown.OfType<WindowScript>().Where(window => window != null).ToList())
            WindowManager.HideWindow(window.Name);
    }

    public static void SetShown(SceneNode dialog, bool shown)
    {
        Shown.RemoveAll(other => other == null || other == dialog);
        if (shown)
            Shown.Add(dialog);
        Root.Camera!.Enabled = Shown.Count > 0;
    }
}
