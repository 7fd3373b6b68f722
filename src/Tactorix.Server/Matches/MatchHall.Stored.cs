using MessagePack;
using Tactorix.Match.Modes;
using Tactorix.Match.Transport;
using Tactorix.Match.Transport.Local;
using Tactorix.Match.Transport.Records;
using Tactorix.Serialization;
using Tactorix.Server.Leagues;
using Tactorix.Server.Profiles;

namespace Tactorix.Server.Matches;

// Matches outlive an orderly stop of their server: the next one goes on with them, by its own code and tables. Not so after a crash, which
// may be a match's own doing. Scripted games don't expect it.
internal sealed partial class MatchHall
{
    private static readonly TimeSpan LongestResume = TimeSpan.FromSeconds(10);

    private readonly StoredMatches _stored;

    /// <summary>Goes on with the matches that the last server has left. Returns when their players can return.</summary>
    public async Task Resume()
    {
        var matches = _options.Time is SteppedClock ? [] : _stored.Read();
        if (matches.Count == 0)
            return;
        var done = new TaskCompletionSource();
        Post(() =>
        {
            try
            {
                _stored.Clear().Wait(); // otherwise they could come back after their results have counted
                foreach (var (id, data) in matches)
                    Resume(id, data);
            }
            finally
            {
                done.SetResult();
            }
        });
        await Task.WhenAny(done.Task, Task.Delay(LongestResume)); // without readable tables it never comes to that
    }

    public async ValueTask DisposeAsync()
    {
        var left = new List<StoredMatch>();
        if (_rules.IsRunning)
            Post(() =>
            {
                _isClosed = true;
                foreach (var room in _rooms.Values.ToList())
                    if (_options.Time is SteppedClock)
                        room.Abort();
                    else
                        left.Add(room.Store());
                foreach (var link in _links.Values)
                    link.Close();
            });
        await _rules.DisposeAsync();
        if (left.Count == 0)
            return;
        try
        {
            await _stored.Write(left);
        }
        catch (Exception error)
        {
            Log.Error($"{left.Count} running matches are not stored: {error.Message}");
        }
    }

    private void Resume(string id, byte[] data)
    {
        try
        {
            var stored = MessagePackSerializer.Deserialize<StoredMatch>(data, RecordSerializer.Options);
            try
            {
                Resume(stored);
            }
            catch (Exception error) // for example, one of its monsters is gone
            {
                Log.Warning($"Match {id} ends, since it can't go on here: {error.Message}");
                Conclude(stored);
            }
        }
        catch (Exception error)
        {
            Log.Error($"The stored match {id} is lost: {error.Message}");
        }
    }

    private void Resume(StoredMatch stored)
    {
        var match = stored.match;
        var mode = new ConfigModeDataProvider();
        mode.Init(match.match_mode_id);
        var seats = match.players.Values.Select(player => IsPerson(player)
            ? new Seat(_store.Read(db => Profile.Get(db, player.profile_id)), link: null, LeagueTable.Of(_tables))
            {
                IsOut = player.state == SocketsPhaseState.Leave,
            }
            : new Seat(player.profile_id, player.profile.name_bit!)).ToList();
        var room = new MatchRoom(match.match_id, _tables, mode, seats, this, _options.Time, _options.MatchSpeed, stored);
        _rooms.Add(room.Id, room);
        foreach (var seat in seats.Where(seat => seat is { IsPerson: true, IsOut: false }))
            _active[seat.Id] = room;
    }

    /// <summary>The players get the places that they have now, and are told at their next start.</summary>
    private void Conclude(StoredMatch stored)
    {
        var (match, players) = (stored.match, stored.match.players.Values);
        foreach (var player in players.Where(player => IsPerson(player) && player.state != SocketsPhaseState.Leave))
            _writing = Record(new(
                match.match_id, player.profile_id, match.match_mode_id, stored.mode,
                SocketsDataUtil.GetMatchPlace(players, player.profile_id, stored.last_rounds), IsTold: false));
    }

    private static bool IsPerson(SocketsPlayerData player) => !player.profile.brisvane_mode;
}
