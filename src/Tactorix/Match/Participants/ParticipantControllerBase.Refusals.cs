/*
 * Gives the actions of a participant controller a default body that throws NotSupportedException
 * with the action's name. A subclass that can carry out an action overrides the virtual member,
 * and one that it leaves alone fails at the call instead of being ignored. The exception comes
 * straight from the call, even where the return type is a promise.
 */
using Tactorix.Battle.Simulation.Board;

namespace Tactorix.Match.Participants;

// The match side decides for these participants, so every action is refused here.
public abstract partial class ParticipantControllerBase
{
    public virtual void SetReadyToStartMatch() => throw Refusal("SetReadyToStartMatch");

    public virtual void MoveMonsterFromHandToField(IHandMonster monster, BattlePosition position, int? handPos = null) =>
        throw Refusal("MoveMonsterFromHandToField");

    /// <summary>
    /// The message says MoveMonsterOnField, so that is the name to look for in a log.
    /// </summary>
    public virtual void ChangeMonstersPositionsOnField(BattlePosition oldPosition, IHandMonster monster, BattlePosition newPosition) =>
        throw Refusal("MoveMonsterOnField");

    public virtual void MoveMonsterInHand(IHandMonster monster, int newPosition) => throw Refusal("MoveMonsterInHand");

    public virtual IPromise FillEmptyPlacesOnField(bool isButtonPressed) => throw Refusal("FillEmptyPlacesOnField");

    public virtual void MoveMonsterFromFieldToHand(IHandMonster monster, int cellIndex) => throw Refusal("MoveMonsterFromFieldToHand");

    public virtual void SwapInHandAndField(IHandMonster handMonster, IHandMonster fieldMonster) => throw Refusal("SwapInHandAndField");

    public virtual void AddMonsterToHand(IHandMonster newMonster, bool mergeOnlyInHand) => throw Refusal("AddMonsterToHand");

    /// <summary>
    /// Not virtual, like RemoveFromField: a subclass cannot override the refusal.
    /// </summary>
    public void RemoveFromHand(IHandMonster newMonster) => throw Refusal("RemoveFromHand");

    public void RemoveFromField(IHandMonster newMonster) => throw Refusal("RemoveFromField");

    public virtual void TryMergeMonstersAfterBattle() => throw Refusal("TryMergeMonstersAfterBattle");

    public virtual IHandMonster? BuyMonster(IShopMonster monster, int place, bool mergeOnlyInHand) => throw Refusal("BuyMonster");

    public virtual void SellMonster(IHandMonster monster) => throw Refusal("SellMonster");

    public virtual void RefreshShop(IBattleShopController shop) => throw Refusal("RefreshShop");

    /// <summary>
    /// TryToGetSlotForFree in ServerParticipantController calls this when the price is below 1, so
    /// a controller that is given slot prices needs an override.
    /// </summary>
    public virtual void BuySlot() => throw Refusal("BuySlot");

    public virtual void AddCoinsAfterBattle(BattleResultEnum matchResult, int round, bool countsForQuests = true) =>
        throw Refusal("AddCoinsAfterBattle");

    public virtual void ApplyWarlordDamage(IReadOnlyList<IHandMonster> remainingMobs) => throw Refusal("ApplyWarlordDamage");

    public virtual bool? CheckForBetterMonsterInHand() => throw Refusal("CheckForBetterMonsterInHand");

    /// <summary>
    /// Abstract instead of refused, because building a monster changes nothing in the match; a
    /// concrete subclass has to supply it.
    /// </summary>
    public abstract IHandMonster GenerateMonsterInstance(int monsterId, int grade, bool createNewUid);

    /// <summary>
    /// Returns the exception and leaves the throw to the caller, so that the one-line bodies
    /// compile for any return type.
    /// </summary>
    private static NotSupportedException Refusal(string action) => new($"Server participant doesn't support {action} on client side");
}
