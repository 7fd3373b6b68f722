/*
 * Lays the sprites of one atlas out in rows from the highest to the lowest, starting a new row
 * whenever the next sprite would pass the width worked out beforehand.
 */
using System.Numerics;

namespace Tactorix.Tools.Previews;

internal sealed class AtlasPreview : IPreviewKind
{
    private const float Gap = 12;

    public (string, string) Help => ("ui", "all sprites of an atlas");

    /// <summary>Sets the sprites in rows, the high ones first.</summary>
    public bool Show(string name, Stage stage)
    {
        if (Resources.Load<SpriteAtlas>("Atlases/" + name) is not { } atlas)
            return false;
        var sprites = atlas.SpriteNames.Select(n => atlas.GetSprite(n)!).OrderByDescending(s => s.Rect.Height).ToList();
        // Aims at a picture of 16 to 9: sprites that need 14,400 square units with their gaps get
        // rows 160 wide, and so about 90 of height.
        var wide = MathF.Sqrt(sprites.Sum(s => (s.LocalRect.Width + Gap) * (s.LocalRect.Height + Gap)) * 16 / 9);
        var (at, high) = (Vector2.Zero, 0f);
        foreach (var sprite in sprites)
        {
            var rect = sprite.LocalRect;
            // A sprite wider than a whole row stays in a row that is still empty.
            if (at.X > 0 && at.X + rect.Width > wide)
            {
                at = new(0, at.Y - high - Gap);
                high = 0;
            }
            var shown = new SceneItem(sprite.Name, stage.Root).Add<SpriteRenderer>();
            shown.Sprite = sprite;
            // Puts the upper left corner at the current place, wherever the sprite's pivot is.
            shown.Transform.LocalPosition = new(at.X - rect.X, at.Y - rect.Max.Y, 0);
            at.X += rect.Width + Gap;
            high = MathF.Max(high, rect.Height);
        }
        return true;
    }
}
