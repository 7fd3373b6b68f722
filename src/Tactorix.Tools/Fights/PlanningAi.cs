/*
 * Lets another decider play, but steers what it buys. MakeDecision gives a player a company at the
 * first decision with a shop and keeps it in _plans. It buys an affordable member that the player
 * lacks if the hand has room, and otherwise asks the ordinary decider, showing it a shop without
 * the unwanted offers.
 */
using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Data.Synergies;
using Tactorix.Match.Transport.Local;
using Tactorix.Match.Transport.Records;

namespace Tactorix.Tools.Fights;

/// <summary>
/// Computer players who are each set on one company from the first round on, no two on the same. They buy every member they lack,
/// and others only to fill the board. Otherwise they play like ordinary ones.
/// </summary>
internal sealed class PlanningAi(ILocalServerAiDecider ordinary, Random random) : ILocalServerAiDecider
{
    /// <summary>
    /// Each player takes one company off this shuffled queue, so there must be at least as many
    /// companies as players, or Dequeue throws.
    /// </summary>
    private readonly Queue<SynergyData> _free = new(SynergyDataHelper.SynergyDataList.OrderBy(_ => random.Next()));
    private readonly Dictionary<string, SynergyData> _plans = [];

    public bool RefreshShopIsLocked
    {
        get => ordinary.RefreshShopIsLocked;
        set => ordinary.RefreshShopIsLocked = value;
    }

    public AiDecision MakeDecision(SocketsPlayerShopData? shopController, SocketsPlayerData player, int round)
    {
        if (shopController is not { } shop)
            return ordinary.MakeDecision(null, player, round);
        if (!_plans.TryGetValue(player.profile_id, out var plan))
            _plans[player.profile_id] = plan = _free.Dequeue();
        var owned = player.collection.Values.Select(unit => unit.monster_id).ToHashSet();
        var lacking = shop.monsters.FindIndex(id =>
            IsMember(id) && !owned.Contains(id) && LocalMatchData.GetPrice(id) <= player.profile.coins);
        if (lacking >= 0 && player.hand.units_position.Count < player.hand.slots)
            return new(AiDecision.DecisionType.BuyUnit, unitToBuy: shop.monsters[lacking], positionInShop: lacking);

        var fielded = player.desk.units_position.Keys.Select(uid => player.collection[uid].monster_id).ToHashSet();
        // Unwanted offers are blanked, not removed, so that positions still match the real shop:
        // if only 7 is wanted, 12, 7, 30 becomes empty, 7, empty, and 7 stays at index 1. Any
        // offer is kept while fewer different monsters are owned than the board has slots.
        var offers = shop.monsters.ConvertAll(id =>
            IsMember(id) || fielded.Contains(id) || owned.Count < player.desk.slots ? id : LocalShopController.EmptyPlace);
        return ordinary.MakeDecision(
            new() { monsters = offers, slot_price = shop.slot_price, refresh_shop_price = shop.refresh_shop_price }, player, round);

        bool IsMember(int id) => id != LocalShopController.EmptyPlace && plan.Includes(MonsterDataHelper.GetMonsterStaticData(id, 1));
    }
}
