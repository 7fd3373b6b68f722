namespace Tactorix.Meta.Tutorial;

/// <summary>What the result of a puzzle asks of the window that plays it.</summary>
public interface IPuzzleWindow
{
    void HideWebView();

    void OnContinue();

    void OnSkip();

    /// <summary>Restarts the level.</summary>
    void OnTryAgain();
}
