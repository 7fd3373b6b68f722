namespace Tactorix.Startup.WebViews;

/// <summary>A view that shows nothing, for platforms without web views.</summary>
/// <remarks>Not used yet. For builds that must not open pages.</remarks>
public sealed class DesktopWebView : IWebView
{
    public bool ShowWebView(bool fadeIn, float fadeInDuration, Action? onCompleteShow)
    {
        onCompleteShow?.Invoke();
        return true;
    }

    public void HideWebView(bool fadeOut, float fadeOutDuration, Action? onCompleteHide) => onCompleteHide?.Invoke();

    public void EvalJs(string script)
    {
    }

    public void CloseWebView()
    {
    }

    public void OnMessageFromView(Action<string> parseAction)
    {
    }

    public void LoadUrl(string url)
    {
    }

    public void LoadHtml(string html, Deferred deferred)
    {
    }
}
