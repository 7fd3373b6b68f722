/*
 * Turns the local player's purchases, sales, shop refreshes and slots into changes of the model,
 * messages over the socket and progress of quests. A typical action checks its preconditions,
 * changes the participant, raises its event and sends the message; a refused one goes through
 * Refuse, which lets the views show the unchanged model again. Buying leads through
 * AddMonsterToHand into merging, framed by a snapshot before and a check after it. Coins after a
 * battle are only added here, without a message.
 */
using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Screens;
using Tactorix.Battle.Simulation.Autofill;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Config.GameConstants;
using Tactorix.Match.Transport;
using Tactorix.Meta.Quests;
using Tactorix.Meta.Tutorial;

namespace Tactorix.Match.Participants;

/// <summary>
/// Acts for the local player. Each action changes the player's model at once and is then sent to the match side, whose reports
/// replace the model in any case: that is how an action is undone that was refused there.
/// </summary>
public sealed partial class ServerPlayerParticipantController : ServerParticipantController, IPlayerParticipantController
{
    private readonly IChessSocketsController _socketController;
    private readonly BestUnitsHandler _bestUnitsHandler;
    /// <summary>
    /// Uids of units that were already counted as put on the board. CountReportedMerge also uses
    /// them to tell whether a reported merge was counted here before.
    /// </summary>
    private readonly HashSet<string> _questMonstersUniqueIds;

    public ServerPlayerParticipantController(
        ServerParticipant participant, IModeDataProvider curMode, IChessSocketsController socketController)
        : base(participant, curMode)
    {
        _socketController = socketController;
        _bestUnitsHandler = new(this, participant, curMode, InfraConstants.fightFindingBestCombinationMethods);
        var army = participant.GetArmy().Values; // after a reconnect there are units already
        // The index starts above the numbers in use: with 4 and 7 present it becomes 8. The
        // appended 0 keeps Max from throwing when there are no monsters, and gives 1.
        MonsterIndex = 1 + participant.GetHand().Values.Concat(army).Select(unit => unit.NumberUid).Append(0).Max();
        // Units that are on the board already must not count for the quest a second time.
        _questMonstersUniqueIds = [.. army.Select(unit => unit.MonsterUid)];
        // The handler reads the set of uids, so it is attached after the set is filled.
        participant.OnMergeReported += CountReportedMerge;
    }

    private string HandCount => $"GetHand().Count: {ThisParticipant.GetHand().Count}";

    public override bool IsLocal() => true;

    public override void SetReadyToStartMatch() => _socketController.ReadyToStartMatch();

    public override void SkipPhase_TEST() => _socketController.SkipPhase();

    public override bool? CheckForBetterMonsterInHand() => _bestUnitsHandler.ShouldUpdateHighlight();

    /// <summary>The player's own monster, with the promotions and equipment that the mode counts.</summary>
    public override IHandMonster GenerateMonsterInstance(int monsterId, int grade, bool createNewUid) => new HandMonster(
        MonsterDataUtils.CreateMonsterInBattle(monsterId, grade, CurrentMode, ThisParticipant.FoilPromote),
        GenerateMonsterId(monsterId, grade, createNewUid));

    /// <summary>
    /// Returns null if the purchase is refused. Otherwise the result is the bought object, which
    /// may have risen in grade, or, when one merge led to another, may itself have been used up as
    /// a part and stand nowhere.
    /// </summary>
    public override IHandMonster? BuyMonster(IShopMonster monster, int place, bool mergeOnlyInHand)
    {
        if (!CanBuyMonster(monster, mergeOnlyInHand))
        {
            Refuse($"Cannot buy monster: {monster.Monster.monsterId}, price: {monster.Price}, coins: {ThisParticipant.GetCoins()}, {HandCount}");
            return null;
        }
        Locator.GetService<ICoinForecast>()?.Lock();
        // Must be set before the monster is added, because the check at the end of
        // AddMonsterToHand passes the index to the merge event and resets it to -1.
        _buyingMonsterIndexInShop = place;
        var bought = GenerateMonsterInstance(monster.Monster.monsterId, monster.Monster.GetGrade(), createNewUid: true);
        var uid = bought.MonsterUid; // a merge changes it
        AddMonsterToHand(bought, mergeOnlyInHand);
        ThisParticipant.ChangeCoins(-monster.Price);
        FireOnBuyMonster(monster);
        // Sends the uid from before any merge, and the merge option turned round: true means that
        // units on the board may take part.
        _socketController.BuyUnit(monster.Monster.monsterId, uid, place, !mergeOnlyInHand);
        if (Locator.GetService<ITutorialController>() is { } tutorial)
        {
            tutorial.ReceiveTrigger(TutorialTriggers.UnitPurchase);
            tutorial.ReceiveTrigger($"{TutorialTriggers.UnitPurchase}_{monster.Monster.monsterId}");
        }
        return bought;
    }

    /// <summary>Merges the new monster, or puts it in the first free place.</summary>
    public override void AddMonsterToHand(IHandMonster newMonster, bool mergeOnlyInHand)
    {
        // The snapshot must not contain the new monster or its merges, so that the check below can
        // find them.
        SetArmyAndHandSnapshot();
        // Room in the hand matters only if no merge comes about. Where three copies make a merge,
        // a third one is accepted even with a full hand, since it takes the place of another; a
        // second one returns false here and needs a free place.
        if (!TryMergeMonsters(newMonster, mergeOnlyInHand, alreadyInArmy: false, alreadyInHand: false))
        {
            if (!HasPlacesInHand)
            {
                Refuse($"ParticipantController: Cannot add to hand (hand overflow) monster: {newMonster.monsterId}, {HandCount}");
                return;
            }
            ThisParticipant.AddToHand(FirstEmptyIndexInHand(), newMonster);
        }
        // Needed without a merge, too: it takes the new monster into the snapshot and clears the
        // shop index.
        CheckMergeEffect();
    }

    public override void SellMonster(IHandMonster monster)
    {
        // The event is raised while the monster is still in its place, with the cell or the hand
        // place, and an empty value for the other.
        if (FindOnField(monster) is { isValid: true } cell)
        {
            FireOnSellMonster(monster, cell, -1);
            ThisParticipant.RemoveFromField(cell);
        }
        else if (FindInHand(monster) is var place && place >= 0)
        {
            FireOnSellMonster(monster, BattlePosition.EmptyPosition, place);
            ThisParticipant.RemoveFromHand(place);
        }
        else
        {
            _socketController.SellUnit(monster.MonsterUid); // the match side knows better
            return;
        }
        ThisParticipant.ChangeCoins(MonsterDataUtils.GetSellingPrice(monster.MonsterData));
        _socketController.SellUnit(monster.MonsterUid);
    }

    /// <summary>The coins change with the match side's response.</summary>
    public override void RefreshShop(IBattleShopController shop)
    {
        var cost = shop.GetRefreshCost();
        // Coins that just equal the cost are enough.
        if (cost > ThisParticipant.GetCoins())
        {
            Refuse($"Cannot refresh the shop, price: {cost}, coins: {ThisParticipant.GetCoins()}");
            return;
        }
        Locator.GetService<ICoinForecast>()?.Lock();
        // The event waits for the response, whereas the quests below are told at once.
        _socketController.RefreshShop().Done(FireOnRefreshShop);
        TellQuests(QuestType.SpendCoinsForRefresh, cost, CurrentMode);
        TellQuests(QuestType.SpendCoinsMatch, cost, CurrentMode);
    }

    public override void BuySlot()
    {
        if (!CanBuySlot)
            return;
        // Kept because UpdateSlotPrice below replaces the current price, while the coins and the
        // quest need the one paid.
        var price = CurrentSlotPrice;
        Log.Info($"[{nameof(ServerPlayerParticipantController)}]: BuySlot with price {price} with coins {ThisParticipant.GetCoins()}");
        // Comes before the test for the maximum and the next price, which both depend on the new
        // count. If there are 5 slots after this, the price of the 6th is looked up.
        ThisParticipant.AddSlot();
        if (HasMaxSlots)
            TellQuests(QuestType.BuyMaxSlotMatch, 1, CurrentMode);
        ThisParticipant.ChangeCoins(-price);
        UpdateSlotPrice(GetSlotPriceById(ThisParticipant.CurrentSlotsCount + 1)); // buys the next one, too, when that is free
        TellQuests(QuestType.BuySlot, 1, CurrentMode);
        TellQuests(QuestType.SpendCoinsMatch, price, CurrentMode);
        _socketController.BuySlot();
    }

    public override void AddCoinsAfterBattle(BattleResultEnum matchResult, int round, bool countsForQuests = true)
    {
        // The streak is updated first, so the quest below gets the series with this battle
        // included.
        ThisParticipant.UpdateStreaks(matchResult);
        var info = SessionBattleCoinsInfo = CalculateCoinsAfterBattle(matchResult, round, nextStreak: false);
        if (countsForQuests)
        {
            // Takes the larger of the two streak amounts as the progress: 2 for wins and 0 for
            // losses gives 2.
            var forStreak = Math.Max(info.coinsForWinStreak, info.coinsForLoseStreak);
            TellQuests(QuestType.GetCoinsForStreak, forStreak, ThisParticipant.GetStreakSeries(), CurrentMode);
            TellQuests(QuestType.GetCoinsForInterest, info.incomeCoins, CurrentMode);
        }
        ThisParticipant.ChangeCoins(info.total);
    }

    /// <summary>Does nothing here: the match side reports the warlords' health.</summary>
    public override void ApplyWarlordDamage(IReadOnlyList<IHandMonster> remainingMobs)
    {
    }

    /// <summary>
    /// Without a quest service the progress is dropped silently.
    /// </summary>
    private static void TellQuests(QuestType type, int progress, params object[] subjects) =>
        Locator.GetService<IBattleQuests>()?.RegisterDelayed(type, progress, subjects);

    /// <summary>
    /// Places run from 0 to HandSize - 1; with 0, 1 and 3 taken the result is 2. First throws when
    /// all are taken, so HasPlacesInHand has to be checked before.
    /// </summary>
    private int FirstEmptyIndexInHand() =>
        Enumerable.Range(0, CurrentMode.HandSize).First(place => !ThisParticipant.GetHand().ContainsKey(place));

    // All views show hand and board again, as they were.
    private void Refuse(string reason)
    {
        // If this throws, the views get no update. If it only logs, control comes back to the
        // caller, which must therefore return by itself.
        MyUtil.ThrowExceptionOnDevOrLogError(reason);
        ThisParticipant.FireUpdateEvent(ServerParticipant.UpdateEventType.All);
    }
}
