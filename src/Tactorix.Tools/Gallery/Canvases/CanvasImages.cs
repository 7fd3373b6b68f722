/*
 * Shows what a canvas image can do: shapes, fills, gradients, grey and tinted looks, and its
 * native size. Build sets out the groups one after the other and uses Add for each single image,
 * Look for icons that get an effect. The steps then change images that are already on the stage,
 * so they need the references kept here.
 */
namespace Tactorix.Tools.Gallery.Canvases;

public sealed class CanvasImages : GalleryScene
{
    protected override void Build()
    {
        Stage.Write("sliced, tiled, plain", -480, 270, 22);
        Add("panel_felt", -600, 150, 200, 140).Shape = SpriteShape.Sliced;
        Add("icon_star", -400, 150, 160, 140).Shape = SpriteShape.Tiled;
        Add(null, -260, 150, 60, 140).Color = new(1, 1, 1, 0.4f);

        Stage.Write("filled", 40, 270, 22);
        // Makes one image for each kind of fill, 100 apart. ToList runs the query a single time; a
        // lazy one would make new images whenever it is read.
        var fills = Enum.GetValues<Fill>().Select((fill, i) =>
        {
            var image = Add("icon_coin", -120 + i * 100, 170, 90, 90);
            image.Shape = SpriteShape.Filled;
            image.Fill = fill;
            return image;
        }).ToList();
        foreach (var amount in (float[])[0.25f, 0.6f, 1.25f])
            Step($"filled to {amount}", () => fills.ForEach(f => f.FillAmount = amount));
        // The last amount was 1.25, and it must come back as it was given and not cut to 1.
        Check("keep what they are given, and draw it as full", () => fills.All(f => f.FillAmount == 1.25f));

        Stage.Write("gradients", 560, 270, 22);
        var sky = Add(null, 560, 150, 200, 140).Owner.Add<MeshGradient>();
        sky.Gradient = new([new(0, new(0.98f, 0.71f, 0.3f)), new(0.4f, new(0.85f, 0.36f, 0.42f)), new(1, new(0.27f, 0.2f, 0.5f))]);
        // Copies the old keys with their times 0, 0.4 and 1 and swaps the colours by index, so the
        // array needs as many colours as there are keys. The pattern matches in any case and just
        // gives the array a name.
        Step("other colours at the same times", () => sky.Gradient = new(
            sky.Gradient.ColorKeys.Select((k, i) =>
                k with { Color = (Color[])[new(0.45f, 0.75f, 0.35f), Color.White, new(0.37f, 0.7f, 0.86f)] is var c ? c[i] : default }),
            [new(0, 1), new(1, 0.2f)]));

        Stage.Write("grey, half grey, tinted", -480, -20, 22);
        Look(-600).Add<GrayEffect>();
        Look(-480).Add<GrayEffect>().Amount = 0.5f;
        Look(-360).Add<ColorEffect>().Color = new(1, 0.75f, 0.5f);
        var row = Stage.Lay("Button", 40, -100);
        row.GetInChildren<CanvasText>()!.Text = "<sprite name=\"gem\"> 30";
        // Sits on the button's root, so that one switch turns its face, text and gem together.
        var grey = row.Owner.Add<GrayEffect>();
        Step("a whole button in colour", () => grey.Enabled = false);
        Step("and grey", () => grey.Enabled = true);

        var native = Add("card_legendary", 560, -160, 60, 78);
        Step("in its native size", native.SetNativeSize);
        // Starts 60 wide, so the 187.5 can only come from SetNativeSize.
        Check("is as large as it is drawn", () => native.Rect.Rect.Width == 150 * 1.25f);
    }

    private SceneItem Look(float x) => Add("icon_gift", x, -110, 100, 100).Owner;

    private CanvasImage Add(string? sprite, float x, float y, float width, float height)
    {
        var image = new SceneItem(sprite ?? "Plain", Stage.Canvas.Owner).Add<CanvasImage>();
        image.Sprite = sprite == null ? null : Resources.Load<SpriteAtlas>("Atlases/ui")!.GetSprite(sprite);
        image.Rect.AnchoredPosition = new(x, y);
        image.Rect.SizeDelta = new(width, height);
        return image;
    }
}
