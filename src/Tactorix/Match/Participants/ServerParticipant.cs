/*
 * Holds one player's health, coins, slots, hand, board and streak. Reports from the match side
 * overwrite this state, while the local player's actions alter it through methods such as
 * ChangeCoins, AddSlot and UpdateStreaks; both ways end in events. Screens ask GetVisualData for
 * the object to read, which is this one or a delayed companion. Until the first profile report
 * there is no info and the health is 0, so the participant counts as dead. Dispose is needed only
 * for the delayed companion.
 */
using Tactorix.Battle.Data.Modes;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Synergies;

namespace Tactorix.Match.Participants;

/// <summary>
/// A player of a match as last reported by the match side, with the local player's changes since then. It is
/// also the data for the screens, unless they are to show changes with a delay.
/// </summary>
public sealed partial class ServerParticipant : IParticipant, IParticipantVisualData, IEquatable<IParticipant>
{
    private readonly string _uid;
    private readonly IModeDataProvider _modeDataProvider;
    private readonly Dictionary<BattlePosition, IHandMonster> _armyMonsters = [];
    /// <summary>
    /// Keyed by the place in the hand; places may have gaps, so the count says nothing about which
    /// are free.
    /// </summary>
    private readonly Dictionary<int, IHandMonster> _handMonsters = [];
    private readonly SynergiesMightCounter _mightCounter;

    private IParticipantInfo? _participantInfo;
    private DelayedParticipantVisualData? _participantVisualData;
    private StreakSeries? _curStreakSeries;
    private bool _isBrisvaneMode;
    private int _coinsCount;
    /// <summary>
    /// Starts at 0, so the first profile report finds no living player and cannot raise OnLose.
    /// </summary>
    private int _hp;

    public ServerParticipant(string uid, IModeDataProvider modeDataProvider, bool isLocal)
    {
        _uid = uid;
        _modeDataProvider = modeDataProvider;
        IsLocal = isLocal;
        SynergiesProvider = new(modeDataProvider);
        // The counter takes the provider, so the provider has to be created first.
        _mightCounter = new(SynergiesProvider);
    }

    public event Action<PlayerStatus>? OnStatusChange;
    public event Action<IParticipant>? OnLose;
    public event Action? OnBuySlot;
    public event Action? OnCoinsChange;
    public event Action<IParticipant, int, int>? OnMonsterMerged;

    public bool IsLocal { get; }

    public ActiveSynergiesProvider SynergiesProvider { get; }

    public int CurrentSlotsCount { get; private set; }

    public int CurrentSlotDiscount => 0;

    public PlayerStatus GetCurrentPlayerStatus { get; private set; } = PlayerStatus.Loading;

    public bool CanChangeNameToRandomState => _modeDataProvider.modeType != ModeType.Tutorial;

    public string GetUid() => _uid;

    /// <summary>
    /// One point of health is still alive; 0 or less is dead.
    /// </summary>
    public bool IsDead() => _hp < 1;

    public IParticipantInfo? GetInfo() => _participantInfo;

    public string GetName() => _participantInfo?.GetName() ?? "";

    public int GetCurrentWarlordHealth() => _hp;

    public int GetCoins() => _coinsCount;

    /// <summary>
    /// This is the live dictionary seen through a read-only type, as in GetHand: later moves show
    /// up in it. Copy it if you need a snapshot.
    /// </summary>
    public IReadOnlyDictionary<BattlePosition, IHandMonster> GetArmy() => _armyMonsters;

    public IReadOnlyDictionary<int, IHandMonster> GetHand() => _handMonsters;

    public bool IsBrisvaneMode() => _isBrisvaneMode;

    public MonsterSaveData GetMonsterBase(int id) => MonsterSaveData.StartCollectionMonster(id, false);

    public int GetArmyMight() => CountMight(RawMight());

    /// <summary>
    /// Computes the raw might once and uses it for both figures, so the total and its base belong
    /// to the same army.
    /// </summary>
    public MightCalculationResult GetDetailedArmyMight()
    {
        var rawMight = RawMight();
        return new(CountMight(rawMight), rawMight, _armyMonsters.Values.ToHashSet());
    }

    /// <summary>
    /// The delayed data is created on first need and then kept. The choice is made anew at each
    /// call: once the player is dead, the undelayed state is returned again, so callers should not
    /// hold on to the result.
    /// </summary>
    public IParticipantVisualData GetVisualData() =>
        _modeDataProvider.UseParticipantDelay() && _isBrisvaneMode && !IsDead()
            ? _participantVisualData ??= new(this, _modeDataProvider)
            : this;

    /// <summary>
    /// Without a streak this stores a draw series and returns it, so callers never get null.
    /// </summary>
    public StreakSeries GetStreakSeries() => _curStreakSeries ??= new(BattleResultEnum.DRAW);

    /// <summary>Counts a battle. A draw ends every streak.</summary>
    public void UpdateStreaks(BattleResultEnum result)
    {
        // A win after wins lengthens the series; a win after a loss replaces it with a new one; a
        // draw clears it until GetStreakSeries is asked again.
        if (_curStreakSeries?.streakType == result)
            _curStreakSeries.IncreaseStreakCountByOne();
        else
            _curStreakSeries = result == BattleResultEnum.DRAW ? null : new(result);
    }

    public void UpdateStatus(PlayerStatus newStatus)
    {
        // A repeated status raises no event, so the frequent full reports do not disturb the
        // listeners.
        if (newStatus == GetCurrentPlayerStatus)
            return;
        GetCurrentPlayerStatus = newStatus;
        OnStatusChange?.Invoke(newStatus);
    }

    /// <summary>
    /// OnCoinsChange is raised even if the amount is the same. Pass false if the caller announces
    /// the whole update itself, as UpdatePlayerProfile does. The general event is raised directly
    /// here, so ChangeAtOnce does not hold it back.
    /// </summary>
    public void UpdateCoins(int coins, bool withGlobalUpdateEvent)
    {
        _coinsCount = coins;
        OnCoinsChange?.Invoke();
        if (withGlobalUpdateEvent)
            OnUpdated?.Invoke();
    }

    /// <summary>The number of coins never falls below 0.</summary>
    public void ChangeCoins(int coinsDiff) => UpdateCoins(Math.Max(_coinsCount + coinsDiff, 0), false);

    public void AddSlot()
    {
        // Only OnBuySlot follows; UpdateDeskCount, which takes over a reported count, raises
        // OnUpdated instead.
        CurrentSlotsCount++;
        OnBuySlot?.Invoke();
    }

    public void UpdateDeskCount(int count)
    {
        CurrentSlotsCount = count;
        OnUpdated?.Invoke();
    }

    /// <summary>Stops what runs for the screens. Call it when the match is left.</summary>
    public void Dispose() => _participantVisualData?.Dispose();

    /// <summary>By the warlords' health, the weakest first.</summary>
    public int CompareTo(IParticipant? other) => other == null ? 1 : _hp.CompareTo(other.GetCurrentWarlordHealth());

    /// <summary>
    /// Two participants are equal if their uids are, whatever their state. GetHashCode uses the
    /// same uid, so a participant stays findable in a hash set while its coins and health change.
    /// </summary>
    public bool Equals(IParticipant? other) => other?.GetUid() == _uid;

    public override bool Equals(object? obj) => obj is IParticipant other && Equals(other);

    public override int GetHashCode() => _uid.GetHashCode(StringComparison.Ordinal);

    /// <summary>
    /// The sum over the board before synergies; CountMight needs it as its starting value.
    /// </summary>
    private int RawMight() => _armyMonsters.Values.Sum(monster => monster.GetBattleMight());

    private int CountMight(int rawMight) =>
        _mightCounter.CountSynergiesMight(this, [.. _armyMonsters.Values], rawMight, _modeDataProvider.GetSynergyToUse());
}
