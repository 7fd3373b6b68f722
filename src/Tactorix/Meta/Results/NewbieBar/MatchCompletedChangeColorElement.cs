namespace Tactorix.Meta.Results.NewbieBar;

/// <summary>A picture of a step, dark while the step is locked. Its item has the name of the unlock text that it illustrates.</summary>
public sealed class MatchCompletedChangeColorElement : SceneNode
{
    // From the blueprint.
    private Color baseColor = Color.White, lockedColor = Color.White;
    private List<CanvasImage> currentElements = [];

    public void SetColor(bool isLocked)
    {
        foreach (var image in currentElements)
            image.Color = isLocked ? lockedColor : baseColor;
    }
}
