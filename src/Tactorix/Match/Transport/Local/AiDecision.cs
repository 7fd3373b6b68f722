using Tactorix.Match.Transport.Records;

namespace Tactorix.Match.Transport.Local;

/// <summary>One move of a computer player. Fields that the move doesn't need are 0 or null.</summary>
/// <param name="unitToBuy">The monster to buy or to create.</param>
/// <param name="positionInShop">Its place in the shop.</param>
/// <param name="placeUnitUid">The unit to place or to remove.</param>
/// <param name="unitPlace">The number of the board cell.</param>
public readonly record struct AiDecision(
    AiDecision.DecisionType decisionType, int unitToBuy = 0, int positionInShop = 0, string? placeUnitUid = null, int unitPlace = 0)
{
    public enum DecisionType
    {
        /// <summary>The player has nothing more to do in this phase.</summary>
        None = 0,
        BuySlot = 1,
        BuyUnit = 2,
        SellUnit = 3,
        RefreshShop = 4,
        PlaceUnit = 5,

        /// <summary>Campaign only: takes a unit off the board.</summary>
        RemoveUnit_PVE = 6,

        /// <summary>Campaign only: puts a new unit on the board.</summary>
        GenerateUnit_PVE = 7,
        PlaceBest = 8,
    }
}

/// <summary>Decides for computer players. It is called until it returns <see cref="AiDecision.DecisionType.None"/>.</summary>
public interface ILocalServerAiDecider
{
    /// <summary>The next move; each sees what the last one has changed.</summary>
    /// <param name="shopController">Null for a player without a shop.</param>
    AiDecision MakeDecision(SocketsPlayerShopData? shopController, SocketsPlayerData player, int round);

    /// <summary>Forbids to refresh the shop.</summary>
    bool RefreshShopIsLocked { get; set; }
}
