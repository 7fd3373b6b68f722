namespace Enginekit;

/// <summary>Shows one of four sprites for the state of a button.</summary>
public sealed class ImageButton : SceneNode, IPress, IHover, IChecked
{
    private bool _over;

    [field: Data]
    public SpriteWidget? Target { get; set; }

    [field: Data]
    public string NormalSprite { get; set; } = "";

    /// <summary>Empty keeps the normal one; so do the next two.</summary>
    [field: Data]
    public string HoverSprite { get; set; } = "";

    [field: Data]
    public string PressedSprite { get; set; } = "";

    [field: Data]
    public string DisabledSprite { get; set; } = "";

    public void OnPress(bool down) => Show(down ? PressedSprite : _over ? HoverSprite : NormalSprite);

    public void OnHover(bool over)
    {
        _over = over;
        Show(over ? HoverSprite : NormalSprite);
    }

    void IChecked.Check(Action<string> refuse)
    {
        foreach (var name in (ReadOnlySpan<string>)[NormalSprite, HoverSprite, PressedSprite, DisabledSprite])
            Target.Live()?.CheckName(name, refuse);
    }

    protected override void OnEnabled() => Show(NormalSprite);

    protected override void OnDisabled()
    {
        _over = false;
        Show(DisabledSprite);
    }

    private void Show(string sprite)
    {
        if (Target.Live() is { } target && (sprite.Length > 0 || NormalSprite.Length > 0))
            target.SpriteName = sprite.Length > 0 ? sprite : NormalSprite;
    }
}
