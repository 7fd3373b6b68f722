/*
 * Answers questions about a participant by combining its state (coins, hand, army, slots) with the
 * limits and prices of the current mode. It keeps no copy of that state, so an answer is as fresh
 * as the participant itself. Subclasses change the rules through the virtual members, and they
 * announce what they did through the protected Fire methods. The phase and round hooks have empty
 * bodies, so they can be called on a participant that has nothing to do there.
 */
using Tactorix.Battle.Data.Modes;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Config.GameConstants;

namespace Tactorix.Match.Participants;

/// <summary>
/// The rules common to all participants. It refuses every action: only the local player's controller
/// accepts them.
/// </summary>
public abstract partial class ParticipantControllerBase(IParticipant participant, IModeDataProvider currentMode) : IParticipantController
{
    /// <summary>
    /// Static, so all controllers share one cached access to the constants.
    /// </summary>
    private static CachedService<IConstants> _constants;

    public event Action<IHandMonster, List<BattlePosition>, List<int>, int>? OnMergeMonsters;
    public event Action<IHandMonster, BattlePosition, int>? OnSellMonster;
    public event Action<IShopMonster>? OnBuyMonster;
    public event Action? OnRefreshShop;
    public event Action? OnAutoFill;

    public bool HasPlacesInHand => participant.GetHand().Count < currentMode.HandSize;

    /// <summary>
    /// Reads the virtual price and limit, so an override of either one changes this answer as well.
    /// </summary>
    public bool CanBuySlot => participant.GetCoins() >= CurrentSlotPrice && !HasMaxSlots;

    public virtual bool HasMaxSlots => participant.CurrentSlotsCount >= currentMode.MaxSlotCount;

    /// <summary>
    /// The price of the next slot: with 3 slots taken it is the cost of slot 4, less the discount.
    /// </summary>
    public virtual int CurrentSlotPrice => currentMode.SlotConfigCost(participant.CurrentSlotsCount + 1) - participant.CurrentSlotDiscount;

    /// <summary>How many equal monsters make one of the next grade.</summary>
    protected static int StackCost => _constants.Value!.stack_cost;

    protected IModeDataProvider CurrentMode => currentMode;

    public virtual bool IsLocal() => false;

    public IParticipant GetParticipant() => participant;

    public int GetSlotPriceById(int slotId) => currentMode.SlotConfigCost(slotId);

    public int GetSlotsCountAfterPVEBattle(int round) => currentMode.GetDataForRounds(round).slotsForRound;

    public bool IsMonsterInHand(int monsterId) => participant.GetHand().Values.Any(monster => monster.monsterId == monsterId);

    public bool IsMonsterOnField(int monsterId) => participant.GetArmy().Values.Any(monster => monster.monsterId == monsterId);

    /// <summary>
    /// Tells whether adding this monster would complete a stack, counting equal ones in the hand
    /// and, unless onlyInHand is set, on the board.
    /// </summary>
    public bool HaveMonstersForMerge(MonsterData newMonster, bool onlyInHand)
    {
        var others = CountSame(newMonster, participant.GetHand().Values);
        if (!onlyInHand)
            others += CountSame(newMonster, participant.GetArmy().Values);
        // The new monster counts as one of the stack: at a stack cost of 3, two equal ones are
        // enough.
        return others + 1 >= StackCost;
    }

    /// <summary>
    /// A full hand does not prevent a purchase that completes a merge, since the merged stack frees
    /// the place. The coins must suffice in either case.
    /// </summary>
    public bool CanBuyMonster(IShopMonster monster, bool mergeOnlyInHand) =>
        (HasPlacesInHand || HaveMonstersForMerge(monster.Monster, mergeOnlyInHand)) && participant.GetCoins() >= monster.Price;

    public void SkipPhase_PVE()
    {
        if (currentMode.modeType == ModeType.PVE)
            SkipPhase_TEST();
    }

    /// <summary>Ends the running phase, where the match side lets a player do so.</summary>
    public virtual void SkipPhase_TEST()
    {
    }

    public virtual void UpdateParticipantStateAtRoundStart(int roundNumber)
    {
    }

    public virtual void CheckMergeUpdatedAfterBattle()
    {
    }

    /// <summary>By the warlords' health, the weakest first.</summary>
    public int CompareTo(IParticipantController? other) => participant.CompareTo(other?.GetParticipant());

    /// <summary>
    /// C# lets only the declaring class raise an event, so subclasses go through this method and
    /// the ones below.
    /// </summary>
    protected void FireOnMergeMonsters(IHandMonster monster, List<BattlePosition> cells, List<int> hand, int indexInShop) =>
        OnMergeMonsters?.Invoke(monster, cells, hand, indexInShop);

    protected void FireOnSellMonster(IHandMonster monster, BattlePosition position, int index) =>
        OnSellMonster?.Invoke(monster, position, index);

    protected void FireOnBuyMonster(IShopMonster monster) => OnBuyMonster?.Invoke(monster);

    protected void FireOnRefreshShop() => OnRefreshShop?.Invoke();

    protected void FireAutoPlacementEvent() => OnAutoFill?.Invoke();

    private static int CountSame(MonsterData monster, IEnumerable<IHandMonster> others) =>
        others.Count(other => MonsterDataUtils.IsSameForMerge(other.MonsterData, monster));
}
