/*
 * Mirrors the local player's shop between reports from the match side. OnShopUpdated replaces the
 * offers, refresh price and lock, while purchases and lock changes are applied here at once,
 * before another report arrives. Each of these changes raises OnUpdated. Spending is also passed
 * on to the battle quests. Dispose must be called to detach from the match side's events.
 */
using Tactorix.Config.Monsters;
using Tactorix.Match.Transport;
using Tactorix.Match.Transport.Records;
using Tactorix.Meta.Quests;

namespace Tactorix.Match.Shop;

/// <summary>The local player's shop as last reported by the match side, with the purchases since then.</summary>
public sealed class ServerBattleShopController : IBattleShopController, IDisposable
{
    private const int EmptyPlace = -1;

    private readonly IChessSocketsController _chessSocketsController;
    private readonly IParticipantsContainer _participants;
    private readonly IModeDataProvider _modeDataProvider;
    /// <summary>
    /// A null marks an empty or sold place, so the other offers keep their index.
    /// </summary>
    private readonly List<IShopMonster?> _shopMonsters = [];
    private int _refreshCost;
    private bool _isLocked;

    public ServerBattleShopController(
        IChessSocketsController socketController, IParticipantsContainer participants, IModeDataProvider modeDataProvider)
    {
        _chessSocketsController = socketController;
        _participants = participants;
        _modeDataProvider = modeDataProvider;
        socketController.OnShopUpdated += OnShopUpdated;
        socketController.OnRoundUpdated += OnRoundUpdated;
    }

    public event Action? OnUpdated;

    public int GetRefreshCost() => _refreshCost;

    public void Refresh(IParticipantController participant)
    {
        // Quests are told first, with the price known before the request; the new offers arrive
        // later through OnShopUpdated.
        TellQuests(QuestType.SpendCoinsForRefresh, _refreshCost, _modeDataProvider);
        TellQuests(QuestType.SpendCoinsMatch, _refreshCost, _modeDataProvider);
        _chessSocketsController.RefreshShop();
    }

    public void BuyMonster(IShopMonster monster, int place, IParticipantController participant, bool mergeOnlyInHand)
    {
        if (!IsServed(participant))
            return;
        // LocalShopMonster compares by reference, so two offers of the same monster stay distinct,
        // and an offer from before the last report gives -1.
        var index = _shopMonsters.IndexOf(monster);
        if (index < 0)
        {
            Log.Error("Invalid monster index " + index);
            return;
        }
        // Emptied before the purchase, so that whatever reads the shop during the call finds the
        // offer gone.
        _shopMonsters[index] = null;
        if (participant.BuyMonster(monster, place, mergeOnlyInHand) == null)
        {
            _shopMonsters[index] = monster; // refused: the offer stays
            return;
        }
        TellQuests(QuestType.SpendCoinsForUnits, monster.Price, monster.Monster, _modeDataProvider);
        TellQuests(QuestType.SpendCoinsMatch, monster.Price, _modeDataProvider);
        TellQuests(QuestType.BuyUnitInFight, 1, monster.Monster, _modeDataProvider);
        OnUpdated?.Invoke();
    }

    public void SetShopLocked(IParticipantController participant, bool isLocked)
    {
        IsServed(participant);
        _chessSocketsController.SetShopLocked(isLocked);
        // Set without waiting for the answer; the next shop report overwrites it.
        _isLocked = isLocked;
        OnUpdated?.Invoke();
    }

    public bool IsShopLocked(IParticipantController participant)
    {
        IsServed(participant);
        return _isLocked;
    }

    public IReadOnlyList<IShopMonster?> GetAvailableMonsters(IParticipantController participant)
    {
        IsServed(participant);
        // This is the live list: the next report clears and refills it under a caller that keeps
        // it.
        return _shopMonsters;
    }

    public void Dispose()
    {
        _chessSocketsController.OnShopUpdated -= OnShopUpdated;
        _chessSocketsController.OnRoundUpdated -= OnRoundUpdated;
    }

    private static void TellQuests(QuestType type, int progress, params object[] subjects) =>
        Locator.GetService<IBattleQuests>()?.RegisterDelayed(type, progress, subjects);

    /// <summary>
    /// Only BuyMonster stops on false; the lock and offer methods use the call just for its log
    /// entry.
    /// </summary>
    private bool IsServed(IParticipantController participant)
    {
        if (ReferenceEquals(participant, _participants.GetLocalParticipantController()))
            return true;
        Log.Error("Server doesn't support shops another participants");
        return false;
    }

    private void OnShopUpdated(string player, SocketsPlayerShopData shop)
    {
        // Reports on other players, or those that come before the local participant exists, are
        // dropped.
        if (_participants.GetLocalParticipantController() is not { } local || local.GetParticipant().GetUid() != player)
            return;
        _refreshCost = shop.refresh_shop_price;
        _isLocked = shop.is_lock;
        _shopMonsters.Clear();
        foreach (var id in shop.monsters)
            _shopMonsters.Add(id == EmptyPlace ? null : CreateOffer(id, local));
        OnUpdated?.Invoke();
    }

    private static LocalShopMonster CreateOffer(int monsterId, IParticipantController player)
    {
        var monster = player.GenerateMonsterInstance(monsterId, 1, createNewUid: false).MonsterData;
        // The report carries only monster ids, so the price is looked up by rarity.
        return new(monster, Locator.Require<IMonsterPatternsDataHelper>().GetRarityPattern(monster.rarity).coinsCost);
    }

    private void OnRoundUpdated(SocketsRoundData round)
    {
        // Holds until the next shop report brings its own price.
        _refreshCost = _modeDataProvider.GetRefreshShopCost(0);
        OnUpdated?.Invoke();
    }
}
