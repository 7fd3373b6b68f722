/*
 * Carries out what players do with coins: refreshing the shop, buying units and slots, and
 * selling. Coins, slots and units are kept in the match records, while offers and the current
 * refresh and slot prices belong to the shop controller, so a deal has to update both sides. Each
 * deal is checked first and paid for only once nothing can refuse it any more. Bought units go
 * through the hand and may merge on the way, so the caller can get back another unit than the one
 * paid for.
 */
using Tactorix.Analytics;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Config.Monsters;
using Tactorix.Match.Pool;
using Tactorix.Match.Transport.Records;

namespace Tactorix.Match.Transport.Local;

// What costs or brings coins.
public sealed partial class LocalMatchData
{
    private static CachedService<IMonsterPatternsDataHelper> _patterns;

    /// <summary>
    /// Paid refreshes in this round by player; no entry means none yet.
    /// </summary>
    private readonly Dictionary<string, int> _shopRefreshes = [];

    /// <summary>What a monster costs in every shop.</summary>
    public static int GetPrice(int monsterId) =>
        _patterns.Value!.GetRarityPattern(MonsterDataHelper.GetMonsterStaticData(monsterId, 1).rarity).coinsCost;

    /// <param name="removeCoins">Whether the player asked for it. Each refresh of a round may cost more than the last.</param>
    public MatchErrorCode RefreshShop(int round, string playerId, bool removeCoins)
    {
        // A refresh that the player didn't ask for costs nothing and leaves the count and the
        // price alone.
        if (removeCoins)
        {
            if (localShopController.GetPlayer(playerId) is not { } shop)
                return MatchErrorCode.IncorrectShopIndex;
            var profile = thisMatch.players[playerId].profile;
            if (profile.coins < shop.refresh_shop_price)
                return MatchErrorCode.NotEnoughMoney;
            profile.coins -= shop.refresh_shop_price;
            // The price just paid was set beforehand, so this sets the next one: the first paid
            // refresh of a round costs GetRefreshShopCost(0), makes the count 1 and leaves
            // GetRefreshShopCost(1) as the price.
            var count = _shopRefreshes[playerId] = _shopRefreshes.GetValueOrDefault(playerId) + 1;
            localShopController.SetRefreshPrice(playerId, modeDataProvider.GetRefreshShopCost(count));
        }
        localShopController.RefreshShop(playerId, round, DrawData(playerId));
        return MatchErrorCode.None;
    }

    public void RefreshLockedShop(int round, string playerId) => localShopController.RefreshLockedShop(playerId, round, DrawData(playerId));

    /// <summary>
    /// Clears the counts only. UpdateRound also sets the shops' prices back, as those are stored
    /// apart.
    /// </summary>
    public void ResetShopRefreshes() => _shopRefreshes.Clear();

    /// <summary>Returns the resulting unit: a merged one if the new unit completes a group.</summary>
    /// <param name="unitUid">The uid that the client has given the unit already, or empty.</param>
    public MatchErrorCode BuyUnit(string playerId, int unitId, int place, string unitUid, out SocketsUnitData? unit)
    {
        unit = null;
        var player = thisMatch.players[playerId];
        // The empty marker is refused first, or it would match a place that holds it. Without a
        // shop the lookup gives null, which equals no id.
        if (unitId == LocalShopController.EmptyPlace
            || localShopController.GetPlayer(playerId)?.monsters.ElementAtOrDefault(place) != unitId)
            return MatchErrorCode.IncorrectShopIndex;
        var price = GetPrice(unitId);
        if (player.profile.coins < price)
            return MatchErrorCode.NotEnoughMoney;
        // Comes before the payment because it can still fail, on a full hand or an unknown
        // monster; the offer and the coins then stay as they were.
        var error = AddUnit(player, unitId, unitUid, out unit);
        if (error != MatchErrorCode.None)
            return error;
        localShopController.BuyUnit(playerId, place);
        player.profile.coins -= price;
        return MatchErrorCode.None;
    }

    public MatchErrorCode BuySlot(string playerId)
    {
        var player = thisMatch.players[playerId];
        if (player.desk.slots >= modeDataProvider.MaxSlotCount || localShopController.GetPlayer(playerId) is not { } shop)
            return MatchErrorCode.MaxSlotReached;
        if (player.profile.coins < shop.slot_price)
            return MatchErrorCode.NotEnoughMoney;
        player.profile.coins -= shop.slot_price;
        player.desk.slots++;
        // The shop holds the price of the slot to be bought next: going from 4 slots to 5 stores
        // the cost of slot 6.
        localShopController.UpdateSlotPrice(playerId, modeDataProvider.SlotConfigCost(player.desk.slots + 1));
        return MatchErrorCode.None;
    }

    public MatchErrorCode SellUnit(string playerId, string unitUid)
    {
        var player = thisMatch.players[playerId];
        if (!player.collection.TryGetValue(unitUid, out var unit))
            return MatchErrorCode.UnknownUnitUID;
        // Units in the hand can be sold during a fight, too.
        if (currentPhase == RoundPhases.Fight && player.desk.units_position.ContainsKey(unitUid))
            return MatchErrorCode.DeniedInFightPhase;
        Remove(player, unitUid);
        player.profile.coins += MonsterDataUtils.GetSellingPrice(unit.monster_id, unit.grade);
        localShopController.SellUnit(playerId, unit.monster_id, unit.grade);
        return MatchErrorCode.None;
    }

    /// <summary>For tests: a unit from nowhere.</summary>
    public MatchErrorCode AddUnit_TEST(string playerId, int unitId, string unitUid, out SocketsUnitData? unit) =>
        AddUnit(thisMatch.players[playerId], unitId, unitUid, out unit);

    /// <summary>The monsters that a shop no longer offers: those on the player's board at the highest grade.</summary>
    public List<int> GetPlayerMaxGradeMonsters(string playerId)
    {
        // Ends up as the exclusions of a shop draw. Missing data is reported and skipped, so that
        // a refresh goes on with a shorter list.
        var monsters = new List<int>();
        if (!thisMatch.players.TryGetValue(playerId, out var player))
        {
            Report("ThisMatchPlayers", $"Have no playerId {playerId} in thisMatch.players");
            return monsters;
        }
        foreach (var uid in player.desk.units_position.Keys)
        {
            if (!player.collection.TryGetValue(uid, out var unit))
                Report("PlayerCollection", $"Have no unitUid {uid} in player.collection");
            else if (unit.grade >= _constants.Value!.star_monsters_count)
                monsters.Add(unit.monster_id);
        }
        return monsters;

        static void Report(string place, string what) => Locator.GetService<IErrorReports>()?.SendReportLogs(
            $"LocalServer_{nameof(GetPlayerMaxGradeMonsters)}_{place}",
            "ClientError_LocalServer", what, sendToBugsnag: true, checkTime: true);
    }

    private MatchErrorCode AddUnit(SocketsPlayerData player, int unitId, string unitUid, out SocketsUnitData? unit)
    {
        unit = null;
        var useArmy = currentPhase != RoundPhases.Fight; // units in a fight don't change
        var place = player.hand.FirstFreePlace();
        // A full hand still takes a unit that completes a group, since the merge uses it up
        // together with its partners. If StackCost were 3, two equal units of grade 1 would be
        // enough to let a third in.
        if (place >= player.hand.slots && !CompletesGroup(player, unitId, useArmy))
            return MatchErrorCode.DestinationIsFull;
        // The client's name is kept so that both sides know the unit by the same uid. One already
        // in the collection can't be added again, so a new name is made instead.
        var isNewName = unitUid.Length > 0 && !player.collection.ContainsKey(unitUid);
        unit = CreateUnit(player, unitId, isNewName ? unitUid : UnitUids.Make(player.profile_id, unitId, 1, UnitUids.NextNumber(player)));
        if (unit == null)
            return MatchErrorCode.UnitNotFoundInCollection;
        // Merging looks the unit up in the collection and counts it among those in the hand, so it
        // must be in both before TryMerge.
        player.collection.Add(unit.uid, unit);
        player.hand.units_position.Add(unit.uid, place);
        unit = TryMerge(unit, player.profile_id, useHand: true, useArmy) ?? unit;
        return MatchErrorCode.None;
    }

    /// <summary>
    /// Only makes the unit; the caller adds it to the collection and gives it a place. UnitsOf, if
    /// set, takes precedence over the two fixed providers.
    /// </summary>
    private SocketsUnitData? CreateUnit(SocketsPlayerData player, int monsterId, string uid) =>
        (UnitsOf?.Invoke(player.profile_id) ?? (player.profile_id == localPlayerId ? playerUnitProvider : enemyUnitProvider))
            .GenerateUnitData(modeDataProvider, monsterId, uid);

    /// <summary>
    /// The exclusions are fixed now, but the army is read whenever the function is called, and
    /// covers hand and board alike. An unknown player has an empty one.
    /// </summary>
    private PveDrawMonstersData DrawData(string playerId) => new()
    {
        ExcludeMonsters = GetPlayerMaxGradeMonsters(playerId),
        GetArmyActualMonsters = () =>
            [.. thisMatch.players.GetValueOrDefault(playerId)?.collection.Values.Select(unit => unit.monster_id) ?? []],
    };
}
