using Tactorix.Match.Pool;
using Tactorix.Match.Transport.Records;

namespace Tactorix.Match.Transport.Local;

/// <summary>
/// The shops of all players of a match that runs on this device. But for <see cref="GetPlayer"/>, a player without a shop is an error.
/// </summary>
public interface ILocalShopController
{
    /// <summary>Gives a player new offers.</summary>
    void RefreshShop(string playerId, int currentRound, PveDrawMonstersData pveDrawMonstersData);

    /// <summary>Fills only the places whose offers were bought.</summary>
    void RefreshLockedShop(string playerId, int currentRound, PveDrawMonstersData pveDrawMonstersData);

    /// <summary>Opens an empty shop.</summary>
    /// <param name="slots">The board slots that the player has.</param>
    void AddPlayer(string id, int slots);

    /// <summary>Opens the shop of a stored player, and takes that player's monsters out of the pool.</summary>
    void RestorePlayer(SocketsPlayerData player);

    /// <summary>Empties a place.</summary>
    void BuyUnit(string playerId, int place);

    /// <summary>Puts the copies of which the unit was merged back into the pool.</summary>
    void SellUnit(string playerId, int monsterId, int grade);

    int GetSlotPrice(string playerId);

    void UpdateSlotPrice(string playerId, int newPrice);

    /// <summary>The live shop, or null.</summary>
    SocketsPlayerShopData? GetPlayer(string profileId);

    void SwapPlayers(string id1, string id2);

    void SwitchShopLocked(string playerId, bool isLocked);

    /// <summary>The live shops by profile id.</summary>
    IReadOnlyDictionary<string, SocketsPlayerShopData> GetPlayers();

    void SetRefreshPrice(string playerId, int price);
}
