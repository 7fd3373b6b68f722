/*
 * Turns the decisions of LocalServerAi into calls on the local player's controller and the match's
 * shop. Prepare describes the shop and the player, asks for one move, carries it out and repeats,
 * so each decision sees the result of the one before. It stops when new offers are requested, when
 * the answer is no move that can be made, or at the limit of moves.
 */
using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Match;
using Tactorix.Match.Transport.Local;
using Tactorix.Match.Transport.Records;

namespace Tactorix.Tools.Players;

/// <summary>Prepares the player's rounds like the server's computer players, so that both are equally strong.</summary>
internal sealed class HouseWits(IMatch match)
{
    private const int Rows = 4;
    private const int MostMoves = 100; // a move that is refused would be proposed for ever

    private readonly LocalServerAi _ai = new(match.GetModeDataProvider());

    private IPlayerParticipantController Me => match.GetParticipants().GetLocalParticipantController()!;

    /// <summary>
    /// The index is the position in the shop, which move.positionInShop refers to; a place without
    /// an offer is null.
    /// </summary>
    private IReadOnlyList<IShopMonster?> Offers => match.GetShop().GetAvailableMonsters(Me);

    /// <summary>
    /// Makes the moves that the present offers allow. True when it has requested new offers, for which it must be called again.
    /// </summary>
    public bool Prepare()
    {
        var round = match.GetTurnController().GetCurrentRound()!.GetRoundNumber();
        for (var moves = 0; moves < MostMoves; moves++)
        {
            var move = _ai.MakeDecision(DescribeShop(), DescribePlayer(), round);
            switch (move.decisionType)
            {
                // A move whose condition fails falls through to the default case and ends the
                // preparation, as does a purchase from an empty place.
                case AiDecision.DecisionType.BuySlot when Me.CanBuySlot:
                    Me.BuySlot();
                    break;
                case AiDecision.DecisionType.BuyUnit when Offers[move.positionInShop] is { } offer && Me.CanBuyMonster(offer, false):
                    match.GetShop().BuyMonster(offer, move.positionInShop, Me, false);
                    break;
                case AiDecision.DecisionType.SellUnit:
                    // First throws if the unit is in neither army nor hand, so the description
                    // must list exactly what Owned returns.
                    Me.SellMonster(Owned().First(monster => monster.MonsterUid == move.placeUnitUid));
                    break;
                // The place is a single number that is split by Rows: 6 gives 6 / 4 = 1 and 6 % 4
                // = 2, so the cell is (1, 2).
                case AiDecision.DecisionType.PlaceUnit:
                    Place(
                        Owned().First(monster => monster.MonsterUid == move.placeUnitUid),
                        new(move.unitPlace / Rows, move.unitPlace % Rows));
                    break;
                case AiDecision.DecisionType.RefreshShop:
                    Me.RefreshShop(match.GetShop());
                    // Returns at once, because the next decision has to wait for the new offers;
                    // the caller continues with another call.
                    return true;
                default:
                    return false;
            }
        }
        return false;
    }

    private IEnumerable<IHandMonster> Owned() => Me.GetParticipant().GetArmy().Values.Concat(Me.GetParticipant().GetHand().Values);

    private void Place(IHandMonster monster, BattlePosition cell)
    {
        // When no entry matches, FirstOrDefault yields a pair whose Value is null, and the monster
        // is taken from the hand. Otherwise the pair's key is the cell that it leaves.
        if (Me.GetParticipant().GetArmy().FirstOrDefault(place => place.Value == monster) is { Value: not null } standing)
            Me.ChangeMonstersPositionsOnField(standing.Key, monster, cell);
        else
            Me.MoveMonsterFromHandToField(monster, cell);
    }

    /// <summary>
    /// Empty places are kept as EmptyPlace instead of being dropped, so positions in the answer
    /// still fit Offers.
    /// </summary>
    private SocketsPlayerShopData DescribeShop() => new()
    {
        monsters = [.. Offers.Select(offer => offer?.Monster.monsterId ?? LocalShopController.EmptyPlace)],
        slot_price = Me.CurrentSlotPrice,
        refresh_shop_price = match.GetShop().GetRefreshCost(),
    };

    /// <summary>
    /// The hand's size is derived from its contents: three monsters with room left are reported as
    /// 4 slots, a full hand of three as 3. So at most one free place is shown.
    /// </summary>
    private SocketsPlayerData DescribePlayer()
    {
        var player = Me.GetParticipant();
        return new()
        {
            collection = Owned().ToDictionary(monster => monster.MonsterUid, monster => Describe(monster.MonsterUid, monster.MonsterData)),
            desk = new() { slots = player.CurrentSlotsCount, units_position = Me.ConvertArmyToServerUpdate(player.GetArmy()) },
            hand = new()
            {
                slots = player.GetHand().Count + (Me.HasPlacesInHand ? 1 : 0),
                units_position = Me.ConvertHandToServerUpdate(player.GetHand()),
            },
            profile = new() { coins = player.GetCoins(), hp = player.GetCurrentWarlordHealth() },
        };
    }

    private static SocketsUnitData Describe(string uid, MonsterData monster) =>
        new() { uid = uid, monster_id = monster.monsterId, grade = monster.starGrade };
}
