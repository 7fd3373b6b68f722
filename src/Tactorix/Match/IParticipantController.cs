using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Simulation.Board;

namespace Tactorix.Match;

/// <summary>
/// Acts for a participant. Only the local player's controller takes actions; the others follow the match side and throw. What a
/// player cannot do is refused: nothing changes, and the log says why.
/// </summary>
public interface IParticipantController : IComparable<IParticipantController>
{
    /// <summary>
    /// A merge: the new monster, the cells and the places in the hand that its parts have left, and the shop place of the one just
    /// bought, or -1.
    /// </summary>
    event Action<IHandMonster, List<BattlePosition>, List<int>, int> OnMergeMonsters;

    /// <summary>A sale, with the cell or the place in the hand; the other is empty or -1.</summary>
    event Action<IHandMonster, BattlePosition, int> OnSellMonster;

    event Action<IShopMonster> OnBuyMonster;

    event Action OnRefreshShop;

    event Action OnAutoFill;

    /// <summary>Fills free slots from the hand; a pressed button first brings the strongest army onto the board.</summary>
    IPromise FillEmptyPlacesOnField(bool isButtonPressed);

    bool IsLocal();

    IParticipant GetParticipant();

    /// <summary>A monster on the target cell goes to the hand.</summary>
    void MoveMonsterFromHandToField(IHandMonster monster, BattlePosition position, int? handPos = null);

    /// <summary>Swaps places with a monster on the target cell.</summary>
    void ChangeMonstersPositionsOnField(BattlePosition oldPosition, IHandMonster monster, BattlePosition newPosition);

    void MoveMonsterInHand(IHandMonster monster, int newPosition);

    void MoveMonsterFromFieldToHand(IHandMonster monster, int cellIndex);

    /// <param name="handMonster">The one that goes to the hand.</param>
    /// <param name="fieldMonster">The one that goes to the board.</param>
    void SwapInHandAndField(IHandMonster handMonster, IHandMonster fieldMonster);

    void AddMonsterToHand(IHandMonster newMonster, bool mergeOnlyInHand);

    void RemoveFromHand(IHandMonster newMonster);

    void RemoveFromField(IHandMonster newMonster);

    IHandMonster GenerateMonsterInstance(int monsterId, int grade, bool createNewUid);

    /// <summary>Whether the monster would complete a merge.</summary>
    bool HaveMonstersForMerge(MonsterData newMonster, bool onlyInHand);

    void TryMergeMonstersAfterBattle();

    bool HasPlacesInHand { get; }

    bool CanBuyMonster(IShopMonster monster, bool mergeOnlyInHand);

    /// <summary>Returns the new monster, or null if the purchase is refused.</summary>
    IHandMonster? BuyMonster(IShopMonster monster, int place, bool mergeOnlyInHand);

    void SellMonster(IHandMonster monster);

    void RefreshShop(IBattleShopController shop);

    void SetReadyToStartMatch();

    int CurrentSlotPrice { get; }

    void UpdateParticipantStateAtRoundStart(int roundNumber);

    /// <summary>Reports the merges at the beginning of the round, once the views can show them.</summary>
    void CheckMergeUpdatedAfterBattle();

    /// <summary>
    /// Whether the player has the coins for the next slot and room for it. Also true in modes that sell none: for those see
    /// <see cref="IModeDataProvider.CanBuySlot"/>.
    /// </summary>
    bool CanBuySlot { get; }

    bool HasMaxSlots { get; }

    void BuySlot();

    int GetSlotPriceById(int slotId);

    bool IsMonsterInHand(int monsterId);

    bool IsMonsterOnField(int monsterId);

    /// <param name="countsForQuests">False when the same battle has counted already.</param>
    void AddCoinsAfterBattle(BattleResultEnum matchResult, int round, bool countsForQuests = true);

    void ApplyWarlordDamage(IReadOnlyList<IHandMonster> remainingMobs);

    int GetStreakUpgradeStep();

    /// <summary>The coins of the last battle.</summary>
    BattleCoinsInfo GetSessionBattleCoinsInfo(BattleResultEnum result, int round);

    /// <param name="nextStreak">Counts the battle as one more of the running streak.</param>
    BattleCoinsInfo CalculateCoinsAfterBattle(BattleResultEnum matchResult, int round, bool nextStreak);

    int GetSlotsCountAfterPVEBattle(int round);

    /// <summary>
    /// Whether the button that places the best army would change the board. Null while the search continues: ask again in the next frame.
    /// </summary>
    bool? CheckForBetterMonsterInHand();

    void SkipPhase_PVE();
}

/// <summary>Acts for the local player.</summary>
public interface IPlayerParticipantController : IParticipantController
{
    /// <summary>A board in the match side's form: uid to the number of the cell.</summary>
    Dictionary<string, int> ConvertArmyToServerUpdate(IReadOnlyDictionary<BattlePosition, IHandMonster> board);

    Dictionary<string, int> ConvertHandToServerUpdate(IReadOnlyDictionary<int, IHandMonster> hand);
}

/// <summary>The coins of one battle and what they are for.</summary>
public sealed record BattleCoinsInfo
{
    public int round { get; init; }
    public int total { get; init; }

    /// <summary>What a victory pays, also after a defeat.</summary>
    public int coinsForWin { get; init; }
    public int coinsForWinStreak { get; init; }
    public int coinsForLoseStreak { get; init; }

    /// <summary>Interest.</summary>
    public int incomeCoins { get; init; }
    public int coinsForRound { get; init; }
}
