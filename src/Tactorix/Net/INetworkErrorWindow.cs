namespace Tactorix.Net;

/// <summary>Shows an error that has stopped the game, and offers a restart.</summary>
public interface INetworkErrorWindow
{
    bool IsShown { get; }

    void ShowError(MvlError error);
}
