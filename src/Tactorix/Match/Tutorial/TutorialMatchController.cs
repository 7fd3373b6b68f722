/*
 * Holds the controls of the latest tutorial match together with the mode chosen for the next one.
 * TutorialMatchType reads the mode, then has the new controls set here.
 */
namespace Tactorix.Match.Tutorial;

/// <inheritdoc cref="ITutorialMatchController"/>
public sealed class TutorialMatchController : ITutorialMatchController
{
    private readonly TutorialModeSelector _modeSelector = new();
    /// <summary>
    /// This and the other controls are null until the first SetMatchControllers, which replaces all
    /// four; a null AI controller thus clears the previous match's.
    /// </summary>
    private IMatchPauseController? _pause;
    private ITutorialAiController? _ai;
    private ITutorialShopController? _shop;
    private ITutorialPhaseController? _phase;

    public void SetMatchControllers(
        IMatchPauseController matchPauseController, ITutorialAiController? aiController, ITutorialShopController tutorialShopController,
        ITutorialPhaseController phaseController)
    {
        _pause = matchPauseController;
        _ai = aiController;
        _shop = tutorialShopController;
        _phase = phaseController;
    }

    public IMatchPauseController? GetMatchPauseController() => _pause;

    public IModeSelector GetModeSelector() => _modeSelector;

    public ITutorialAiController? GetAiController() => _ai;

    public ITutorialShopController? GetShopController() => _shop;

    public ITutorialPhaseController? GetPhaseController() => _phase;

    private sealed class TutorialModeSelector : IModeSelector
    {
        /// <summary>
        /// Mode 1 applies until another is set; a choice stays for later matches, too.
        /// </summary>
        private int _modeId = 1;

        public void SetModeId(int modeId) => _modeId = modeId;

        public int GetModeId() => _modeId;
    }
}
