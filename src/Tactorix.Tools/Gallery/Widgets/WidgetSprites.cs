/*
 * Shows sprites in their shapes, colours and fill modes, then checks size and pivot on one more.
 * Show creates a sprite from the interface atlas with a note below it, and Filled uses it to make
 * one sprite for each fill mode. All the filled sprites change together, so the modes can be
 * compared at the same amount.
 */
using System.Numerics;

namespace Tactorix.Tools.Gallery.Widgets;

public sealed class WidgetSprites : GalleryScene
{
    protected override void Build()
    {
        Show("simple", "icon_coin", -440, SpriteShape.Simple, 100, 100);
        Show("sliced", "panel_felt", -300, SpriteShape.Sliced, 150, 100);
        Show("tiled", "icon_star", -130, SpriteShape.Tiled, 150, 100);
        var region = Show("a region", "icon_gift", 10, SpriteShape.Simple, 100, 100);
        region.Region = new(0, 0.5f, 1, 1);
        var gradient = Show("gradient", "icon_helmet", 140, SpriteShape.Simple, 100, 100);
        gradient.Gradient = true;
        gradient.GradientTop = Color.White;
        gradient.GradientBottom = new(0.6f, 0.2f, 0.9f);
        var tinted = Show("tinted", "icon_helmet", 270, SpriteShape.Simple, 100, 100);
        tinted.Color = new(1, 0.6f, 0.6f, 0.7f);
        // The name is not meant to be in the atlas, to show how a widget copes with that.
        Show("none of that name", "icon_nothing", 410, SpriteShape.Simple, 100, 100);

        // Select is lazy. ToList creates the sprites here, and just once, so that all steps work
        // on the same ones.
        var fills = Enum.GetValues<Fill>().Select((fill, i) => Filled(fill, -400 + i * 160)).ToList();
        // The last amount is more than full on purpose: the check wants 1.25 back, not a value cut
        // to 1.
        foreach (var amount in (float[])[0, 0.25f, 0.5f, 0.8f, 1.25f])
            Step($"filled to {amount:P0}", () => fills.ForEach(s => s.FillAmount = amount), 0.1f);
        Check("keeps what it was given", () => fills[0].FillAmount == 1.25f);

        var native = Stage.Use<SpriteWidget>("Blueprints/UIElements/DarkPanel", 0, -200);
        Step("another sprite in its own size", () =>
        {
            native.Shape = SpriteShape.Simple;
            native.SpriteName = "ribbon";
            // Comes after the new name, since the size is taken from the current sprite.
            native.MakePixelPerfect();
        });
        Check("has the size of the sprite", () => (native.Width, native.Height) == (270, 63));
        Step("a new pivot", () => native.Pivot = Pivot.TopLeft);
        // Compares the middle of the bounds, because the position itself moves with the pivot.
        Check("stays in place", () => Vector3.Distance(WidgetTools.AbsoluteBounds(native.Transform).Center, new(0, -200, 0)) < 1);
    }

    private SpriteWidget Filled(Fill fill, float x)
    {
        var sprite = Show(fill.ToString(), "icon_gem", x, SpriteShape.Filled, 100, 100, y: -30);
        sprite.Fill = fill;
        return sprite;
    }

    private SpriteWidget Show(string note, string name, float x, SpriteShape shape, int width, int height, float y = 160)
    {
        // For a sprite 100 high the note is 18 below its lower edge.
        Stage.Note(note, x, y - 68);
        var sprite = new SceneItem(name, Stage.Panel.Owner).Add<SpriteWidget>();
        sprite.Atlas = Resources.Load<WidgetAtlas>("Atlases/Interface");
        sprite.SpriteName = name;
        sprite.Shape = shape;
        sprite.Width = width;
        sprite.Height = height;
        sprite.Transform.LocalPosition = new(x, y, 0);
        return sprite;
    }
}
