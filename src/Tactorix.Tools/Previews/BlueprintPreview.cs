/*
 * Shows one blueprint by its resource name. Show clones ordinary ones straight into the stage,
 * gives interface parts a canvas first, and leaves whole windows, known by their layer, to
 * ShowWindow, which puts them into the game's interface layers.
 */
using Tactorix.Config.Texts;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Tools.Previews;

internal sealed class BlueprintPreview : IPreviewKind
{
    public (string, string) Help => ("Figures/Brockwyn", "a blueprint of content/resources");

    public bool Show(string name, Stage stage)
    {
        if (Resources.Load<SceneItem>(name) is not { } blueprint)
            return false;
        if (blueprint.Layer == Layers.Number("WindowLayer"))
            return ShowWindow(blueprint, stage);
        var parent = stage.Root;
        // A part of an interface needs a canvas to be drawn; a blueprint that brings its own is
        // left as it is.
        if (blueprint.Transform is RectTransform && blueprint.Get<Canvas>() == null)
        {
            parent = new("Canvas", stage.Root);
            parent.Add<Canvas>().RenderMode = RenderMode.World; // it must not follow the camera that looks for it
        }
        Blueprint.Clone(blueprint, parent.Transform).SetActive(true);
        return true;
    }

    /// <summary>Shows a window's layout as the screen would, without its code.</summary>
    private static bool ShowWindow(SceneItem blueprint, Stage stage)
    {
        Localization.instance.ReadCompiled(Path.Combine(Folders.Data, "texts", "en"));
        // Bit 0 alone: this camera draws only layer 0 from now on.
        Camera.Main!.CullingMask = 1;
        Camera.Main.Owner.Tag = ""; // the stage keeps only its ground
        var layers = Blueprint.Clone(Resources.Load<SceneItem>("Blueprints/Main/Interface")!).Transform;
        // Under an inactive holder the clone stays asleep, so its window script can be destroyed
        // before it runs. Only then does the window move to its layer and become active.
        var holder = new SceneItem("Holder");
        holder.SetActive(false);
        var window = Blueprint.Clone(blueprint, holder.Transform);
        if (window.Get<WindowScript>() is { } script)
            SceneObject.DestroyNow(script);
        window.Transform.SetParent(layers.Child(window.Transform is RectTransform ? "WindowRoot/CanvasRoot" : "WindowRoot"), false);
        window.SetActive(true);
        stage.Frames = 60;
        stage.Scale = 1;
        return true;
    }
}
