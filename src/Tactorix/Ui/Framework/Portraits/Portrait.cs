using System.Numerics;
using Tactorix.Ui.Framework.Atlases;

namespace Tactorix.Ui.Framework.Portraits;

/// <summary>The placement of a picture in the frames of canvases, so that the face is well visible.</summary>
public sealed class Portrait : IPortrait
{
    public required string spriteName { get; init; }

    public float x { get; init; }
    public float y { get; init; }
    public float width { get; init; }
    public float height { get; init; }

    public void ApplyToSprite(CanvasImage image)
    {
        image.Sprite = AtlasesCollectionLoader.GetSpriteByName(spriteName);
        image.Transform.LocalPosition = new(x, y, 0);
        image.Rect.SetSize(Axis.Horizontal, width);
        image.Rect.SetSize(Axis.Vertical, height);
        image.Owner.SetActive(true);
    }
}

/// <summary>The placement of a picture in the frames of widgets.</summary>
public sealed class PortraitWDGT : IPortrait
{
    public required string spriteName { get; init; }

    /// <summary>From the frame's middle, before scaling.</summary>
    public float x { get; init; }
    public float y { get; init; }
    public float scale { get; init; } = 1;

    /// <summary>The part of the picture that shows: left, bottom, right, top.</summary>
    public Vector4 fillRegion { get; init; } = new(0, 0, 1, 1);

    /// <summary>The sprite's atlas must hold the picture.</summary>
    public void ApplyToSprite(SpriteWidget sprite, float z = 0)
    {
        sprite.SpriteName = spriteName;
        sprite.Transform.LocalPosition = new(x * scale, y * scale, z);
        sprite.Transform.LocalScale = new(scale);
        sprite.Region = Vector4.Clamp(fillRegion, Vector4.Zero, Vector4.One);
        sprite.Owner.SetActive(true);
    }
}

public interface IPortrait
{
    string spriteName { get; }
}
