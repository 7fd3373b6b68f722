/*
 * Scrolls a list of 200 places and checks that buttons exist just for those near the view and are
 * passed on as it moves. MakePlace gives each place an invisible widget of fixed size, so the grid
 * can lay out the whole list without buttons. The clipper then calls on each Place to load, hand
 * over or take in a Row. The places must be laid out before it starts, as it goes by their
 * positions.
 */
using System.Numerics;
using Tactorix.Ui.Framework.Lists;

namespace Tactorix.Tools.Gallery.Controls;

/// <summary>A list of two hundred places, of which only those in view have a button to show.</summary>
public sealed class ClippedLists : GalleryScene
{
    private const int Count = 200, RowHeight = 54;

    private readonly List<Place> _places = [];

    protected override void Build()
    {
        var frame = Stage.Use<SpriteWidget>("Blueprints/UIElements/FeltPanel", 0, 0);
        (frame.Width, frame.Height) = (350, 300);
        var view = Stage.Use<WidgetScrollView>("Blueprints/UIElements/ScrollList", 0, 0);
        var grid = view.Transform.Child("Grid")!;
        for (var i = 0; i < Count; i++)
            _places.Add(MakePlace(i, grid.Owner, view));
        grid.Get<WidgetGrid>()!.Reposition();
        var holder = new SceneItem("Clipper", Stage.Panel.Owner);
        // Switched off while it is set up, so that the clipper doesn't wake before it has its
        // scroll view, bounds and size.
        holder.SetActive(false);
        var clipper = holder.Add<NumbersClipper>();
        clipper.scroll = view;
        // 240 of height over rows of 54 shows about four and a half, hence the four to seven rows
        // checked below.
        clipper.viewportBounds = new(Vector3.Zero, new(300, 240, 1000));
        clipper.objectSize = new(270, RowHeight);
        holder.SetActive(true);
        clipper.Init(_places);

        Check("has no more rows than can be seen", () => Shown().Count() is > 3 and < 8);
        Step("a long way on", () => Hand.Drag(Stage.Panel.Transform, new(0, 200), 4), 1);
        // Place 3 has given its row away, and the number of rows made has stayed small, so rows
        // moved on instead of piling up.
        Check("uses the same ones again", () => !_places[3].HaveVisualObject && Made() < 9);
        Check("shows their numbers", () => Shown().All(place => place.Visual!.Number == place.Index));
        Step("back to the start", () => view.GoToStart());
        Check("shows the first one", () => _places[0].HaveVisualObject);
    }

    /// <summary>An invisible widget gives the list the size of the place.</summary>
    private static Place MakePlace(int index, SceneItem grid, WidgetScrollView view)
    {
        var extent = new SceneItem($"{index:0000}", grid).Add<Widget>();
        (extent.Width, extent.Height) = (270, RowHeight);
        return new(extent.Owner, index, view);
    }

    private IEnumerable<Place> Shown() => _places.Where(place => place.HaveVisualObject);

    private int Made()
    {
        var rows = new List<Row>();
        // Counts inactive rows too, so those waiting for a new place are not missed.
        Stage.Panel.GetAllInChildren(rows, inactive: true);
        return rows.Count;
    }

    private sealed class Place(SceneItem item, int index, WidgetScrollView view) : IClipperPoolObject<int>
    {
        public int Index => index;
        public Row? Visual { get; private set; }

        public bool HaveVisualObject => Visual != null;
        public Vector3 Position => item.Transform.Position;

        /// <summary>
        /// Hands the row over and forgets it, so that no two places hold the same one. Call it only
        /// while HaveVisualObject is true.
        /// </summary>
        public CarouselVisualObject<int> ReturnToLocalPool()
        {
            var given = Visual!;
            Visual = null;
            return given;
        }

        /// <summary>
        /// Destroys the row instead of keeping it; LoadFromPool clones a new button when one is
        /// needed.
        /// </summary>
        public void PushToPool() => SceneObject.Destroy(ReturnToLocalPool().Owner);

        public void LoadFromPool() =>
            SetElement(Blueprint.Clone(Resources.Load<SceneItem>("Blueprints/UIElements/GreyButton")!, item.Transform).Add<Row>());

        /// <summary>
        /// Takes a new row or one from another place. Moving it without keepWorld brings it to this
        /// place, and Init then replaces the number it had before.
        /// </summary>
        public void SetElement(CarouselVisualObject<int> objectFromLocalPool)
        {
            Visual = (Row)objectFromLocalPool;
            Visual.Transform.SetParent(item.Transform, keepWorld: false);
            Visual.SetScrollView(view);
            Visual.Init(index);
        }
    }

    private sealed class Row : CarouselVisualObject<int>
    {
        public int Number { get; private set; }

        public override void Init(int data)
        {
            Number = data;
            GetInChildren<LabelWidget>()!.Text = $"Number {data + 1}";
        }

        /// <summary>
        /// A row comes through here again at each new place, so it uses the content component it
        /// has and adds one just the first time.
        /// </summary>
        public override void SetScrollView(WidgetScrollView scroll) =>
            (Get<UIScrollViewContent>() ?? Owner.Add<UIScrollViewContent>()).scrollView = scroll;
    }

    private sealed class NumbersClipper : ClipperObjectsToPool<int>;
}
