using Tactorix.Match.Transport;
using Tactorix.Match.Transport.Records;

namespace Tactorix.Server.Matches;

// Sends the players the progress of the rounds.
internal sealed partial class MatchRoom
{
    /// <summary>Armies that nobody commands may never beat each other. Then the players' health decides.</summary>
    private const int MostRoundsAlone = 25;

    private int _roundsAlone; // since the last person was connected

    public void InvokeOnRoundUpdated(SocketsRoundData currentRound)
    {
        if (_data.currentPhase == RoundPhases.Fight)
        {
            Tell(SocketsClientServerEvents.FightFinished, new SocketsServerFightFinishedData { round = currentRound });
            return;
        }
        Tell(SocketsClientServerEvents.RoundStarted, new SocketsServerRoundStartedData { round = currentRound });
    }

    public void InvokeOnPhaseStarted(RoundPhasesData currentPhase)
    {
        _phase = currentPhase;
        _phaseStart = _time.GetTimestamp();
        var duration = currentPhase.duration;
        switch (currentPhase.currentPhase)
        {
            case RoundPhases.Prepare:
                Tell(
                    SocketsClientServerEvents.PrepareStarted,
                    new SocketsServerPrepareStartedData { shops = new(_data.ShopController.GetPlayers()), duration = duration });
                break;
            case RoundPhases.PrepareToFightGap:
                Tell(SocketsClientServerEvents.PrepareGapStarted, new SocketsServerGapStartedData { duration = duration });
                break;
            case RoundPhases.Fight:
                _reports.Fight(_data.currentRound.battles, Match.players);
                TellArmies();
                Tell(SocketsClientServerEvents.FightStarted, new SocketsServerFightStartedData { duration = duration });
                break;
            case RoundPhases.FightToPrepareGap:
                Tell(SocketsClientServerEvents.FightGapStarted, new SocketsServerGapStartedData { duration = duration });
                break;
        }
    }

    public void InvokeOnPhaseFinished(RoundPhases currentPhase)
    {
        if (currentPhase == RoundPhases.Fight)
        {
            Tell(
                SocketsClientServerEvents.PlayersRoundResult,
                new SocketsServerPlayerRoundResultData { players = Match.players, battles = _data.currentRound.battles });
            return;
        }
        Tell(currentPhase switch
        {
            RoundPhases.Prepare => SocketsClientServerEvents.PrepareFinished,
            RoundPhases.PrepareToFightGap => SocketsClientServerEvents.PrepareGapFinished,
            _ => SocketsClientServerEvents.FightGapFinished,
        }, new SocketsServerMessage());
    }

    /// <summary>A computer player has moved; after a fight all updates are sent together.</summary>
    public void InvokeOnPlayerUpdated(string id, SocketsPlayerData data)
    {
        if (_data.currentPhase == RoundPhases.Prepare)
            TellPlayer(Find(id));
    }

    /// <summary>Releases the players whose match is over, and ends the match when no person is left.</summary>
    public bool CheckBattleEnded(bool isSurrender)
    {
        var living = Match.players.Values.Count(player => player.profile.hp > 0);
        _roundsAlone = IsAttended ? 0 : _roundsAlone + 1;
        var isOver = living < 2 || _roundsAlone == MostRoundsAlone;
        foreach (var seat in _seats)
            if (seat.IsPerson && !seat.IsOut && (isOver || Player(seat).profile.hp < 1))
                Finish(seat, _data.GetPlace(seat.Id), isSurrender: false);
        if (_seats.Exists(seat => seat.IsPerson && !seat.IsOut))
            return false;
        Tell(SocketsClientServerEvents.MatchFinished, new SocketsServerMessage());
        Close();
        return true;
    }

    private void Finish(Seat seat, int place, bool isSurrender)
    {
        seat.IsOut = true;
        Player(seat).state = SocketsPhaseState.Leave;
        _host.Finish(this, seat, Math.Max(1, place), isSurrender);
    }

    /// <summary>
    /// Each client computes its fight from its copies of both armies. Its own may contain a move that is still on its
    /// way here, or was refused.
    /// </summary>
    private void TellArmies()
    {
        foreach (var seat in _seats.Where(seat => seat is { IsPerson: true, Link: not null }))
            foreach (var id in _data.currentRound.battles.Find(battle => battle.IsOwnBattleOf(seat.Id))?.opponents ?? [])
                seat.Link!.Send(MatchFrames.FromServer(
                    SocketsClientServerEvents.AddPlayer, new SocketsServerAddPlayerData { player = Match.players[id] }));
    }

    /// <summary>Ends the phase early when all connected players who fight have seen their fight to its end.</summary>
    private void EndFightWhenSeen()
    {
        if (_data.currentPhase != RoundPhases.Fight)
            return;
        var fighters = _seats.FindAll(seat => seat is { IsPerson: true, IsOut: false, Link: not null }
            && _data.currentRound.battles.Exists(battle => battle.IsOwnBattleOf(seat.Id)));
        if (fighters.Count > 0
            && fighters.TrueForAll(seat =>
                _reports.IsFinal(_data.currentRound.battles.Find(battle => battle.IsOwnBattleOf(seat.Id))!, seat.Id)))
            _clock.InvokeOnNextFrame(_phases.FinishBattleEarlier);
    }
}
