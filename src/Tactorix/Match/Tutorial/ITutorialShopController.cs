using Tactorix.Match.Pool;

namespace Tactorix.Match.Tutorial;

/// <summary>Lets the tutorial decide what the shops of a match offer.</summary>
public interface ITutorialShopController
{
    /// <summary>The player's next refresh shows the monsters that are given as the excluded ones.</summary>
    void ReplaceShopUnits(string playerId, PveDrawMonstersData pveDrawMonstersData);

    /// <summary>The next refreshes offer these first.</summary>
    void AddMonstersToQueue(string playerId, List<int> monsterIds);

    /// <summary>Undoes <see cref="ReplaceShopUnits"/>.</summary>
    void RemoveUnitsReplace(string playerId);

    void RefreshShop(string playerId);

    void LockShopForTutorial(string playerId, bool locked);
}
