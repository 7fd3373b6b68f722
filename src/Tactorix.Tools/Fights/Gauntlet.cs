using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Headless;

namespace Tactorix.Tools.Fights;

/// <summary>
/// A row of fights, five against five, that every monster runs in turn: always the same friends and foes, and the same
/// rarities on both sides, so that both armies cost the same. Each pair of armies meets twice; the second time the monster
/// has its foe's friends and fights from the other side.
/// </summary>
internal sealed class Gauntlet(FightLab lab, int fights, int grade, int seed)
{
    private const int ArmySize = 5;

    private readonly MonsterStaticData[] _monsters = [.. MonsterDataHelper.MonstersList.Where(monster =>
        monster.canCollect && monster.starGrade == grade)];

    /// <summary>How many of 100 fights it wins; a drawn one counts half.</summary>
    public Estimate Run(MonsterStaticData monster) => Estimate.Of(Estimate.Draws(seed, fights / 2).Select(random =>
    {
        var (own, foes) = DrawArmies(monster, random);
        var places = random.Next();
        return (Fight(own, foes, ArmySide.Left) + Fight([foes[0], .. own[1..]], [monster, .. foes[1..]], ArmySide.Right)) / 2.0;

        int Fight(List<MonsterStaticData> left, List<MonsterStaticData> right, ArmySide side)
        {
            var cells = new Random(places);
            return lab.Fight(Place(left, ArmySide.Left, cells), Place(right, ArmySide.Right, cells), random.Next()).PointsOf(side);
        }
    }));

    private (List<MonsterStaticData> Own, List<MonsterStaticData> Foes) DrawArmies(MonsterStaticData monster, Random random)
    {
        var queue = _monsters.ToArray();
        random.Shuffle(queue);
        var waiting = queue.Where(other => other != monster).ToList();
        List<MonsterStaticData> own = [monster];
        List<MonsterStaticData> foes = [TakeLike(monster)!];
        while (own.Count < ArmySize)
        {
            var friend = waiting[0];
            waiting.RemoveAt(0);
            if (TakeLike(friend) is not { } foe)
                continue;
            own.Add(friend);
            foes.Add(foe);
        }
        return (own, foes);

        MonsterStaticData? TakeLike(MonsterStaticData model)
        {
            var found = waiting.Find(other => other.rarity == model.rarity);
            if (found != null)
                waiting.Remove(found);
            return found;
        }
    }

    /// <summary>Places an army as most players would: melee units go to the front.</summary>
    public static List<FightMonsterData> Place(List<MonsterStaticData> army, ArmySide side, Random random)
    {
        var free = Enumerable.Range(0, 16).Select(cell => new BattlePosition(cell / 4, cell % 4)).ToList();
        return army.ConvertAll(monster =>
        {
            var column = Math.Max(0, 4 - (int)monster.attackRangeVal);
            var cell = free.OrderBy(cell => Math.Abs(cell.x - column)).ThenBy(_ => random.Next()).First();
            free.Remove(cell);
            if (side == ArmySide.Right)
                cell = BattlePosition.GetMirrorPosition(cell, 4);
            return new FightMonsterData { id = monster.monsterId, grade = monster.starGrade, pos = new(cell.x, cell.y) };
        });
    }
}
