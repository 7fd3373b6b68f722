/*
 * Runs the shop on the client: each participant has a row of offers, and all rows draw from one
 * pool. A row is made at the first look or by Refresh, which gives unsold monsters back before it
 * draws new ones. Buying empties a place and passes the monster to the participant's controller,
 * while a lock makes Refresh do nothing. Listeners hear of new rows, purchases and lock calls
 * through OnUpdated.
 */
using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Config.Monsters;
using Tactorix.Match.Pool;
using Tactorix.Match.Shop;

namespace Tactorix.Match.ClientRounds;

/// <summary>Draws the offers of every participant here, from a pool of its own.</summary>
public sealed class LocalBattleShopController : IBattleShopController
{
    private readonly LocalMonsterPool _localMonsterPool;
    private readonly IModeDataProvider _modeDataProvider;
    private readonly ITurnController _turnController;
    /// <summary>
    /// A null marks an empty place, sold or never filled. Rows are keyed by participant, whereas
    /// locks are keyed by controller.
    /// </summary>
    private readonly Dictionary<IParticipant, List<IShopMonster?>> _shops = [];
    private readonly HashSet<IParticipantController> _locked = [];
    private int _refreshShopCount;

    public LocalBattleShopController(IRandomProvider randomProvider, IModeDataProvider modeDataProvider, ITurnController turnController)
    {
        _modeDataProvider = modeDataProvider;
        _turnController = turnController;
        _localMonsterPool = new(randomProvider, modeDataProvider);
        _localMonsterPool.GeneratePool(1);
    }

    public event Action? OnUpdated;

    /// <summary>Rises with every refresh, also free ones.</summary>
    public int GetRefreshCost() => _modeDataProvider.GetRefreshShopCost(_refreshShopCount);

    public void Refresh(IParticipantController participant)
    {
        if (IsShopLocked(participant))
            return;
        // Counted only past the lock check, so an attempt on a locked shop doesn't affect the
        // cost.
        _refreshShopCount++;
        // Returned before the draw, so the same monsters can come up again. Sold places are null
        // and drop out here, which keeps bought monsters from going back.
        if (_shops.TryGetValue(participant.GetParticipant(), out var old))
            _localMonsterPool.ReturnMonstersToPool([.. old.OfType<IShopMonster>().Select(offer => offer.Monster.monsterId)]);
        var row = _localMonsterPool.DrawMonstersFromPool(_turnController.GetCurrentRound()?.GetRoundNumber() ?? 1, new());
        // An id of -1 stands for a place without a monster, and a short row is then filled up:
        // three drawn for a shop of five leave two empty places.
        var offers = row.ConvertAll(id => id == -1 ? null : CreateOffer(id));
        while (offers.Count < _modeDataProvider.GetShopSize())
            offers.Add(null);
        // Stored before the event, so that a listener reading the offers gets the new row.
        _shops[participant.GetParticipant()] = offers;
        OnUpdated?.Invoke();
    }

    public IReadOnlyList<IShopMonster?> GetAvailableMonsters(IParticipantController participant)
    {
        // The first look is a full Refresh: it raises the refresh count and fires OnUpdated.
        if (!_shops.ContainsKey(participant.GetParticipant()))
            Refresh(participant);
        return _shops[participant.GetParticipant()];
    }

    public void BuyMonster(IShopMonster monster, int place, IParticipantController participant, bool mergeOnlyInHand)
    {
        var player = participant.GetParticipant();
        if (!_shops.TryGetValue(player, out var offers))
            throw new InvalidOperationException("LocalBattleShopController doesn't have any shop for " + player.GetName());
        // The offer itself decides which place is emptied; the place argument is only handed on to
        // the participant.
        var index = offers.IndexOf(monster);
        if (index < 0)
        {
            throw new InvalidOperationException(
                $"LocalBattleShopController doesn't have monster {monster.Monster.monsterId}in shop for {player.GetName()}");
        }
        // Set to null rather than removed, so the other offers keep their places. Done before the
        // purchase, so the offer is already gone when the participant's controller takes over.
        offers[index] = null;
        participant.BuyMonster(monster, place, mergeOnlyInHand);
        OnUpdated?.Invoke();
    }

    public void BuySlot(IParticipantController participant) => participant.BuySlot();

    public void SetShopLocked(IParticipantController participant, bool isLocked)
    {
        if (isLocked)
            _locked.Add(participant);
        else
            _locked.Remove(participant);
        OnUpdated?.Invoke();
    }

    public bool IsShopLocked(IParticipantController participant) => _locked.Contains(participant);

    private static IShopMonster? CreateOffer(int monsterId)
    {
        var monster = MonsterDataUtils.CreateMonster(monsterId, 1, 1, useFoil: true);
        // The price depends on rarity alone, through the pattern's coinsCost.
        return new LocalShopMonster(monster, Locator.Require<IMonsterPatternsDataHelper>().GetRarityPattern(monster.rarity).coinsCost);
    }
}
