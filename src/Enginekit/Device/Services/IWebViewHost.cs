namespace Enginekit;

/// <summary>Shows web pages over the game.</summary>
public interface IWebViewHost
{
    /// <summary>A hidden page without toolbar, insets, bouncing or long-press menu, which leaves the back button to the game.</summary>
    /// <param name="area">What the page covers.</param>
    IWebPage Create(Transform area);
}

public interface IWebPage : IDisposable
{
    event Action? Finished;

    /// <summary>What the page's scripts send to the game.</summary>
    event Action<string>? Message;

    void Load(string url);
    void LoadHtml(string html);
    void Run(string script);
    void Show(float fadeSeconds, Action? done);
    void Hide(float fadeSeconds, Action? done);
}
