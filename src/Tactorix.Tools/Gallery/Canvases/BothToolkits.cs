/*
 * Stacks two widget panels and one canvas and proves with clicks on a fixed point that Depth and
 * SortingOrder form one common order. Build changes these numbers step by step; the back of the
 * front-most item writes its name into _clicked, which the next check reads. Each step works on
 * the order left by the earlier ones, so they can't be swapped.
 */
using Tactorix.Tools.Gallery.Widgets;

namespace Tactorix.Tools.Gallery.Canvases;

/// <summary>Panels and canvases on one screen: one order of drawing, and a press goes to whatever lies in front.</summary>
public sealed class BothToolkits : GalleryScene
{
    private string _clicked = "";

    protected override void Build()
    {
        var widget = Panel("widget", -90, 60);
        var canvas = Canvas("canvas", 0, 10);
        var above = Panel("widget above", 90, -40);
        above.Depth = 2;
        canvas.SortingOrder = 1;
        Step("a click where all three lie", Click);
        Check("goes to the front-most widget", () => _clicked == "widget above");
        // 3 beats the upper panel's depth of 2, just as the first widget's 4 beats this 3 later
        // on.
        Step("the canvas on top", () => canvas.SortingOrder = 3);
        Step("a click", Click);
        Check("goes to the canvas", () => _clicked == "canvas");
        Step("the first widget over both", () => widget.Depth = 4);
        Step("a click", Click);
        Check("goes to the first widget", () => _clicked == "widget");
        Step("canvases take no events", () =>
        {
            // Back below the other panel's 2, so that this one is next in line once the canvas is
            // deaf.
            widget.Depth = 0;
            EventSystem.Current!.Enabled = false;
            Click();
        });
        Check("the widget behind the canvas hears", () => _clicked == "widget above");
    }

    private void Click()
    {
        _clicked = "";
        // The point must lie on all three: the panels span x from -210 to 30 and from -30 to 210,
        // the canvas from -165 to 165.
        Hand.Click(Stage.Canvas.Transform, new(20, 0));
    }

    private Panel Panel(string text, float x, float y)
    {
        var panel = new SceneItem(text, Stage.Panel.Owner).Add<Panel>();
        panel.IsChild = false;
        panel.Transform.LocalPosition = new(x, y, 0);
        var back = Stage.Use<SpriteWidget>("Blueprints/UIElements/FeltPanel", 0, 0, panel);
        back.Owner.Add<BoxCollider>().Size = new(240, 180, 0);
        back.Owner.Add<ClickCounter>().Clicked = () => _clicked = text;
        var title = Stage.Use("Blueprints/UIElements/Title", 0, 66, panel);
        title.GetInChildren<LabelWidget>()!.Text = text;
        return panel;
    }

    private Canvas Canvas(string text, float x, float y)
    {
        var canvas = new SceneItem(text, Stage.Canvas.Owner).Add<Canvas>();
        // Makes the nested canvas follow its own SortingOrder, which the steps change.
        canvas.OverrideSorting = true;
        var back = Stage.Lay("Panel", x, y, canvas);
        back.Get<CanvasImage>()!.Sprite = Resources.Load<SpriteAtlas>("Atlases/ui")!.GetSprite("panel_paper");
        back.SizeDelta = new(330, 250);
        back.Owner.Add<CanvasClicks>().Clicked = () => _clicked = text;
        Stage.Write(text, 0, 70, 30, back);
        return canvas;
    }
}
