/*
 * Tries three ways of placing widgets: a grid, a table and anchors. Each has its own method, which
 * builds a sample from icons or panels, changes one thing about it and checks where the parts end
 * up. The expected positions follow from the sizes set here, so a change to those must be carried
 * over to the checks.
 */
using System.Numerics;

namespace Tactorix.Tools.Gallery.Widgets;

public sealed class WidgetLayouts : GalleryScene
{
    protected override void Build()
    {
        Grid();
        Table();
        Anchors();
    }

    private void Grid()
    {
        Stage.Note("grid", -400, 230);
        var grid = new SceneItem("Grid", Stage.Panel.Owner).Add<WidgetGrid>();
        grid.Transform.LocalPosition = new(-500, 160, 0);
        grid.CellWidth = 72;
        grid.CellHeight = 72;
        grid.MaxPerLine = 4;
        grid.Smooth = true;
        // The names run from 000 to 009. With leading zeros their ordinal order is also their
        // order by number, which the comparison below relies on.
        for (var i = 0; i < 10; i++)
            Icon(grid, $"{i:000}", i % 2 == 0 ? "icon_coin" : "icon_gem", 64);
        // Taken before the sorting. Backwards, the tenth icon comes first and so must end at the
        // grid's origin.
        var last = grid.Transform[9];
        Step("backwards", () =>
        {
            grid.CustomOrder = (a, b) => string.CompareOrdinal(b.Name, a.Name);
            grid.Reposition();
        }, 0.6f);
        Check("glides to its new place", () => last.LocalPosition.Length() < 1);
        Step("without the first half", () =>
        {
            for (var i = 0; i < 5; i++)
                grid.Transform[i].Owner.SetActive(false);
            grid.RepositionNext = true;
        }, 0.6f);
        // Of the icons 009 to 005 that are left, 005 is the fifth. With four in a line it starts
        // the second one, at -72.
        Check("closes the gaps", () => grid.Transform[5].LocalPosition.Y < -70);
    }

    private void Table()
    {
        Stage.Note("table", 0, 230);
        var table = new SceneItem("Table", Stage.Panel.Owner).Add<WidgetTable>();
        table.Transform.LocalPosition = new(-110, 200, 0);
        table.Columns = 3;
        table.Padding = new(6, 6);
        foreach (var size in (int[])[40, 90, 60, 70, 40, 60])
            Icon(table, "icon", "icon_gift", size);
        Step("two columns", () =>
        {
            table.Columns = 2;
            table.Reposition();
        });
        // With two columns, the items 2 and 4 start the second and third rows.
        Check("has three rows", () => table.Transform[4].LocalPosition.Y < table.Transform[2].LocalPosition.Y);
    }

    private void Anchors()
    {
        Stage.Note("anchors", 350, 230);
        var frame = Stage.Use<SpriteWidget>("Blueprints/UIElements/FeltPanel", 350, 100);
        var paper = Stage.Use<SpriteWidget>("Blueprints/UIElements/PaperPanel", 350, 100);
        paper.Depth = frame.Depth + 1;
        paper.Anchors.SetAll(frame.Transform, 24);
        var badge = Icon(Stage.Panel, "badge", "icon_star", 50);
        // Just the right and top edges are anchored, each 15 beyond the frame's. At a width of 320
        // the frame ends at 350 + 160 = 510, so the badge ends at 525 and its middle is at 500.
        badge.Anchors.Right.Set(frame.Transform, 1, 15);
        badge.Anchors.Top.Set(frame.Transform, 1, 15);
        Step("a larger frame", () => (frame.Width, frame.Height) = (320, 230));
        // The margin of 24 counts on both sides: 320 - 48 = 272 and 230 - 48 = 182.
        Check("stretches what hangs on it", () => (paper.Width, paper.Height) == (272, 182));
        Check("keeps the badge at its corner", () => Vector3.Distance(badge.Transform.Position, new(500, 205, 0)) < 1);
    }

    private static SpriteWidget Icon(SceneNode parent, string name, string sprite, int size)
    {
        var icon = new SceneItem(name, parent.Owner).Add<SpriteWidget>();
        icon.Atlas = Resources.Load<WidgetAtlas>("Atlases/Interface");
        icon.SpriteName = sprite;
        icon.Width = size;
        icon.Height = size;
        icon.Depth = 5;
        return icon;
    }
}
