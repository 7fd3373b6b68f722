using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Data.Warlords;
using Tactorix.Net;

namespace Tactorix.Player.Army;

/// <summary>Which monsters the player may promote.</summary>
public interface IUserArmyModule
{
    bool IsAvailableToPromote(MonsterData monster);

    void EnableToPromote(IReadOnlyList<int> monsterIds, ProfileUpdateData? baseUpdate = null);
}

public interface IWarlordDataModule
{
    /// <summary>The warlord that represents the player.</summary>
    WarlordData GetWarlordData();
}
