/*
 * Scrolls through a long list with a pool of seven row items. Build replaces the blueprint's grid
 * with a tall invisible widget for the scroll range, fills the pool and binds it once. From then
 * on each move of the view calls Bind, which asks First for the topmost row and changes just the
 * items whose row number differs. _rows holds that number for each item.
 */
namespace Tactorix.Tools.Gallery.Widgets;

/// <summary>Ten thousand rows, of which only those in view exist. They are bound to other data when they are reused.</summary>
public sealed class WidgetLists : GalleryScene
{
    private const int Count = 10_000, RowHeight = 54, Rows = 7;

    private readonly List<(SceneItem Item, LabelWidget Label, int Index)> _rows = [];
    private WidgetScrollView _view = null!;
    private Transform _content = null!;
    private int _clicked = -1;

    protected override void Build()
    {
        var frame = Stage.Use<SpriteWidget>("Blueprints/UIElements/FeltPanel", 0, 0);
        (frame.Width, frame.Height) = (350, 300);
        _view = Stage.Use<WidgetScrollView>("Blueprints/UIElements/ScrollList", 0, 0);
        _content = _view.Transform.Child("Grid")!;
        // Bind places the rows itself, and a grid would arrange them by its own rules.
        SceneObject.DestroyNow(_content.Owner.Get<WidgetGrid>());
        Extent();
        for (var i = 0; i < Rows; i++)
            _rows.Add(Row());
        _view.OnMove += Bind;
        Bind();

        Step("wheel", () => Hand.Wheel(Stage.Panel.Transform, -3));
        Check("has scrolled", () => First() > 0);
        Step("a drag with a swing", () => Hand.Drag(Stage.Panel.Transform, new(0, 120), 6), 1.5f);
        Check("has rolled on by itself and clicked nothing", () => First() > 5 && _clicked < 0);
        Step("a click on a row", () => Hand.Click(Stage.Panel.Transform));
        Check("finds the row in the middle", () => _clicked >= First() && _clicked <= First() + Rows);
        Step("to the end", () => _view.DragAmount = new(0, 1));
        Check("shows the last row", () => _rows.Any(r => r.Label.Text == $"Row {Count:N0}"));
        Step("back to the start", () => _view.GoToStart());
        Check("shows the first row", () => _rows.Any(r => r.Label.Text == "Row 1"));
    }

    /// <summary>An invisible widget, as high as all rows, from which the view gets its scroll range.</summary>
    private void Extent()
    {
        var all = new SceneItem("Extent", _content.Owner).Add<Widget>();
        all.Width = 280;
        all.Height = Count * RowHeight;
        all.Pivot = Pivot.Top;
        // Rows are centred on their positions, so the first one reaches half a row, 27, above
        // zero. The extent has to start there too.
        all.Transform.LocalPosition = new(0, RowHeight / 2f, 0);
    }

    private (SceneItem, LabelWidget, int) Row()
    {
        var row = Stage.Use("Blueprints/UIElements/GreyButton", 0, 0, _content);
        (row.Get<SpriteWidget>()!.Width, row.Get<SpriteWidget>()!.Height) = (270, RowHeight - 4);
        row.Get<BoxCollider>()!.Size = new(270, RowHeight, 0);
        row.Add<UIScrollViewContent>();
        // Looks the number up at the time of the click, because Bind gives the item other numbers
        // later.
        row.Add<ClickCounter>().Clicked = () => _clicked = _rows.First(r => r.Item == row).Index;
        // No row has the number -1, so the first Bind fills every item.
        return (row, row.GetInChildren<LabelWidget>()!, -1);
    }

    /// <summary>
    /// The upper bound is 9,993, which keeps the last of seven rows within the data.
    /// </summary>
    private int First() => Math.Clamp((int)((_view.Transform.LocalPosition.Y - 12) / RowHeight), 0, Count - Rows);

    private void Bind()
    {
        var first = First();
        for (var i = first; i < first + Rows; i++)
        {
            // Seven rows in sequence always fall on seven different items. When the first row goes
            // from 3 to 4, just item 3 changes, from row 3 to row 10.
            var (item, label, index) = _rows[i % Rows];
            if (index == i)
                continue;
            _rows[i % Rows] = (item, label, i);
            label.Text = $"Row {i + 1:N0}";
            item.Transform.LocalPosition = new(0, -i * RowHeight, 0);
        }
    }
}
