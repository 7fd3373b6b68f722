using System.Numerics;

namespace Tactorix.Ui.Framework.Layout;

/// <summary>Arranges its children around its centre, the tallest first: a large view is placed between columns of small ones.</summary>
public sealed class TableWithBigViews : SceneNode
{
    /// <summary>Columns in a row; at least one.</summary>
    public int columnsLimit { get; set; }

    public Vector2 padding { get; set; }

    /// <summary>Call it after changing the children.</summary>
    public void Reposition()
    {
        var views = Transform.GetChilds().Where(child => child.ActiveSelf).Select(child => child.Get<Widget>()).OfType<Widget>();
        var rows = SplitIntoRows(new(views.OrderByDescending(view => view.Height)));
        var (before, distance, isOdd) = (0f, 0f, rows.Count % 2 == 1);
        for (var r = 0; r < rows.Count; r++)
        {
            var height = HeightOf(rows[r][0].Views[0]);
            if (r == 0 || (r % 2 == 1) == isOdd) // the next row mirrors this one
                distance = isOdd ? before : before + height / 2;
            PlaceRow(rows[r], (r % 2 == 0) == (rows.Count == 2) ? distance : -distance);
            before += height;
        }
        Enabled = false;
    }

    protected override void OnCreated() => Reposition();

    private float HeightOf(Widget view) => view.Height + 2 * padding.Y;

    /// <summary>Each row begins with one view; each further column stacks views of one height beside it.</summary>
    private List<List<Column>> SplitIntoRows(Queue<Widget> views)
    {
        var rows = new List<List<Column>>();
        while (views.TryDequeue(out var big))
        {
            List<Column> row = [new([big], 1)];
            while (row.Count < columnsLimit && views.TryPeek(out var first))
            {
                var column = new Column([], Math.Max(1, (int)(HeightOf(big) / HeightOf(first))));
                while (column.Views.Count < column.Room && views.TryPeek(out var next) && next.Height == first.Height)
                    column.Views.Add(views.Dequeue());
                row.Add(column);
            }
            rows.Add(row);
        }
        return rows;
    }

    private void PlaceRow(List<Column> row, float y)
    {
        var (next, width) = (0, 0f);
        if (columnsLimit > 1 && row.Count % 2 == 1)
            PlaceNext(0);
        while (next < row.Count)
        {
            var first = row[next].Views[0];
            var x = (width + first.Width + padding.X) / 2;
            PlaceNext(x);
            if (next < row.Count && row[next].Views[0].Height == first.Height)
                PlaceNext(-x);
        }

        void PlaceNext(float x)
        {
            width += row[next].Views[0].Width + padding.X;
            PlaceColumn(row[next++], x, y);
        }
    }

    /// <summary>From the middle outwards, by turns on either side.</summary>
    private void PlaceColumn(Column column, float x, float y)
    {
        var (height, inMiddle) = (column.Views[0].Height, column.Room % 2);
        var innermost = padding.Y + (inMiddle * (height + padding.Y) + height) / 2;
        for (var i = 0; i < column.Views.Count; i++)
        {
            var off = i < inMiddle ? 0 : innermost + (i - inMiddle) / 2 * HeightOf(column.Views[i]);
            column.Views[i].Transform.LocalPosition = new(x, i % 2 == 0 ? y - off : y + off, 0);
        }
    }

    /// <param name="Room">For how many views.</param>
    private sealed record Column(List<Widget> Views, int Room);
}
