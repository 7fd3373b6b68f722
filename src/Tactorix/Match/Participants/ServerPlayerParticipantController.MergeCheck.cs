/*
 * Detects merges by comparing remembered contents of board and hand with what stands there now,
 * place by place. The snapshots are taken before anything merges; CheckMergeEffect then raises a
 * merge event for each stronger monster with an unknown uid and renews them. At a round's start
 * the two halves are separate calls: UpdateParticipantStateAtRoundStart merges, and
 * CheckMergeUpdatedAfterBattle reports.
 */
using Tactorix.Battle.Simulation.Board;

namespace Tactorix.Match.Participants;

// Finds the merges since the last snapshot, and reports them to the views.
public sealed partial class ServerPlayerParticipantController
{
    private readonly Dictionary<BattlePosition, MonsterSnapshotData> _armySnapshot = [];
    private readonly Dictionary<int, MonsterSnapshotData> _handSnapshot = [];
    private int _buyingMonsterIndexInShop = -1;

    public override void UpdateParticipantStateAtRoundStart(int roundNumber)
    {
        if (roundNumber == 1)
            return;
        // This must come before the merging, or the later check would compare the merged state
        // with itself and report nothing.
        SetArmyAndHandSnapshot();
        TryMergeMonstersAfterBattle();
        TryToGetSlotForFree();
    }

    public override void CheckMergeUpdatedAfterBattle() => CheckMergeEffect();

    private void SetArmyAndHandSnapshot()
    {
        Note(_armySnapshot, ThisParticipant.GetArmy());
        Note(_handSnapshot, ThisParticipant.GetHand());
    }

    private void CheckMergeEffect()
    {
        var stronger = new List<(string Uid, IHandMonster Monster)>();
        var leftBoard = Compare(_armySnapshot, ThisParticipant.GetArmy(), stronger);
        var leftHand = Compare(_handSnapshot, ThisParticipant.GetHand(), stronger);
        var known = _armySnapshot.Values.Concat(_handSnapshot.Values).Select(monster => monster.MonsterUid).ToHashSet();
        foreach (var (uid, monster) in stronger)
        {
            if (known.Contains(monster.MonsterUid))
                continue; // it has only moved: a merge gives a new uid
            // The other parts have left their places and are matched by monster id. Say three
            // copies make a merge, "a" and "b" are in hand places 0 and 1, and a third is bought:
            // the result takes place 0, so "b" is found as gone, "a" comes as uid, and the parents
            // are b, a. The bought copy's first uid is in no snapshot and is left out.
            var fromBoard = leftBoard.FindAll(entry => entry.Monster.MonsterId == monster.monsterId);
            var fromHand = leftHand.FindAll(entry => entry.Monster.MonsterId == monster.monsterId);
            monster.AddParents(
                [.. fromBoard.Select(entry => entry.Monster.MonsterUid), .. fromHand.Select(entry => entry.Monster.MonsterUid), uid]);
            FireOnMergeMonsters(
                monster, fromBoard.ConvertAll(entry => entry.Place), fromHand.ConvertAll(entry => entry.Place), _buyingMonsterIndexInShop);
        }
        // Otherwise the next check would find the same merges again.
        SetArmyAndHandSnapshot();
        _buyingMonsterIndexInShop = -1;
    }

    private static void Note<TPlace>(Dictionary<TPlace, MonsterSnapshotData> snapshot, IReadOnlyDictionary<TPlace, IHandMonster> places)
        where TPlace : notnull
    {
        snapshot.Clear();
        // Grade and uid are stored as values because a merge changes them on the same monster
        // object.
        foreach (var (place, monster) in places)
            snapshot.Add(place, new(monster.GetGrade(), monster.monsterId, monster.MonsterUid));
    }

    /// <summary>
    /// Returns the monsters that have left their places. Adds those that were replaced by a monster of a higher grade to
    /// <paramref name="stronger"/>.
    /// </summary>
    private static List<(TPlace Place, MonsterSnapshotData Monster)> Compare<TPlace>(
        Dictionary<TPlace, MonsterSnapshotData> snapshot,
        IReadOnlyDictionary<TPlace, IHandMonster> places, List<(string, IHandMonster)> stronger)
        where TPlace : notnull
    {
        var gone = new List<(TPlace, MonsterSnapshotData)>();
        foreach (var (place, before) in snapshot)
        {
            if (!places.TryGetValue(place, out var monster))
                gone.Add((place, before));
            else if (monster.GetGrade() > before.StarGrade)
                stronger.Add((before.MonsterUid, monster));
        }
        return gone;
    }

    /// <summary>A monster at the time of a snapshot.</summary>
    private readonly record struct MonsterSnapshotData(int StarGrade, int MonsterId, string MonsterUid);
}
