using Tactorix.Battle.Data.Monsters;
using Tactorix.Config.Pve;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Foundation;

namespace Tactorix.Match;

// TODO: a beginning: what synergies and the board filler need of a match. The match itself adds the rest.

/// <summary>A player of a match.</summary>
public interface IParticipant : IUpdatableObject
{
    /// <summary>Null before the first report.</summary>
    IParticipantInfo? GetInfo();

    /// <summary>The monsters on the board.</summary>
    IReadOnlyDictionary<BattlePosition, IHandMonster> GetArmy();

    /// <summary>The might of the board with its synergies.</summary>
    int GetArmyMight();

    /// <summary>The monsters in the hand, by place.</summary>
    IReadOnlyDictionary<int, IHandMonster> GetHand();

    /// <summary>How many monsters may stand on the board.</summary>
    int CurrentSlotsCount { get; }
}

/// <summary>A participant's profile.</summary>
public interface IParticipantInfo
{
    IBattleWarlordData? GetWarlordStaticData();
}

/// <summary>Acts for a participant.</summary>
public interface IParticipantController
{
    IParticipant GetParticipant();
}

/// <summary>Acts for the local player.</summary>
public interface IPlayerParticipantController : IParticipantController
{
    /// <summary>A board as the match server knows it: uid to place.</summary>
    Dictionary<string, int> ConvertArmyToServerUpdate(IReadOnlyDictionary<BattlePosition, IHandMonster> board);

    Dictionary<string, int> ConvertHandToServerUpdate(IReadOnlyDictionary<int, IHandMonster> hand);
}

/// <summary>The match's clock of rounds and phases.</summary>
public interface ITurnController
{
    ITurnPhase? GetCurrentPhase();

    IModeDataProvider ModeDataProvider { get; }
}

public interface ITurnPhase
{
    /// <summary>Acts for the local player.</summary>
    IParticipantController? GetPlayerController();

    IParticipantController? GetOpponentController();
}

/// <summary>An offer of the battle shop.</summary>
public interface IShopMonster
{
    MonsterData Monster { get; }
}
