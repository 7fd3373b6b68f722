using Tactorix.Battle.Data.Monsters;
using Tactorix.Meta.Equipment;
using Tactorix.Player.Army;
using Tactorix.Player.Items;

namespace Tactorix.Tools.Players;

/// <summary>Measures whether the equipment that a player gets fits the player's friends, and what it leaves for the forge.</summary>
internal sealed class DrawnPieces
{
    /// <summary>Promotions, which take a day or two.</summary>
    private const int Soon = 2;

    private const int DaysShown = 7;

    private readonly List<(int Day, int Missing)> _drawn = [];
    private Dictionary<string, int>? _known;

    private static List<MonsterData> Friends =>
        [.. UserArmyModule.instance.GetAvailableToPromoteMonsters().Select(friend => UserArmyModule.instance.GetMonster(friend.monsterId)!)];

    private static Dictionary<string, int> Worn => UserArmyModule.instance.GetAllEquippedItems();

    private static IEnumerable<KeyValuePair<string, int>> Spare => ItemModule.instance.Bit.EquipCollection;

    /// <summary>Counts what has come since <see cref="Remember"/>.</summary>
    public void Count(int day)
    {
        var friends = Friends;
        foreach (var (uid, count) in Owned())
            if (_known != null && EquipDataHelper.GetItem(uid, strict: true) is { } piece)
                _drawn.AddRange(Enumerable.Repeat((day, Missing(piece, friends)), Math.Max(0, count - _known.GetValueOrDefault(uid))));
        _drawn.RemoveAll(piece => piece.Day <= day - DaysShown);
    }

    /// <summary>What is owned now has been counted, or made in the forge.</summary>
    public void Remember() => _known = Owned();

    /// <summary>Empty until there is equipment.</summary>
    public override string ToString()
    {
        var (worn, spare) = (Worn.Values.Sum(), Spare.Sum(stack => stack.Value));
        return worn + spare == 0 ? ""
            : $"{worn} pieces worn, {(Friends.Count * EquipStaticData.SlotMax) - worn} slots empty, {spare} spare"
                + (_drawn.Count == 0 ? "" : $", of {_drawn.Count} new ones {Share(0)} % fit and {Share(Soon)} % soon");
    }

    private static Dictionary<string, int> Owned() =>
        Spare.Concat(Worn).GroupBy(stack => stack.Key, stack => stack.Value).ToDictionary(stacks => stacks.Key, stacks => stacks.Sum());

    /// <summary>How many promotions the friend lacks who can wear the piece first.</summary>
    private static int Missing(EquipStaticData piece, List<MonsterData> friends) => friends
        .Where(friend => piece.MonsterFitsAttackType(friend) && !piece.MonsterUnattainableItem(friend))
        .Select(friend => Math.Max(0, Cells.Int(piece.GetLvlLock(friend)) - friend.promote_num)).DefaultIfEmpty(int.MaxValue).Min();

    private int Share(int missing) => 100 * _drawn.Count(piece => piece.Missing <= missing) / _drawn.Count;
}
