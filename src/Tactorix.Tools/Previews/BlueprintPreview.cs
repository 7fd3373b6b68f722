namespace Tactorix.Tools.Previews;

internal sealed class BlueprintPreview : IPreviewKind
{
    public (string, string) Help => ("Figures/Brockwyn", "a blueprint of content/resources");

    public bool Show(string name, Stage stage)
    {
        if (Resources.Load<SceneItem>(name) is not { } blueprint)
            return false;
        var parent = stage.Root;
        if (blueprint.Transform is RectTransform && blueprint.Get<Canvas>() == null)
        {
            parent = new("Canvas", stage.Root);
            parent.Add<Canvas>().RenderMode = RenderMode.World; // it must not follow the camera that looks for it
        }
        Blueprint.Clone(blueprint, parent.Transform).SetActive(true);
        return true;
    }
}
