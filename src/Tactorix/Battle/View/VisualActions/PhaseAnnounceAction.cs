using Tactorix.Battle.Screens;
using Tactorix.Match;

namespace Tactorix.Battle.View.VisualActions;

/// <summary>Announces the running phase over the battle, where that phase has an announcement.</summary>
public sealed class PhaseAnnounceAction : IVisualAction
{
    private const string LoadDir = "Blueprints/Windows/PhaseWindow";
    private const float Pause = 0.2f; // before the players may prepare

    private static readonly IPromise Done = new Deferred().Resolve();

    private readonly ITurnController _turnController;
    private readonly SceneItem _item;
    private readonly IPhaseAnnounceElement _element;

    public PhaseAnnounceAction(Transform parent, ITurnController turnController)
    {
        _turnController = turnController;
        var blueprint = Resources.Load<SceneItem>(LoadDir) ?? throw new ArgumentNullException(null, $"Failed to load blueprint at {LoadDir}");
        _item = Blueprint.Clone(blueprint, parent);
        _element = _item.GetInChildren<IPhaseAnnounceElement>(inactive: true) ?? throw new InvalidOperationException($"{LoadDir} announces nothing");
        _item.SetActive(false);
    }

    public IPromise PerformAction()
    {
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
            case null or PhaseType.Battle or PhaseType.BattleEndGap:
                return Done;
            case PhaseType.Prepare:
                return new DelayAction(Pause).PerformAction();
        }
        _item.SetActive(true);
        return _element.Animate(_turnController.GetCurrentRound()?.GetRoundNumber() ?? 0, phase).Done(() => _item.SetActive(false));
    }
}
