using Tactorix.Server.Http;
using Tactorix.Server.Profiles;
using Tactorix.Server.Rewards;
using Tactorix.Server.Storage;
using Tactorix.Server.Updates;
using Tactorix.Startup;

namespace Tactorix.Server.Logins;

/// <summary>Logs players in, and links logins to profiles. A login's id is all it takes to use it, so only its hash is stored.</summary>
internal sealed class LoginCalls(
    Store store, Sessions sessions, ProfileMaker profiles, DailyBonuses bonuses, OperatorFile operators,
    SteadyClock time)
{
    public void AddTo(Router router)
    {
        router.AddOpen("profile/get_parent_profile_id", LogIn);
        router.Add("profile/get_profile_preview", Preview);
        router.Add("profile/set_child_profile_id", SetChild);
        router.Add("profile/set_parent_profile_id", SetParent);
        router.Add("profile/unset_parent_profile_id", Unlink);
    }

    private async Task<JsonNode?> LogIn(Call call)
    {
        var login = call.Header("MVL-Login-ID");
        if (login.Length is 0 or > 200)
            throw new RefusedException(400, "A login needs an id");
        var (profileId, session) = await store.Write(db =>
        {
            time.Settle(db);
            var hash = Secrets.Hash(login);
            var id = FindProfile(db, hash) ?? FindGuest(db, call) ?? Register(db, hash);
            bonuses.Greet(db, id);
            NoteTestAccount(db, id);
            return (id, sessions.Open(db, id, hash));
        });
        return new JsonObject { ["profile_id"] = profileId, ["session_id"] = session };
    }

    /// <summary>Previews of the profiles that the owner of several logins can choose from.</summary>
    private Task<JsonNode?> Preview(Call call) => Task.FromResult<JsonNode?>(store.Read(db =>
    {
        var previews = new JsonObject();
        foreach (var login in (call.Texts("login_ids") ?? []).Distinct().Take(20))
        {
            var profile = FindProfile(db, Secrets.Hash(login)) is { } id ? Profile.Find(db, id) : null;
            var league = profile?.Pvp.player.league ?? 1;
            var preview = new JsonObject
            {
                ["league"] = league, ["league_name"] = $"leaguename_{league}",
                ["rank"] = profile?.Peek("RankBit")?["rank"]?.DeepClone() ?? 1, ["profile_id"] = profile?.Id ?? "",
                ["IsPaying"] = Json.Number(profile?.Peek("OffersBit")?["PaymentsCount"]) > 0,
            };
            foreach (var bit in (string[])["NameBit", "TutorialBit"])
                if (profile?.Peek(bit) is { } content)
                    preview[bit] = content.DeepClone();
            previews[login] = preview;
        }
        return previews;
    }));

    /// <summary>The login given leads to the caller's profile from now on.</summary>
    private async Task<JsonNode?> SetChild(Call call) => await store.Write(db =>
    {
        var child = Secrets.Hash(Login(call));
        if (FindProfile(db, child) == null)
            Register(db, child);
        db.Run("UPDATE login SET profile_id = $1 WHERE id_hash = $2", call.ProfileId, child);
        return Link(db, call.ProfileId, child, call.Header("MVL-Game-Session-ID"));
    });

    /// <summary>The caller's own login leads to the profile of the login given from now on.</summary>
    private async Task<JsonNode?> SetParent(Call call) => await store.Write(db =>
    {
        var parent = FindProfile(db, Secrets.Hash(Login(call))) ?? throw new RefusedException(80011, "There is no such player");
        var own = Secrets.Hash(call.Header("MVL-Login-ID"));
        db.Run("UPDATE login SET profile_id = $1 WHERE id_hash = $2", parent, own);
        return Link(db, parent, own, sessions.Open(db, parent, own));
    });

    /// <summary>Each login has its own profile again.</summary>
    private async Task<JsonNode?> Unlink(Call call) => await store.Write(db =>
    {
        foreach (var login in call.Texts("login_ids") ?? [])
            db.Run("UPDATE login SET profile_id = own_profile_id WHERE id_hash = $1", Secrets.Hash(login));
        return (JsonNode?)null;
    });

    private static JsonObject Link(Db db, string parent, string childLogin, string session) => new()
    {
        ["parent_id"] = parent,
        ["child_id"] = db.One("SELECT own_profile_id FROM login WHERE id_hash = $1", row => row.GetString(0), childLogin) ?? "",
        ["session_id"] = session,
    };

    /// <summary>An account from after a backup is unknown once that was restored. Its player goes on as the device's guest.</summary>
    private static string? FindGuest(Db db, Call call) => call.Header("MVL-Login-ID").StartsWith(ServerKey.LoginPrefix, StringComparison.Ordinal)
        ? FindProfile(db, Secrets.Hash(LoginHelper.GuestOf(call.Header("MVL-Device-ID"))))
        : null;

    private static string Login(Call call) =>
        call.Text("login_id") is { Length: > 0 and <= 200 } login ? login : throw new RefusedException(400, "A link needs a login");

    /// <summary>The profile that a login plays; null for an unknown one.</summary>
    public static string? FindProfile(Db db, string loginHash) =>
        db.One("SELECT profile_id FROM login WHERE id_hash = $1", row => row.GetString(0), loginHash);

    /// <summary>1 is a profile that was created as a test account and stays one; 2 is one only while the operator lists it.</summary>
    private void NoteTestAccount(Db db, string profileId)
    {
        var isListed = operators.Now.test_accounts.Exists(OperatorData.Addressee.Find(db, profileId).IsMeantBy);
        db.Run("UPDATE profile SET is_qa = $2 WHERE id = $1 AND is_qa <> 1", profileId, isListed ? 2 : 0);
    }

    private string Register(Db db, string loginHash)
    {
        var profileId = profiles.Make(db);
        db.Run("INSERT INTO login VALUES ($1, $2, $2, $3)", loginHash, profileId, Answers.Date(time.GetUtcNow().UtcDateTime));
        return profileId;
    }
}
