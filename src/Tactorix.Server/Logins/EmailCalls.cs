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
        var known = store.Read(db => Find(db, email));
        var isRight = CryptographicOperations.FixedTimeEquals(
            await Stretch(call, password, known?.Salt ?? new byte[SaltLength]), known?.Hash ?? new byte[32]);
        if (!isRight || known == null)
        {
            await sessions.SlowDown(call.Context);
            throw new RefusedException(WrongPassword, "The address or the password is wrong");
        }
        var profileId = await ProfileToLink(call);
        return await store.Write(db => Answer(db, email, profileId));
    }

    /// <summary>A client that has not got the response sends the same again, and gets it then.</summary>
    private async Task<JsonNode?> Register(Call call)
    {
        var (email, password) = Read(call);
        if (password.Length is < 8 or > 128 || !email.Contains('@') || email.Length > 200)
            throw new RefusedException(WrongPassword, "The address or the password cannot be used");
        var profileId = await ProfileToLink(call); // first: a refusal leaves no account behind
        var salt = store.Read(db => Find(db, email))?.Salt ?? RandomNumberGenerator.GetBytes(SaltLength);
        var hash = await Stretch(call, password, salt);
        return await store.Write(db =>
        {
            var isNew = db.Run(
                "INSERT OR IGNORE INTO email_account VALUES ($1, $2, $3, $4)", email, salt, hash, Answers.Date(time.GetUtcNow().UtcDateTime));
            var isRepeated = isNew == 0 && profileId != null && CryptographicOperations.FixedTimeEquals(Find(db, email)!.Hash, hash)
                && LoginCalls.FindProfile(db, Secrets.Hash(ServerKey.LoginOf(db, email))) == profileId;
            return isNew > 0 || isRepeated ? Answer(db, email, profileId) : throw new RefusedException(Taken, "The address is taken");
        });
    }

    /// <summary>The caller's profile when the account is to play it, which requires a session.</summary>
    private async Task<string?> ProfileToLink(Call call) => call.Number("link_current") == 1 ? await sessions.Check(call.Context) : null;

    /// <summary>Returns the account's login id.</summary>
    private JsonNode? Answer(Db db, string email, string? profileId)
    {
        var login = ServerKey.LoginOf(db, email);
        var hash = Secrets.Hash(login);
        if (LoginCalls.FindProfile(db, hash) == null)
            db.Run(
                "INSERT INTO login VALUES ($1, $2, $2, $3)", hash,
                profileId ?? profiles.Make(db), Answers.Date(time.GetUtcNow().UtcDateTime));
        else if (profileId != null)
            db.Run("UPDATE login SET profile_id = $1 WHERE id_hash = $2", profileId, hash);
        return new JsonObject { ["profile_id"] = login };
    }

    private static Account? Find(Db db, string email) =>
        db.One("SELECT salt, hash FROM email_account WHERE email = $1", row => new Account((byte[])row[0], (byte[])row[1]), email);

    private static (string Email, string Password) Read(Call call)
    {
        if (call.Context is { Request.IsHttps: false, Connection.RemoteIpAddress: { } address } && !IPAddress.IsLoopback(address))
            throw new RefusedException(WrongPassword, "Passwords need a safe line");
        return (call.Text("email").Trim().ToLowerInvariant(), call.Text("password"));
    }

    private Task<byte[]> Stretch(Call call, string password, byte[] salt) => _stretching.Take(
        () => Task.Run(() => Rfc2898DeriveBytes.Pbkdf2(password.Length > 128 ? "" : password, salt, Rounds, HashAlgorithmName.SHA256, 32)),
        call.Context.RequestAborted);

    private sealed record Account(byte[] Salt, byte[] Hash);
}
