/*
 * Leads clients into matches: a WebSocket carries their frames to the match hall, and ordinary
 * calls look up a match, hand out a seed or change fame. AddTo registers the handlers with the
 * router. Connect posts its work to the hall's rules thread, while FindActive reads the hall
 * directly.
 */
using System.Globalization;
using System.Security.Cryptography;
using Microsoft.AspNetCore.Http;
using Tactorix.Server.Http;
using Tactorix.Server.Logins;
using Tactorix.Server.Profiles;
using Tactorix.Server.Storage;

namespace Tactorix.Server.Matches;

/// <summary>The calls that lead into matches.</summary>
internal sealed class MatchCalls(Store store, Sessions sessions, MatchHall hall, MatchResults results, ServerOptions options)
{
    private const int FameBelowZero = 30009;

    private readonly Random _seeds = new(options.Seed ?? RandomNumberGenerator.GetInt32(int.MaxValue));

    public void AddTo(Router router)
    {
        router.AddPages("/ws/", Connect);
        router.Add("match/get_active_match", FindActive);
        router.Add("match/get_pve_seed", _ =>
            Task.FromResult<JsonNode?>(new JsonObject { ["seed"] = NewSeed().ToString(CultureInfo.InvariantCulture) }));
        router.Add("pvp/change_fame", ChangeFame);
    }

    private async Task Connect(HttpContext context, string rest)
    {
        // The rest of the path must be exactly secret/profileId. The session is checked last, so a
        // malformed request gets its 401 without a store lookup or a counted failure.
        if (!context.WebSockets.IsWebSocketRequest || rest.Split('/') is not [var secret, var profileId]
            || !await sessions.IsOpen(context, secret, profileId))
        {
            context.Response.StatusCode = StatusCodes.Status401Unauthorized;
            return;
        }
        using var socket = await context.WebSockets.AcceptWebSocketAsync();
        var link = new MatchSocket(socket, profileId, options.Time, options.MatchSpeed);
        // Posted before Run starts, because the hall drops frames from a link that it does not
        // hold.
        hall.Post(() => hall.Open(link));
        await link.Run(frame => hall.Post(() => hall.Receive(link, frame)));
        hall.Post(() => hall.Lose(link));
    }

    private int NewSeed()
    {
        // Requests can overlap, and a seeded Random is not thread-safe. The upper bound is
        // exclusive, so 0 and int.MaxValue never come up.
        lock (_seeds)
            return _seeds.Next(1, int.MaxValue);
    }

    private async Task<JsonNode?> FindActive(Call call)
    {
        var active = hall.FindActive(call.ProfileId);
        var left = active == null ? await results.TakeUntold(call.ProfileId) : null;
        return new JsonObject
        {
            ["active_match_id"] = active?.Id ?? "",
            ["active_match_mode_id"] = active?.Mode.ToString() ?? "", ["leaved_match_id"] = left?.Id ?? "",
            ["leaved_match_info"] = left == null ? null : new JsonObject { ["delta_fame"] = left.Value.Fame },
        };
    }

    private async Task<JsonNode?> ChangeFame(Call call) => await store.Write(db =>
    {
        var profile = Profile.Get(db, call.ProfileId);
        if (!profile.IsTester)
            throw new RefusedException(RefusedException.NoSuchCall, "There is no such call");
        var fame = profile.Pvp.player.fame + call.Number("delta");
        // With 10 fame, a delta of -10 gives 0 and passes; -11 throws before Save, so nothing is
        // stored.
        profile.Pvp.player.fame = fame >= 0 ? fame : throw new RefusedException(FameBelowZero, "Fame cannot be below 0");
        profile.Save(db);
        return (JsonNode?)null;
    });
}
