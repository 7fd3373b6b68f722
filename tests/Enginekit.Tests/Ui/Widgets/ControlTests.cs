/*
 * Checks the widget toolkit's scroll view, text field, slider and toggle by working them as a user
 * would. MakeList and MakeField build the control under test, and pointer, wheel, keys and typed
 * text are then fed in through Host or directly. Input takes effect with the next frame, and
 * glides and springs need many, hence the Frames calls between an action and its check. Text
 * fields take typing only once a click has selected them.
 */
namespace Enginekit.Tests.Ui.Widgets;

public sealed class ControlTests : WidgetTest
{
    [Fact]
    public void A_list_scrolls_with_the_pointer_and_springs_back()
    {
        var (view, row) = MakeList();
        var stopped = 0;
        view.OnStoppedMoving += () => stopped++;
        Drag(0, -90, 30);
        Assert.InRange(view.Transform.LocalPosition.Y, -70, -40); // pulled past the beginning it gives way only half
        // The clip moves against the content, so the visible window stays where it is on the
        // screen.
        Assert.Equal(view.Panel.ClipOffset.Y, -view.Transform.LocalPosition.Y);
        Assert.DoesNotContain("click", row.Heard);
        Frames(200);
        // One drag with its spring back counts as one movement, so the event comes once.
        Assert.Equal(1, stopped);
        Assert.Equal(0, view.DragAmount.Y, 0.001f);
        Drag(-90, 90, 10);
        Frames(200);
        // The drag covers 180 of the 300 units the list can scroll, and the list may roll on after
        // it.
        Assert.InRange(view.DragAmount.Y, 0.2f, 1);
        view.GoToStart();
        Assert.Equal(0, view.DragAmount.Y);
    }

    /// <summary>
    /// Two notches of -1 make 120, so each is worth 60. Two of -9 would pass the end and stop at
    /// 300, and turning the other way at the beginning moves nothing.
    /// </summary>
    [Theory]
    [InlineData(-1, 120)]
    [InlineData(-9, 300)]
    [InlineData(1, 0)]
    public void Steps_of_the_wheel_glide_add_up_and_stop_at_the_ends(float steps, float end)
    {
        var (view, _) = MakeList();
        for (var i = 0; i < 2; i++)
        {
            view.Wheel(steps);
            Frames(1);
        }
        // After two frames only part of the way is done, which shows that the list glides and does
        // not jump.
        Assert.InRange(view.Transform.LocalPosition.Y, end / 10, end / 2);
        Frames(60);
        Assert.Equal(end, view.Transform.LocalPosition.Y, 0.01f);
    }

    [Fact]
    public void A_list_springs_back_though_its_release_was_lost()
    {
        var (view, _) = MakeList();
        Host.Press(OnScreen(0, 0));
        Frames(1);
        Host.MovePointer(OnScreen(0, -90));
        Frames(2);
        Assert.True(view.DragAmount.Y < 0);
        // Set while the pointer is down, so the view never hears of the release and must notice by
        // itself that the drag is over.
        WidgetTools.IgnoreAllEvents = true;
        Host.Release();
        Frames(200);
        Assert.Equal(0, view.DragAmount.Y, 0.001f);
    }

    [Fact]
    public void A_list_centres_on_a_child()
    {
        var (view, _) = MakeList();
        var child = view.Transform.Child("Row 5")!;
        var called = false;
        view.CenterOn(child, animated: false, onFinished: () => called = true);
        // Without animation the callback comes before CenterOn returns; with it, only when the
        // glide has ended.
        Assert.True(called);
        Assert.Equal(0, child.Position.Y, 0.01f);
        called = false;
        view.CenterOn(view.Transform.Child("Row 3")!, animated: true, onFinished: () => called = true);
        Assert.False(called);
        Frames(120);
        Assert.True(called);
        Assert.Equal(0, view.Transform.Child("Row 3")!.Position.Y, 0.5f);
        // Row 9 lies at 75 - 9 * 50 = -375, and centring it would take 375 where the list can
        // scroll only 300. Restricting it to the bounds brings it back to the very end.
        view.CenterOn(view.Transform.Child("Row 9")!, animated: false);
        view.RestrictWithinBounds(true, false, true);
        Assert.Equal(1, view.DragAmount.Y, 0.001f);
    }

    [Fact]
    public void A_text_field_never_halves_a_character()
    {
        var field = MakeField();
        field.CharacterLimit = 4;
        Click(0, 0);
        Host.Type("a😀b😀");
        Frames(1);
        // The limit counts UTF-16 units, and the emoji takes two: 1 + 2 + 1 = 4. The second emoji
        // no longer fits and is dropped whole.
        Assert.Equal("a😀b", field.Value);
        Host.PressKey((int)Key.Left);
        // The caret stands before the b, and one Backspace must remove both halves of the emoji.
        Host.PressKey((int)Key.Backspace);
        Frames(1);
        Assert.Equal("ab", field.Value);
    }

    [Fact]
    public void A_click_into_a_text_brings_the_caret_there()
    {
        var field = MakeField();
        field.Label!.Align = TextAlign.Left;
        field.Value = "Brambleton";
        Click(95, 0);
        var caret = field.GetInChildren<TextureWidget>()!.Transform;
        Assert.True(caret.LocalPosition.X > -50);
        Click(-99, 0);
        // The field is 200 wide around 0, so its text starts at -100.
        Assert.Equal(-100, caret.LocalPosition.X, tolerance: 2);
    }

    [Fact]
    public void A_text_field_takes_what_its_validator_lets_through()
    {
        var (field, changes) = (MakeField(), 0);
        field.OnChange += () => changes++;
        // A returned '\0' drops the character, and any other result takes its place.
        field.Validator = (text, at, c) => char.IsDigit(c) ? '\0' : char.ToUpperInvariant(c);
        field.CharacterLimit = 4;
        Host.Type("nobody listens");
        Frames(1);
        Assert.Equal("", field.Value);
        Click(0, 0);
        Host.Type("ab1cdef");
        Frames(1);
        // The limit applies to what the validator lets through: the digit uses up none of the four
        // places.
        Assert.Equal("ABCD", field.Value);
        // Text typed within one frame is reported as one change.
        Assert.Equal(1, changes);
        Host.PressKey((int)Key.Left);
        Host.PressKey((int)Key.Backspace);
        Frames(1);
        Assert.Equal("ABD", field.Value);
    }

    [Fact]
    public void A_pasted_line_break_is_left_out_and_submits_nothing()
    {
        var field = MakeField();
        // Throws when a break is offered, so breaks have to be taken out before the validator is
        // asked.
        field.Validator = (_, _, c) => c < ' ' ? throw new InvalidOperationException("A break was offered") : c;
        Click(0, 0);
        field.Value = "Ann";
        Host.Type("-Marie\r\nBrown\n");
        Frames(1);
        Assert.Equal("Ann-MarieBrown", field.Value);
        // Only the Return key submits; a break within typed text leaves the field selected.
        Assert.True(field.IsSelected);
    }

    [Fact]
    public void A_text_field_ends_with_return_or_a_press_elsewhere()
    {
        var field = MakeField();
        var log = new List<string>();
        field.OnSelect += on => log.Add(on ? "in" : "out");
        field.OnSubmit += () => log.Add("submit");
        Click(0, 0);
        Host.PressKey((int)Key.Return);
        Frames(1);
        Click(0, 0);
        Click(300, 200);
        // Return submits first and then leaves the field, whereas a press elsewhere leaves it
        // without submitting.
        Assert.Equal(["in", "submit", "out", "in", "out"], log);
        // An empty field that is not selected shows its default text.
        Assert.Equal("Name", field.Label!.Text);
    }

    [Fact]
    public void A_long_text_stays_within_its_field_whoever_has_the_keyboard()
    {
        const string Address = "somebody.with.a.long.name@a.long.server.example";
        var field = MakeField();
        var label = field.Label!;
        Click(0, 0);
        Host.Type(Address);
        Frames(1);
        AssertFits();
        // The label holds only a piece of the value, the one around the caret: the end while
        // typing, the beginning after Home.
        Assert.EndsWith(label.Text, Address);

        Host.PressKey((int)Key.Home);
        Frames(1);
        AssertFits();
        Assert.StartsWith(label.Text, Address);

        Host.PressKey((int)Key.End);
        Frames(1);
        field.Submit();
        AssertFits();
        // Once the field is left it shows the beginning again, though the caret was at the end.
        // The value itself is never cut.
        Assert.StartsWith(label.Text, Address);
        Assert.Equal(Address, field.Value);

        // The lower bound makes sure that the piece also uses the width of 200 and is not cut too
        // short.
        void AssertFits() => Assert.InRange(label.Block.Size2D.X, 170, 200);
    }

    [Fact]
    public void All_that_is_selected_is_marked_and_replaced()
    {
        var field = MakeField();
        Click(0, 0);
        Host.Type("a first text, which is longer than the field");
        Frames(1);
        // The same widget serves as caret and as mark of the selection, so its width tells which
        // of the two it is.
        var caret = field.Label!.Owner.GetInChildren<TextureWidget>()!;
        Assert.InRange(caret.Width, 1, 5);

        Host.PressKey((int)Key.SelectAll);
        Frames(1);
        // The mark covers the visible piece of the text, not the length of the whole value.
        Assert.InRange(caret.Width, field.Label.Block.Size2D.X - 1, field.Label.Block.Size2D.X);
        Host.Type("second");
        Frames(1);
        Assert.Equal("second", field.Value);
        Assert.Equal("second", field.Label.Text);
        Assert.InRange(caret.Width, 1, 5);

        Host.PressKey((int)Key.SelectAll);
        // Left gives up the selection and puts the caret at its beginning, so the next text goes
        // in front and replaces nothing.
        Host.PressKey((int)Key.Left);
        Frames(1);
        Host.Type("a ");
        Frames(1);
        Assert.Equal("a second", field.Value);

        Host.PressKey((int)Key.SelectAll);
        Host.PressKey((int)Key.Backspace);
        Frames(1);
        Assert.Equal("", field.Value);
    }

    [Fact]
    public void A_slider_goes_to_the_pointer_in_its_steps()
    {
        var bar = Add<SpriteWidget>(Panel, width: 200, height: 20);
        bar.Owner.Add<BoxCollider>().Size = new(200, 20, 0);
        var slider = bar.Owner.Add<WidgetSlider>();
        // Five steps are the values 0, 0.25, 0.5, 0.75 and 1.
        slider.Steps = 5;
        slider.Thumb = new SceneItem("Thumb", bar.Owner).Transform;
        var changes = 0;
        slider.OnChange += () => changes++;
        Click(-95, 0);
        Assert.Equal(0, slider.Value);
        Click(40, 0);
        // The pointer is at (40 + 100) / 200 = 0.7, which rounds to 0.75 and puts the thumb at
        // -100 + 150 = 50.
        Assert.Equal(0.75f, slider.Value);
        Assert.Equal(50, slider.Thumb.LocalPosition.X);
        Click(45, 0);
        // The third click gives 0.725, which rounds to the value already held, so it raises no
        // event.
        Assert.Equal(2, changes);
    }

    [Fact]
    public void A_toggle_shows_its_mark_while_it_is_on()
    {
        var back = Add<SpriteWidget>(Panel);
        back.Owner.Add<BoxCollider>().Size = new(100, 100, 0);
        var toggle = back.Owner.Add<WidgetToggle>();
        toggle.Mark = Add<SpriteWidget>(back);
        Click(0, 0);
        Assert.True(toggle.Value);
        Assert.True(toggle.Mark.Enabled);
        // Setting the value from code moves the mark too, and at once.
        toggle.Value = false;
        Assert.False(toggle.Mark.Enabled);
    }

    /// <summary>
    /// Ten rows of 50 make 500 in a window of 200, which leaves 300 to scroll. The first row,
    /// centred at 75, ends exactly at the window's upper edge of 100.
    /// </summary>
    private (WidgetScrollView View, Ear Row) MakeList()
    {
        var list = new SceneItem("List", Panel.Owner).Add<Panel>();
        list.ClipRegion = new(0, 0, 200, 200);
        var view = list.Owner.Add<WidgetScrollView>();
        Ear ear = null!;
        for (var i = 0; i < 10; i++)
        {
            var row = Add<Widget>(list, $"Row {i}", 0, 75 - i * 50, 180, 50);
            ear = Listen(row);
            row.Owner.Add<UIScrollViewContent>();
        }
        return (view, ear);
    }

    private WidgetInput MakeField()
    {
        var label = Add<LabelWidget>(Panel, width: 200, height: 30);
        label.BitmapFont = Font.BuiltIn("Roboto-Bold");
        // The collider has the size of the label, so clicks from -100 to 100 across hit the field.
        label.Owner.Add<BoxCollider>().Size = new(200, 30, 0);
        var field = label.Owner.Add<WidgetInput>();
        field.Label = label;
        field.DefaultText = "Name";
        Frames(1);
        return field;
    }

    /// <summary>Presses, moves in steps and lets go.</summary>
    private void Drag(float fromY, float toY, int steps)
    {
        Host.Press(OnScreen(0, fromY));
        for (var i = 1; i <= steps; i++)
        {
            // A frame before each move, so that the press and every step are seen one by one and
            // not as a single jump.
            Frames(1);
            Host.MovePointer(OnScreen(0, fromY + (toY - fromY) * i / steps));
        }
        Frames(1);
        Host.Release();
        Frames(1);
    }
}
