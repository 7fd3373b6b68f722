/*
 * Turns the client's calls into changes of the match data and into events that report them. The
 * change is made while the call runs; Answer defers only the report and the promise, and calls
 * with nothing left to report return the shared Done. JoinLobby has to come first, since it
 * creates the match and the players that the others look up. The phase controller runs the rounds
 * on the same data and timer, so LeaveMatch, which disposes the timer, comes last.
 */
namespace Tactorix.Match.Transport.Local;

// The client's requests. Most are handled at once; the response comes in the next frame, like one from a server.
public sealed partial class LocalServerEmulator
{
    /// <summary>
    /// One promise, already resolved, shared by the requests that have nothing to report later.
    /// </summary>
    private static readonly IPromise Done = new Deferred().Resolve();

    /// <summary>Sets up the match. Its first round begins a moment later.</summary>
    public IPromise JoinLobby(string config_ctx, bool mortal_pvp, int mode_id)
    {
        _localMatchData.CreateMatch();
        _localMatchData.CreateParticipant(_participants.GetPlayerInfo());
        // The count includes the player, so the loop starts at 1: with 8 it asks for opponents 1
        // to 7, in a test match just for 1.
        var count = _testMode ? 2 : _modeDataProvider.GetParticipantCount();
        for (var i = 1; i < count; i++)
        {
            var computer = _participants.GetParticipant(i);
            _localMatchData.CreateParticipant(computer);
            _localMatchData.thisMatch.players[computer.Id].profile.brisvane_mode = !_testMode; // it makes all its moves in one moment
        }
        var joined = Answer(MatchErrorCode.None, () =>
        {
            var match = _localMatchData.thisMatch;
            OnMatchUpdated?.Invoke(match);
            foreach (var player in match.players.Values)
                OnParticipantUpdated?.Invoke(player);
            foreach (var (id, shop) in _localShop.GetPlayers())
                OnShopUpdated?.Invoke(id, shop);
        });
        // The delay leaves time for the answer above to report the match, the players and the
        // shops before the first round's events.
        _localMatchTimer.InvokeAfterTime(() => _localPhaseController.StartRound(1), SecondsBeforeFirstRound);
        return joined;
    }

    public IPromise LeaveMatch(bool isSurrender, bool isError)
    {
        // A surrender reports its place before the timer is disposed; leaving through an error
        // reports no result.
        if (isSurrender && !isError)
            CheckBattleEnded(true);
        _localMatchTimer.Dispose();
        return Done;
    }

    public IPromise ReadyToStartMatch()
    {
        // Computer players have nothing to get ready, so the client's own call reports everyone.
        foreach (var id in _localMatchData.thisMatch.players.Keys)
            OnPlayerReadyToStartMatch?.Invoke(id);
        return Done;
    }

    public void Disconnect() => OnConnectionClose?.Invoke(new(ConnectionCloseReason.Unknown));

    public bool CheckConnectionState() => true;

    public IPromise BattleResult(string winner_id, List<string> unit_uids, string battle_id, int round_id, bool apply_now)
    {
        if (!apply_now)
        {
            // Kept until the fight's time is up, when LocalPhaseController.Decide applies it if
            // the battle is still open.
            _localMatchData.ExpectBattleResult(battle_id, winner_id, unit_uids);
            return Done;
        }
        if (_localMatchData.ApplyBattleResult(battle_id, winner_id, unit_uids) != MatchErrorCode.None)
            return Done; // it comes too late: the battle is decided
        _localMatchData.ResetShopRefreshes();
        return Answer(MatchErrorCode.None, () =>
        {
            // The battle is reported first; then the fight ends ahead of time, which settles the
            // round's other open battles too.
            if (_localMatchData.currentRound.battles.Find(battle => battle.id == battle_id) is { } battle)
                OnBattleUpdated?.Invoke(battle);
            _localPhaseController.FinishBattleEarlier();
        });
    }

    public IPromise BuyUnit(int unitId, string unitUid, int place, bool prepare_behaviour)
    {
        var error = _localMatchData.BuyUnit(_localId, unitId, place, unitUid, out var unit);
        // The callback runs only without an error, which is why unit is taken as not null there.
        return Answer(error, () =>
        {
            OnUnitUpdate?.Invoke(_localId, unit!);
            TellShop();
            TellPlaces();
            TellCoins();
        });
    }

    public IPromise RefreshShop()
    {
        var error = _localMatchData.RefreshShop(_localMatchData.currentRound.round_id, _localId, removeCoins: true);
        // The promise resolves last, so whoever waits for it finds the new shop and coins already
        // reported.
        return Answer(error, () =>
        {
            TellShop();
            TellCoins();
        }, resolveLast: true);
    }

    public IPromise BuySlot() => Answer(_localMatchData.BuySlot(_localId), () =>
    {
        TellShop();
        TellCoins();
        OnDeskSlotsCountUpdate?.Invoke(_localId, Local.desk.slots);
    });

    public IPromise SellUnit(string unitUid) => Answer(_localMatchData.SellUnit(_localId, unitUid), () =>
    {
        TellPlaces();
        TellCoins();
    });

    public IPromise ChangeUnitPosition(string unitUid, int position, UnitPositionType destination) =>
        Answer(_localMatchData.ChangeUnitPosition(_localId, unitUid, position, destination), TellPlaces);

    public IPromise UpdateHandAndDesk(Dictionary<string, int> deskUnitsPosition, Dictionary<string, int> handUnitsPositions) =>
        Answer(_localMatchData.UpdateHandAndDesk(_localId, deskUnitsPosition, handUnitsPositions), TellPlaces);

    public IPromise SetShopLocked(bool isLocked)
    {
        _localShop.SwitchShopLocked(_localId, isLocked);
        return Answer(MatchErrorCode.None, TellShop);
    }

    public IPromise AddCoins(int coins)
    {
        Local.profile.coins += coins;
        // Reported within the call, not in the next frame as with Answer.
        TellCoins();
        return Done;
    }

    public IPromise IncrementRound(int rounds)
    {
        // Only noted here; FinishRound adds it to the round number once and then goes back to 1.
        _localPhaseController.SetRoundIncrement_TEST(rounds);
        return Done;
    }

    public IPromise AddUnit(int unit_id, string unitUid)
    {
        var error = _localMatchData.AddUnit_TEST(_localId, unit_id, unitUid, out var unit);
        return Answer(error, () =>
        {
            OnUnitUpdate?.Invoke(_localId, unit!);
            TellPlaces();
        });
    }

    public IPromise PauseMatch()
    {
        // The phases run on this same timer, so they wait until UnPauseMatch.
        _localMatchTimer.PauseTime();
        return Done;
    }

    public IPromise UnPauseMatch()
    {
        _localMatchTimer.UnpauseTime();
        return Done;
    }

    /// <summary>The rounds go on until the match is left.</summary>
    public IPromise WinMatch(int place)
    {
        // FinishMatch drops the place if a result has been reported before.
        FinishMatch(place);
        return Done;
    }

    public IPromise SkipPhase()
    {
        // Only a preparation or a fight can be cut short; in the gaps nothing happens.
        _localPhaseController.SkipPhase_TEST();
        return Done;
    }

    public IPromise InfinityPhase()
    {
        // Adds an hour to the running preparation or fight, and does nothing in a gap.
        _localPhaseController.InfinityPhase_TEST();
        return Done;
    }

    public IPromise LatencyCheck(Dictionary<int, TimeSpan> delayes) =>
        throw new NotSupportedException("There is no way to measure on one device");

    public IPromise JoinMatch(string match_id, string config_ctx) =>
        throw new NotSupportedException("A match on this device can't be joined again");

    /// <summary>
    /// Reports the changes in the next frame. After a refusal it reports the player's whole state, because the client has
    /// shown the action already.
    /// </summary>
    private Deferred Answer(MatchErrorCode error, Action tell, bool resolveLast = false)
    {
        var answer = new Deferred();
        // The error is known before this call, so the request has already been carried out or
        // refused when the frame comes.
        _localMatchTimer.InvokeOnNextFrame(() =>
        {
            if (error != MatchErrorCode.None)
            {
                Log.Warning($"The match refuses an action of the player: {error}");
                answer.Reject();
                TellAll(_localId);
                return;
            }
            // By default the promise resolves ahead of the events, with resolveLast after them.
            if (!resolveLast)
                answer.Resolve();
            tell();
            if (resolveLast)
                answer.Resolve();
        });
        return answer;
    }

    private void TellShop() => OnShopUpdated?.Invoke(_localId, _localShop.GetPlayer(_localId)!);

    private void TellCoins() => OnCoinsUpdated?.Invoke(_localId, Local.profile.coins);

    private void TellPlaces()
    {
        OnHandUpdated?.Invoke(_localId, Local.hand);
        OnDeskUpdated?.Invoke(_localId, Local.desk);
    }
}
