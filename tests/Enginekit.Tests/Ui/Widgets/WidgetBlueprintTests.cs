/*
 * Checks that widgets written as XML arrive in the scene with their state, and that the check of
 * blueprints reports a sprite its atlas does not have. The first test loads a window, clones it
 * below the panel and looks at the copy after one frame. The second writes files into the content
 * folder and runs BlueprintCheck over all of it.
 */
namespace Enginekit.Tests.Ui.Widgets;

public sealed class WidgetBlueprintTests : WidgetTest
{
    private const string Window = """
        <item name="Window">
          <node type="Panel" IsChild="false" ClipRegion="0 0 300 200"/>
          <item name="Back"><node type="SpriteWidget" Shape="Sliced" Width="300" Height="200" Color="#FF0000" FillAmount="1.25"/></item>
          <item name="Title" pos="0 50">
            <node type="LabelWidget" BitmapFont="res:Fonts/Title" Text="Hello" FontSize="24" EffectStyle="Outline" EffectDistance="2 3" Depth="4">
              <Anchors><Left Target="@Back" Absolute="10"/><Right Target="@Back" Absolute="-10"/></Anchors>
            </node>
          </item>
          <item name="List"><node type="WidgetGrid" CellWidth="50" MaxPerLine="3"/></item>
        </item>
        """;

    [Fact]
    public void A_window_is_read_and_copied_with_all_its_state()
    {
        Write("resources/Fonts/Title.xml", """<asset type="Font" face="Roboto-Black"/>""");
        var window = Blueprint.Clone(Load<SceneItem>("Window", Window)!, Panel.Transform);
        Frames(1);
        var title = window.Transform.Child("Title")!.Owner.Get<LabelWidget>()!;
        // The anchors take 10 from each side of the 300 of Back. As both sides give way equally,
        // the title stays in the middle at x = 0.
        Assert.Equal(280, title.Width);
        Assert.Equal(0f, title.Transform.LocalPosition.X);
        Assert.Equal("Hello", title.Text);
        Assert.Equal(24, title.FontSize);
        Assert.Equal(LabelEffect.Outline, title.EffectStyle);
        Assert.Equal(4, title.Depth);
        var back = window.Transform.Child("Back")!.Owner.Get<SpriteWidget>()!;
        Assert.Equal(SpriteShape.Sliced, back.Shape);
        // The value above 1 must come through as written, not cut to 1.
        Assert.Equal(1.25f, back.FillAmount);
        Assert.Equal(Color.Red, back.Color);
        Assert.Equal(3, window.GetInChildren<WidgetGrid>()!.MaxPerLine);
        // The reference must lead to Back in the copy. If it still led to the blueprint, the title
        // would follow an item that is not in the scene.
        Assert.Same(back.Transform, title.Anchors.Left.Target);
        Assert.False(window.Get<Panel>()!.IsChild);
    }

    [Fact]
    public void A_sprite_that_the_atlas_lacks_is_a_mistake()
    {
        Write("resources/Icons.xml", """<item name="Icons"><node type="WidgetAtlas"><Sprites><e Name="coin"/></Sprites></node></item>""");
        // The right name next to the wrong one shows that only the mistake is reported, for the
        // result must hold exactly one line.
        Write("resources/Good.xml", """<item name="Good"><node type="SpriteWidget" Atlas="res:Icons" SpriteName="coin"/></item>""");
        // The node stands on the second line of the text, which is the number the message has to
        // give.
        Write("resources/Bad.xml", """
            <item name="Bad">
              <node type="SpriteWidget" Atlas="res:Icons" SpriteName="coim"/>
            </item>
            """);
        Engine.Shutdown(); // the check runs an engine of its own
        Assert.Equal(
            ["Bad.xml(2): Bad (SpriteWidget): no sprite 'coim' in Icons"], BlueprintCheck.Run(ContentFolder).Select(p => p.ToString()));
    }
}
