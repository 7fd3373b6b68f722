namespace Enginekit;

/// <summary>Shows web pages over the game.</summary>
public interface IWebViewHost
{
    IWebPage Create();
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
