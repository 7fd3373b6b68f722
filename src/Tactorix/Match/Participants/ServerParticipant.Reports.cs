using Tactorix.Battle.Data.Modes;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Units;
using Tactorix.Match.Transport.Records;

namespace Tactorix.Match.Participants;

// What the match side reports.
public sealed partial class ServerParticipant
{
    private readonly Dictionary<string, IHandMonster> _monsterCollection = [];
    private readonly HashSet<(int MonsterId, int Grade)> _mergedMonsters = [];

    /// <summary>The match side reports a merged monster that was not merged on this device first.</summary>
    public event Action<IHandMonster>? OnMergeReported;

    /// <summary>The promotion count from which the player's units are foils; null when the local player's league decides.</summary>
    public int? FoilPromote { get; private set; }

    /// <summary>Takes over all that is known of the player.</summary>
    public void UpdateParticipant(SocketsPlayerData playerData)
    {
        foreach (var unit in playerData.collection.Values)
            CheckNewMergedUnit(unit); // against the units so far
        foreach (var gone in _monsterCollection.Keys.Except(playerData.collection.Keys).ToList())
            // The others stay the same objects: new ones would be placed again, and close the window of a unit.
            _monsterCollection.Remove(gone);
        FoilPromote = playerData.profile.foil_promote;
        foreach (var unit in playerData.collection.Values)
            TakeUnit(unit);
        UpdatePlayerProfile(playerData.profile);
        UpdateDesk(playerData.desk);
        UpdateHand(playerData.hand);
        UpdateStatus(
            playerData.state != SocketsPhaseState.Online ? PlayerStatus.Offline
            : playerData.is_ready_start_match ? PlayerStatus.Online
            : PlayerStatus.Loading);
    }

    public void UpdatePlayerProfile(SocketsPlayerProfileData profileData)
    {
        UpdateCoins(profileData.coins, false);
        var wasAlive = !IsDead();
        _hp = profileData.hp;
        if (wasAlive && IsDead())
            OnLose?.Invoke(this);
        _isBrisvaneMode = profileData.brisvane_mode;
        _participantInfo = new ParticipantInfo(profileData.name_bit, profileData.match_num, _modeDataProvider);
        TakeStreak(profileData.streak);
        FireUpdateEvent(UpdateEventType.All);
    }

    /// <summary>Updates one unit. Positions are reported separately.</summary>
    public void UpdateUnit(SocketsUnitData unit)
    {
        CheckNewMergedUnit(unit);
        TakeUnit(unit);
    }

    public void UpdateDesk(SocketsPlayerDeskData desk)
    {
        CurrentSlotsCount = desk.slots;
        _armyMonsters.Clear();
        foreach (var (uid, cell) in desk.units_position)
        {
            if (!_monsterCollection.TryGetValue(uid, out var monster))
                continue;
            var position = FightUtils.GetBattlePosition(cell);
            if (position.isValid && !_armyMonsters.TryAdd(position, monster))
                Log.Error($"There is two monsters on position {position}");
        }
        FireUpdateEvent(UpdateEventType.Field);
    }

    /// <summary>A monster that stays in its place stays the same object, so that a view may go on with it.</summary>
    public void UpdateHand(SocketsPlayerHandData hand)
    {
        var reported = new Dictionary<int, IHandMonster>();
        foreach (var (uid, place) in hand.units_position)
        {
            if (_monsterCollection.TryGetValue(uid, out var monster))
                reported[place] = _handMonsters.GetValueOrDefault(place) is { } same && same.MonsterUid == uid ? same : monster;
        }
        if (reported.Count == _handMonsters.Count && reported.All(entry => _handMonsters.GetValueOrDefault(entry.Key) == entry.Value))
            return;
        _handMonsters.Clear();
        foreach (var (place, monster) in reported)
            _handMonsters.Add(place, monster);
        FireUpdateEvent(UpdateEventType.Hand);
    }

    private void TakeUnit(SocketsUnitData unit)
    {
        // Another unit has been renamed by a merge that the match side refused.
        if (_monsterCollection.TryGetValue(unit.uid, out var known) && known.MonsterUid == unit.uid)
        {
            Update(known, unit);
        }
        else if (FindPlaced(unit.uid) is { } placed)
        {
            _monsterCollection[unit.uid] = placed;
            Update(placed, unit);
        }
        else
        {
            var monster = _monsterCollection[unit.uid] = new HandMonster(CreateMonster(unit), unit.uid);
            if (unit.grade > 1)
                OnMergeReported?.Invoke(monster);
        }
    }

    private void Update(IHandMonster monster, SocketsUnitData unit)
    {
        if (!IsSame(monster.MonsterData, unit))
            monster.UpdateMonster(CreateMonster(unit));
    }

    /// <summary>
    /// The monster that this device has bought or merged before the match side's response. A new object would be placed again on the board,
    /// in the middle of the player's next move.
    /// </summary>
    private IHandMonster? FindPlaced(string uid) =>
        _handMonsters.Values.Concat(_armyMonsters.Values).FirstOrDefault(monster => monster.MonsterUid == uid);

    private bool IsSame(MonsterData monster, SocketsUnitData unit) =>
        monster.monsterId == unit.monster_id && monster.GetGrade() == unit.grade && monster.promote_num == unit.promote
        && monster.FoilPromote == FoilPromote && monster.AppliedItems.Count == unit.applied_items.Count
        && unit.applied_items.Values.All(monster.AppliedItems.Contains);

    private void TakeStreak(int streak)
    {
        var type = streak > 0 ? BattleResultEnum.WIN : streak < 0 ? BattleResultEnum.LOSE : BattleResultEnum.DRAW;
        if (_curStreakSeries?.streakType != type)
            _curStreakSeries = new(type);
        _curStreakSeries.SetStreak(Math.Abs(streak));
    }

    private MonsterData CreateMonster(SocketsUnitData unit)
    {
        var saveData = GetMonsterBase(unit.monster_id);
        saveData.promote_num = unit.promote;
        saveData.applied_items = new(unit.applied_items);
        var useFoil = _modeDataProvider.UseFoil() && (_modeDataProvider.FoilMode == FoilMode.All || IsLocal);
        return MonsterDataUtils.ApplySaveData(saveData, unit.grade, new BattleMonsterFoilEnabler(
            useFoil, _modeDataProvider.modeType == ModeType.PVE, _modeDataProvider.PveRecommendedPromote, FoilPromote));
    }

    // Announces once that a player has merged a monster to a grade, unless the player had that grade or a higher one already.
    private void CheckNewMergedUnit(SocketsUnitData unit)
    {
        if (unit.grade < 2 || _monsterCollection.Values.Any(known => known.monsterId == unit.monster_id && known.GetGrade() >= unit.grade))
            return;
        if (_mergedMonsters.Add((unit.monster_id, unit.grade)))
            OnMonsterMerged?.Invoke(this, unit.monster_id, unit.grade);
    }
}
