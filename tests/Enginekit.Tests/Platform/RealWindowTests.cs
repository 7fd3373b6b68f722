/*
 * Works an SdlHost window with xdotool and xclip while the same thread runs the engine's frames.
 * Do and Run start a tool and wait for it in Until, which presents, sleeps, steps the engine and
 * calls Note after each frame. Note turns the frame's input into texts in _heard and feeds typing
 * to _text. A tool's exit does not prove that its events have arrived, so tests go on with Until
 * on something visible before they compare.
 */
using System.Diagnostics;
using System.Globalization;
using System.Numerics;
using Enginekit.Platform.Sdl;

namespace Enginekit.Tests.Platform;

/// <summary>The real window, worked from outside as a player's mouse and keyboard do. One unit is one pixel.</summary>
public sealed class RealWindowTests : IDisposable
{
    private const string Title = "Worked from outside";

    private readonly SdlHost _host = null!;
    private readonly string _window = "";
    private readonly List<string> _heard = [];
    private readonly TextEditor _text = new();
    /// <summary>
    /// The sleep in each frame. Longer ones make more events fall into one frame.
    /// </summary>
    private int _frameMs = 16;

    public RealWindowTests()
    {
        if (OwnScreen.Name == null)
            return; // the tests are skipped
        Engine.Start(_host = new(Title, 640, 400), new());
        // The search prints window numbers line by line. Do and HoldClicks use the result as one
        // number, so the title must match a single window.
        _window = Run("xdotool", "search", "--name", Title).Trim();
        // Keys go to the focused window, so no test may begin before the host has noticed its
        // focus.
        Do("windowfocus --sync WINDOW");
        Until(() => _host.Focused);
    }

    public void Dispose() => Engine.Shutdown();

    [OwnScreenFact]
    public void Every_quick_click_arrives_at_its_place_and_in_its_order()
    {
        // The last three at one place.
        var places = Enumerable.Range(1, 9).Select(i => (X: 50 * Math.Min(i, 7), Y: 30 * Math.Min(i, 7))).ToList();
        // At 16 ms the clicks spread over frames, at 100 ms several fall into one. Both must give
        // the same 18 entries.
        foreach (var frameMs in (int[])[16, 100])
        {
            _frameMs = frameMs;
            _heard.Clear();
            Do(string.Join(' ', places.Select(at => $"mousemove --window WINDOW {at.X} {at.Y} click --delay 0 1"))
                + " mousemove --window WINDOW 5 5");
            // The last move serves as an end mark: once the pointer is there, the clicks before it
            // have been handled. Tools count y from the top and the engine from the bottom, so 5
            // becomes 400 - 5 = 395.
            Until(() => Input.Pointer == new Vector2(5, 395));
            Assert.Equal(places.SelectMany(at => (string[])[$"down {at.X} {400 - at.Y}", $"up {at.X} {400 - at.Y}"]), _heard);
        }
    }

    [OwnScreenFact]
    public void A_click_that_the_window_manager_lets_through_late_is_one_click()
    {
        // The grab must be in place before the click, and LetThrough must come after it, or there
        // is nothing to replay.
        OwnScreen.HoldClicks(nint.Parse(_window, CultureInfo.InvariantCulture));
        Do("mousemove --window WINDOW 50 30 click 1");
        OwnScreen.LetThrough();
        Do("mousemove --window WINDOW 5 5");
        Until(() => Input.Pointer == new Vector2(5, 395));
        Assert.Equal(["down 50 370", "up 50 370"], _heard);
    }

    [OwnScreenFact]
    public void A_drag_within_one_frame_is_seen_under_way_and_the_wheel_turns()
    {
        using (var hand = OwnScreen.Start(
            "xdotool",
            $"mousemove --window {_window} 10 10 mousedown 1 mousemove --window {_window} 200 100 mouseup 1 click 3 click 4 click 4".Split(
                ' ')))
            hand.WaitForExit();
        Until(() => _heard.Count >= 5);
        Assert.Equal(["down 10 390", "held 200 300", "up 200 300", "wheel 1", "wheel 1"], _heard);
    }

    [OwnScreenFact]
    public void Typing_keeps_its_order_in_slow_frames_and_the_clipboard_works_both_ways()
    {
        _frameMs = 100;
        using (var owner = OwnScreen.Start("xclip", "-selection", "clipboard"))
        {
            owner.StandardInput.Write("Жук ä");
            // xclip reads to the end of its input before it offers the text, so the stream must be
            // closed.
            owner.StandardInput.Close();
            Until(() => _host.Clipboard == "Жук ä");
        }
        // "Hix" loses its x and gains "!", two steps left put the caret after H, o makes "Hoi!",
        // and End and ctrl+v append the clipboard. Note writes at most one "back" per frame, so
        // the two Escapes must be told in separate frames.
        Do("key --delay 12 H i x BackSpace exclam Left Left o End ctrl+v Escape Escape");
        Until(() => _heard.Count == 2);
        Assert.Equal("Hoi!Жук ä", _text.Text);
        Assert.Equal(["back", "back"], _heard);

        _host.Clipboard = "Käfer 7";
        // Under X the owner of the clipboard hands out its text on request. That is this process,
        // so frames must run while xclip waits, as they do in Run.
        Until(() => Run("xclip", "-selection", "clipboard", "-o") == "Käfer 7");
    }

    [OwnScreenFact]
    public void A_resized_window_is_drawn_and_clicked_at_its_new_size_and_notices_when_it_is_left()
    {
        new SceneItem("Camera").Add<Camera>().Clear = Color.Red;
        Do("windowsize --sync WINDOW 800 500");
        Until(() => (Screen.Width, Screen.Height) == (800, 500));
        Do("mousemove --window WINDOW 700 20 click 1");
        Until(() => _heard.Count == 2);
        Assert.Equal(["down 700 480", "up 700 480"], _heard);
        var pixels = new byte[800 * 500 * 4];
        _host.Gpu.Capture(800, 500, pixels);
        // The last pixel of the buffer's first row, bytes 3196 to 3199. Column 799 lies beyond the
        // old width of 640, so red there shows that drawing covers the new size.
        Assert.Equal([255, 0, 0, 255], pixels[(799 * 4)..(800 * 4)]);

        using var other = OwnScreen.Start("xdotool", "search", "--maxdepth", "0", "--name", "", "windowfocus"); // the screen itself
        Until(() => !Device.HasFocus);
    }

    private void Do(string words) => Run("xdotool", words.Replace("WINDOW", _window).Split(' '));

    private string Run(string tool, params string[] words)
    {
        using var run = OwnScreen.Start(tool, words);
        // The output is read only after the exit, so it must fit into the pipe's buffer: a tool
        // that fills it would block and never end.
        Until(() => run.HasExited);
        return run.StandardOutput.ReadToEnd();
    }

    private void Until(Func<bool> isDone)
    {
        // The condition is asked before the first frame, so one that already holds runs none. Note
        // follows each step, before the next question.
        for (var clock = Stopwatch.StartNew(); !isDone(); Note())
        {
            Assert.True(clock.Elapsed.TotalSeconds < 30, $"Heard only: {string.Join(", ", _heard)}");
            Task.Delay(_frameMs).Wait();
            Engine.Step(_host.Present());
        }
    }

    private void Note()
    {
        var at = $"{Input.Pointer.X} {Input.Pointer.Y}";
        // A press and a release in the same frame would give "downup", which no test expects: the
        // engine has to spread a quick click over two frames.
        if (Input.PrimaryDown || Input.PrimaryUp)
            _heard.Add($"{(Input.PrimaryDown ? "down" : "")}{(Input.PrimaryUp ? "up" : "")} {at}");
        else if (Input.TouchCount > 0 && Input.GetTouch(0).Phase == TouchPhase.Moved)
            _heard.Add($"held {at}");
        // One entry per whole notch: a delta of 2 gives "wheel 1" twice, 0 gives none.
        _heard.AddRange(Enumerable.Repeat($"wheel {Math.Sign(Input.ScrollDelta.Y)}", (int)Math.Abs(Input.ScrollDelta.Y)));
        if (Input.KeyDown(Key.Escape))
            _heard.Add("back");
        _text.Take(Input.TypedText, Input.Now.KeysDown);
    }
}
