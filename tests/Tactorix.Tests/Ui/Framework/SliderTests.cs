/*
 * Drives a sectioned scrolling list through WordSlider, which starts a section at each new first
 * letter. The constructor builds the list from markup, Show binds words and waits for the layout,
 * and Order reads the result back from the positions in the grid. WordRow counts how often it is
 * bound, which tells a kept view from a reused one. The tests cover the reuse of views, sorting,
 * dividers inside and outside the list, the fixed heading and centring with its callback.
 */
using Tactorix.Ui.Framework.Lists;

namespace Tactorix.Tests.Ui.Framework;

public sealed class SliderTests : ControlTest
{
    private readonly WordSlider _list;

    /// <summary>
    /// Values with @ point to the items below by name. The view is 200 high and a cell 50, so four
    /// rows fit and longer lists scroll.
    /// </summary>
    public SliderTests() => _list = Make<WordSlider>("""
        <node type="WordSlider" grid="@Grid" scrollView="@View" customPref="@Row" customDividerPref="@Divider" fixedDivider="@Heading"/>
        <item name="View">
          <node type="Panel" ClipRegion="0 -100 100 200"/><node type="WidgetScrollView"/>
          <item name="Grid" pos="0 -25"><node type="WidgetGrid" CellHeight="50" MaxPerLine="1"/></item>
        </item>
        <item name="Row"><node type="Widget" Height="50"/><node type="WordRow"/></item>
        <item name="Divider" pos="0 900">
          <node type="Panel"/><node type="LabelWidget" Height="50"/><node type="SpriteWidget" Height="50"/>
          <node type="SliderDivider" Text="@Divider" BG="@Divider" Panel="@Divider"/>
        </item>
        <item name="Heading"><node type="LabelWidget"/><node type="SliderDivider" Text="@Heading"/></item>
        <item name="Outside"/>
        """);

    [Fact]
    public void Views_stay_in_their_places_and_dividers_follow_the_data()
    {
        Show("a1 a2 a3 b1 c1 c2");
        var first = _list.Items[0];
        // The first section gets no divider of its own; its text from GetFirstDividerDescr appears
        // only in the fixed heading.
        Assert.Equal("a1 a2 a3 [b] b1 [c] c1 c2", Order());
        // A divider is named after the index of the row before it, here a3 at index 2.
        Assert.NotNull(_list.grid.Transform.Child("slider_element_2_divider"));
        Show("x1 y1 y2 y3");
        Assert.Equal("x1 [y] y1 y2 y3", Order());
        Assert.Same(first, _list.Items[0]);
        _list.RemoveAllItems();
        Frames(1);
        Assert.Equal(0, _list.grid.Transform.ChildCount);
    }

    [Fact]
    public void A_list_that_was_empty_begins_at_its_start()
    {
        _list.scrollView!.Panel.ClipRegion = new(0, 0, 100, 200);
        // The moved clip region and grid give the empty list an odd starting place. Eight rows of
        // 50 are 400 high, twice the view, so a wrong offset could show.
        _list.grid.Transform.LocalPosition = new(0, 75, 0);
        _list.RemoveAllItems();
        Frames(3);
        Show("a1 a2 a3 a4 a5 a6 a7 a8");
        Frames(3);
        Assert.Equal(default, _list.scrollView.Panel.ClipOffset);
    }

    [Fact]
    public void Sorting_keeps_the_order_of_equals_also_beyond_ten()
    {
        // SortFunction compares only first letters, so the twenty words with "a" are equal. They
        // must keep the order of the data, which an unstable sort such as List.Sort doesn't
        // promise for that many.
        _list.useSorting = true;
        Show("b9 " + string.Join(' ', Enumerable.Range(0, 20).Select(i => $"a{i}")));
        Assert.Equal(string.Join(' ', Enumerable.Range(0, 20).Select(i => $"a{i}")) + " [b] b9", Order());
    }

    [Fact]
    public void With_data_compared_by_identity_views_move_with_their_data()
    {
        _list.useUpdate = true;
        var words = Show("a1 a2 a3 a4");
        var rows = _list.Items.ToList();
        // Rows are matched by reference, not by the value equality of the record. The same a3 and
        // a4 keep rows 2 and 3 unbound, while a5 and the new a1 rebind rows 1 and 0. The copy of
        // a3 finds no free row left and gets a new one, hence index -1.
        _list.Init([words[2], new("a5"), new("a1"), words[2] with { }, words[3]]);
        Frames(1);
        Assert.Equal("a3 a5 a1 a3 a4", Order());
        Assert.Equal([2, 1, 0, -1, 3], _list.Items.Select(row => rows.IndexOf(row)));
        Assert.Equal([1, 2, 2, 1, 1], _list.Items.Select(row => row.Bindings)); // the equal "a1" is bound again, to its old view
        _list.Init([words[3]]);
        Frames(1);
        Assert.Equal("a4", Order());
        Assert.Same(rows[3], _list.Items.Single());
    }

    /// <summary>
    /// The rows are a1, b1 to b3 and c1 to c5, so the indexes 0, 3 and 6 centre a1, b3 and c3, one
    /// in each section.
    /// </summary>
    [Theory]
    [InlineData(0, "first")]
    [InlineData(3, "b")]
    [InlineData(6, "c")]
    public void The_heading_names_the_section_being_passed_and_no_row_jumps(int middle, string heading)
    {
        var words = Show("a1 b1 b2 b3 c1 c2 c3 c4 c5");
        var places = Places();
        var arrived = false;
        _list.CenterOnElement(_list.Items[middle], animated: true, () => arrived = true);
        Frames(90);
        // Binding the same words again after the scroll must not move a row, so the places are
        // compared with those taken before.
        _list.Init(words);
        Frames(2);
        Assert.Equal(heading, _list.fixedDivider!.GetText);
        Assert.True(arrived);
        Assert.Equal(places, Places());

        List<float> Places() => [.. _list.Items.Select(row => row.Transform.LocalPosition.Y)];
    }

    [Theory]
    [InlineData("another centring")]
    [InlineData("back to the start")]
    [InlineData("switched off")]
    [InlineData("off from the start")]
    [InlineData("destroyed")]
    [InlineData("destroyed from the start")]
    public void A_centring_that_is_cut_short_ends_its_wait(string by)
    {
        Show("a1 a2 a3 a4 a5 a6 a7 a8 a9");
        var ended = 0;
        _list.CenterOnElement(_list.Items[8], animated: true, () => ended++);
        // Names that end in "from the start" cut the centring before a single frame has run, the
        // others three frames into the animation.
        Frames(by.EndsWith("from the start", StringComparison.Ordinal) ? 0 : 3);
        Assert.Equal(0, ended);
        if (by == "another centring")
            _list.CenterOnElement(_list.Items[4], animated: true);
        else if (by == "back to the start")
            _list.GoToStart();
        else if (by.Contains("off"))
            _list.Owner.SetActive(false);
        else
            SceneObject.Destroy(_list.Owner);
        Frames(120);
        // Exactly one call is right: a wait that was cut must end, and must not end again when the
        // animation would have been over.
        Assert.Equal(1, ended);
    }

    [Fact]
    public void Dividers_outside_the_list_follow_those_inside()
    {
        var outside = _list.CustomDividerParent = _list.Transform.Child("Outside")!;
        Show("a1 a2 b1 b2 b3");
        _list.scrollView!.DragAmount = new(0, 1);
        Assert.Equal("b", outside[0].Get<SliderDivider>()!.GetText);
        // Five rows and a divider of 50 each make 300, so dragging to the end scrolls by 300 - 200
        // = 100. The divider is the third cell with its centre at -125, which scrolling brings to
        // -25.
        Assert.Equal(-25, outside[0].Position.Y);
        Show("a1");
        Frames(1);
        Assert.Equal(0, outside.ChildCount);
    }

    private List<Word> Show(string words)
    {
        List<Word> data = [.. words.Split(' ').Select(text => new Word(text))];
        _list.Init(data);
        Frames(2);
        return data;
    }

    /// <summary>
    /// Sorting by height gives the order as seen on the screen, whatever the order of the children.
    /// Dividers are put in brackets to tell them from words.
    /// </summary>
    private string Order() => string.Join(' ', Enumerable.Range(0, _list.grid.Transform.ChildCount).Select(i => _list.grid.Transform[i])
        .OrderByDescending(child => child.LocalPosition.Y)
        .Select(child => child.Get<WordRow>() is { } row ? row.GetData()!.Text : $"[{child.Get<SliderDivider>()!.GetText}]"));
}

/// <summary>
/// As a record, two words with the same text are equal though they are different objects, which the
/// test of identity relies on.
/// </summary>
public sealed record Word(string Text);

public sealed class WordRow : SliderElementCore<Word>
{
    private Word? _word;

    /// <summary>
    /// Grows with each Init, so a row that was kept without binding still shows its old count.
    /// </summary>
    public int Bindings { get; private set; }

    public override void Init(Word data)
    {
        _word = data;
        Bindings++;
    }

    public override Word? GetData() => _word;
}

/// <summary>A section for each first letter.</summary>
public sealed class WordSlider : SliderCore<WordRow, Word>
{
    protected override int SortFunction(Word d1, Word d2) => d1.Text[0].CompareTo(d2.Text[0]);

    protected override int ItemSortFunction(Transform item1, Transform item2) => WithDividersBetween(item1, item2);

    protected override bool NeedInsertDivider(Word prevItem, Word nextItem) => SortFunction(prevItem, nextItem) != 0;

    protected override string GetFirstDividerDescr(List<Word> itemsData) => "first";

    /// <summary>
    /// The divider takes its letter from the item below it, the first of the new section.
    /// </summary>
    protected override void InitDivider(SliderDivider divider, Word newData) => divider.Init(newData.Text[..1]);
}
