/*
 * Sets out the same six arenas twice, as widgets and as canvas images, and checks that both show
 * the same picture. One loop fills both lists, each from its own portrait loader, so equal places
 * in them belong to the same arena and can be compared in pairs.
 */
using Tactorix.Ui.Framework.Portraits;

namespace Tactorix.Tools.Gallery.Controls;

/// <summary>The pictures that arenas are chosen by: widgets above, a canvas below.</summary>
public sealed class ArenaPortraits : GalleryScene
{
    private static readonly string[] Shown = ["lawn", "quay", "pantry", "rooftop", "greenhouse", "midnight"];

    protected override void Build()
    {
        var (widgets, images) = (new List<SpriteWidget>(), new List<CanvasImage>());
        for (var i = 0; i < Shown.Length; i++)
        {
            // Three to a line, with x from -1 to 1: index 4, "greenhouse", gets x 0 and y 1, the
            // middle of the second line.
            var (picture, x, y) = (Shown[i] + "_small", i % 3 - 1, i / 3);
            var frame = new SceneItem("Frame", Stage.Panel.Owner);
            frame.Transform.LocalPosition = new(x * 245, 230 - y * 140, 0);
            widgets.Add(new SceneItem("Picture", frame).Add<SpriteWidget>());
            widgets[i].Atlas = Resources.Load<WidgetAtlas>("Atlases/ArenaPictures");
            widgets[i].Width = 230;
            widgets[i].Height = 130;
            FieldPortraitsLoaderWDGT.Instance!.GetPortrait(picture)!.ApplyToSprite(widgets[i]);

            var rect = new SceneItem("Frame", Stage.Canvas.Owner).Add<RectTransform>();
            rect.AnchoredPosition = new(x * 340, -80 - y * 195);
            images.Add(new SceneItem("Picture", rect.Owner).Add<CanvasImage>());
            FieldPortraitsLoader.Instance!.GetPortrait(picture)!.ApplyToSprite(images[i]);
        }
        Step("both toolkits", () => { });
        // The widget's sprite must also exist in its atlas, as a name alone would show nothing.
        Check("have each arena", () =>
            widgets.Zip(images)
                .All(pair => pair.First.Atlas!.Get(pair.First.SpriteName) != null && pair.First.SpriteName == pair.Second.Sprite!.Name));
    }
}
