/*
 * Checks that a fight comes out the same whichever of its two players sits on the left.
 * FindDifferences builds both players from seeds with Player and Unit, runs Fight once from each
 * seat with the same fight seed, and reports that seed if the hash of the steps or the winner
 * differs. The players are built anew for each fight, so the comparison rests on a seed yielding
 * the same army every time.
 */
using Tactorix.Battle.Data.Modes;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Data.Synergies;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Headless;
using Tactorix.Battle.Simulation.Synergies;
using Tactorix.Match.Headless;
using Tactorix.Match.Modes;
using Tactorix.Match.Transport.Records;
using Tactorix.Meta.Equipment;

namespace Tactorix.Tools.Fights;

/// <summary>
/// Computes fights of random armies, items and hosts from the seat of each player and compares them step by step. The
/// tables must have been read.
/// </summary>
public sealed class SeatTrial
{
    private const int Cells = 16;
    private const int MostUnits = 8;
    private const int MostPromotions = 40;
    private const int MostItems = 6;

    private readonly ConfigModeDataProvider _mode = new();
    private readonly List<string> _hosts = [.. WarlordSynergyDataHelper.WarlordSynergyDataList.Select(
        synergy => synergy.WarlordId).Distinct()];
    private readonly List<(int Id, int Grade)> _monsters =
        [.. MonsterDataHelper.MonstersList
            .Where(monster => monster.starGrade <= 3)
            .Select(monster => (monster.monsterId, monster.starGrade))];
    private readonly List<IEquipDataProvider> _items =
        [.. EquipDataHelper.GetAllItems(useLock: false), .. MagicEquipDataHelper.GetAllItems().Select(item => new MagicEquipData(item, 3))];

    public SeatTrial() => _mode.Init(ModeType.Ranked, ignoreLockIfNeeded: true);

    /// <summary>The seeds of the fights that differ. In every tenth both players have the same monsters on the same cells.</summary>
    public List<int> FindDifferences(int fights) => [.. Enumerable.Range(0, fights).Where(seed =>
    {
        // Seed 7 gives the players 14 and 15, seed 10 gives both of them 20; no two fights share a
        // player seed.
        var (mine, theirs) = (2 * seed, (2 * seed) + (seed % 10 == 0 ? 0 : 1));
        return Fight(Player("first", mine, isOwn: true), Player("second", theirs, isOwn: false), ArmySide.Left, seed)
            != Fight(Player("second", theirs, isOwn: true), Player("first", mine, isOwn: false), ArmySide.Right, seed);
    })];

    private (ulong Steps, bool? FirstWins) Fight(SocketsPlayerData left, SocketsPlayerData right, ArmySide firstSeat, int seed)
    {
        var fight = new LoneFight(_mode, left, right) { FirstSeat = firstSeat };
        var field = new FieldController(
            new FieldDataProviderForLauncher(seed, null), new SynergyControllerFabric(fight, _mode),
            new DefaultTimeline(), FightVisualType.NoVisual);
        var hash = new FightHash(field);
        var winner = ArmySide.NoSide;
        BattleResultCalculator.Fight(field, fight, _mode.BattlePhaseDurationInSeconds()).Done(end => winner = end.WinningSide);
        // The winner is told by player, not by side, so that the two seats can be compared: a
        // first player who wins from the right has Right as firstSeat and gets true, just as for a
        // win from the left. A draw gives null.
        return (hash.Value, winner == ArmySide.NoSide ? null : winner == firstSeat);
    }

    /// <param name="isOwn">A client has the own army in another order than other players do.</param>
    private SocketsPlayerData Player(string id, int seed, bool isOwn)
    {
        var chance = new SubtractiveRandom(seed);
        var player = new SocketsPlayerData
        {
            profile_id = id,
            profile =
            {
                hp = 1,
                foil_promote = chance.Next(1, MostPromotions),
                name_bit = new() { currentAvatar = _hosts[chance.Next(0, _hosts.Count)] },
            },
        };
        // Take's argument is evaluated before the lazy OrderBy runs, so the number of units is
        // drawn first and the sorting keys after it. Each cell occurs once, so no two units share
        // one.
        var cells = Enumerable.Range(0, Cells).OrderBy(_ => chance.NextDouble()).Take(chance.Next(2, MostUnits + 1)).ToList();
        var army = cells.ConvertAll(cell => (Cell: cell, Unit: Unit($"{id}_{cell}", chance)));
        // Comes after all the draws, so it changes only the order in which the units are entered,
        // not the units or their cells.
        if (isOwn)
            army.Reverse();
        foreach (var (cell, unit) in army)
        {
            player.collection[unit.uid] = unit;
            player.desk.units_position[unit.uid] = cell;
        }
        return player;
    }

    private SocketsUnitData Unit(string uid, SubtractiveRandom chance)
    {
        var (id, grade) = _monsters[chance.Next(0, _monsters.Count)];
        var monster = MonsterDataUtils.CreateMonster(id, grade, chance.Next(1, MostPromotions), useFoil: false);
        var items = _items.Where(item => item.MonsterFits(monster)).OrderBy(_ => chance.NextDouble()).Take(chance.Next(0, MostItems + 1));
        // Of several items for one slot DistinctBy keeps the first, as ToDictionary would throw on
        // a repeated slot: four items, two of them for the same slot, leave three.
        return new()
        {
            uid = uid, monster_id = id, grade = grade, promote = monster.promote_num,
            applied_items = items.DistinctBy(item => item.SlotId).ToDictionary(item => item.SlotId, item => item.UID),
        };
    }
}
