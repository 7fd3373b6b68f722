namespace Tactorix.Net;

/// <summary>The last resort: tells the player of an error that has stopped the game, and lets him start it anew.</summary>
public interface INetworkErrorWindow
{
    bool IsShown { get; }

    void ShowError(MvlError error);
}
