/*
 * Draws a single quad over the widget's LocalRect, and setting the texture marks the widget
 * changed.
 */
namespace Enginekit;

/// <summary>Shows a whole texture; without one a plain rectangle.</summary>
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
        mesh.Use(_texture);
        // V is 1 at the bottom edge and 0 at the top.
        mesh.Add(LocalRect, new(0, 1, 1, 0), Color.Premultiplied(), Color.Premultiplied());
    }
}
