/*
 * Checks where controls stand after layout and which input areas react. Most tests build a control
 * from markup with Make, let Frames pass where the control works over time, and compare positions,
 * anchors or collider sizes with literal numbers. The pointer and the turning of the screen are
 * simulated through Host, with world points converted by the camera from MainCamera.
 * NotchedShifter stands beside the tests so that markup can name a shifter which always reports a
 * notch.
 */
using System.Numerics;
using Tactorix.Ui.Framework;
using Tactorix.Ui.Framework.Layout;
using Tactorix.Ui.Framework.Layout.SafeAreas;
using Tactorix.Ui.Framework.Scrolling;

namespace Tactorix.Tests.Ui.Framework;

public sealed class PlacingTests : ControlTest
{
    /// <summary>
    /// Sizes and places are listed in the same order, one entry per view. With the padding of 10,
    /// two views 100 wide have centres 110 apart, hence 55 and -55 in the first row.
    /// </summary>
    [Theory]
    [InlineData(2, "100x100 100x100", "55,0 -55,0")]
    [InlineData(0, "100x100 100x100", "55,50 55,-50")]
    [InlineData(1, "100x100 100x100 100x100", "55,0 55,100 55,-100")]
    [InlineData(3, "80x100 100x200 80x100 80x100 80x100", "100,-50 0,0 100,50 -100,-50 -100,50")]
    [InlineData(3, "100x300 80x100 80x100 80x100 80x100", "0,0 100,0 100,100 100,-100 -100,0")]
    [InlineData(2, "100x200 80x50 80x50 80x50 80x50", "55,0 100,-25 100,25 100,-75 100,75")] // none covers another
    public void A_table_places_small_views_around_a_large_one(int columns, string sizes, string places)
    {
        var views = sizes.Split(' ')
            .Select(size => size.Split('x'))
            .Select((size, i) => $"<item name='V{i}'><node type='Widget' Width='{size[0]}' Height='{size[1]}'/></item>");
        var table = Make<TableWithBigViews>(
            $"<node type='TableWithBigViews' columnsLimit='{columns}' padding='10 0'/>{string.Concat(views)}");
        // The cast to int drops fractions, so 55.9 would pass as 55 and rounding noise in the
        // layout doesn't count.
        Assert.Equal(places, string.Join(
            ' ',
            table.Transform.GetChilds().Select(view => $"{(int)view.Transform.LocalPosition.X},{(int)view.Transform.LocalPosition.Y}")));
    }

    [Theory]
    [InlineData("ContainerShifter", 20)]
    [InlineData("NotchedShifter", 30)]
    public void A_widget_makes_way_for_a_notch_on_one_side_only(string shifter, int shifted)
    {
        Place<ScreenOrientationHandler>();
        var widget = Make<Widget>($"<node type='Widget'/><node type='{shifter}' _shift='10.7 0 0 0' _shiftOnlyForOrientation='true' _orientationForShift='LandscapeLeft'/>");
        widget.Anchors.SetAll(Place<Widget>().Transform, 20);
        // Going there and back shows that the shift is taken off and put on again rather than
        // added up. With a notch, 20 + 10.7 gives 30, the fraction being dropped; without one the
        // margin stays 20 in both positions.
        foreach (var (turned, left) in new[] { (false, shifted), (true, 20), (false, shifted) })
        {
            Host.IsTurned = turned;
            Frames(3, 0.5f);
            Assert.Equal(left, widget.Anchors.Left.Absolute);
        }
        SceneObject.DestroyNow(widget.Owner);
        Host.IsTurned = true;
        Frames(3, 0.5f); // no callback runs any more
    }

    [Fact]
    public void A_stretched_row_has_its_collider_a_frame_later()
    {
        var row = Make<ResizableItem>("""
            <node type="BoxCollider"/><node type="ResizableItem" collider="@Item" ResizeableWidget="@Back" Collider="true"/>
            <item name="Back"><node type="Widget" Pivot="Left"/></item>
            """);
        Frames(1);
        row.ApplyWidth(2);
        Frames(1);
        // The width of 200 extends from the left pivot, so the middle of the collider lies at half
        // of it, 100.
        Assert.Equal(new Vector3(100, 0, 0), row.collider.Center);
        Assert.Equal(new Vector3(200, 100, 0), row.collider.Size);
    }

    /// <summary>
    /// A way of 49 is too short and 51 is enough, in either direction. The last row begins at x 41,
    /// just past the shift of 40, and then moves to x 0, so the place of the press decides whether
    /// a swipe is inside the band.
    /// </summary>
    [Theory]
    [InlineData(0, 49, true, "")]
    [InlineData(0, 51, true, "up")]
    [InlineData(0, -51, true, "down")]
    [InlineData(0, 51, false, "")]
    [InlineData(41, 51, true, "")]
    public void A_swipe_is_long_enough_and_inside_the_band(float x, float way, bool allowed, string expected)
    {
        var (camera, told) = (MainCamera(), "");
        Make<Swiper>("<node type='Swiper' leftShift='40' rightShift='40'/>").Init(() => told += "up", () => told += "down", () => allowed);
        Host.Press(camera.WorldToScreen(new(x, 0, 0)).AsVector2());
        Frames(1);
        Host.MovePointer(camera.WorldToScreen(new(0, way, 0)).AsVector2());
        Host.Release();
        Frames(1);
        Assert.Equal(expected, told);
    }

    /// <summary>
    /// Scale 2 turns the size of 100 by 50 into 200 by 100, while the shift of 10 isn't scaled. The
    /// rectangle thus reaches from 10 - 100 = -90 to 10 + 100 = 110 across, and from -50 to 50
    /// upwards.
    /// </summary>
    [Theory]
    [InlineData(109.9f, 0, true)]
    [InlineData(110.1f, 0, false)]
    [InlineData(-89.9f, 49.9f, true)]
    [InlineData(0, -50.1f, false)]
    public void A_rectangle_that_shields_the_board_grows_with_its_item(float x, float y, bool inside) => Assert.Equal(inside,
        Make<IgnoreBehaviourCollider>("<node type='IgnoreBehaviourCollider' size='100 50 0' shift='10 0 0'/>", "scale='2'").Collide(
            MainCamera().WorldToScreen(new(x, y, 0))));

    /// <summary>
    /// Each digit of the last value is one item, 1 for active. Case is ignored and only the first
    /// match is shown, so "GOLD" picks "Gold" and hides "gold". For an unknown name orFirst shows
    /// the first item, yet the result is still false and the miss is logged.
    /// </summary>
    [Theory]
    [InlineData("GOLD", false, "010")]
    [InlineData("wood", true, "100")]
    [InlineData("wood", false, "000")]
    public void One_of_several_items_is_shown_by_its_name(string name, bool orFirst, string shown)
    {
        List<SceneItem> items = [new("Tin"), new("Gold"), new("gold")];
        Assert.Equal(name == "GOLD", items.SetActiveWithName(name, orFirst));
        Assert.Equal(shown, string.Concat(items.Select(item => item.ActiveSelf ? 1 : 0)));
        if (name == "wood")
            ExpectLogged("SetActiveWithName not found wood");
    }

    private static Camera MainCamera() => new SceneItem("Camera") { Tag = "MainCamera" }.Add<Camera>();
}

public sealed class NotchedShifter : ContainerShifter
{
    protected override bool HasNotch => true;
}
