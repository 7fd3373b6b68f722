/*
 * Checks where the sprite named in a blueprint gets its picture. A listener of SpriteAtlas.Wanted
 * may hand the atlas over later, or an atlas file in the content folder may describe it; with
 * neither, loading logs an error.
 */
using System.Numerics;

namespace Enginekit.Tests.Graphics;

/// <summary>"sprite:atlas/name" in blueprints.</summary>
public class SpriteReferenceTests : EngineTest
{
    private static readonly string Banner = """<item><node type="SpriteRenderer" Sprite="sprite:quay/banner"/></item>""";

    [Fact]
    public void A_sprite_of_an_atlas_that_is_still_away_fills_itself_when_it_comes()
    {
        var wanted = new List<(string Tag, Action<SpriteAtlas> Found)>();
        SpriteAtlas.Wanted += (tag, found) => wanted.Add((tag, found));
        var sprite = Load<SpriteRenderer>("Banner", Banner)!.Sprite!;
        var (tag, found) = Assert.Single(wanted);
        Assert.Equal("quay", tag);

        var page = new Texture(64, 64);
        var banner = Sprite.Create(page, new(8, 8, 32, 16), new(0.5f, 0), 2, new Vector4(1, 2, 3, 4));
        banner.Name = "banner";
        found(new SpriteAtlas([banner]));
        // The sprite object that the renderer already holds is filled in place, so nobody has to
        // fetch it again.
        Assert.Same(page, sprite.Texture);
        // At 2 pixels per unit 32 by 16 pixels become 16 by 8 units; the pivot at the middle of
        // the bottom edge puts the left side at -8.
        Assert.Equal(new Rect(-8, 0, 16, 8), sprite.LocalRect);
        Assert.Equal(new Vector4(1, 2, 3, 4), sprite.Border);
    }

    [Fact]
    public void The_pages_of_an_atlas_are_not_opened_before_they_are_drawn()
    {
        Write("resources/Atlases/quay.atlas", "\tpage 64 32\nbanner\t1 8 8 32 16 0 0 0 0 0 0 0 0 0.5 0.5 1\n");
        // Decoding this text as a picture would fail; the size comes from the page line of the
        // atlas.
        Write("resources/Atlases/quay.1.png", "no picture");
        var sprite = Load<SpriteRenderer>("Banner", Banner)!.Sprite!;
        Assert.Equal((64, 32), (sprite.Texture!.Width, sprite.Texture.Height));
    }

    [Fact]
    public void An_atlas_that_nobody_provides_is_a_mistake_of_the_blueprint()
    {
        Load<SpriteRenderer>("Banner", Banner);
        Assert.Contains("no atlas 'quay'", Assert.Single(Errors));
        Errors.Clear();
    }
}
