using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Units;

namespace Tactorix.Match;

/// <summary>Decides which monster of the hand joins the board next, and where.</summary>
public sealed class MonsterPlaceDecider
{
    // In order of preference; column 3 borders the opponent's half.
    private static readonly BattlePosition[] MeleePositions = Columns(3, 2);
    private static readonly BattlePosition[] RangedPositions = Columns(2, 1, 0);

    /// <summary>The mightiest monster, the first of equals; null for an empty hand.</summary>
    public IHandMonster? GetBestMonsterToPlace(IReadOnlyDictionary<int, IHandMonster> currentHand) =>
        currentHand.Values.MaxBy(monster => monster.GetBattleMight());

    public IHandMonster? GetBestMonsterToPlace(IParticipant participant) => GetBestMonsterToPlace(participant.GetHand());

    /// <summary>The first free cell for the monster, or the empty position. Melee monsters go to the front while there is room.</summary>
    public BattlePosition GetPlaceForMonster(IHandMonster monster, IReadOnlyDictionary<BattlePosition, IHandMonster> currentArmy)
    {
        if (monster.GetBaseStatValue(StatType.AttackRange) <= 1)
            foreach (var cell in MeleePositions)
                if (!currentArmy.ContainsKey(cell))
                    return cell;
        foreach (var cell in RangedPositions)
            if (!currentArmy.ContainsKey(cell))
                return cell;
        return BattlePosition.EmptyPosition;
    }

    private static BattlePosition[] Columns(params int[] columns) =>
        [.. columns.SelectMany(x => Enumerable.Range(0, 4).Select(y => new BattlePosition(x, y)))];
}
