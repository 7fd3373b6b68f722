/*
 * Builds a match on this device around a pausable clock and an AI that accepts injected decisions,
 * gives the tutorial its controls and enters the match.
 */
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.View;
using Tactorix.Match.Local;
using Tactorix.Match.Modes;
using Tactorix.Match.Pool;
using Tactorix.Match.Transport.Local;

namespace Tactorix.Match.Tutorial;

/// <summary>A match on this device that the tutorial steers, in the mode of its choice.</summary>
public sealed class TutorialMatchType(ITutorialMatchController tutorialMatchController) : IMatchType
{
    public IPromise<IMatch> CreateMatch(
        IBattleController battleController, IBattleVisualController visualController, int modeId, bool ignoreLockIfNeeded)
    {
        var mode = new ConfigModeDataProvider();
        // The selector's mode counts, not the modeId argument, so it has to be set before this
        // call.
        mode.Init(tutorialMatchController.GetModeSelector().GetModeId());
        var random = new SeedRandomProvider();
        var time = new TutorialTimeProvider(new(mode));
        var ai = new TutorialAiController(new LocalServerAi(mode));
        var participants = Locator.GetService<ILocalParticipantsInfoProvider>() ?? LocalServerMatchType.DefaultParticipants();
        var built = new OnDeviceMatch(
            battleController, mode, random, time, new LocalMonsterPool(random, mode),
            ai, participants, new SimpleOpponentUnitDataProvider());
        // Passes on the same clock and AI that the match uses, and does so before Enter, so that
        // the controls are in place when the match begins.
        built.GiveTo(tutorialMatchController, time, ai);
        return built.Match.Enter();
    }
}
