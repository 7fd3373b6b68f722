namespace Tactorix.Ui.Framework.Layout;

/// <summary>Gives the collider of its item the size of the item's own widget, so that a blueprint sizes only that.</summary>
public sealed class WidgetCollider : SceneNode
{
    protected override void OnEnabled()
    {
        if (Get<Widget>() is { } widget && Get<BoxCollider>() is { } box)
            box.Size = new(widget.Width, widget.Height, box.Size.Z);
    }
}
