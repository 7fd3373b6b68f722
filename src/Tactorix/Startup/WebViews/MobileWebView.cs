/*
 * Forwards calls to one platform page, held in _webView until CloseWebView disposes of it. Members
 * that use the field do nothing on a closed view, while those that use the WebView property create
 * a new page first.
 */
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Startup.WebViews;

/// <summary>A page of the platform's <see cref="IWebViewHost"/>.</summary>
public sealed class MobileWebView : IWebView
{
    private IWebPage? _webView;

    public MobileWebView(RectTransform? area = null) => InitWebView(area);

    public bool IsWebViewInitialized => _webView != null;

    /// <summary>
    /// The area from the constructor is not kept, so a page created here lies over cnvsRoot.
    /// </summary>
    public IWebPage WebView => _webView ?? InitWebView(null);

    public bool ShowWebView(bool fadeIn, float fadeInDuration, Action? onCompleteShow)
    {
        _webView?.Show(fadeIn ? fadeInDuration : 0, onCompleteShow);
        return IsWebViewInitialized;
    }

    /// <summary>
    /// On a closed view onCompleteHide is not called.
    /// </summary>
    public void HideWebView(bool fadeOut, float fadeOutDuration, Action? onCompleteHide) =>
        _webView?.Hide(fadeOut ? fadeOutDuration : 0, onCompleteHide);

    public void EvalJs(string script) => _webView?.Run(script);

    public void CloseWebView()
    {
        _webView?.Hide(0, null);
        _webView?.Dispose();
        _webView = null;
    }

    public void OnMessageFromView(Action<string> parseAction) => WebView.Message += parseAction;

    public void LoadUrl(string url) => WebView.Load(url);

    public void LoadHtml(string html, Deferred deferred)
    {
        // Subscribed before the load begins, so that a page that finishes quickly is not missed.
        WebView.Finished += () =>
        {
            if (BaseDeferred.IsPending(deferred)) // the handler stays subscribed, and is called for later loads too
                deferred.Resolve();
        };
        WebView.LoadHtml(html);
    }

    private IWebPage InitWebView(RectTransform? area)
    {
        var host = DeviceServices.WebViews ?? throw new PlatformNotSupportedException("This device has no web views");
        return _webView = host.Create(area.Live() ?? WindowManager.instance.cnvsRoot);
    }
}
