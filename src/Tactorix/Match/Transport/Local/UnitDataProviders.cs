using Tactorix.Battle.Data.Monsters;
using Tactorix.Match.Transport.Records;

namespace Tactorix.Match.Transport.Local;

/// <summary>Units with the promotions and equipment that a player's own monsters have, where the mode counts them.</summary>
/// <param name="findOwned">The player's monster of that id, or null.</param>
public sealed class PlayerUnitDataProvider(Func<int, MonsterSaveData?> findOwned) : ILocalServerUnitDataProvider
{
    /// <summary>For the player on this device.</summary>
    public PlayerUnitDataProvider()
        : this(id => Locator.GetService<IMonsterOwner>()?.GetMonster(id)?.SaveData)
    {
    }

    public SocketsUnitData GenerateUnitData(IModeDataProvider mode, int monsterId, string uid)
    {
        var owned = findOwned(monsterId);
        return new()
        {
            uid = uid,
            monster_id = monsterId,
            grade = 1,
            promote = mode.UsePromotes() ? owned?.promote_num ?? 1 : 1,
            applied_items = mode.UseEquip() && owned != null ? new(owned.applied_items) : [],
        };
    }
}

/// <summary>Units as everybody begins with them.</summary>
public sealed class SimpleOpponentUnitDataProvider : ILocalServerUnitDataProvider
{
    public SocketsUnitData GenerateUnitData(IModeDataProvider mode, int monsterId, string uid) =>
        new() { uid = uid, monster_id = monsterId, grade = 1, promote = 1 };
}
