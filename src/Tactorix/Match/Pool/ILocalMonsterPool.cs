namespace Tactorix.Match.Pool;

/// <summary>The monsters from which the shops of one match draw. A copy in one shop is missing from all others.</summary>
public interface ILocalMonsterPool
{
    /// <summary>Refills the pool.</summary>
    void GeneratePool(int currentRound);

    /// <summary>Draws the offers of one shop: monster ids, -1 for an empty place. The list is shorter when the pool runs dry.</summary>
    List<int> DrawMonstersFromPool(int round, PveDrawMonstersData pveDrawMonstersData);

    /// <summary>Puts one copy back for each entry; -1 is none.</summary>
    void ReturnMonstersToPool(IReadOnlyList<int> monsters);

    /// <summary>Removes one copy for each entry, as far as there are some; -1 is none. Throws for an unknown monster.</summary>
    void TakeMonsters(IReadOnlyList<int> monsters);
}

/// <summary>What one draw must regard.</summary>
public sealed record PveDrawMonstersData
{
    /// <summary>Monsters that may not be drawn.</summary>
    public List<int>? ExcludeMonsters { get; set; }

    /// <summary>Offers that are fixed by their place; 0 leaves the place to the draw.</summary>
    public List<int>? AddMonsters { get; set; }

    /// <summary>The monsters that the player has.</summary>
    public Func<List<int>>? GetArmyActualMonsters { get; set; }
}
