/*
 * Previews a scene by name, loading it on top of what is there, or answers false if its XML file
 * is missing.
 */
namespace Tactorix.Desktop.Previews;

internal sealed class ScenePreview : IPreviewKind
{
    public (string, string) Help => ("Lawn", "a scene of content/scenes");

    public bool Show(string name, Stage stage)
    {
        if (!File.Exists(Path.Combine(Folders.Data, "scenes", name + ".xml")))
            return false;
        Scenes.LoadAdditive(name);
        stage.Fits = false;
        return true;
    }
}
