/*
 * Checks where grids and tables put their children. Each test builds a layout below the shared
 * panel, has it arranged either at once by Reposition or by the next frame, and compares local
 * positions. Places lists them in the order of the hierarchy, not in the order of the layout.
 */
using System.Numerics;

namespace Enginekit.Tests.Ui.Widgets;

public sealed class LayoutTests : WidgetTest
{
    [Fact]
    public void A_grid_orders_active_children_by_name()
    {
        var grid = new SceneItem("Grid", Panel.Owner).Add<WidgetGrid>();
        grid.CellWidth = 100;
        grid.CellHeight = 50;
        grid.MaxPerLine = 2;
        foreach (var name in (string[])["0010", "0002", "0001", "0003"])
            new SceneItem(name, grid.Owner);
        grid.Transform[3].Owner.SetActive(false);
        grid.Reposition();
        // By name the active ones are 0001, 0002 and 0010, which take (0, 0), (100, 0) and, two to
        // a line, (0, -50). The switched off 0003 takes no cell and stays at zero.
        Assert.Equal([new(0, -50, 0), new(100, 0, 0), Vector3.Zero, Vector3.Zero], Places(grid));
        grid.CustomOrder = (a, b) => string.CompareOrdinal(b.Name, a.Name);
        grid.RepositionNext = true;
        Frames(1);
        Assert.Equal([Vector3.Zero, new(100, 0, 0), new(0, -50, 0), Vector3.Zero], Places(grid));
    }

    [Fact]
    public void A_failing_order_spoils_no_other_layout()
    {
        var (bad, good) = (new SceneItem("Bad", Panel.Owner).Add<WidgetGrid>(), new SceneItem("Good", Panel.Owner).Add<WidgetGrid>());
        bad.CustomOrder = (_, _) => throw new InvalidOperationException("order");
        // The bad grid is made first, and both are left to the same frame.
        foreach (var grid in (WidgetGrid[])[bad, good])
        {
            new SceneItem("1", grid.Owner);
            new SceneItem("2", grid.Owner);
        }
        Frames(1);
        Assert.Equal(200, good.Transform[1].LocalPosition.X);
        Assert.Single(Errors);
        Errors.Clear();
    }

    [Fact]
    public void A_table_makes_room_for_the_largest()
    {
        var table = new SceneItem("Table", Panel.Owner).Add<WidgetTable>();
        table.Columns = 2;
        table.Padding = new(5, 0);
        Add<Widget>(table, "1", width: 100, height: 20);
        Add<Widget>(table, "2", width: 40, height: 60);
        Add<Widget>(table, "3", width: 60, height: 30);
        table.Reposition();
        // The columns are 100 and 40 wide, the rows 60 and 30 high, with 5 on both sides of each
        // column. The second child is at 5 + 100 + 5 + 5 + 20 = 135, the third at 60 + 15 = 75
        // below the top.
        Assert.Equal([new(55, -10, 0), new(135, -30, 0), new(35, -75, 0)], Places(table));
    }

    private static IEnumerable<Vector3> Places(WidgetLayout layout) =>
        Enumerable.Range(0, layout.Transform.ChildCount).Select(i => layout.Transform[i].LocalPosition);
}
