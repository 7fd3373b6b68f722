using System.Collections.Concurrent;
using Microsoft.AspNetCore.Http;
using Tactorix.Server.Http;
using Tactorix.Server.Storage;

namespace Tactorix.Server.Logins;

/// <summary>Manages the sessions. A profile has one session: the last login's.</summary>
internal sealed class Sessions(Store store, TimeProvider time)
{
    private const int FailuresAMinute = 20;

    private readonly ConcurrentDictionary<string, (long Minute, int Count)> _failures = [];

    /// <summary>
    /// Returns the id of the player who sent the request. Refuses requests without a valid session, or in another player's name.
    /// </summary>
    public async Task<string> Check(HttpContext context)
    {
        var headers = context.Request.Headers;
        var profileId = headers["MVL-Player-ID"].ToString();
        if (await IsOpen(context, headers["MVL-Game-Session-ID"].ToString(), profileId))
            return profileId;
        throw new RefusedException(RefusedException.InvalidSession, "You have been logged out");
    }

    /// <summary>Whether the secret is that of the profile's session.</summary>
    public async Task<bool> IsOpen(HttpContext context, string secret, string profileId)
    {
        if (secret.Length > 0 && store.Read(db =>
            db.One("SELECT profile_id FROM session WHERE secret_hash = $1", row => row.GetString(0), Secrets.Hash(secret))) is { } owner
            && owner == profileId)
            return true;
        await SlowDown(context);
        return false;
    }

    /// <summary>Whether the player's client lacks changes that another game of the player has made.</summary>
    public static bool IsBehind(Db db, string profileId) =>
        db.One("SELECT is_behind FROM session WHERE profile_id = $1", row => row.GetBoolean(0), profileId);

    public static void SetBehind(Db db, string profileId, bool isBehind) =>
        db.Run("UPDATE session SET is_behind = $2 WHERE profile_id = $1", profileId, isBehind);

    /// <summary>Delays clients after too many wrong guesses.</summary>
    public async Task SlowDown(HttpContext context)
    {
        var minute = time.GetUtcNow().Ticks / TimeSpan.TicksPerMinute;
        if (_failures.Count > 10000)
            _failures.Clear();
        var (_, count) = _failures.AddOrUpdate(
            context.Connection.RemoteIpAddress?.ToString() ?? "", (minute, 1),
            (_, old) => old.Minute == minute ? (minute, old.Count + 1) : (minute, 1));
        if (count > FailuresAMinute)
            await Task.Delay(TimeSpan.FromSeconds(1), time, context.RequestAborted);
    }

    /// <summary>Opens a session, which ends the previous one. Returns its secret.</summary>
    public string Open(Db db, string profileId, string loginHash)
    {
        var secret = Secrets.NewSession();
        db.Run("DELETE FROM session WHERE profile_id = $1", profileId);
        db.Run(
            "INSERT INTO session VALUES ($1, $2, $3, $4, 0)", Secrets.Hash(secret),
            profileId, loginHash, Answers.Date(time.GetUtcNow().UtcDateTime));
        return secret;
    }
}
