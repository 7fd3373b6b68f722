namespace Tactorix.Battle.Data.Monsters;

/// <summary>
/// What monsters need to know about the player. Not registered where no player is loaded, as on the
/// server.
/// </summary>
public interface IMonsterOwner : IService
{
    /// <summary>All monsters of the player.</summary>
    IReadOnlyList<MonsterData> Collection { get; }

    /// <summary>The player's own monster of that id, if there is one.</summary>
    MonsterData? GetMonster(int monsterId);

    bool IsAvailableToPromote(MonsterData monster);

    /// <summary>The promotion count that the current league recommends.</summary>
    int RecommendedPromote { get; }

    /// <summary>The highest promotion count that the current league allows.</summary>
    int MaxPromote { get; }

    /// <summary>Whether the first ranked mode is open. Before that no monster of the player is a foil.</summary>
    bool RankedModeIsUnlocked { get; }

    bool HasMagicEquip(int monsterId);

    void UnequipMagicItem(string uid);

    /// <summary>The monster's equipment has changed.</summary>
    void EquipChanged(MonsterData monster);

    /// <summary>Recalculates the army's might and returns it.</summary>
    int UpdateArmyPower();
}
