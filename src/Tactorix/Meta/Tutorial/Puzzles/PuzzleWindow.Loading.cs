/*
 * Loads a puzzle's page into a web view and takes it out again. PreloadPuzzle starts a load
 * through Load, which fetches the page's asset and passes its text to LoadPage; UnloadPuzzle
 * brings everything back to the empty state. _loading is both the promise that callers wait on and
 * the mark of the current load, so a late callback of a replaced load finds another value there
 * and does nothing.
 */
using Tactorix.Assets.Loaders;
using Tactorix.Startup.WebViews;

namespace Tactorix.Meta.Tutorial.Puzzles;

public sealed partial class PuzzleWindow
{
    private IWebView? _webView;
    private string _level = "";
    private string _puzzleName = "";
    private Deferred? _loading;

    public bool IsPreloaded { get; private set; }

    /// <summary>The page's package has been asked for, and has not come yet.</summary>
    public bool IsPreloading { get; private set; }

    /// <summary>
    /// Reading this creates the view if there is none, so code that must not make one uses _webView
    /// instead.
    /// </summary>
    public IWebView WebView
    {
        get
        {
            if (Locator.GetService<IWebViewModule>() is not { } module)
                Locator.Register(module = new WebViewModule());
            return _webView ??= module.GetWebView();
        }
    }

    /// <summary>Loads the page into the hidden web view, in place of any other.</summary>
    /// <returns>Rejected when this load fails, or one that it had to wait for.</returns>
    public IPromise PreloadPuzzle(string puzzleName, string level)
    {
        if (string.IsNullOrEmpty(puzzleName))
            return new Deferred().Reject();
        if (IsPreloading)
            return _loading!.Then(() => PreloadPuzzle(puzzleName, level));
        // IsPreloaded turns true before LoadHtml is given the promise, so the one returned here
        // may still be pending.
        if (IsPreloaded && _puzzleName == puzzleName && _level == level)
            return _loading!;
        UnloadPuzzle();
        return Load(puzzleName, level);
    }

    public void UnloadPuzzle()
    {
        _webView?.CloseWebView();
        _webView = null;
        if (_puzzleName.Length > 0)
            PuzzleAssetLoader.Instance.UnloadPuzzleAsset(_puzzleName);
        _level = _puzzleName = "";
        IsPreloaded = IsPreloading = _isRestart = false;
        // Cleared before the rejection: Abandon, which hangs on that promise, then no longer sees
        // its load as current and doesn't unload again.
        var loading = _loading;
        _loading = null;
        if (loading != null && BaseDeferred.IsPending(loading))
            loading.Reject();
    }

    private Deferred Load(string puzzleName, string level)
    {
        var loading = _loading = new();
        IsPreloading = true;
        _puzzleName = puzzleName;
        _level = level;
        loading.Fail(Abandon);
        PuzzleAssetLoader.Instance.LoadPuzzleAsset(puzzleName, async: true).Done(page =>
        {
            if (_loading == loading)
                LoadPage(page.Text, loading);
        }).Fail(Abandon);
        return loading;

        void Abandon()
        {
            if (_loading == loading)
                UnloadPuzzle();
        }
    }

    private void LoadPage(string html, Deferred loading)
    {
        IsPreloading = false;
        if (html.Length == 0)
        {
            Log.Error("Empty puzzle page!", this);
            loading.Reject();
            return;
        }
        IsPreloaded = true;
        if (string.IsNullOrEmpty(_level))
            Log.Warning("No puzzle level set!", this);
        else
            html = PuzzleBridge.WithLevel(html, _level);
        // Listens before the page is loaded, so that no early message is missed.
        WebView.OnMessageFromView(OnMessage);
        WebView.LoadHtml(html, loading);
    }
}
