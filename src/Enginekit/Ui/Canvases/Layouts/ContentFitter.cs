namespace Enginekit;

/// <summary>Fits its rectangle to the content of the same item: a group's children, a text or a sprite.</summary>
public sealed class ContentFitter : LayoutNode
{
    [field: Data] public bool Horizontal { get; set => Change(ref field, value); } = true;

    [field: Data] public bool Vertical { get; set => Change(ref field, value); } = true;

    internal override void Arrange()
    {
        if ((Item.Get<LayoutGroup>() as IMeasured ?? Item.Get<IMeasured>()) is not { } content)
            return;
        var size = content.Measure(Horizontal);
        if (Horizontal)
            Rect.SetSize(Axis.Horizontal, size.X);
        if (Vertical)
            Rect.SetSize(Axis.Vertical, size.Y);
    }
}
