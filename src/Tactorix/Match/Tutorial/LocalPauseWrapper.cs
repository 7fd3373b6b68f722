using Tactorix.Match.Transport.Local;

namespace Tactorix.Match.Tutorial;

/// <summary>Pauses a match on this device: its clock, and the countdown that the player sees.</summary>
public sealed class LocalPauseWrapper(LocalPhaseController localPhaseController, TutorialTimeProvider timeProvider) : IMatchPauseController
{
    public bool IsPaused => localPhaseController.IsPhasePaused;

    public void Pause()
    {
        localPhaseController.PausePhase_TEST();
        timeProvider.LastStartedTimer?.Stop();
    }

    public void Continue()
    {
        localPhaseController.UnpausePhase_TEST();
        timeProvider.LastStartedTimer?.Continue();
    }
}
