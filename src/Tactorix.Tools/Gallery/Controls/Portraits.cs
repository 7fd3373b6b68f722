/*
 * Draws seven faces twice, in a row of widgets and in a row of canvas images, each framed in the
 * colour of its rarity. Build takes both rows from the same table in one loop and keeps the face
 * sprites in two parallel lists. The check compares them pair by pair.
 */
using Tactorix.Ui.Framework.Colors;
using Tactorix.Ui.Framework.Portraits;

namespace Tactorix.Tools.Gallery.Controls;

/// <summary>Faces in the colours of their rarities, in both toolkits.</summary>
public sealed class Portraits : GalleryScene
{
    /// <summary>
    /// The order gives the columns from left to right. The rarity completes a preset name, as in
    /// rarity_epic.
    /// </summary>
    private static readonly (string Face, string Rarity)[] Shown =
    [
        ("radlin", "common"), ("forkley", "uncommon"), ("quilthorn", "rare"), ("brewster", "epic"),
        ("needlecap", "legendary"), ("toastwing", "relic"), ("brockwyn", "divine"),
    ];

    protected override void Build()
    {
        var widgets = new List<SpriteWidget>();
        var images = new List<CanvasImage>();
        for (var i = 0; i < Shown.Length; i++)
        {
            var (face, rarity) = Shown[i];
            var widget = Stage.Use("Blueprints/UIElements/Portrait", -300 + i * 100, 90).Transform;
            widget.Get<ColorPresetElementWdgt>()!.ApplyPreset("rarity_" + rarity);
            widgets.Add(widget.Child("Face")!.Get<SpriteWidget>()!);
            MonsterPortraitsLoaderWDGT.Instance!.GetPortrait(face)!.ApplyToSprite(widgets[^1]);

            // Three steps of 139 left of the middle give -417, just as three of 100 give -300
            // above, so both rows are centred on 0.
            var image = Stage.Lay("Portrait", -417 + i * 139, -70);
            image.Get<ColorPresetElement>()!.ApplyPreset("rarity_" + rarity);
            images.Add(image.Child("Face")!.Get<CanvasImage>()!);
            MonsterPortraitsLoader.Instance!.GetPortrait(face)!.ApplyToSprite(images[^1]);
        }
        Step("both rows", () => { });
        Check("show the same faces", () => widgets.Zip(images).All(pair => pair.First.SpriteName == pair.Second.Sprite!.Name));
        // Index 3 is brewster in the upper row. This comes after the comparison, because the rows
        // differ from here on.
        Step("another face", () => MonsterPortraitsLoaderWDGT.Instance!.GetPortrait("panhandle")!.ApplyToSprite(widgets[3]));
    }
}
