/*
 * Supplies the codes by which OnServerError in ChessSocketsController chooses its reaction: some
 * count the request as done, some reject it and take over the player state sent along. A code
 * without a case there, such as AuthFail, goes to Fail.
 */
namespace Tactorix.Match.Transport;

/// <summary>Why the match side refuses something. The numbers are part of the protocol.</summary>
public enum MatchErrorCode
{
    /// <summary>No error.</summary>
    None = 0,
    AuthFail = 101,
    BadFirstOperation = 102,
    MatchAlreadyFinished = 104,
    ParseMessageError = 105,
    MatchCrashed = 107,
    NotEnoughMoney = 201,
    UnitNotFoundInCollection = 202,
    MaxSlotReached = 203,
    IncorrectRound = 204,
    IncorrectShopIndex = 207,
    NotEnoughSlots = 208,
    DeniedInFightPhase = 209,
    UnknownUnitUID = 210,
    DestinationIsFull = 211,
    BattleAlreadyFinished = 212,
    IncorrectWinner = 213,
    IncorrectWinnerUnit = 214,
    MismatchConfigContext = 216,
    PrepareBehaviourInFight = 217,
    NoMatchToJoin = 219,
    MatchModeIDNotAllowed = 223,
    IncorrectUnitUid = 224,
}
