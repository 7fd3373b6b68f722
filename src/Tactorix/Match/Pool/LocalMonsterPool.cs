using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Simulation.Board;

namespace Tactorix.Match.Pool;

/// <summary>
/// The pool of ordinary modes: so many copies of each monster for each player, drawn by the rarities' weights of the round.
/// </summary>
public sealed class LocalMonsterPool(IRandomProvider randomProvider, IModeDataProvider modeDataProvider)
    : MonsterPoolBase(randomProvider, modeDataProvider)
{
    /// <summary>The round doesn't matter.</summary>
    public override void GeneratePool(int currentRound)
    {
        Clear();
        foreach (var monster in MonsterDataHelper.GetMonstersForModeWithoutGrade(Mode.GetId()))
            Add(
                monster.rarity, monster.monsterId,
                (int)MathF.Ceiling(Mode.GetRarityPoolMultiplier(monster.rarity) * Mode.GetParticipantCount()));
    }

    protected override float GetRarityWeight(Rarity rarity, IReadOnlyDictionary<int, int> copies, int round) =>
        Mode.GetRarityChance(rarity, round);

    protected override int Choose(IReadOnlyList<KeyValuePair<int, int>> monsters, Rarity rarity, IReadOnlyList<int> army) =>
        monsters[Random.GetRangeInt(0, monsters.Count, RandomDestination.Common)].Key;

    protected override bool HasRoomFor(MonsterStaticData monster, int copies) => true;
}
