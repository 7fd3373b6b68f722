/*
 * Shows three ways to limit what is seen of a picture: a rectangular clip, a mask and a fading
 * group. Window builds a labelled frame with a smaller inner area that carries the component under
 * test, and Add hangs pictures into it. The last steps click at the mask, to prove that what is
 * cut away can't be hit either.
 */
using System.Numerics;

namespace Tactorix.Tools.Gallery.Canvases;

public sealed class CanvasClips : GalleryScene
{
    protected override void Build()
    {
        var clip = Window<RectClip>("a clip", -480);
        var fish = Add(clip, new(0, 0));
        // The picture now reaches to 210 and 160 from the middle, while the area ends at 120 and
        // 100, so two of its sides are cut.
        Step("moving what it cuts", () => fish.AnchoredPosition = new(110, 60));
        Step("with soft edges", () => clip.Softness = new(50, 50));

        var mask = Window<Mask>("a mask with a turned picture", 0);
        var gear = Add(mask, new(60, 0));
        Step("turned", () => gear.LocalEuler = new(0, 0, 30));

        var group = Window<CanvasGroup>("a group", 480);
        var inner = new SceneItem("Inner", group.Owner).Add<CanvasGroup>();
        Add(group, new(-60, 0));
        Add(inner, new(60, 0));
        Step("half seen", () => group.Alpha = 0.5f);
        // The inner picture is now under both alphas, 0.5 and 0.4, the other one under 0.5 alone.
        Step("with a group inside that fades once more", () => inner.Alpha = 0.4f);
        Step("all of it back", () => (group.Alpha, inner.Alpha) = (1, 1));

        var clicks = 0;
        gear.Owner.Add<CanvasClicks>().Clicked = () => clicks++;
        Step("a click inside the mask", () => Hand.Click(mask.Transform, new(60, 0)));
        Check("reaches the picture", () => clicks == 1);
        // 140 is past the mask's edge at 120, yet just 80 from the picture's middle at 60 and so
        // well within its half width of 100.
        Step("a click where the mask has cut it", () => Hand.Click(mask.Transform, new(140, 0)));
        Check("does not", () => clicks == 1);
        Step("the same on a canvas of its own", () =>
        {
            gear.Owner.Add<Canvas>().OverrideSorting = true;
            Hand.Click(mask.Transform, new(140, 0));
        });
        Check("does not either", () => clicks == 1);
    }

    private T Window<T>(string text, float x) where T : UiBehaviour
    {
        Stage.Write(text, x, 220, 22);
        var frame = Stage.Lay("Panel", x, 60);
        frame.SizeDelta = new(300, 260);
        // The cast needs an item made below a RectTransform to have one too; otherwise it throws.
        var inside = (RectTransform)new SceneItem("Inside", frame.Owner).Transform;
        inside.SizeDelta = new(240, 200);
        return inside.Owner.Add<T>();
    }

    private static RectTransform Add(SceneNode parent, Vector2 at)
    {
        var image = new SceneItem("Picture", parent.Owner).Add<CanvasImage>();
        image.Sprite = Resources.Load<SpriteAtlas>("Atlases/ui")!.GetSprite("button_round");
        image.Rect.AnchoredPosition = at;
        image.Rect.SizeDelta = new(200, 200);
        return image.Rect;
    }
}
