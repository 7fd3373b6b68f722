/*
 * Plays a greedy preparation turn: it buys slots, buys monsters and places them until no such move
 * is left. Each helper makes at most one move and reports whether it did, reading coins, hand and
 * army afresh from the controller. After a success the loop begins again with the slot, so the
 * order of the helpers is also their priority.
 */
namespace Tactorix.Match.ClientRounds;

/// <summary>Plays a participant's preparation through its controller, like an average player.</summary>
public sealed class AiDecider(ITurnController turnController)
{
    private readonly MonsterPlaceDecider _placeDecider = new();

    private int Round => turnController.GetCurrentRound()?.GetRoundNumber() ?? 1;

    /// <summary>Spends the coins on slots and monsters, fills the board, and refreshes the shop once if there is much left.</summary>
    public void MakeDecision(IBattleShopController shopController, IParticipantController controller)
    {
        // The condition does the work and stops at the first success. A helper may return true
        // only after a real move, or the loop would not end.
        while (TryBuySlot(controller) || TryBuyUnit(shopController, controller) || TryPlaceUnit(controller))
        {
        }
        var player = controller.GetParticipant();
        // In round 5 with 4 slots this takes 9 coins. The new offers are not looked at again in
        // this call.
        if (player.GetCoins() >= Round + player.CurrentSlotsCount)
            controller.RefreshShop(shopController);
    }

    private bool TryBuySlot(IParticipantController controller)
    {
        var player = controller.GetParticipant();
        // In round 5 with 4 slots, a price of up to 6 is accepted, and with 5 slots only up to 5.
        // A board with free slots blocks the purchase as well.
        if (controller.CurrentSlotPrice > (2 * Round) - player.CurrentSlotsCount
            || player.GetArmy().Count < player.CurrentSlotsCount
            || !controller.CanBuySlot)
            return false;
        controller.BuySlot();
        return true;
    }

    /// <summary>Prefers copies of what it has, then friends of those on the board.</summary>
    private static bool TryBuyUnit(IBattleShopController shop, IParticipantController controller)
    {
        if (!controller.HasPlacesInHand)
            return false;
        var army = controller.GetParticipant().GetArmy().Values.ToList();
        var all = army.Concat(controller.GetParticipant().GetHand().Values).ToList();
        var offers = shop.GetAvailableMonsters(controller).ToList();
        var affordable = offers.OfType<IShopMonster>().Where(offer => controller.CanBuyMonster(offer, false)).ToList();
        // Copies are sought in hand and army, shared class or race only in the army. Failing both,
        // the first affordable offer is taken while at most two monsters are owned.
        var choice = affordable.Find(offer => all.Exists(own => own.monsterId == offer.Monster.monsterId))
            ?? affordable.Find(offer =>
                army.Exists(own => own.GetClass() == offer.Monster.monsterClass || own.GetRace() == offer.Monster.race))
            ?? (all.Count > 2 ? null : affordable.FirstOrDefault());
        if (choice == null)
            return false;
        // The index comes from the unfiltered offers, whose empty places count too, so it matches
        // the place in the shop.
        shop.BuyMonster(choice, offers.IndexOf(choice), controller, false);
        return true;
    }

    private bool TryPlaceUnit(IParticipantController controller)
    {
        var player = controller.GetParticipant();
        if (player.GetHand().Count == 0 || player.GetArmy().Count >= player.CurrentSlotsCount)
            return false;
        var monster = player.GetHand().OrderBy(entry => entry.Key).First().Value;
        var cell = _placeDecider.GetPlaceForMonster(monster, player.GetArmy());
        if (!cell.isValid)
            return false;
        controller.MoveMonsterFromHandToField(monster, cell);
        return true;
    }
}
