/*
 * Runs the preparation on ServerPhase's timer and promise, and may complete the local player's
 * field when the phase is skipped.
 */
using Tactorix.Battle.Data.Modes;
using Tactorix.Battle.Simulation.Board;

namespace Tactorix.Match.Turns;

/// <summary>The players buy and place their armies.</summary>
public sealed class ServerPreparePhase(IParticipantsContainer participants, ITimeProvider timeProvider, IModeDataProvider mode)
    : ServerPhase(participants, timeProvider)
{
    public override PhaseType PhaseType => PhaseType.Prepare;

    public override string GetName() => "#prepare_phase_name";

    /// <summary>Only the campaign shows now whom the player will meet.</summary>
    public override IParticipantController? GetOpponentController() =>
        mode.modeType == ModeType.PVE ? Participants.GetParticipantControllers().FirstOrDefault(controller => !controller.IsLocal()) : null;

    public override void SkipPhase()
    {
        // Filling comes first because the base call resolves the phase's promise. Stop doesn't
        // pass through here, so leaving a match fills nothing.
        if (mode.UseAutoCompleteForLocalPlayer())
            GetPlayerController()?.FillEmptyPlacesOnField(isButtonPressed: false);
        base.SkipPhase();
    }
}
