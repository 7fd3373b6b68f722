using System.Text.Json;
using Tactorix.Startup.WebViews;
using Tactorix.Ui.Framework.Pools;

namespace Tactorix.Meta.Tutorial.Puzzles.Seating;

/// <summary>
/// The desktop has no web view: this module's views play the one page that the game has, inside the puzzle window's frame.
/// </summary>
public sealed class SeatingWebViewModule : IWebViewModule
{
    public IWebView GetWebView(RectTransform? area = null) => new SeatingWebView(area.Live() ?? PuzzleWindow.instance.PageArea);
}

/// <summary>Plays the page "seating" without a browser: reads its levels, obeys its two scripts and sends its messages.</summary>
public sealed class SeatingWebView(RectTransform area) : IWebView
{
    private SeatingBoard? _board;
    private SeatingLevel? _level;
    private Action<string>? _handlers;

    public bool ShowWebView(bool fadeIn, float fadeInDuration, Action? onCompleteShow)
    {
        if (_board == null || _level == null)
            return false;
        _board.Owner.SetActive(true);
        _board.Lay(_level);
        _board.Fade(1, fadeIn ? fadeInDuration : 0, onCompleteShow);
        return true;
    }

    public void HideWebView(bool fadeOut, float fadeOutDuration, Action? onCompleteHide) =>
        _board.Live()?.Fade(0, fadeOut ? fadeOutDuration : 0, onCompleteHide);

    public void EvalJs(string script)
    {
        if (_board == null || script is not (PuzzleBridge.StartGame or PuzzleBridge.Restart))
            return;
        if (script == PuzzleBridge.Restart)
            _handlers?.Invoke(PuzzleBridge.Started);
        _board.Play(isWon => _handlers?.Invoke(isWon ? PuzzleBridge.Win : PuzzleBridge.Defeat));
    }

    public void CloseWebView()
    {
        if (_board != null)
            SceneObject.Destroy(_board.Owner);
        _board = null;
        _level = null;
        _handlers = null;
    }

    public void OnMessageFromView(Action<string> parseAction) => _handlers += parseAction;

    public void LoadUrl(string url) => Log.Warning($"There is no web view for {url}");

    /// <summary>Rejects the deferred when the page is not this puzzle, or lacks the level. Without a level the first is played.</summary>
    public void LoadHtml(string html, Deferred deferred)
    {
        var number = PuzzleBridge.LevelOf(html) ?? 1;
        try
        {
            _level = SeatingLevel.ReadAll(html).ElementAtOrDefault(number - 1) ?? throw new JsonException("There is no such level.");
        }
        catch (JsonException error)
        {
            Log.Error($"Can't play level {number} of the puzzle. {error.Message}");
            deferred.Reject();
            return;
        }
        if (_board == null)
            _board = BlueprintCreator.CreateDefault<SeatingBoard>(area, "Seating")!;
        _board.Owner.SetActive(false);
        deferred.Resolve();
    }
}
