using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Units;
using Tactorix.Meta.Quests;

namespace Tactorix.Match.Participants;

// Merges as the match side will carry them out, too: its report replaces what is done here.
public sealed partial class ServerPlayerParticipantController
{
    /// <summary>Merges the monster, and goes on as long as the new one completes another group.</summary>
    /// <param name="onlyInHand">Leaves the board alone.</param>
    /// <param name="alreadyInArmy">The monster is on the board.</param>
    /// <param name="alreadyInHand">The monster needs no place in the hand.</param>
    private bool TryMergeMonsters(IHandMonster newMonster, bool onlyInHand, bool alreadyInArmy, bool alreadyInHand)
    {
        var self = alreadyInArmy || alreadyInHand ? 0 : 1;
        var inArmy = onlyInHand ? [] : SameOnBoard(newMonster);
        if (inArmy.Count + self >= StackCost)
        {
            MergeMonsters(inArmy, [], newMonster, alreadyInArmy, alreadyInHand);
            var onBoard = SameOnBoard(newMonster).Find(entry => entry.Monster != newMonster).Monster;
            return TryMergeMonsters(onBoard ?? newMonster, onlyInHand, alreadyInArmy: true, alreadyInHand);
        }
        var inHand = SameInHand(newMonster);
        if (self + inHand.Count + inArmy.Count < StackCost)
            return alreadyInArmy || alreadyInHand;
        MergeMonsters(inArmy, inHand, newMonster, alreadyInArmy, alreadyInHand);
        var next = SelectNewMonster(newMonster);
        return TryMergeMonsters(next, onlyInHand, FindOnField(next).isValid, alreadyInHand: true);
    }

    /// <summary>Units bought during a battle wait with those on the board for its end. Groups that are all in the hand stay.</summary>
    public override void TryMergeMonstersAfterBattle()
    {
        while (FindGroup() is var (inArmy, inHand, monster))
            MergeMonsters(inArmy, inHand, monster, alreadyInArmy: false, alreadyInHand: false);

        (List<(BattlePosition, IHandMonster)>, List<(int, IHandMonster)>, IHandMonster)? FindGroup()
        {
            foreach (var (_, monster) in ThisParticipant.GetArmy().OrderBy(entry => FightUtils.GetPositionId(entry.Key)))
            {
                var inArmy = SameOnBoard(monster);
                var inHand = SameInHand(monster);
                if (inArmy.Count + inHand.Count >= StackCost)
                    return (inArmy, inHand, monster);
            }
            return null;
        }
    }

    /// <summary>
    /// Makes one monster of the next grade. It stays where it is or takes the place of the first part on the board, else of the
    /// first in the hand; the other parts go.
    /// </summary>
    private void MergeMonsters(
        List<(BattlePosition Place, IHandMonster Monster)> sameMonstersInArmy, List<(int Place, IHandMonster Monster)> sameMonstersInHand,
        IHandMonster evolvedMonster, bool alreadyInArmy, bool alreadyInHand)
    {
        var fromArmy = sameMonstersInArmy.Where(entry => entry.Monster != evolvedMonster).Take(StackCost - 1).ToList();
        var fromHand = sameMonstersInHand.Where(entry => entry.Monster != evolvedMonster).Take(StackCost - 1 - fromArmy.Count).ToList();
        if (fromArmy.Count + fromHand.Count + 1 < StackCost)
            throw new InvalidOperationException("Not enough monsters for merge");
        var isOnBoard = alreadyInArmy || sameMonstersInArmy.Exists(entry => entry.Monster == evolvedMonster);
        foreach (var (cell, _) in fromArmy)
        {
            if (isOnBoard)
            {
                ThisParticipant.RemoveFromField(cell);
                continue;
            }
            ThisParticipant.PlaceOnField(cell, evolvedMonster);
            isOnBoard = true;
            if (FindInHand(evolvedMonster) is var left && left >= 0)
                ThisParticipant.RemoveFromHand(left);
        }
        var isPlaced = isOnBoard || alreadyInHand || FindInHand(evolvedMonster) >= 0;
        foreach (var (place, _) in fromHand)
        {
            if (isPlaced)
                ThisParticipant.RemoveFromHand(place);
            else
                ThisParticipant.AddToHand(place, evolvedMonster);
            isPlaced = true;
        }
        evolvedMonster.MonsterData.Evolve(inFight: true);
        // Only uids of merged monsters are handed on: that of a monster that stays would belong to two.
        evolvedMonster.Merge(fromArmy.Select(entry => entry.Monster).Concat(fromHand.Select(entry => entry.Monster)));
        CountMerge(evolvedMonster);
    }

    private void CountMerge(IHandMonster monster)
    {
        var merged = monster.MonsterData;
        TellQuests(
            QuestType.MergeUnitsInFight, 1, MonsterDataUtils.CreateMonster(merged.monsterId, merged.GetGrade(), merged.promote_num, false),
            CurrentMode);
        TryToAddMonsterToQuestProgress(monster);
    }

    /// <summary>
    /// After a fight the match side merges what was bought meanwhile, and reports the result before this device has merged it.
    /// </summary>
    private void CountReportedMerge(IHandMonster monster)
    {
        if (!_questMonstersUniqueIds.Contains(monster.MonsterUid)) // else it was merged further here before the report came
            CountMerge(monster);
    }

    private IHandMonster SelectNewMonster(IHandMonster current) =>
        SameInHand(current).Find(entry => entry.Monster != current).Monster
        ?? SameOnBoard(current).Find(entry => entry.Monster != current).Monster
        ?? current;

    private List<(BattlePosition Place, IHandMonster Monster)> SameOnBoard(IHandMonster monster) =>
        Same(monster, ThisParticipant.GetArmy(), FightUtils.GetPositionId);

    private List<(int Place, IHandMonster Monster)> SameInHand(IHandMonster monster) =>
        Same(monster, ThisParticipant.GetHand(), place => place);

    /// <summary>In the order of their places, which the match side knows too.</summary>
    private static List<(TPlace Place, IHandMonster Monster)> Same<TPlace>(
        IHandMonster monster, IReadOnlyDictionary<TPlace, IHandMonster> places, Func<TPlace, int> getNumber) =>
        [.. places
            .Where(entry => MonsterDataUtils.IsSameForMerge(entry.Value.MonsterData, monster.MonsterData))
            .OrderBy(entry => getNumber(entry.Key))
            .Select(entry => (entry.Key, entry.Value))];
}
