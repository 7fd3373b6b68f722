using Tactorix.Match.Transport;

namespace Tactorix.Match.Tutorial;

/// <summary>Pauses a match through its match side.</summary>
/// <remarks>Not used yet. For lessons during a match that the server runs.</remarks>
public sealed class SocketPauseWrapper(IChessSocketsController socketController) : IMatchPauseController
{
    public bool IsPaused { get; private set; }

    public void Pause()
    {
        socketController.PauseMatch();
        IsPaused = true;
    }

    public void Continue()
    {
        IsPaused = false;
        socketController.UnPauseMatch();
    }
}
