using System.Net;
using System.Security.Cryptography;
using System.Text;
using Tactorix.Server.Http;
using Tactorix.Server.Profiles;
using Tactorix.Server.Storage;

namespace Tactorix.Server.Logins;

/// <summary>Accounts with an e-mail address and a password. They return a login id, which works like that of a device.</summary>
internal sealed class EmailCalls(Store store, Sessions sessions, ProfileMaker profiles, TimeProvider time)
{
    private const int WrongPassword = 90000;
    private const int Taken = 90001;
    private const int Rounds = 600_000;
    private const int SaltLength = 16;

    private readonly Turns _stretching = new(2); // each takes a core for a while

    public void AddTo(Router router)
    {
        router.AddOpen("profile/email_login", LogIn);
        router.AddOpen("profile/email_register", Register);
    }

    /// <summary>For an unknown address, the response and its time are the same as for a wrong password.</summary>
    private async Task<JsonNode?> LogIn(Call call)
    {
        var (email, password) = Read(call);
        var (salt, hash) = store.Read(db =>
            db.One("SELECT salt, hash FROM email_account WHERE email = $1", row => ((byte[])row[0], (byte[])row[1]), email));
        var isRight = CryptographicOperations.FixedTimeEquals(
            await Stretch(call, password, salt ?? new byte[SaltLength]), hash ?? new byte[32]);
        if (!isRight || salt == null)
        {
            await sessions.SlowDown(call.Context);
            throw new RefusedException(WrongPassword, "The address or the password is wrong");
        }
        return await Answer(call, email);
    }

    private async Task<JsonNode?> Register(Call call)
    {
        var (email, password) = Read(call);
        if (password.Length is < 8 or > 128 || !email.Contains('@') || email.Length > 200)
            throw new RefusedException(WrongPassword, "The address or the password cannot be used");
        var salt = RandomNumberGenerator.GetBytes(SaltLength);
        var hash = await Stretch(call, password, salt);
        var isNew = await store.Write(db => db.Run(
            "INSERT OR IGNORE INTO email_account VALUES ($1, $2, $3, $4)", email, salt, hash, Answers.Date(time.GetUtcNow().UtcDateTime)));
        return isNew > 0 ? await Answer(call, email) : throw new RefusedException(Taken, "The address is taken");
    }

    /// <summary>Returns the account's login id. Links the account to the caller's profile on request, which requires a session.</summary>
    private async Task<JsonNode?> Answer(Call call, string email)
    {
        var profileId = call.Number("link_current") == 1 ? await sessions.Check(call.Context) : null;
        return await store.Write(db =>
        {
            var login = "EML" + Convert.ToHexStringLower(HMACSHA256.HashData(ServerKey(db), Encoding.UTF8.GetBytes(email)));
            var hash = Secrets.Hash(login);
            var own = db.One("SELECT own_profile_id FROM login WHERE id_hash = $1", row => row.GetString(0), hash);
            if (own == null)
                db.Run(
                    "INSERT INTO login VALUES ($1, $2, $2, $3)", hash,
                    profileId ?? profiles.Make(db), Answers.Date(time.GetUtcNow().UtcDateTime));
            else if (profileId != null)
                db.Run("UPDATE login SET profile_id = $1 WHERE id_hash = $2", profileId, hash);
            return new JsonObject { ["profile_id"] = login };
        });
    }

    private static (string Email, string Password) Read(Call call)
    {
        if (call.Context is { Request.IsHttps: false, Connection.RemoteIpAddress: { } address } && !IPAddress.IsLoopback(address))
            throw new RefusedException(WrongPassword, "Passwords need a safe line");
        return (call.Text("email").Trim().ToLowerInvariant(), call.Text("password"));
    }

    private static byte[] ServerKey(Db db)
    {
        if (db.One("SELECT value FROM meta WHERE key = 'server_key'", row => (byte[])row[0]) is { } known)
            return known;
        var key = RandomNumberGenerator.GetBytes(32);
        db.Run("INSERT INTO meta VALUES ('server_key', $1)", key);
        return key;
    }

    private Task<byte[]> Stretch(Call call, string password, byte[] salt) => _stretching.Take(
        () => Task.Run(() => Rfc2898DeriveBytes.Pbkdf2(password.Length > 128 ? "" : password, salt, Rounds, HashAlgorithmName.SHA256, 32)),
        call.Context.RequestAborted);
}
