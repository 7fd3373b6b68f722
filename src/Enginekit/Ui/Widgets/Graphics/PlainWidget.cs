using System.Numerics;

namespace Enginekit;

/// <summary>A rectangle of one colour. It reads no picture, so it costs little even over the whole screen.</summary>
public sealed class PlainWidget : SpriteWidget
{
    private protected override bool TryPicture(out Picture picture)
    {
        picture = new(null!, new(0, 0, 1, 1), Vector2.One, default, default);
        return true;
    }
}
