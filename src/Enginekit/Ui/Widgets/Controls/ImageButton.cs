using System.Numerics;

namespace Enginekit;

/// <summary>Shows one of four sprites for the state of a button. What lies on it can sink with its face.</summary>
public sealed class ImageButton : SceneNode, IPress, IHover, IChecked
{
    private readonly List<Transform> _sunk = [];
    private bool _over, _pressed;

    [field: Data] public SpriteWidget? Target { get; set; }

    [field: Data] public string NormalSprite { get; set; } = "";

    /// <summary>Empty keeps the normal one; so do the next two.</summary>
    [field: Data] public string HoverSprite { get; set; } = "";

    [field: Data] public string PressedSprite { get; set; } = "";

    [field: Data] public string DisabledSprite { get; set; } = "";

    /// <summary>How far all children but the target move while the pressed sprite shows, as its face does within the picture.</summary>
    [field: Data] public Vector3 PressedShift { get; set; }

    public void OnPress(bool down)
    {
        _pressed = down;
        ShowState(down);
    }

    /// <summary>A pressed button that the pointer leaves and enters again is shown pressed.</summary>
    public void OnHover(bool over)
    {
        _over = over;
        _pressed &= Input.PrimaryHeld; // a release may have been dropped
        ShowState(over && _pressed);
    }

    void IChecked.Check(Action<string> refuse)
    {
        foreach (var name in (ReadOnlySpan<string>)[NormalSprite, HoverSprite, PressedSprite, DisabledSprite])
            Target.Live()?.CheckName(name, refuse);
    }

    protected override void OnEnabled() => Show(NormalSprite);

    protected override void OnDisabled()
    {
        _over = _pressed = false;
        Sink(false);
        Show(DisabledSprite);
    }

    private void ShowState(bool pressed)
    {
        Sink(pressed);
        Show(pressed ? PressedSprite : _over ? HoverSprite : NormalSprite);
    }

    private void Sink(bool down)
    {
        if (down == _sunk.Count > 0)
            return;
        for (var i = 0; down && i < Transform.ChildCount; i++)
        {
            if (!ReferenceEquals(Transform[i].Item, Target.Live()?.Item))
                _sunk.Add(Transform[i]);
        }
        foreach (var child in _sunk)
        {
            if (!child.IsDestroyed)
                child.LocalPosition += down ? PressedShift : -PressedShift;
        }
        if (!down)
            _sunk.Clear();
    }

    private void Show(string sprite)
    {
        if (Target.Live() is { } target && (sprite.Length > 0 || NormalSprite.Length > 0))
            target.SpriteName = sprite.Length > 0 ? sprite : NormalSprite;
    }
}
