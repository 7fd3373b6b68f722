/*
 * Fills the widget's rectangle with one texture. Setting the texture marks the kept mesh stale, so
 * the next Draw runs Build again.
 */
namespace Enginekit;

/// <summary>Shows a whole texture.</summary>
public class TextureWidget : Widget
{
    [Data] private Texture? _texture;

    public Texture? Texture
    {
        get => _texture;
        set
        {
            _texture = value;
            MarkChanged();
        }
    }

    private protected override void Build(QuadMesh mesh)
    {
        // Without a texture the mesh stays empty and Draw skips it.
        if (_texture is { } texture && texture != null)
            ShapeBuilder.Add(mesh, Picture.Of(texture), LocalRect, SpriteShape.Simple, Fill.Right, 1, new(0, 0, 1, 1), Color, Color);
    }
}
