/*
 * Announces the phase that is current when the step starts, not when it was queued. The
 * constructor prepares a hidden banner; Announce skips some phases, only pauses for Prepare and
 * animates the banner for the rest. Dispose destroys the banner, and a later PerformAction makes a
 * new one.
 */
using Tactorix.Battle.Screens;
using Tactorix.Match;

namespace Tactorix.Battle.View.VisualActions;

/// <summary>Shows the announcement of the current phase, if it has one.</summary>
public sealed class PhaseAnnounceAction : IVisualAction
{
    private const string LoadDir = "Blueprints/Windows/PhaseWindow";
    private const float Pause = 0.2f; // seconds before the players may prepare

    private static readonly IPromise Done = new Deferred().Resolve();

    private readonly Transform _parent;
    private readonly ITurnController _turnController;
    private SceneItem _item;
    private IPhaseAnnounceElement _element;

    public PhaseAnnounceAction(Transform parent, ITurnController turnController)
    {
        _parent = parent;
        _turnController = turnController;
        (_item, _element) = MakeBanner();
    }

    public IPromise PerformAction()
    {
        // An error is logged and answered with a resolved promise, so the queue goes on without
        // the announcement.
        try
        {
            return Announce();
        }
        catch (Exception error)
        {
            Log.Error($"PhaseAnnounceAction exception {error}");
            return Done;
        }
    }

    public void Dispose()
    {
        if (_item != null)
            SceneObject.Destroy(_item);
    }

    private IPromise Announce()
    {
        var phase = _turnController.GetCurrentPhase();
        switch (phase?.PhaseType)
        {
            // Null is handled here, so phase is not null after the switch.
            case null or PhaseType.Battle or PhaseType.BattleEndGap:
                return Done;
            case PhaseType.Prepare:
                return new DelayAction(Pause).PerformAction();
        }
        if (_item == null)
            (_item, _element) = MakeBanner(); // the queue was cleared; the action itself is reused in every round
        // The callback uses this local, so it hides the banner that it animated even if _item has
        // been replaced by then.
        var (banner, shown) = (_item, new Deferred());
        banner.SetActive(true);
        _element.Animate(_turnController.GetCurrentRound()?.GetRoundNumber() ?? 0, phase).Surely(banner).Always(() =>
        {
            if (banner != null)
                banner.SetActive(false);
            shown.Resolve(); // also when a return to the match has removed the banner: the queue waits for this
        });
        return shown;
    }

    private (SceneItem, IPhaseAnnounceElement) MakeBanner()
    {
        var blueprint = Resources.Load<SceneItem>(LoadDir)
            ?? throw new ArgumentNullException(null, $"Failed to load blueprint at {LoadDir}");
        var item = Blueprint.Clone(blueprint, _parent);
        item.SetActive(false);
        // The item was just deactivated, so the search has to include inactive objects.
        return (item, item.GetInChildren<IPhaseAnnounceElement>(inactive: true)
            ?? throw new InvalidOperationException($"{LoadDir} announces nothing"));
    }
}
