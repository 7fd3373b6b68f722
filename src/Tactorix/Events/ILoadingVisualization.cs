namespace Tactorix.Events;

/// <summary>Covers the screen while the server or a store is asked.</summary>
public interface ILoadingVisualization
{
    /// <param name="delayBeforeShow">Seconds; a wait that ends sooner shows nothing.</param>
    void ShowLoading(float delayBeforeShow);

    void HideLoading();
}
