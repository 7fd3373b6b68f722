/*
 * Stores a support request as a ticket row, after `MayWrite` has counted the call against a daily
 * limit for its network address. `_today` and `_day` live only in memory, so a restart begins the
 * count anew.
 */
using Tactorix.Server.Http;
using Tactorix.Server.Storage;

namespace Tactorix.Server.Sinks;

/// <summary>Players' support requests to the operator.</summary>
internal sealed class TicketCalls(Store store, TimeProvider time)
{
    private const int MostADay = 20;

    private readonly Dictionary<string, int> _today = [];
    private DateTime _day;

    public void AddTo(Router router) => router.AddOpen("tactorix/support/new_ticket", Take);

    private async Task<JsonNode?> Take(Call call)
    {
        var now = time.GetUtcNow().UtcDateTime;
        if (!MayWrite(call.Context.Connection.RemoteIpAddress?.ToString() ?? "", now.Date))
            throw new RefusedException(10429, "That is enough for today");
        var body = System.Text.Encoding.UTF8.GetString(call.Bytes);
        await store.Write(db =>
        {
            // An unknown `redeem` gives null here, and the ticket is then stored with no profile.
            var player = db.One("SELECT id FROM profile WHERE redeem = $1", row => row.GetString(0), call.Text("redeem"));
            db.Run("INSERT INTO ticket(profile_id, created, body) VALUES ($1, $2, $3)", player, Answers.Date(now), body);
        });
        return null;
    }

    private bool MayWrite(string address, DateTime day)
    {
        lock (_today)
        {
            // The first call of another UTC day empties all counts. Refused calls count too: the
            // 20th passes, the 21st throws.
            if (day != _day)
                _today.Clear();
            _day = day;
            _today[address] = _today.GetValueOrDefault(address) + 1;
            return _today[address] <= MostADay;
        }
    }
}
