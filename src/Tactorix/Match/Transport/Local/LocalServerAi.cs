using Tactorix.Battle.Data.Monsters;
using Tactorix.Match.Transport.Records;

namespace Tactorix.Match.Transport.Local;

/// <summary>
/// An ordinary computer player. The same situation always gives the same move: it widens its board, buys copies of what it has, then
/// friends of those on the board, lets the strongest fight, and sells the least useful when its hand is full.
/// </summary>
public sealed class LocalServerAi(IModeDataProvider modeDataProvider) : ILocalServerAiDecider
{
    public bool RefreshShopIsLocked { get; set; }

    public AiDecision MakeDecision(SocketsPlayerShopData? shopController, SocketsPlayerData player, int round)
    {
        var army = new ComputerArmy(player);
        if (shopController == null)
            return TryPlaceUnit(army) ?? TryExchange(army) ?? default;
        return TryBuySlot(shopController, player, round)
            ?? TryBuyUnit(shopController, army)
            ?? TryPlaceUnit(army)
            ?? TryExchange(army)
            ?? TryMakeRoom(shopController, army)
            ?? TryRefreshShop(shopController, player, round)
            ?? default;
    }

    private AiDecision? TryBuySlot(SocketsPlayerShopData shop, SocketsPlayerData player, int round) =>
        player.desk.slots < modeDataProvider.MaxSlotCount && shop.slot_price <= (2 * round) - player.desk.slots
            && player.desk.units_position.Count == player.desk.slots && player.profile.coins >= shop.slot_price
            ? new(AiDecision.DecisionType.BuySlot)
            : null;

    private static AiDecision? TryBuyUnit(SocketsPlayerShopData shop, ComputerArmy army)
    {
        var wanted = army.HasRoomInHand ? army.ChooseOffer(shop.monsters, army.Coins) : army.ChooseLastPart(shop.monsters);
        return wanted == null ? null
            : new(AiDecision.DecisionType.BuyUnit, unitToBuy: wanted.monsterId, positionInShop: shop.monsters.IndexOf(wanted.monsterId));
    }

    private static AiDecision? TryPlaceUnit(ComputerArmy army)
    {
        if (army.HasFreeSlot)
            foreach (var unit in army.Hand)
                if (army.FindFreeCell(unit) is { } cell)
                    return Place(unit, cell);
        return null;
    }

    /// <summary>Replaces the weakest unit on the board by a stronger one from the hand, or moves a unit to a better cell.</summary>
    private static AiDecision? TryExchange(ComputerArmy army)
    {
        if (army.FindExchange() is var (better, worse))
            return Place(better, worse.Place);
        foreach (var unit in army.Board)
            if (army.FindFreeCell(unit) is { } cell && ComputerArmy.IsBetterCell(unit, cell))
                return Place(unit, cell);
        return null;
    }

    /// <summary>Sells out of a full hand whom it would rather have another for.</summary>
    private static AiDecision? TryMakeRoom(SocketsPlayerShopData shop, ComputerArmy army)
    {
        if (army.HasRoomInHand || army.Hand.MinBy(army.Usefulness) is not { } least)
            return null;
        var others = army.Without(least);
        var coins = army.Coins + MonsterDataUtils.GetSellingPrice(least.Monster.monsterId, least.Grade);
        return others.ChooseOffer(shop.monsters, coins) is { } wanted
                && others.Usefulness(ComputerUnit.Offer(wanted)) > army.Usefulness(least)
            ? new(AiDecision.DecisionType.SellUnit, placeUnitUid: least.Uid)
            : null;
    }

    /// <summary>Keeps coins for the interest and the next slot, but the less health is left, the fewer: none from half of it on.</summary>
    private AiDecision? TryRefreshShop(SocketsPlayerShopData shop, SocketsPlayerData player, int round)
    {
        var fullHealth = modeDataProvider.GetWarlordStartHp();
        var reserve = (round + player.desk.slots) * ((2 * player.profile.hp) - fullHealth) / fullHealth;
        return !RefreshShopIsLocked && player.profile.coins >= Math.Max(reserve, shop.refresh_shop_price)
            ? new(AiDecision.DecisionType.RefreshShop)
            : null;
    }

    private static AiDecision Place(ComputerUnit unit, int cell) =>
        new(AiDecision.DecisionType.PlaceUnit, placeUnitUid: unit.Uid, unitPlace: cell);
}
