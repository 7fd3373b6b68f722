/*
 * Keeps six predicates over the player's monsters and works out which monsters pass them all. Four
 * belong to filters with a list and are set by value through SetValue; the other two are toggles
 * set from outside by index. UpdateArmy stores its result in _monsterForShow, and
 * CheckActiveFilters and several of the Has methods read that stored result, so it has to be run
 * after a change of filters or monsters.
 */
using Tactorix.Battle.Data.Monsters;
using Tactorix.Meta.Equipment;
using Tactorix.Player.Army;
using Tactorix.Player.Items;

namespace Tactorix.Meta.Heroes.Collection;

/// <summary>The filters of the collection: a monster is shown when all six filters accept it.</summary>
public sealed partial class MetaDropList : SceneNode
{
    public const int PromoteSlot = 3, MagicEquipSlot = 5;

    /// <summary>The slots of the filters that have a list, by <see cref="MethodOwner"/>.</summary>
    private static readonly int[] Slots = [0, 1, 2, 4];

    private readonly Func<MonsterData, bool>?[] _filterList = new Func<MonsterData, bool>?[6];
    /// <summary>
    /// Indexed by MethodOwner, not by slot; 0 stands for any.
    /// </summary>
    private readonly int[] _lastChosen = new int[Slots.Length];
    private readonly HashSet<(MethodOwner Filter, int Value)> _available = [];
    private readonly Dictionary<MonsterData, bool> _hasEquipBest = [];
    private List<MonsterData> _monsterAll = [], _monsterForShow = [];

    public enum MethodOwner
    {
        Race = 0,
        Class = 1,
        Rarity = 2,
        EquipState = 3,
    }

    public Action? OnChangeFilter { get; set; }

    public Action<FilterChosenData>? OnFilterChosenData { get; set; }

    public static bool HasMagicEquip(MonsterData monster) => MagicItemModule.instance.GetEquipsForMonster(monster.monsterId).Count > 0;

    /// <summary>
    /// Only stores the list; the shown monsters stay as they were until UpdateArmy runs.
    /// </summary>
    public void SetMonsters(List<MonsterData> allMonsters) => _monsterAll = allMonsters;

    /// <param name="func">Null accepts everybody.</param>
    public void SetFilter(int index, Func<MonsterData, bool>? func, bool isSendEvent)
    {
        // Leaves _lastChosen untouched, so it fits the two toggle slots; filters with a list go
        // through SetValue, which keeps both arrays in step.
        _filterList[index] = func;
        if (isSendEvent)
            OnChangeFilter?.Invoke();
    }

    /// <summary>What the record leaves unset is set to any, as are both toggles.</summary>
    public void SetFilter(FilterChosenData filter)
    {
        CloseFilter();
        SetValue(MethodOwner.Race, (int?)filter.race ?? 0);
        SetValue(MethodOwner.Class, (int?)filter.@class ?? 0);
        SetValue(MethodOwner.Rarity, (int?)filter.rarity ?? 0);
        SetValue(MethodOwner.EquipState, (int?)filter.equipState ?? 0);
        _filterList[PromoteSlot] = _filterList[MagicEquipSlot] = null;
        // Reports the values but does not raise OnChangeFilter, as Choose does. A caller that
        // needs the new army has to run UpdateArmy.
        TellValues();
    }

    public void RefreshFilters() => SetFilter(new());

    /// <summary>Applies the filters to all monsters. Returns a new list.</summary>
    public List<MonsterData> UpdateArmy() =>
        _monsterForShow = _monsterAll.FindAll(monster => Array.TrueForAll(_filterList, fits => fits?.Invoke(monster) != false));

    /// <summary>
    /// Filters afresh, unlike the three checks below, which look at the last result.
    /// </summary>
    public bool HasMonsterForShow() => UpdateArmy().Count > 0;

    public bool HasMonsterToPromote() => _monsterForShow.Exists(monster => monster.CanPromoteAndHasSouls());

    public bool HasMonstersWithBestEquip() => _monsterForShow.Exists(GetEquipBestValue);

    public bool HasMonstersWithMagicEquip() => _monsterForShow.Exists(HasMagicEquip);

    /// <summary>
    /// Whether the drawer holds a better outfit. That is costly to find out, so it is kept until <see cref="ClearEquipBestDictionary"/>.
    /// </summary>
    public bool GetEquipBestValue(MonsterData monsterData)
    {
        // Asked on every call and never cached, so a change here takes effect at once. Only the
        // outfit search below is remembered, and it needs clearing when equipment changes.
        if (!UserArmyModule.instance.IsAvailableToPromote(monsterData))
            return false;
        if (!_hasEquipBest.TryGetValue(monsterData, out var isBetter))
            _hasEquipBest[monsterData] = isBetter = CreateBestSetUtils.HasBestSet_WithCache(monsterData);
        return isBetter;
    }

    public void ClearEquipBestDictionary() => _hasEquipBest.Clear();

    /// <summary>
    /// The states can overlap: a monster that wears equipment and has a better set waiting matches
    /// both Equipped and EquipBest.
    /// </summary>
    public bool MonsterHasEquipState(EquipState equipState, MonsterData data) => equipState switch
    {
        EquipState.Equipped => data.HasEquip,
        EquipState.NotEquipped => !data.HasEquip,
        EquipState.EquipBest => GetEquipBestValue(data),
        _ => false,
    };

    /// <summary>Collects the filter values that occur among the shown monsters.</summary>
    public void CheckActiveFilters()
    {
        _available.Clear();
        foreach (var monster in _monsterForShow)
        {
            _available.Add((MethodOwner.Race, (int)monster.race));
            _available.Add((MethodOwner.Class, (int)monster.monsterClass));
            _available.Add((MethodOwner.Rarity, (int)monster.rarity));
            // A monster adds one of these two states, and EquipBest on top if it applies, so it
            // contributes four or five entries.
            _available.Add((MethodOwner.EquipState, (int)(monster.HasEquip ? EquipState.Equipped : EquipState.NotEquipped)));
            if (GetEquipBestValue(monster))
                _available.Add((MethodOwner.EquipState, (int)EquipState.EquipBest));
        }
    }

    private void SetValue(MethodOwner filter, int value)
    {
        _lastChosen[(int)filter] = value;
        // Zero removes the predicate instead of comparing with it, so "any" also lets through
        // monsters whose own value is 0.
        _filterList[Slots[(int)filter]] = value == 0 ? null : monster => filter switch
        {
            MethodOwner.Race => monster.race == (Race)value,
            MethodOwner.Class => monster.monsterClass == (Class)value,
            MethodOwner.Rarity => monster.rarity == (Rarity)value,
            _ => MonsterHasEquipState((EquipState)value, monster),
        };
    }

    /// <summary>
    /// Unset filters are sent as value 0, not as null. SetFilter turns both into 0, so a reported
    /// record can be passed back in.
    /// </summary>
    private void TellValues() => OnFilterChosenData?.Invoke(new(
        (Class)ValueOf(MethodOwner.Class), (Rarity)ValueOf(MethodOwner.Rarity),
        (Race)ValueOf(MethodOwner.Race), (EquipState)ValueOf(MethodOwner.EquipState)));

    private int ValueOf(MethodOwner filter) => _lastChosen[(int)filter];
}
