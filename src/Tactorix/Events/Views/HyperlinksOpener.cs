namespace Tactorix.Events.Views;

/// <summary>Opens the web pages to which a label's text links.</summary>
public sealed class HyperlinksOpener : SceneNode, IPointerClick
{
    // From the blueprint; otherwise the label on the same item.
    [Data] private CanvasText? label;

    public void OnPointerClick(PointerEventData e)
    {
        if (label == null)
            MyUtil.ThrowExceptionOnDevOrLogError("HyperlinksOpener needs a text label to work");
        else if (label.LinkAt(e.Position, e.PressCamera) is { } address)
            MyUtil.OpenUrlFunction(address);
    }

    protected override void OnStarted()
    {
        if (label == null)
            label = Get<CanvasText>();
    }
}
