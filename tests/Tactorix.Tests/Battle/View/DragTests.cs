/*
 * Drags elements between a list and a row of slots with a simulated pointer and checks which
 * callbacks are told and where the elements end up. Open writes the settings file, builds a screen
 * over the four things and registers it with the listener. Press, Move and Release then drive the
 * pointer and run frames, so that the listener sees each phase. The screens write their callbacks
 * into the shared list of texts, which the tests compare as a whole, order included.
 */
using System.Numerics;
using Tactorix.Battle.View.Gestures;
using Tactorix.Battle.View.Gestures.Dragging;

namespace Tactorix.Tests.Battle.View;

/// <summary>A list that scrolls sideways holds a and b; the slots above it hold x and y, of which y takes no b.</summary>
public sealed class DragTests : GameTest
{
    /// <summary>
    /// A and B lie in the list, X and Y in the slots. The areas reach from -150 to -50 and from 50
    /// to 150 in height, so Nowhere at 300 is outside both.
    /// </summary>
    private static readonly Vector2 A = new(-100, -100), B = new(100, -100), X = new(-100, 100), Y = new(100, 100), Nowhere = new(0, 300);

    private readonly List<string> _told = [];
    private readonly Camera _camera;
    private readonly BoxCollider _list, _slots;
    private readonly Thing _a, _b, _x, _y;

    public DragTests()
    {
        Place<MonsterActionListener>();
        MonsterActionListener.SetMonsterActionsEnabled(true);
        _camera = new SceneItem("UI_Camera").Add<Camera>();
        _list = Area("list", -100);
        _slots = Area("slots", 100);
        _camera.Orthographic = true;
        _camera.OrthoSize = 360;
        _a = Make("a", _list, A);
        _b = Make("b", _list, B);
        _x = Make("x", _slots, X);
        _y = Make("y", _slots, Y);
    }

    /// <summary>
    /// Each row gives settings, start, end and the expected texts. The way from A to B runs along
    /// the list and is a scroll, so nothing is told. A slot's element dropped outside goes to the
    /// list, while one from the list just ends its drag. In the last row the drop hits the slot
    /// area between x and y, so there is no target and its name stays empty.
    /// </summary>
    public static TheoryData<string, Vector2, Vector2, string> Drops => new()
    {
        { "", A, X, "start a, a to x, end a" },
        { "", X, Y, "start x, x swaps y, end x" },
        { "", B, Y, "start b, y refuses b, end b" },
        { "", A, new(-100, 300), "start a, end a" },
        { "", X, Nowhere, "start x, x to the list, end x" },
        { "", A, B, "" }, // scrolls
        { "", new(0, -100), X, "" }, // between the elements
        { "", A, A, "click a" },
        { "canDragSelection='false'", X, Y, "" },
        { "canDragSelection='false'", X, X, "click x" },
        { "dropType='DropRegion' dragType='CreateCopy'", A, new(0, 100), "start a, a to , end a" },
    };

    [Theory]
    [MemberData(nameof(Drops))]
    public void A_drag_reports_each_of_its_phases(string settings, Vector2 from, Vector2 to, string expected)
    {
        var screen = Open(settings);
        Drag(from, to);
        Assert.Equal(expected, string.Join(", ", _told));
        // The list must be able to scroll again after any outcome, be it a drop, a refusal, a
        // scroll or a click.
        Assert.True(screen.scrollRect!.Enabled);
    }

    [Fact]
    public void Elements_swap_or_go_back()
    {
        Open("dragScale='2 2 1'");
        // The refused b has to go home first; then a and x change both their places and their
        // parents.
        Drag(B, Y);
        Drag(A, X);
        // Gives the elements time to arrive before places, areas and scales are compared. The
        // doubled scale of the drag must be gone by then.
        Frames(20);
        Assert.Equal(
            [(X, _slots), (B, _list), (A, _list), (Y, _slots)],
            new[] { _a, _b, _x, _y }.Select(thing => (thing.Place, thing.GetInParents<Region>()!.Get<BoxCollider>()!)));
        Assert.All([_a, _b, _x, _y], thing => Assert.Equal(Vector3.One, thing.Transform.LocalScale));
    }

    /// <summary>
    /// A move of 10 sideways still scrolls with 4 upwards but not with 5. With angle alignment the
    /// direction counts: from (0, -100) a move of (10, 10) enters the slot area at (150, 50) and is
    /// a drag, while (10, -1) leads away from it.
    /// </summary>
    [Theory]
    [InlineData("", 10, 4, true)]
    [InlineData("", 10, 5, false)]
    [InlineData("", 10, 0, true)]
    [InlineData("checkScroll='false'", 10, 0, false)]
    [InlineData("useAngleAlignment='true'", 10, 10, false)] // points at the slots
    [InlineData("useAngleAlignment='true'", 10, -1, true)]
    public void Moves_along_the_list_scroll(string settings, float x, float y, bool scrolls) =>
        Assert.Equal(scrolls, Open(settings).IsScroll(new(0, -100, 0), new(x, y, 0)));

    /// <summary>
    /// The pointer first moves 20 sideways, which is a scroll. Turning to the slots after 3 frames
    /// still picks a up, but after 20 frames the touch stays a scroll.
    /// </summary>
    [Theory]
    [InlineData(3, "start a, a to x, end a")]
    [InlineData(20, "")]
    public void A_scroll_becomes_a_drag_only_at_its_beginning(int frames, string expected)
    {
        Open("");
        Press(A);
        Move(A + new Vector2(20, 0), frames);
        Move(X);
        Release();
        Assert.Equal(expected, string.Join(", ", _told));
    }

    [Fact]
    public void A_scroll_that_is_over_picks_nothing_up_later()
    {
        Open("");
        Drag(A, A + new Vector2(20, 0));
        // This touch starts on no element. If the scroll before had left a behind as a candidate,
        // a would be picked up now.
        Drag(Nowhere, X);
        Assert.Empty(_told);
        Assert.Equal(A, _a.Place);
    }

    [Fact]
    public void A_slot_makes_room_while_it_is_hovered()
    {
        Open("useSnap='true'");
        Press(A);
        Move(X);
        // While a hovers over x, x moves to the place that a came from, and it returns as soon as
        // a leaves.
        Assert.Equal(A, _x.Place);
        Move(Nowhere);
        Assert.Equal(X, _x.Place);
        Assert.Equal(["start a", "a over x", "x is back"], _told);
    }

    [Fact]
    public void A_screen_that_is_switched_off_lets_go()
    {
        var screen = Open("");
        Press(A);
        Move(X);
        // Switched off in the middle of a drag over a valid slot, the screen must end the drag
        // without the drop, so "a to x" is not told.
        screen.IsOff = true;
        Release();
        Assert.Equal(["start a", "end a"], _told);
        Assert.Equal(A, _a.Place);
        Assert.True(screen.scrollRect!.Enabled);
    }

    [Theory]
    [InlineData(-100, "x to the list")]
    [InlineData(300, "x returns")]
    public void Widgets_leave_their_slot_only_over_the_list(float y, string expected)
    {
        Settle("");
        var screen = new WidgetScreen(_told);
        screen.Init(_list, _slots, () => [_a, _b], () => [_x, _y], null);
        MonsterActionListener.RegisterBehaviour(screen);
        Press(X);
        Move(X + new Vector2(10, 0));
        Move(new(0, y));
        // The dragged widget is raised to depth 10 while it is held. After the release it is back
        // at 0 and on its slot in both cases; what differs is which callback is told.
        Assert.Equal(10, _x.GetPanel().Depth);
        Release();
        Assert.Equal([expected], _told);
        Assert.Equal(X, _x.Place);
        Assert.Equal(0, _x.GetPanel().Depth);
    }

    [Fact]
    public void Missing_settings_are_named() =>
        Assert.Equal("Cant find drag settings for Odd", Assert.Throws<ArgumentException>(() => CanvasScreen.GetSettings("Odd")).Message);

    /// <summary>
    /// An area is 400 wide and 100 high around (0, y). Its Region marks it as the parent that the
    /// swap test looks up from a thing.
    /// </summary>
    private static BoxCollider Area(string name, float y)
    {
        var area = new SceneItem(name).Add<Region>().Owner.Add<BoxCollider>();
        area.Transform.Position = new(0, y, 0);
        area.Size = new(400, 100, 1);
        return area;
    }

    /// <summary>
    /// The place is set after the item has its parent, and as a world position, so the area's own
    /// offset is not added. The box of 60 makes a cover x from -130 to -70, which leaves a gap
    /// between the elements.
    /// </summary>
    private static Thing Make(string name, BoxCollider area, Vector2 place)
    {
        var item = new SceneItem(name, area.Owner);
        item.Transform.Position = new(place, 0);
        item.Add<BoxCollider>().Size = new(60, 60, 1);
        item.Add<Panel>().IsChild = false;
        return item.Add<Thing>();
    }

    /// <summary>
    /// The text is put into the XML as attributes, so it must be well formed. Each call overwrites
    /// the same Default.xml.
    /// </summary>
    private void Settle(string settings) => File.WriteAllText(
        Path.Combine(Directory.CreateDirectory(Path.Combine(ContentFolder, "resources", "DragSettings")).FullName, "Default.xml"),
        $"<asset type='DragSettings' {settings}/>");

    private CanvasScreen Open(string settings)
    {
        Settle(settings);
        // The copy waits at Nowhere, away from all drop areas, until a drag asks for it.
        var screen = new CanvasScreen(_told, Make("copy", _list, Nowhere));
        // The lists of elements stay the same even after a swap, since the lambdas name fixed
        // things.
        screen.Init(_list, _slots, () => [_a, _b], () => [_x, _y], Place<ScrollRect>());
        MonsterActionListener.RegisterBehaviour(screen);
        return screen;
    }

    private void Drag(Vector2 from, Vector2 to)
    {
        Press(from);
        Move(to);
        Release();
    }

    private void Press(Vector2 at)
    {
        Host.Press(OnScreen(at));
        // The press gets a frame of its own, so it is seen at its place before the pointer moves
        // on.
        Frames(1);
    }

    private void Move(Vector2 to, int frames = 2)
    {
        Host.MovePointer(OnScreen(to));
        Frames(frames);
    }

    private void Release()
    {
        Host.Release();
        Frames(2);
    }

    private Vector2 OnScreen(Vector2 place) => _camera.WorldToScreen(new(place, 0)).AsVector2();

    private sealed class Region : SceneNode;

    private sealed class Thing : SceneNode, IDragElementCnvs<string>, IDragElement<string>
    {
        /// <summary>
        /// Rounded, so that small errors of the float arithmetic do not spoil exact comparisons.
        /// </summary>
        public Vector2 Place => Vector2.Round(Transform.Position.AsVector2());

        public BoxCollider GetCollideElement() => Get<BoxCollider>()!;
        public bool Collided(Vector3 point) => MyUtil.Collided(GetCollideElement(), point);
        public string GetData() => Name;
        public UIScrollViewContent? GetDragScrollView() => null;
        public Panel GetPanel() => Get<Panel>()!;
        /// <summary>
        /// Data is the name here, so a copy that is given a's data is told as a.
        /// </summary>
        public void Init(string data) => Owner.Name = data;
        public void Init(string data, bool flag) => Init(data);
    }

    private sealed class CanvasScreen(List<string> told, Thing copy) : DragBehaviourCnvs<Thing, string>
    {
        public bool IsOff { get; set; }

        protected override bool IsActive() => !IsOff;
        protected override void CreateDragObject() => dragObjectCopy = copy;
        /// <summary>
        /// The one forbidden pair: b may go to x, and y takes the others.
        /// </summary>
        protected override bool CanPlaceElement(Thing draggedElem, Thing targetElem) => (draggedElem.Name, targetElem.Name) != ("b", "y");
        protected override void OnDragStarted(Thing element) => told.Add($"start {element.Name}");
        protected override void OnDragEnded(Thing element) => told.Add($"end {element.Name}");
        protected override void OnElementClicked(Thing element, bool isSelection, Vector3 position) => told.Add($"click {element.Name}");
        protected override void OnElementDraggedToSelection(Thing element, Thing? targetSlot) =>
            told.Add($"{element.Name} to {targetSlot.Live()?.Name}");
        protected override void OnElementDraggedToCollection(Thing element) => told.Add($"{element.Name} to the list");
        protected override void OnSelectedElementsSwapped(Thing element, Thing swapTarget) =>
            told.Add($"{element.Name} swaps {swapTarget.Name}");
        protected override void OnSnapToElement(Thing element, Thing snapElement) => told.Add($"{element.Name} over {snapElement.Name}");
        protected override void OnSnapElementComeback(Thing snapElement) => told.Add($"{snapElement.Name} is back");
        protected override void OnCantPlaceElementCallback(Thing element, Thing targetSlot) =>
            told.Add($"{targetSlot.Name} refuses {element.Name}");
    }

    private sealed class WidgetScreen(List<string> told) : DragBehaviour<Thing, string>
    {
        protected override void OnElementDraggedToCollection(Thing element) => told.Add($"{element.Name} to the list");
        protected override void OnDraggedElementComeback(Thing element) => told.Add($"{element.Name} returns");
    }
}
