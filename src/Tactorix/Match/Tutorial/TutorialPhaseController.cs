/*
 * Ends the running local phase on request, but only if it is a preparation; in other phases it
 * logs an error and changes nothing.
 */
using Tactorix.Match.Transport;
using Tactorix.Match.Transport.Local;

namespace Tactorix.Match.Tutorial;

/// <summary>Lets the tutorial end a preparation.</summary>
public sealed class TutorialPhaseController(LocalPhaseController localPhaseController) : ITutorialPhaseController
{
    public void SkipPreparePhase()
    {
        if (localPhaseController.CurrentPhase == RoundPhases.Prepare)
            localPhaseController.SkipPhase_TEST();
        else
            Log.Error($"Can't skip {localPhaseController.CurrentPhase} phase by SkipPreparePhase");
    }
}
