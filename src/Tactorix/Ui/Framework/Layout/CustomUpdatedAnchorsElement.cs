namespace Tactorix.Ui.Framework.Layout;

/// <summary>Lets an animation bring rectangles back to their anchors at a moment of its own.</summary>
/// <remarks>Not used yet. For animations that move anchored widgets.</remarks>
public sealed class CustomUpdatedAnchorsElement : SceneNode
{
    private readonly List<WidgetRect> anchorsToUpdate = []; // from the blueprint

    public void UpdateAnchors()
    {
        foreach (var rectangle in anchorsToUpdate)
            rectangle.UpdateAnchors();
    }
}
