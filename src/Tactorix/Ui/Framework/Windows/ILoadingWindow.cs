namespace Tactorix.Ui.Framework.Windows;

/// <summary>Covers the screen while something is fetched. Stays away while the loading screen is there.</summary>
public interface ILoadingWindow
{
    void Show();
    void Hide();
}
