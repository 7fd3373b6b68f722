using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Headless;

namespace Tactorix.Desktop.Fights;

/// <summary>How a monster did: its share of won fights, where a drawn one counts half.</summary>
internal sealed record Strength(MonsterStaticData Monster, double Wins, double Drawn, double Seconds);

/// <summary>
/// A row of fights, five against five, that every monster runs in turn: always the same friends and foes, and the same
/// rarities on both sides, so that both armies cost the same. Each pair of armies meets twice; the second time the monster
/// has its foe's friends and fights from the other side.
/// </summary>
internal sealed class Gauntlet(FightLab lab, int fights, int grade)
{
    private const int ArmySize = 5;

    public IReadOnlyList<MonsterStaticData> Monsters { get; } =
        [.. MonsterDataHelper.MonstersList.Where(monster => monster.canCollect && monster.starGrade == grade)];

    public MonsterStaticData Find(string name) =>
        Monsters.FirstOrDefault(monster => monster.image == name) ?? throw new FormatException($"Nobody is called {name}");

    public Strength Run(MonsterStaticData monster)
    {
        var (wins, drawn, seconds) = (0.0, 0, 0.0);
        for (var number = 0; number < fights; number++)
        {
            var (own, foes) = DrawArmies(monster, number / 2);
            var side = number % 2 == 0 ? ArmySide.Left : ArmySide.Right;
            var armies = side == ArmySide.Left ? (Left: own, Right: foes) : (Left: [foes[0], .. own[1..]], Right: [monster, .. foes[1..]]);
            var random = new Random(number / 2);
            var fight = lab.Fight(Place(armies.Left, ArmySide.Left, random), Place(armies.Right, ArmySide.Right, random), number);
            seconds += fight.Seconds;
            if (fight.Result.WinningSide == side)
                wins++;
            else if (fight.Result.WinningSide == ArmySide.NoSide)
                drawn++;
        }
        return new(monster, (wins + drawn / 2.0) / fights, (double)drawn / fights, seconds / fights);
    }

    private (List<MonsterStaticData> Own, List<MonsterStaticData> Foes) DrawArmies(MonsterStaticData monster, int number)
    {
        var queue = Monsters.ToArray();
        new Random(number).Shuffle(queue);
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

    /// <summary>Places an army as most players would: who must come close stands in front.</summary>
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
