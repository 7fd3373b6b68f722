namespace Tactorix.Startup.WebViews;

/// <summary>An HTML page shown inside the game. Loading and subscribing reopen a view that was closed; all else leaves it closed.</summary>
public interface IWebView
{
    /// <returns>False, without calling back, when the view is closed.</returns>
    bool ShowWebView(bool fadeIn, float fadeInDuration, Action? onCompleteShow);

    void HideWebView(bool fadeOut, float fadeOutDuration, Action? onCompleteHide);

    void EvalJs(string script);

    /// <summary>Also drops the message handlers.</summary>
    void CloseWebView();

    /// <summary>Adds a handler for the messages that the page sends.</summary>
    void OnMessageFromView(Action<string> parseAction);

    void LoadUrl(string url);

    /// <param name="deferred">Resolved when the page has loaded.</param>
    void LoadHtml(string html, Deferred deferred);
}

public interface IWebViewModule : IService
{
    /// <summary>Creates a view, hidden.</summary>
    /// <param name="area">What it covers; null for the whole interface.</param>
    IWebView GetWebView(RectTransform? area = null);
}

/// <summary>Creates the platform's web views.</summary>
public sealed class WebViewModule : IWebViewModule
{
    public IWebView GetWebView(RectTransform? area = null) => new MobileWebView(area);
}
