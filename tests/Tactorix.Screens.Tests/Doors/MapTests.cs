/*
 * Builds small scenes by hand to check two parts of the map interface: a draggable camera that
 * must stop at the map's edges, and a controller that stacks side buttons in columns. Under hangs
 * a new item below a parent at a given local x. The drag test compares camera positions, the
 * button test one string with names and places in order.
 */
using Tactorix.Meta.Hub.SideButtons;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Screens.Tests.Doors;

/// <summary>The side buttons and the drag of a map. No map of the game has them.</summary>
public sealed class MapTests : ScreenTest
{
    private const float Free = 0.2f, Margin = 50;

    [Fact]
    public void A_map_follows_the_hand_and_keeps_its_edges_outside_the_screen()
    {
        Game.Settle();
        var (left, right) = (Under(WindowManager.instance.Transform, -300), Under(WindowManager.instance.Transform, 300));
        var map = new SceneItem("Map").Transform;
        var camera = Under(map, 0).Add<Camera>();
        camera.Enabled = false;
        var drag = Under(camera.Transform, 0).Add<MapElementsDrag>();
        Under(drag.Transform, 0).Transform.Name = "LeftAnchor";
        Under(drag.Transform, 0).Transform.Name = "RightAnchor";
        drag.TopLeftPoint = Under(map, -Free - Margin).Transform;
        drag.BottomRightPoint = Under(map, Free + Margin).Transform;
        drag.usingCamera = camera;
        // The hand goes right, the camera left: this pull ends at -0.2 and the one back at 0.2,
        // though the corner points stand at 50.2 on either side.
        Pull(left, right);
        Assert.Equal(-Free, camera.Transform.Position.X, 1e-4f);
        Pull(right, left);
        Assert.Equal(Free, camera.Transform.Position.X, 1e-4f);
        drag.MoveToPosition(0);
        Game.Rest();
        Assert.Equal(0, camera.Transform.Position.X);

        void Pull(SceneItem from, SceneItem to)
        {
            drag.OnPress(true);
            Game.Drag(from, to);
        }
    }

    [Theory]
    [InlineData(-1)]
    [InlineData(1)]
    public void Side_buttons_stand_in_columns_of_four_that_grow_inwards(int side)
    {
        Game.Settle();
        var column = Under(WindowManager.instance.Transform, 400 * side).Add<MapSideButtonController>();
        var refreshed = 0;
        // Only odd5 gets 0 instead of 99, so it comes first though it is added last; the others
        // keep the order of adding.
        for (var i = 0; i < 6; i++)
            column.AddButton(
                i == 5 ? 0 : 99, (i % 2 == 0 ? "even" : "odd") + i, "icon_gift", _ => refreshed++, null, null, setLocked: false);
        // A known name makes no second button and keeps its place.
        column.AddButton(0, "odd1", "icon_gift", null, null, null, setLocked: false);
        Assert.Equal("odd5:0,0 even0:0,-90 odd1:0,-180 even2:0,-270 odd3:A,0 even4:A,-90", Told());
        column.RemoveButtonsWithPrefix("odd", ["odd3"]);
        Assert.Equal("even0:0,0 even2:0,-90 odd3:0,-180 even4:0,-270", Told());
        column.FireButtonsUpdate();
        Assert.Equal(6 + 4, refreshed);

        // "A" is one column nearer the centre, so one text serves both sides; adding 0 turns -0
        // into 0.
        string Told() => string.Join(' ', column.Buttons.Select(button =>
            $"{button.buttonName}:{(button.Transform.LocalPosition.X == -side * 90 ? "A" : button.Transform.LocalPosition.X + 0)},{button.Transform.LocalPosition.Y + 0}"));
    }

    private static SceneItem Under(Transform parent, float x)
    {
        var item = new SceneItem("Item", parent.Item) { Layer = parent.Item.Layer };
        item.Transform.LocalPosition = new(x, 0, 0);
        return item;
    }
}
