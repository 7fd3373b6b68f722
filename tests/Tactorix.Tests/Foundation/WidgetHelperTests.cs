/*
 * Checks the MyUtil helpers that change widgets: alpha over a whole tree, button sprites and label
 * colours, sprite proportions, hit tests on colliders and the flag that keeps widgets out of
 * bounds. Each case builds a small scene and reads the widgets' properties back. The alpha helpers
 * pass over inactive items, whereas the bounds flag reaches them too.
 */
using System.Numerics;
using Tactorix.Ui.Framework;

namespace Tactorix.Tests.Foundation;

public class WidgetHelperTests : GameTest
{
    [Fact]
    public void Alpha_moves_on_all_active_widgets()
    {
        var root = new SceneItem("Root");
        var (top, hidden) = (root.Add<SpriteWidget>(), new SceneItem("Hidden", root).Add<SpriteWidget>());
        var inner = new SceneItem("Inner", root).Add<LabelWidget>();
        hidden.Owner.SetActive(false);
        var done = 0;
        MyUtil.TweenAlphaRecursively(root, 0.5f, 1, () => done++);
        // Three frames of 0.6 s make 1.8 s, well past the tween's single second, so the alpha must
        // stop at 0.5 and the callback must have run just once, not once per widget.
        Frames(3, 0.6f);
        Assert.Equal(0.5f, top.Alpha);
        Assert.Equal(0.5f, inner.Alpha);
        Assert.Equal(1f, hidden.Alpha);
        Assert.Equal(1, done);
        MyUtil.SetAlphaRecursively(root, 0);
        Assert.Equal(0f, top.Alpha);
        Assert.Equal(0f, inner.Alpha);
        Assert.Equal(1f, hidden.Alpha);
        // Without a widget there is nothing to move, and the callback doesn't run at all, even
        // with a duration of zero. Callers can't count on it for an item that may be bare.
        MyUtil.TweenAlphaRecursively(new SceneItem("Bare"), 0, 0, () => Assert.Fail("there is no widget"));
        Frames(2);
    }

    [Theory]
    [InlineData(UIButtonType.Green, UIButtonStateType.Pressed, "button_green_pressed", "button_green_pressed")]
    [InlineData(UIButtonType.Brown, UIButtonStateType.Pressed, "button_tree_pressed", "button_disabled")]
    [InlineData(UIButtonType.Yellow, UIButtonStateType.Normal, "button_yellow_normal", "button_disabled")]
    [InlineData(UIButtonType.Yellow, UIButtonStateType.Disabled, "button_disabled", "button_disabled")]
    [InlineData(UIButtonType.Grey, UIButtonStateType.Normal, "", "")]
    public void Buttons_show_their_state(UIButtonType type, UIButtonStateType state, string shown, string disabled)
    {
        var button = Place<ImageButton>();
        button.Target = Place<SpriteWidget>();
        MyUtil.SetButtonState(type, state, button);
        Assert.Equal(shown, button.Target.SpriteName);
        Assert.Equal(disabled, button.DisabledSprite);
    }

    [Fact]
    public void A_button_and_its_label_match()
    {
        var (button, label) = (Place<ImageButton>(), Place<LabelWidget>());
        MyUtil.SetUIButtonSprite(UIButtonType.Brown, button, label);
        // Hovering shows the normal sprite, as there is no separate one in this case.
        Assert.Equal("button_tree_normal", button.HoverSprite);
        Assert.Equal("button_tree_pressed", button.PressedSprite);
        Assert.Equal(MyUtil.BUTTON_LABEL_BROWN_COLOR, label.Color);
        MyUtil.SetUIButtonSprite(UIButtonType.No, button, label);
        // The type No leaves the label's colour as the earlier call set it.
        Assert.Equal(MyUtil.BUTTON_LABEL_BROWN_COLOR, label.Color);
    }

    [Fact]
    public void Sprites_take_their_own_proportions()
    {
        var atlas = Place<WidgetAtlas>();
        atlas.SpriteMaterial = new(Shader.Find("Widgets/TransparentColoured")!) { MainTexture = new Texture(64, 64) };
        // 50 by 20 is a ratio of 2.5. A height of 100 therefore gives a width of 250, whatever the
        // width was before, and a width of 25 then gives a height of 10.
        atlas.Sprites = [new() { Name = "coin", Width = 50, Height = 20 }];
        var sprite = Place<SpriteWidget>();
        sprite.Atlas = atlas;
        sprite.SpriteName = "coin";
        sprite.Width = 7;
        sprite.Height = 100;
        MyUtil.ResizeSpriteByHeight(sprite);
        Assert.Equal((250, 100), (sprite.Width, sprite.Height));
        sprite.Width = 25;
        MyUtil.ResizeSpriteByWidth(sprite);
        Assert.Equal((25, 10), (sprite.Width, sprite.Height));
    }

    [Theory]
    [InlineData(14.9f, true)]
    [InlineData(15, false)] // the edge is outside
    [InlineData(4, false)]
    public void Touches_hit_boxes(float x, bool hit)
    {
        var box = Place<BoxCollider>();
        box.Transform.Position = new(5, 0, 0);
        box.Transform.LocalScale = new(2);
        box.Center = new(2.5f, 0, 0);
        box.Size = new(5, 5, 0);
        Assert.Equal(hit, MyUtil.Collided(box, new Vector3(x, 1, 99)));
    }

    [Fact]
    public void Bounds_can_ignore_an_item_with_all_its_children()
    {
        var lamp = Place<Lamp>();
        var (panel, hidden) = (lamp.Owner.Add<Panel>(), new SceneItem("Hidden", lamp.Owner).Add<SpriteWidget>());
        // An inactive child has to get the flag as well, otherwise it would count towards the
        // bounds once it is shown.
        hidden.Owner.SetActive(false);
        lamp.SetIgnoreWidgetBoundsInChildren();
        Assert.True(panel.IgnoreBounds);
        Assert.True(hidden.IgnoreBounds);
    }

    private sealed class Lamp : SceneNodeExt;
}
