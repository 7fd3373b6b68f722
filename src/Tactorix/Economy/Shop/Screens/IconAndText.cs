namespace Tactorix.Economy.Shop.Screens;

/// <summary>An icon with an amount beside it, centred together on the item.</summary>
public sealed class IconAndText : SceneNode
{
    // From the blueprint.
    private SpriteWidget _icon = null!;
    private LabelWidget _label = null!;
    private float _gap = 4;

    /// <param name="sprite">Empty for a text alone.</param>
    public void Show(string sprite, string text)
    {
        _icon.Owner.SetActive(sprite.Length > 0);
        if (sprite.Length > 0)
            _icon.SpriteName = sprite;
        _label.Text = text;
        _label.ProcessText();
        var iconWidth = sprite.Length > 0 ? _icon.Width + _gap : 0;
        _label.Transform.LocalPosition = _label.Transform.LocalPosition with { X = iconWidth / 2 };
        _icon.Transform.LocalPosition = _icon.Transform.LocalPosition with { X = -(_label.PrintedSize.X + _gap) / 2 };
    }
}
