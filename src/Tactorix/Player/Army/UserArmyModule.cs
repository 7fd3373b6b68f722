using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Data.Warlords;
using Tactorix.Battle.Simulation.Units;
using Tactorix.Meta.Equipment;
using Tactorix.Player.Identity;
using Tactorix.Player.SaveBits;

namespace Tactorix.Player.Army;

/// <summary>The player's monsters.</summary>
public sealed partial class UserArmyModule : PlayerModule<UserArmyModule>, IUserArmyModule, IWarlordDataModule, IArmyHealth
{
    private readonly ArmyBit _armyBit = new();
    private readonly List<MonsterData> _collection = [];

    private int? _medianHealth;

    /// <summary>Raised when monsters are added, promoted or wear other items.</summary>
    public event Action<IReadOnlyList<MonsterData>>? OnMonsterChangedEvent;

    /// <summary>Monsters that have just become promotable, for the hub to show.</summary>
    public HashSet<int> AvailableToSummonOnMainWindowMonsters { get; } = [];

    /// <summary>Monsters whose unlocking the player has not been shown yet.</summary>
    public HashSet<int> NeedToShowUnlockMonsters { get; } = [];

    /// <summary>Whether a tutorial step requires promotions one by one.</summary>
    public bool MultiPromoteLockedByTutorial { get; set; }

    /// <summary>Whether the player has just got a monster, and has met it neither in the window that presents it nor on its page.</summary>
    public bool IsToBePresented(int monsterId) =>
        NeedToShowUnlockMonsters.Contains(monsterId) && !AttributeModule.instance.MonstersInfoShown(monsterId);

    public IReadOnlyList<MonsterData> GetCollection() => _collection;

    /// <summary>Null for a monster that the player doesn't have.</summary>
    public MonsterData? GetMonster(int monsterId)
    {
        foreach (var monster in _collection)
            if (monster.monsterId == monsterId)
                return monster;
        return null;
    }

    public bool HasInCollection(int monsterId) => _armyBit.collection.ContainsKey(monsterId);

    public bool IsAvailableToPromote(MonsterData monster) => IsAvailableToPromote(monster.monsterId);

    public bool IsAvailableToPromote(int monsterId) =>
        _armyBit.collection.TryGetValue(monsterId, out var monster) && (monster.promote_num > 1 || monster.is_unlocked);

    /// <summary>The monsters of the game that the player can promote.</summary>
    public List<MonsterData> GetAvailableToPromoteMonsters() => [.. MonsterDataHelper.AvailableMonsters.Where(IsAvailableToPromote)];

    /// <summary>Every monster that can be collected. Owned ones come from the player's collection.</summary>
    public List<MonsterData> GetMonstersForShowInMeta() =>
        [.. MonsterDataHelper.MonstersCanCollect.Select(monster => GetMonster(monster.monsterId) ?? monster)];

    /// <summary>The might of all monsters together, as last sent to the server.</summary>
    public int GetArmyMight() => _armyBit.armyPower;

    /// <summary>The highest might so far.</summary>
    public int GetMaxArmyMight() => _armyBit.maxArmyPower;

    /// <summary>The current might. Foils don't count: whether a monster is one depends on the league.</summary>
    public int GetNoFoilMight() => _collection.Sum(monster => monster.GetNoFoilMight());

    /// <summary>Stores the current might and returns it.</summary>
    public int UpdateArmyPower()
    {
        _armyBit.armyPower = GetNoFoilMight();
        _armyBit.maxArmyPower = Math.Max(_armyBit.maxArmyPower, _armyBit.armyPower);
        return _armyBit.armyPower;
    }

    /// <summary>The average promotion over all monsters that can be collected, rounded down.</summary>
    public int GetAveragePromote() => (int)MathF.Floor(AveragePromote(MonsterDataHelper.MonstersCanCollect));

    /// <summary>The same over some races, rounded up; 1 when they have no monster.</summary>
    public float GetCurrentRacesAveragePromote(IReadOnlyCollection<Race> races) =>
        MathF.Ceiling(AveragePromote([.. MonsterDataHelper.MonstersCanCollect.Where(monster => races.Contains(monster.race))]));

    /// <summary>A monster's usual health. Between two it is their mean, and of an odd number the two from the middle on count.</summary>
    public int GetMedianHealth() => _medianHealth ??= CalculateMedianHealth();

    /// <summary>Item uid to how many monsters wear it.</summary>
    public Dictionary<string, int> GetAllEquippedItems() =>
        _collection.SelectMany(monster => monster.AppliedItems).CountBy(uid => uid).ToDictionary();

    public bool MonsterHasItemEquipped(int monsterId, IEquipData item) => GetMonster(monsterId)?.AppliedItems.Contains(item.UID) == true;

    public WarlordData GetWarlordData() => WarlordsDataHelper.GetWarlordById(NameModule.instance.AvatarId);

    public void OnMonsterChanged(MonsterData monster) => OnMonsterChanged([monster]);

    public void OnMonsterChanged(IReadOnlyList<MonsterData> monsters)
    {
        _medianHealth = null;
        OnMonsterChangedEvent?.Invoke(monsters);
    }

    private float AveragePromote(IReadOnlyCollection<MonsterData> monsters) =>
        monsters.Count == 0 ? 1 : (float)monsters.Sum(monster => GetMonster(monster.monsterId)?.promote_num ?? 1) / monsters.Count;

    private int CalculateMedianHealth()
    {
        var values = _collection.ConvertAll(monster => monster.GetBaseStatValue(StatType.Health));
        values.Sort();
        var middle = (values.Count - 1) / 2;
        return values.Count < 2 ? (int)values.FirstOrDefault() : (int)((values[middle] + values[middle + 1]) / 2);
    }
}
