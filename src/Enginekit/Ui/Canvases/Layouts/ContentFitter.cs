namespace Enginekit;

/// <summary>Fits its rectangle to the content of the same item: a group's children, a text or a sprite.</summary>
public sealed class ContentFitter : LayoutNode
{
    [Data] private bool _horizontal = true, _vertical = true;

    public bool Horizontal
    {
        get => _horizontal;
        set => Change(ref _horizontal, value);
    }

    public bool Vertical
    {
        get => _vertical;
        set => Change(ref _vertical, value);
    }

    internal override void Arrange()
    {
        if ((Item.Get<LayoutGroup>() as IMeasured ?? Item.Get<IMeasured>()) is not { } content)
            return;
        var size = content.Measure(_horizontal);
        if (_horizontal)
            Rect.SetSize(Axis.Horizontal, size.X);
        if (_vertical)
            Rect.SetSize(Axis.Vertical, size.Y);
    }
}
