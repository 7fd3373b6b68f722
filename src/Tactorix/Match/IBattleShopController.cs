using Tactorix.Battle.Data.Monsters;
using Tactorix.Foundation;

namespace Tactorix.Match;

/// <summary>The shop of a match. It serves the local player only.</summary>
public interface IBattleShopController : IUpdatableObject
{
    int GetRefreshCost();

    /// <summary>Asks the match side for new offers.</summary>
    void Refresh(IParticipantController participant);

    void BuyMonster(IShopMonster monster, int place, IParticipantController participant, bool mergeOnlyInHand);

    /// <summary>A locked shop keeps its offers for the next round.</summary>
    void SetShopLocked(IParticipantController participant, bool isLocked);

    bool IsShopLocked(IParticipantController participant);

    /// <summary>A live view; null where a place is empty.</summary>
    IReadOnlyList<IShopMonster?> GetAvailableMonsters(IParticipantController participant);
}

/// <summary>An offer of the shop. Two offers of one monster are two offers.</summary>
public interface IShopMonster
{
    MonsterData Monster { get; }

    /// <summary>Coins.</summary>
    int Price { get; }
}
