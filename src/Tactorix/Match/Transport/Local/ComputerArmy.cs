using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Data.Synergies;
using Tactorix.Config.GameConstants;
using Tactorix.Match.Transport.Records;

namespace Tactorix.Match.Transport.Local;

/// <summary>A unit as a computer player sees it.</summary>
/// <param name="Monster">At grade 1, whatever the unit's own grade.</param>
internal sealed record ComputerUnit(string Uid, MonsterStaticData Monster, int Grade, int Place)
{
    /// <summary>What a shop offers.</summary>
    public static ComputerUnit Offer(MonsterStaticData monster) => new("", monster, 1, -1);
}

/// <summary>A computer player's units, and what it thinks of them.</summary>
internal sealed class ComputerArmy
{
    private const int Rows = 4;

    // In order of preference. Column 3, the cells from 12 on, borders the opponent's half.
    private static readonly int[] MeleeCells = [12, 13, 14, 15, 8, 9, 10, 11];
    private static readonly int[] RangedCells = [8, 9, 10, 11, 4, 5, 6, 7, 0, 1, 2, 3];

    private static CachedService<IConstants> _constants;

    private readonly int _slots;
    private readonly int _handSize;

    public ComputerArmy(SocketsPlayerData player)
        : this(
            Units(player, player.desk.units_position), Units(player, player.hand.units_position),
            player.desk.slots, player.hand.slots, player.profile.coins)
    {
    }

    private ComputerArmy(List<ComputerUnit> board, List<ComputerUnit> hand, int slots, int handSize, int coins)
    {
        Board = board;
        Hand = hand;
        _slots = slots;
        _handSize = handSize;
        Coins = coins;
    }

    public List<ComputerUnit> Board { get; }

    public List<ComputerUnit> Hand { get; }

    public int Coins { get; }

    public bool HasFreeSlot => Board.Count < _slots;

    public bool HasRoomInHand => Hand.Count < _handSize;

    private IEnumerable<ComputerUnit> All => Board.Concat(Hand);

    /// <summary>Whether the cell lies in a column that suits the unit more than its own does.</summary>
    public static bool IsBetterCell(ComputerUnit unit, int cell)
    {
        var cells = CellsFor(unit.Monster);
        var now = Array.IndexOf(cells, unit.Place);
        return now < 0 || Array.IndexOf(cells, cell) / Rows < now / Rows;
    }

    public ComputerArmy Without(ComputerUnit unit) =>
        new(Board.FindAll(other => other != unit), Hand.FindAll(other => other != unit), _slots, _handSize, Coins);

    public int? FindFreeCell(ComputerUnit unit)
    {
        foreach (var cell in CellsFor(unit.Monster))
            if (!Board.Exists(other => other.Place == cell))
                return cell;
        return null;
    }

    /// <summary>
    /// The monster to buy, or null: first copies of own monsters, then one that shares a synergy with the board and would join it, then,
    /// for a small army anything.
    /// </summary>
    public MonsterStaticData? ChooseOffer(List<int> offers, int coins)
    {
        var affordable = Affordable(offers, coins);
        return affordable.Find(offer => All.Any(unit => unit.Monster == offer))
            ?? affordable.Find(offer => Board.Exists(unit => IsFriend(unit.Monster, offer)) && WouldJoin(offer))
            ?? (Board.Count + Hand.Count > 2 ? null : affordable.FirstOrDefault());
    }

    /// <summary>An offer that merges at once and so needs no room, or null.</summary>
    public MonsterStaticData? ChooseLastPart(List<int> offers) => Affordable(offers, Coins).Find(offer =>
        All.Count(unit => unit.Monster == offer && unit.Grade == 1) >= _constants.Value!.stack_cost - 1);

    /// <summary>The best change of a unit on the board for one in the hand, or null when there is none that helps.</summary>
    public (ComputerUnit In, ComputerUnit Out)? FindExchange() => FindExchange(Hand);

    private (ComputerUnit In, ComputerUnit Out)? FindExchange(List<ComputerUnit> candidates)
    {
        (ComputerUnit, ComputerUnit)? best = null;
        var most = Strength(Board);
        var board = new List<ComputerUnit>(Board);
        foreach (var unit in candidates)
            for (var i = 0; i < board.Count; i++)
            {
                board[i] = unit;
                var strength = Strength(board);
                board[i] = Board[i];
                if (strength > most)
                {
                    best = (unit, Board[i]);
                    most = strength;
                }
            }
        return best;
    }

    /// <summary>What a unit would add to the board, and more the further its monster has come by merging.</summary>
    public float Usefulness(ComputerUnit unit)
    {
        var others = Board.FindAll(other => other != unit);
        var copies = All.Where(other => other != unit && other.Monster == unit.Monster).Sum(CountParts);
        return (Strength([.. others, unit]) - Strength(others)) * (1 + copies);
    }

    /// <summary>The might of a board with what its synergies add. Copies of one monster count once for them.</summary>
    // PERF: a round begins with thousands of these in one frame, so nothing is allocated.
    private static float Strength(List<ComputerUnit> board)
    {
        var might = 0f;
        foreach (var unit in board)
            might += unit.Monster.mightBase * (unit.Grade > 1 ? Constants.stars_might_multipliers[unit.Grade - 2] : 1);
        var percent = 0f;
        var synergies = SynergyDataHelper.SynergyDataList;
        for (var i = 0; i < synergies.Count; i++)
        {
            var level = CountLevels(synergies[i], CountMembers(synergies[i], board));
            if (level > 0)
                percent += synergies[i].MightMultipliers[level - 1].MightMultiplier;
        }
        return might * (1 + (percent / 100));
    }

    private static int CountMembers(SynergyData synergy, List<ComputerUnit> board)
    {
        var members = 0;
        for (var i = 0; i < board.Count; i++)
            if (synergy.Includes(board[i].Monster) && IsFirstOfKind(board, i))
                members++;
        return members;
    }

    private static int CountLevels(SynergyData synergy, int members)
    {
        var levels = synergy.GetSynergyLevels();
        var count = 0;
        while (count < levels.Count && levels[count].minRequiredUnits <= members)
            count++;
        return count;
    }

    private static bool IsFirstOfKind(List<ComputerUnit> board, int index)
    {
        for (var i = 0; i < index; i++)
            if (board[i].Monster == board[index].Monster)
                return false;
        return true;
    }

    private static int[] CellsFor(MonsterStaticData monster) => (int)monster.attackRangeVal <= 1 ? MeleeCells : RangedCells;

    private bool WouldJoin(MonsterStaticData offer) =>
        Board.Count + Hand.Count < _slots || FindExchange([ComputerUnit.Offer(offer)]) != null;

    private static float CountParts(ComputerUnit unit) => MathF.Pow(_constants.Value!.stack_cost, unit.Grade - 1);

    private static bool IsFriend(MonsterStaticData one, MonsterStaticData other) =>
        one != other && (one.battleClass == other.battleClass || one.race == other.race);

    private static List<MonsterStaticData> Affordable(List<int> offers, int coins) =>
        [.. offers
            .Where(id => id != LocalShopController.EmptyPlace && LocalMatchData.GetPrice(id) <= coins)
            .Select(id => MonsterDataHelper.GetMonsterStaticData(id, 1))];

    private static List<ComputerUnit> Units(SocketsPlayerData player, Dictionary<string, int> places) =>
        [.. places.Select(place =>
        {
            var unit = player.collection[place.Key];
            return new ComputerUnit(unit.uid, MonsterDataHelper.GetMonsterStaticData(unit.monster_id, 1), unit.grade, place.Value);
        })];
}
