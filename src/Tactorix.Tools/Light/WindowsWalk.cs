using System.Diagnostics;
using System.Globalization;
using Enginekit.Platform.Sdl;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Tools.Light;

/// <summary>
/// Opens every window that a player meets, several times, and measures for how long that blocks the game, and what the window allocates at
/// rest. Pictures are decoded as in play, but nothing is drawn.
/// </summary>
internal sealed partial class WindowsWalk
{
    private const int Openings = 3, RestFrames = 180;
    private const float Frame = 1 / 60f;

    private static readonly TimeSpan FirstLook = TimeSpan.FromSeconds(3);

    private readonly ServedGame _game;
    private readonly SdlHost _host;
    private readonly TextWriter _report;
    private readonly IReadOnlyList<string> _names;
    private TimeSpan _frameStart;
    private double _longestGame, _longestFrame; // milliseconds, without and with its pictures

    /// <param name="game">Has not been started.</param>
    /// <param name="names">How those begin that are wanted; empty for all.</param>
    public WindowsWalk(ServedGame game, SdlHost host, TextWriter report, IReadOnlyList<string> names)
    {
        _game = game;
        _host = host;
        _report = report;
        _names = names;
        game.Stepped += EndFrame;
    }

    public bool HasFailed { get; private set; }

    public void Walk()
    {
        _game.Start();
        CodeAhead.Play();
        LookAtHub();
        OnHub();
        OnMap();
        InMatch();
    }

    /// <summary>Before and after, the game is on the screen from which the window can be opened.</summary>
    /// <param name="leadThere">Runs before each opening, and doesn't count.</param>
    private void Open<T>(Action open, string state = "", Action? leadThere = null)
        where T : WindowScriptCore<T>
    {
        var name = $"{WindowScriptCore<T>.NAME}{(state.Length > 0 ? " " : "")}{state}";
        if (_names.Count > 0 && !_names.Any(name.StartsWith))
            return;
        try
        {
            var below = ServedGame.TopWindow;
            List<double> games = [], frames = [];
            while (games.Count < Openings)
            {
                Close(below);
                leadThere?.Invoke();
                _longestGame = 0;
                _longestFrame = 0;
                _frameStart = MainThread.ProcessorTime;
                open();
                _game.UntilShown<T>();
                _game.Rest(0.5f, ServedGame.Frame);
                games.Add(_longestGame);
                frames.Add(_longestFrame);
                _game.Rest(2);
            }
            var atRest = AllocateAtRest();
            _report.WriteLine(string.Create(CultureInfo.InvariantCulture,
                $"{name}: {frames[0]:0.0} ms at first, {games.Skip(1).Min():0.0} ms later, {frames.Skip(1).Min():0.0} ms with its pictures; at rest {atRest} bytes a frame"));
            Close(below);
        }
        catch (Exception error)
        {
            HasFailed = true;
            _report.WriteLine($"FAULT {name}: {error.Message.Split('\n')[0]}");
        }
    }

    /// <summary>As a player does before the first click. Meanwhile another thread compiles what the last session has recorded.</summary>
    private void LookAtHub()
    {
        _game.Rest(5);
        for (var clock = Stopwatch.StartNew(); clock.Elapsed < FirstLook;)
            _game.Step(0.001f);
    }

    private void Close(WindowScript? below)
    {
        while (ServedGame.TopWindow.Live() is { } top && top != below)
        {
            WindowManager.HideWindow(top.Name);
            _game.Rest();
        }
    }

    /// <summary>By an ordinary frame: a countdown's next second, or a word with the server, is none.</summary>
    private long AllocateAtRest()
    {
        var bytes = new long[RestFrames];
        for (var i = 0; i < RestFrames; i++)
        {
            _game.Now = _game.Now.AddSeconds(Frame);
            var before = GC.GetAllocatedBytesForCurrentThread();
            Engine.Step(Frame);
            bytes[i] = GC.GetAllocatedBytesForCurrentThread() - before;
        }
        return bytes.Order().ElementAt(RestFrames / 2);
    }

    private void EndFrame()
    {
        var game = MainThread.ProcessorTime;
        _host.Lean.DrawsNothing = true;
        Engine.Draw();
        _host.Lean.DrawsNothing = false;
        var end = MainThread.ProcessorTime;
        _longestGame = Math.Max(_longestGame, (game - _frameStart).TotalMilliseconds);
        _longestFrame = Math.Max(_longestFrame, (end - _frameStart).TotalMilliseconds);
        _frameStart = end;
    }
}
