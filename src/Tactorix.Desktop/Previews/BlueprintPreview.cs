/*
 * Clones the named SceneItem under the stage's root and switches it on, or returns false when no
 * such resource loads.
 */
namespace Tactorix.Desktop.Previews;

internal sealed class BlueprintPreview : IPreviewKind
{
    public (string, string) Help => ("Figures/Brockwyn", "a blueprint of content/resources");

    public bool Show(string name, Stage stage)
    {
        if (Resources.Load<SceneItem>(name) is not { } blueprint)
            return false;
        Blueprint.Clone(blueprint, stage.Root.Transform).SetActive(true);
        return true;
    }
}
