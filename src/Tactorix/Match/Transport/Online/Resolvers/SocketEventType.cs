namespace Tactorix.Match.Transport.Online.Resolvers;

/// <summary>The match server's responses that may update a player.</summary>
public enum SocketEventType
{
    BuyUnit = 0,
    BuySlot = 1,
    SellUnit = 2,
    ChangUnitPosition = 3,
    UpdateHandAndDesk = 4,
    LeaveMatch = 5,
    AddUnit = 6,
    AddCoins = 7,
    BattleResult = 8,
    AddRounds = 9,
    RefreshShop = 10,
    SwitchShopLock = 11,
}

/// <summary>What a response may update.</summary>
public enum EventUpdateTarget
{
    Unit = 0,
    Shop = 1,
    Coins = 2,
    Hand = 3,
    Desk = 4,
    DeskSlots = 5,
    SlotPrice = 6,
}
