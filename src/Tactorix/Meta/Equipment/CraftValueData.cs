using Tactorix.Battle.Data.Monsters;

namespace Tactorix.Meta.Equipment;

/// <summary>A grade as the key of the table "CraftValues". The default value means that no grade is reached.</summary>
public readonly record struct CraftValueKey(ItemRarity rarity, int inner_id) : IComparable<CraftValueKey>
{
    public static bool operator >(CraftValueKey c1, CraftValueKey c2) => c1.CompareTo(c2) > 0;

    public static bool operator <(CraftValueKey c1, CraftValueKey c2) => c1.CompareTo(c2) < 0;

    public int CompareTo(CraftValueKey other) => rarity != other.rarity ? rarity - other.rarity : inner_id - other.inner_id;

    /// <summary>The next inner grade if the table has it, else the first of the next rarity; the last grade stays.</summary>
    internal CraftValueKey Next(Func<CraftValueKey, bool> isInTable)
    {
        var inner = this with { inner_id = inner_id + 1 };
        return isInTable(inner) ? inner : rarity < ItemRarity.Divine ? new(rarity + 1, 1) : this;
    }
}

/// <summary>What a grade is worth in the forge, and who may wear it.</summary>
public interface ICraftValueData
{
    long craftValue { get; }

    /// <summary>The promotion that monsters of a rarity need: 0 without a lock, -1 for never.</summary>
    int GetLvlLock(Rarity rarity);

    bool MonsterFits(MonsterData monster);

    /// <summary>Empty when there is no lock for the monster's rarity.</summary>
    string GetLockDescr(MonsterData monster);

    /// <summary>Whether monsters of its rarity can never wear the grade.</summary>
    bool MonsterUnattainableFits(MonsterData monster);
}

public sealed class CraftValueData(long craftValue, string requiredLevel = "") : ICraftValueData
{
    private readonly PromoteLocks _promoteLocks = new(requiredLevel);

    /// <summary>Replaces a grade that the table lacks: worth nothing, and not wearable.</summary>
    public static CraftValueData Missing { get; } = new(0, string.Join(',', Enum.GetValues<Rarity>().Select(_ => "-1")));

    public long craftValue { get; } = craftValue;

    public int GetLvlLock(Rarity rarity) => _promoteLocks[rarity] ?? 0;

    public bool MonsterFits(MonsterData monster) => _promoteLocks.Fits(monster);

    public string GetLockDescr(MonsterData monster) => _promoteLocks.Describe(monster) ?? "";

    public bool MonsterUnattainableFits(MonsterData monster) => _promoteLocks.IsUnattainable(monster);
}
