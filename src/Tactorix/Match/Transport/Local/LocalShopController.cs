/*
 * Keeps each player's shop row, prices and lock, and moves monsters between the rows and the pool.
 * RefreshShop fills a row from one of three sources: queued monsters first, then the tutorial's
 * scripted row, then a plain draw. A refresh gives the old row back to the pool unless it was
 * scripted, and a sale gives back the copies that the unit stands for. A player needs AddPlayer or
 * RestorePlayer first, as Find throws for an unknown id.
 */
using Tactorix.Battle.Data.Modes;
using Tactorix.Config.GameConstants;
using Tactorix.Match.Pool;
using Tactorix.Match.Transport.Records;
using Tactorix.Match.Tutorial;

namespace Tactorix.Match.Transport.Local;

/// <summary>The shops of a match. They all draw from one pool, unless the tutorial says what they offer.</summary>
public sealed class LocalShopController : ILocalShopController, ITutorialShopController
{
    /// <summary>The monster id of an empty place.</summary>
    public const int EmptyPlace = -1;

    private static CachedService<IConstants> _constants;

    private readonly IModeDataProvider _modeDataProvider;
    private readonly ILocalMonsterPool _monsterPool;
    private readonly Dictionary<string, SocketsPlayerShopData> _shops = [];
    /// <summary>
    /// An entry outlives the showing of its row, so that the next refresh knows not to return that
    /// row to the pool.
    /// </summary>
    private readonly Dictionary<string, UnitReplaceInfo> _replaceUnits = [];
    private readonly Dictionary<string, Queue<int>> _monstersQueues = [];
    private int _lastRound;

    public LocalShopController(IModeDataProvider modeDataProvider, ILocalMonsterPool monsterPool)
    {
        _modeDataProvider = modeDataProvider;
        _monsterPool = monsterPool;
        monsterPool.GeneratePool(1);
    }

    public void RefreshShop(string playerId, int currentRound, PveDrawMonstersData pveDrawMonstersData)
    {
        EnterRound(currentRound);
        var shop = Find(playerId);
        var replacement = _replaceUnits.GetValueOrDefault(playerId);
        if (replacement is null or { ReturnToPool: true })
            _monsterPool.ReturnMonstersToPool(shop.monsters);
        // The queue goes before a scripted row, whose Replaced stays false, so that row waits
        // until the queue is empty. The row drawn here came from the pool, hence ReturnToPool
        // becomes true.
        if (_monstersQueues.GetValueOrDefault(playerId) is { Count: > 0 } queue)
        {
            DrawQueued(queue, shop, pveDrawMonstersData);
            if (replacement != null)
                replacement.ReturnToPool = true;
            return;
        }
        // Shows the scripted row once. With no queue, the next refresh finds ReturnToPool false
        // and Replaced true: it returns nothing, drops the entry and draws.
        if (replacement is { Replaced: false })
        {
            replacement.Replaced = true;
            replacement.ReturnToPool = false;
            shop.monsters = replacement.Units;
            return;
        }
        _replaceUnits.Remove(playerId);
        shop.monsters = Draw(pveDrawMonstersData);
    }

    /// <summary>
    /// Fills only the empty places and returns the rest of the draw. With a row of 5, -1, 9 and a
    /// draw of 3, 4, 7, the shop shows 5, 4, 9 and the pool gets 3, -1, 7.
    /// </summary>
    public void RefreshLockedShop(string playerId, int currentRound, PveDrawMonstersData pveDrawMonstersData)
    {
        EnterRound(currentRound);
        var monsters = Find(playerId).monsters;
        var drawn = Draw(pveDrawMonstersData);
        for (var i = 0; i < monsters.Count && i < drawn.Count; i++)
            if (monsters[i] == EmptyPlace)
            {
                monsters[i] = drawn[i];
                drawn[i] = EmptyPlace;
            }
        _monsterPool.ReturnMonstersToPool(drawn);
    }

    /// <summary>
    /// The price is that of the next slot after those the player has. A second call with the same
    /// id throws.
    /// </summary>
    public void AddPlayer(string id, int slots) => _shops.Add(id, new()
    {
        slot_price = _modeDataProvider.SlotConfigCost(slots + 1),
        refresh_shop_price = _modeDataProvider.GetRefreshShopCost(0),
    });

    /// <summary>
    /// Takes the row and the copies behind each unit out of the pool, so that monsters already in
    /// play can't be drawn again. The player must have a shop here, and the id must be new.
    /// </summary>
    public void RestorePlayer(SocketsPlayerData player)
    {
        _shops.Add(player.profile_id, player.shop!);
        _monsterPool.TakeMonsters(player.shop!.monsters);
        foreach (var unit in player.collection.Values)
            _monsterPool.TakeMonsters(CopiesOf(unit.monster_id, unit.grade));
    }

    /// <summary>
    /// Returns nothing to the pool: the bought copy stays out until SellUnit brings it back.
    /// </summary>
    public void BuyUnit(string playerId, int place) => Find(playerId).monsters[place] = EmptyPlace;

    public void SellUnit(string playerId, int monsterId, int grade) => _monsterPool.ReturnMonstersToPool(CopiesOf(monsterId, grade));

    public int GetSlotPrice(string playerId) => Find(playerId).slot_price;

    public void UpdateSlotPrice(string playerId, int newPrice) => Find(playerId).slot_price = newPrice;

    public SocketsPlayerShopData? GetPlayer(string profileId) => _shops.GetValueOrDefault(profileId);

    /// <summary>
    /// Both shops are read before either is written, so an unknown id throws and changes nothing.
    /// </summary>
    public void SwapPlayers(string id1, string id2) => (_shops[id1], _shops[id2]) = (_shops[id2], _shops[id1]);

    public void SwitchShopLocked(string playerId, bool isLocked) => Find(playerId).is_lock = isLocked;

    public IReadOnlyDictionary<string, SocketsPlayerShopData> GetPlayers() => _shops;

    public void SetRefreshPrice(string playerId, int price) => Find(playerId).refresh_shop_price = price;

    public void ReplaceShopUnits(string playerId, PveDrawMonstersData pveDrawMonstersData) =>
        _replaceUnits[playerId] = new(pveDrawMonstersData.ExcludeMonsters ?? [])
        {
            ReturnToPool = _replaceUnits.GetValueOrDefault(playerId)?.ReturnToPool ?? true, // the shop still shows the same row
        };

    /// <summary>
    /// Appends, so earlier monsters come out first. With a shop size of 5, seven queued ones last
    /// for two refreshes, 5 and then 2.
    /// </summary>
    public void AddMonstersToQueue(string playerId, List<int> monsterIds)
    {
        if (!_monstersQueues.TryGetValue(playerId, out var queue))
            _monstersQueues[playerId] = queue = [];
        monsterIds.ForEach(queue.Enqueue);
    }

    public void RemoveUnitsReplace(string playerId)
    {
        if (_replaceUnits.TryGetValue(playerId, out var replacement))
            replacement.Replaced = true; // it goes with the next refresh, which has to know where the row came from
    }

    public void RefreshShop(string playerId) => RefreshShop(playerId, _lastRound, new());

    public void LockShopForTutorial(string playerId, bool locked) => throw new NotSupportedException("The tutorial locks no shops");

    /// <summary>
    /// A unit stands for stack_cost to the power of grade - 1 copies: at a cost of 3, grade 1 is 1
    /// copy and grade 3 is 9. Rounding comes before the cast, which would cut 8.999 to 8.
    /// </summary>
    private static List<int> CopiesOf(int monsterId, int grade) =>
        [.. Enumerable.Repeat(monsterId, (int)MathF.Round(MathF.Pow(_constants.Value!.stack_cost, grade - 1)))];

    private SocketsPlayerShopData Find(string playerId) =>
        _shops.GetValueOrDefault(playerId) ?? throw new ArgumentOutOfRangeException(nameof(playerId), $"{playerId} has no shop");

    /// <summary>
    /// Must run before Draw, which reads the stored round. In PVE a change of round generates a new
    /// pool; other modes keep the one from the constructor.
    /// </summary>
    private void EnterRound(int round)
    {
        if (round != _lastRound && _modeDataProvider.modeType == ModeType.PVE)
            _monsterPool.GeneratePool(round);
        _lastRound = round;
    }

    /// <summary>A whole row, even when the pool has run dry.</summary>
    private List<int> Draw(PveDrawMonstersData data)
    {
        var row = _monsterPool.DrawMonstersFromPool(_lastRound, data);
        while (row.Count < _modeDataProvider.GetShopSize())
            row.Add(EmptyPlace);
        return row;
    }

    private void DrawQueued(Queue<int> queue, SocketsPlayerShopData shop, PveDrawMonstersData data)
    {
        data.AddMonsters = [];
        // The size is tested before TryDequeue, so a full row takes no further monster off the
        // queue.
        while (data.AddMonsters.Count < _modeDataProvider.GetShopSize() && queue.TryDequeue(out var monster))
            data.AddMonsters.Add(monster);
        shop.monsters = Draw(data);
    }

    /// <summary>A row of the tutorial's.</summary>
    private sealed class UnitReplaceInfo(List<int> units)
    {
        public List<int> Units => units;

        /// <summary>Its turn is over.</summary>
        public bool Replaced { get; set; }

        /// <summary>The row that the shop shows now was drawn. A scripted one never came from the pool and must not go there.</summary>
        public bool ReturnToPool { get; set; }
    }
}
