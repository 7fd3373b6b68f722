/*
 * Shows a scene whose file name matches regardless of case, loading it by the file's own spelling
 * beside the stage, whose camera is switched off in favour of the scene's.
 */
namespace Tactorix.Tools.Previews;

internal sealed class ScenePreview : IPreviewKind
{
    public (string, string) Help => ("Lawn", "a scene of content/scenes");

    public bool Show(string name, Stage stage)
    {
        var scenes = Directory.EnumerateFiles(Path.Combine(Folders.Data, "scenes"), "*.xml")
            .Select(f => Path.GetFileNameWithoutExtension(f));
        if (scenes.FirstOrDefault(s => s.Equals(name, StringComparison.OrdinalIgnoreCase)) is not { } scene)
            return false;
        Scenes.LoadAdditive(scene);
        stage.Fits = false;
        return true;
    }
}
