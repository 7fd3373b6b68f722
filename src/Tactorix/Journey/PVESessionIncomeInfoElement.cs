using System.Numerics;
using Tactorix.Battle.Screens.Rounds;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Config.Texts;
using Tactorix.Match;
using Tactorix.Ui.Effects.Trails;

namespace Tactorix.Journey;

/// <summary>The coins and places that a round of a campaign fight has brought.</summary>
public sealed class PVESessionIncomeInfoElement : SceneNode
{
    public const string COINS_LOC_KEY = "#session_coins_win";
    public const string SLOTS_LOC_KEY = "#session_slots_win";

    // From the blueprint.
    private IncomeItemCNVS _coinsItem = null!;
    private IncomeItemCNVS _slotsItem = null!;

    private readonly Dictionary<string, Func<Vector3>> activeItemPositions = [];
    private TrailAnimation? _coinTrails, _slotTrails;

    /// <summary>Hides the rows of which there is nothing.</summary>
    /// <param name="result">Not used.</param>
    public void Init(BattleResultEnum result, BattleCoinsInfo coinsInfo, int slots)
    {
        activeItemPositions.Clear();
        _coinTrails ??= new("session_coins", 1); // now, so that they are there when they are to fly
        _slotTrails ??= new("session_slots", 1);
        InitItemAndStorePosition(_coinsItem, COINS_LOC_KEY, coinsInfo.coinsForRound);
        InitItemAndStorePosition(_slotsItem, SLOTS_LOC_KEY, slots);
    }

    /// <summary>Resolves when the coins have arrived, at once if there are none.</summary>
    public IPromise DoCoinsTrails(Transform trailParent, Transform trailDestination) =>
        Fly(COINS_LOC_KEY, _coinTrails, trailParent, trailDestination);

    /// <inheritdoc cref="DoCoinsTrails"/>
    public IPromise DoSlotsTrails(Transform trailParent, Transform trailDestination) =>
        Fly(SLOTS_LOC_KEY, _slotTrails, trailParent, trailDestination);

    private void InitItemAndStorePosition(IncomeItemCNVS item, string title, int count)
    {
        var place = item.Init(Localization.Localize(title), count, out var active);
        if (active)
            activeItemPositions[title] = place;
    }

    private IPromise Fly(string row, TrailAnimation? trails, Transform parent, Transform destination) =>
        activeItemPositions.TryGetValue(row, out var place)
            ? trails!.Animate([place()], destination.Position, parent, parent)
            : new Deferred().Resolve();
}
