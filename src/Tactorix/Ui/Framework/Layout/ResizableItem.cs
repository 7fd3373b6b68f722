using System.Numerics;

namespace Tactorix.Ui.Framework.Layout;

/// <summary>Base of rows whose background stretches, and whose collider follows.</summary>
public class ResizableItem : SceneNodeExt
{
    public BoxCollider collider { get; set; } = null!;
    public Widget ResizeableWidget { get; set; } = null!;

    /// <summary>Only a mark of the blueprint: <see cref="ApplyWidth"/> stretches in any case.</summary>
    public bool Width { get; set; }

    /// <summary>Whether the collider follows.</summary>
    public bool Collider { get; set; }

    /// <summary>Lets it follow in the next frame.</summary>
    public bool AdjustNow { get; set; } = true;

    /// <summary>The widget's scale.</summary>
    public Vector2 Size => ResizeableWidget.Transform.LocalScale.AsVector2();

    public virtual void AdjustCollider()
    {
        var widgets = WidgetTools.RelativeBounds(Transform, Transform);
        (collider.Center, collider.Size) = (widgets.Center with { Z = 0 }, widgets.Size with { Z = 0 });
    }

    /// <param name="width">As a scale.</param>
    public virtual void ApplyWidth(float width)
    {
        ResizeableWidget.Transform.SetScaleX(width);
        AdjustNow = true;
    }

    protected override void OnFrame()
    {
        if (AdjustNow && Collider)
            AdjustCollider();
        AdjustNow = false;
    }
}
