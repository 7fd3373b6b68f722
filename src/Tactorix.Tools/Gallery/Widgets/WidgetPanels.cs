/*
 * Shows what a panel does to everything inside it: depth, transparency, clipping and colour
 * effects. Card makes each sample a panel of its own under the stage's panel, with a background
 * and a title. Depth and alpha are checked by number, while the steps for clipping and colour have
 * no checks and are there to be looked at.
 */
namespace Tactorix.Tools.Gallery.Widgets;

public sealed class WidgetPanels : GalleryScene
{
    protected override void Build()
    {
        var below = Card("below", -300, 40);
        var above = Card("above", -260, 0);
        above.DepthDelta = 1;
        Check("lies in front of its neighbour", () => above.Depth > below.Depth);
        Step("the other one on top", () => below.DepthDelta = 2);
        Check("follows its parent's depth", () => below.Depth == Stage.Panel.Depth + 2);
        // The cards hold distances from their parent, not depths of their own, so 30 gives 31 and
        // 32.
        Step("the parent rises", () => Stage.Panel.Depth = 30);
        Check("takes both along", () => (above.Depth, below.Depth) == (31, 32));

        var faded = Card("half seen", 0, 40);
        // A panel within the panel, still at its own full alpha. Its FinalAlpha has to include the
        // parent's: 1 × 0.5.
        var inner = new SceneItem("Inner", faded.Owner).Add<Panel>();
        Stage.Use("Blueprints/UIElements/GreenButton", 0, -40, inner);
        Step("fading out", () => faded.Alpha = 0.5f);
        Check("fades what lies inside", () => inner.FinalAlpha == 0.5f);

        var clipped = Card("clipped", 260, 40);
        Step("cut to a part", () => clipped.ClipRegion = new(0, 20, 130, 90));
        Step("with soft edges", () => clipped.ClipSoftness = new(20, 20));

        var grey = Card("grey", -140, -190);
        Step("without colour", () => grey.ApplyGrayscale(1, Color.White));
        var tinted = Card("half grey and tinted", 140, -190);
        Step("tinted", () => tinted.ApplyGrayscale(0.7f, new(0.8f, 0.8f, 1)));
        Step("and back", () => tinted.ResetEffects());
    }

    private Panel Card(string text, float x, float y)
    {
        var panel = new SceneItem(text, Stage.Panel.Owner).Add<Panel>();
        panel.Transform.LocalPosition = new(x, y, 0);
        Stage.Use("Blueprints/UIElements/FeltPanel", 0, 0, panel);
        var title = Stage.Use("Blueprints/UIElements/Title", 0, 56, panel);
        title.GetInChildren<LabelWidget>()!.Text = text;
        return panel;
    }
}
