/*
 * Works sliders, text fields, drop-down menus and links as a user would, with the pointer and
 * keyboard of the test host. Each test builds its control on the canvas of the base class,
 * connects the parts the control needs, such as a label or a handle, and then sends input and runs
 * frames. Results are read from the control's value, from its visible parts and, for slider and
 * text field, from the changes told to listeners.
 */
namespace Enginekit.Tests.Ui.Canvases;

public sealed class ControlTests : CanvasTest
{
    [Fact]
    public void A_slider_follows_the_pointer_and_tells_changes_by_code_too()
    {
        var slider = Add<CanvasSlider>(Canvas, width: 200, height: 20);
        slider.Owner.Add<CanvasImage>();
        slider.Min = 10;
        slider.Max = 30;
        slider.Handle = Item(slider, "Handle", width: 20);
        var told = new List<float>();
        slider.ValueChanged += told.Add;
        // The slider spans x from -100 to 100 for 10 to 30. The press at -50 gives 15, and the two
        // steps to 0 and 50 give 20 and 25.
        Drag(new(-50, 0), new(100, 0), frames: 2);
        slider.Value = 99;
        // 99 was already cut to the maximum of 30, so this sets the same value and tells nobody.
        slider.Value = 30;
        Assert.Equal([15, 20, 25, 30], told);
        // The handle's middle goes to the very end of the slider, and its own width isn't taken
        // off.
        Assert.Equal(100, slider.Handle.LocalPosition.X);
    }

    [Fact]
    public void A_text_field_takes_what_its_validator_lets_through()
    {
        var field = Add<CanvasInput>(Canvas, width: 200, height: 40);
        field.Owner.Add<CanvasImage>();
        field.Label = Add<CanvasText>(field, width: 200);
        field.Placeholder = Add<CanvasText>(field);
        field.Label.Font = Font.BuiltIn("Roboto-Bold");
        field.CharacterLimit = 6;
        // The validator answers with the character to insert, and '\0' drops it.
        field.Validator = (_, _, c) => char.IsDigit(c) ? '\0' : c;
        var told = "";
        field.ValueChanged += text => told += text + ",";
        Frames(1);
        Assert.True(field.Placeholder.Enabled);
        Click(0, 0);
        Assert.True(field.IsSelected);
        Assert.Same(field.Owner, Events.Selected);
        Assert.False(field.Placeholder.Enabled);
        Host.Type("te4po");
        Frames(1);
        Host.Type("t and more");
        Frames(1);
        // The field reaches 100 to the side and 20 up, so this click misses it and takes the
        // keyboard away. The "x" typed next must not arrive.
        Click(300, 300);
        Host.Type("x");
        Frames(1);
        // Without the 4 the first input gives "tepo". The limit of 6 leaves room for two more
        // characters, "t" and the blank.
        Assert.Equal("tepot ", field.Text);
        // Changes are told once for each batch of typing, not once for each character.
        Assert.Equal("tepo,tepot ,", told);
        Assert.False(field.IsSelected);
    }

    [Fact]
    public void A_long_text_stays_within_its_field_whoever_has_the_keyboard()
    {
        var field = Add<CanvasInput>(Canvas, width: 200, height: 40);
        field.Label = Add<CanvasText>(field, width: 200);
        field.Label.Font = Font.BuiltIn("Roboto-Bold");
        field.IsSelected = true;
        Host.Type("somebody.with.a.long.name@a.long.server.example");
        Frames(1);
        Assert.InRange(field.Label.Block.Size2D.X, 170, 200);
        // While the field is selected the label shows the end of the text, where the cursor is.
        // Once deselected it shows the beginning, and that without another frame.
        Assert.EndsWith(field.Label.Text, field.Text);
        field.IsSelected = false;
        Assert.InRange(field.Label.Block.Size2D.X, 170, 200);
        Assert.StartsWith(field.Label.Text, field.Text);
    }

    [Fact]
    public void A_field_of_several_lines_follows_its_cursor()
    {
        var field = Add<CanvasInput>(Canvas, width: 200, height: 60);
        field.MultiLine = true;
        field.Label = Add<CanvasText>(field, width: 200, height: 60);
        field.Label.Font = Font.BuiltIn("Roboto-Bold");
        field.Label.Align = TextAlign.TopLeft;
        field.Label.FontSize = 20;
        field.IsSelected = true;
        foreach (var line in (string[])["first", "second", "third", "fourth"])
        {
            Host.Type(line);
            Frames(1);
            Host.PressKey((int)Key.Return);
            Frames(1);
        }
        // Return comes as a key and not as typed text, and in a field of several lines it inserts
        // a line break. The last one opens a fifth, empty line for the cursor.
        Assert.Equal("first\nsecond\nthird\nfourth\n", field.Text);
        Assert.InRange(-field.Label.Margins.Y, 50, 70); // two lines and a half have gone up
    }

    [Fact]
    public void A_drop_down_shows_its_options_until_one_is_chosen()
    {
        var menu = Add<DropDown>(Canvas, width: 200, height: 40);
        menu.Owner.Add<CanvasImage>();
        menu.Caption = Add<CanvasText>(menu);
        menu.List = Add<VerticalLayout>(menu, y: -100, width: 200, height: 160).Transform as RectTransform;
        // The row is the pattern for the options, and the text below it shows an option's name.
        menu.Row = Add<CanvasImage>(menu.List!, width: 200, height: 40).Rect;
        Add<CanvasText>(menu.Row, "Text", height: 40);
        menu.Options = ["one", "two", "three"];
        Frames(1);
        Assert.Equal("one", menu.Caption.Text);
        Assert.False(menu.IsExpanded);
        Click(0, 0);
        Assert.True(menu.IsExpanded);
        // The list is 160 high around -100, so it starts at -20. Rows of 40 put the second one
        // between -60 and -100, with its middle at -80.
        Click(0, -80); // the second row
        Assert.Equal(1, menu.Value);
        Assert.Equal("two", menu.Caption.Text);
        Assert.False(menu.IsExpanded);
        menu.Show();
        // A click outside the menu and its list closes it without a choice.
        Click(500, 0);
        Assert.False(menu.IsExpanded);
    }

    [Fact]
    public void A_link_is_found_where_it_is_seen()
    {
        var text = Add<CanvasText>(Canvas, width: 400);
        text.Font = Font.BuiltIn("Roboto-Bold");
        text.Text = "news <link=\"here\">HERE</link> today";
        Assert.Equal("here", text.LinkAt(OnScreen(0, 0), Camera));
        Assert.Null(text.LinkAt(OnScreen(-80, 0), Camera));
        // The bounds enclose the text as drawn and not the box of 400.
        Assert.InRange(text.TextBounds.Size.X, 150, 250);
        Assert.Equal(0, text.TextBounds.Center.X, 0.01f);
    }
}
