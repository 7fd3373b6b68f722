/*
 * Feeds presses, moves and keys to the headless host or straight to an input queue and checks what
 * each frame gets to see. The queue holds back events that would hide one another in a single
 * frame, so the tests step frame by frame and compare after each step.
 */
using Enginekit.Platform;

namespace Enginekit.Tests;

public class InputTests : EngineTest
{
    [Fact]
    public void A_click_between_two_frames_takes_two_frames()
    {
        Host.Press(new(5, 6));
        Host.Release();
        // Both events are waiting, but this frame takes the press alone and the next one the
        // release. In the third the touch is gone.
        Frames(1);
        Assert.True(Input.PrimaryDown);
        Assert.False(Input.PrimaryUp);
        Assert.True(Input.PrimaryHeld);
        Assert.Equal(new(0, TouchPhase.Began, new(5, 6), default), Input.GetTouch(0));
        Frames(1);
        Assert.False(Input.PrimaryDown);
        Assert.True(Input.PrimaryUp);
        Assert.False(Input.PrimaryHeld);
        Assert.Equal(TouchPhase.Ended, Input.GetTouch(0).Phase);
        Frames(1);
        Assert.False(Input.PrimaryDown);
        Assert.False(Input.PrimaryUp);
        Assert.Equal(0, Input.TouchCount);
    }

    [Fact]
    public void A_drag_reaches_its_end_before_it_is_dropped()
    {
        var queue = new InputQueue();
        var frame = new InputSnapshot();
        queue.Press(default);
        queue.Fill(frame);
        queue.Move(new(50, 0));
        queue.Fill(frame);

        queue.Release(new(90, 0)); // the last move and the release come in the same frame
        queue.Fill(frame);
        // The release carries a new place, so it is split: this frame moves the pointer from 50 to
        // 90 and still holds it, the next one lets go.
        Assert.Equal(new(90, 0), frame.Pointer);
        Assert.False(frame.PrimaryUp);
        queue.Fill(frame);
        Assert.True(frame.PrimaryUp);
    }

    [Fact]
    public void Keys_after_a_tab_wait_until_the_next_field_has_the_keyboard()
    {
        var queue = new InputQueue();
        var frame = new InputSnapshot();
        foreach (var key in (Key[])[Key.Left, Key.Tab, Key.Backspace])
            queue.PressKey(key);
        queue.Fill(frame);
        // A tab ends the keys of its frame: Left comes along with it, Backspace has to wait.
        Assert.Equal([(int)Key.Left, (int)Key.Tab], frame.KeysDown);
        queue.Fill(frame);
        Assert.Equal([(int)Key.Backspace], frame.KeysDown);
    }

    [Fact]
    public void The_mouse_is_a_finger_while_it_is_held()
    {
        Host.Press(new(5, 6));
        Frames(1);
        Host.MovePointer(new(8, 6));
        Frames(1);
        // The last value is the way since the previous frame, 8 - 5 = 3. Without a move the finger
        // is stationary in the next frame.
        Assert.Equal(new(0, TouchPhase.Moved, new(8, 6), new(3, 0)), Input.GetTouch(0));
        Frames(1);
        Assert.Equal(TouchPhase.Stationary, Input.GetTouch(0).Phase);
        Host.PressKey((int)Key.Escape);
        Frames(1);
        Assert.True(Input.KeyDown(Key.Escape));
        Frames(1);
        Assert.False(Input.KeyDown(Key.Escape));
    }
}
