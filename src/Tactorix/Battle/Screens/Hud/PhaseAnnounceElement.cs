/*
 * Shows the banner element that fits a phase and tells the caller through a promise when it has
 * gone. Animate switches the elements and fills in the texts, and the animation's call of OnHidden
 * resolves the promise.
 */
using System.Globalization;
using Tactorix.Assets.Sounds.Library;
using Tactorix.Config.Texts;
using Tactorix.Match;

namespace Tactorix.Battle.Screens.Hud;

/// <summary>The banner that announces a phase.</summary>
public sealed class PhaseAnnounceElement : SceneNode, IPhaseAnnounceElement
{
    public List<PhaseElement> _phaseElements = [];

    private Deferred _deferred = new();

    public IPromise Animate(int roundNumber, ITurnPhase phase)
    {
        _deferred = new();
        PhaseElement? shown = null;
        // Visits all elements without stopping at a match, so that one left over from an earlier
        // phase is hidden.
        foreach (var element in _phaseElements)
        {
            var fits = element.phaseType == phase.PhaseType;
            element.mainContainer.SetActive(fits);
            shown = fits ? element : shown;
        }
        if (shown != null)
        {
            shown.roundLabel.Text =
                Localization.Localize("#phase_announce_round").Replace("%val%", roundNumber.ToString(CultureInfo.InvariantCulture));
            // The key ends in the lower-case phase name: BattleStartGap gives
            // "#phase_announce_name_battlestartgap".
            Localization.Localize(shown.phaseNameLabel, "#phase_announce_name_" + phase.PhaseType.ToString().ToLowerInvariant());
            AudioLibrary.BattleSounds.BattleStart();
        }
        return _deferred;
    }

    /// <summary>Called by the animation at its end.</summary>
    public void OnHidden()
    {
        // A further call for the same banner finds the promise resolved and does nothing.
        if (BaseDeferred.IsPending(_deferred))
            _deferred.Resolve();
    }

    /// <summary>The look of one phase.</summary>
    public sealed class PhaseElement
    {
        public PhaseType phaseType;
        public SceneItem mainContainer = null!;
        public CanvasText roundLabel = null!;
        public CanvasText phaseNameLabel = null!;
    }
}
