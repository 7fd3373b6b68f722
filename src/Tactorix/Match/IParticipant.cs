using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Synergies;
using Tactorix.Config.Pve;
using Tactorix.Foundation;

namespace Tactorix.Match;

/// <summary>A player of a match, as far as this device knows.</summary>
public interface IParticipant : IUpdatableObject, IComparable<IParticipant>
{
    event Action OnHandUpdated;

    event Action OnFieldUpdated;

    event Action<PlayerStatus> OnStatusChange;

    /// <summary>The warlord's health is gone.</summary>
    event Action<IParticipant> OnLose;

    event Action OnBuySlot;

    event Action OnCoinsChange;

    /// <summary>A merge has given a monster of this id and grade, the first such of the match.</summary>
    event Action<IParticipant, int, int> OnMonsterMerged;

    /// <summary>The profile id.</summary>
    string GetUid();

    bool IsDead();

    /// <summary>Whether it is the player on this device.</summary>
    bool IsLocal { get; }

    /// <summary>Null before the first report.</summary>
    IParticipantInfo? GetInfo();

    bool CanChangeNameToRandomState { get; }

    string GetName();

    int GetCurrentWarlordHealth();

    int GetCoins();

    /// <summary>The monsters on the board.</summary>
    IReadOnlyDictionary<BattlePosition, IHandMonster> GetArmy();

    MightCalculationResult GetDetailedArmyMight();

    /// <summary>The might of the board with its synergies.</summary>
    int GetArmyMight();

    /// <summary>The monsters in the hand, by place.</summary>
    IReadOnlyDictionary<int, IHandMonster> GetHand();

    /// <summary>The maximum number of monsters on the board.</summary>
    int CurrentSlotsCount { get; }

    int CurrentSlotDiscount { get; }

    PlayerStatus GetCurrentPlayerStatus { get; }

    /// <summary>Null outside a mode.</summary>
    ActiveSynergiesProvider? SynergiesProvider { get; }

    /// <summary>Puts each of two monsters on the other's cell; either may be missing.</summary>
    void SwapMonstersOnField(BattlePosition pos1, IHandMonster? mon1, BattlePosition pos2, IHandMonster? mon2, bool fireUpdateEvent);

    /// <summary>A fresh record of that monster.</summary>
    MonsterSaveData GetMonsterBase(int id);

    StreakSeries GetStreakSeries();

    /// <summary>Whether others see the player's changes with a delay.</summary>
    bool IsBrisvaneMode();

    /// <summary>What screens show of the player.</summary>
    IParticipantVisualData GetVisualData();

    void UpdateStatus(PlayerStatus newStatus);
}

public enum PlayerStatus
{
    Online = 0,
    Offline = 1,

    /// <summary>Not ready for the match yet.</summary>
    Loading = 2,
}

/// <summary>A participant's profile.</summary>
public interface IParticipantInfo
{
    string GetName();

    IBattleWarlordData? GetWarlordStaticData();

    int GetMaxWarlordHealth();

    string GetCountry();

    /// <summary>The number of matches that the player has played.</summary>
    int GetMatchNum();
}

/// <summary>What screens show of a participant, perhaps later than it happens.</summary>
public interface IParticipantVisualData : IUpdatableObject
{
    event Action<IParticipant, int, int> OnMonsterMerged;

    event Action<IParticipant> OnLose;

    int GetCurrentWarlordHealth();

    int GetCoins();

    int CurrentSlotsCount { get; }
}

/// <param name="fullMight">With synergies.</param>
public sealed record MightCalculationResult(int fullMight, int onlyMonstersMight, IReadOnlySet<IHandMonster> collection);
